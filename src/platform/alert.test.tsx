import { Alert, AppState, type AppStateStatus, Platform } from 'react-native';
import { showAlert } from './alert';

const alert = jest.spyOn(Alert, 'alert').mockImplementation(() => {});
beforeEach(() => alert.mockClear());

const setAppState = (state: AppStateStatus) => {
  AppState.currentState = state;
  for (const [, listener] of jest.mocked(AppState.addEventListener).mock.calls) listener(state as never);
};
const show = (title: string) => showAlert(title, '', [{ text: 'OK' }], {});
const getShownTitles = () => alert.mock.calls.map(([title]) => title);
const tapButton = () => alert.mock.lastCall![2]![0]!.onPress!();

test('alerts from the background appear one after another when the user returns', () => {
  setAppState('background');
  show('Payment received');
  show('New message');
  expect(getShownTitles()).toEqual([]);
  setAppState('active');
  expect(getShownTitles()).toEqual(['Payment received']);
  tapButton();
  expect(getShownTitles()).toEqual(['Payment received', 'New message']);
  tapButton();
});

test('an open alert stays when the user returns, and the next one waits for its answer', () => {
  const onDismiss = jest.fn();
  showAlert('Pay again?', '', [{ text: 'OK' }], { onDismiss });
  show('New message');
  setAppState('background');
  setAppState('active');
  // Showing it again replaces the first dialog, which Android reports as dismissed
  alert.mock.calls[0]![3]!.onDismiss!();
  expect([getShownTitles(), onDismiss.mock.calls]).toEqual([['Pay again?', 'Pay again?'], []]);
  tapButton();
  expect(getShownTitles().slice(2)).toEqual(['New message']);
  tapButton();
});

test('on iOS, an alert that never appeared blocks the next ones only until the user returns', () => {
  const platform = jest.replaceProperty(Platform, 'OS', 'ios');
  show('Lost');
  show('Payment received');
  expect(getShownTitles()).toEqual(['Lost']);
  setAppState('background');
  setAppState('active');
  expect(getShownTitles()).toEqual(['Lost', 'Payment received']);
  tapButton();
  show('New message');
  expect(getShownTitles()).toEqual(['Lost', 'Payment received', 'New message']);
  platform.restore();
});
