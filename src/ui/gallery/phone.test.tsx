import { configureStore } from '@reduxjs/toolkit';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { type ComponentType, Fragment, type ReactNode } from 'react';
import { Modal } from 'react-native';
import { GestureDetector, type PanGesture, State } from 'react-native-gesture-handler';
import { fireGestureHandler } from 'react-native-gesture-handler/jest-utils';
import { Provider } from 'react-redux';
import { pressBack } from '@/core/back';
import { frameWidth } from '@/platform/window';
import { WindowHost } from '../Window';
import { Gallery } from './Gallery';

// The browser's journeys never run the phones' own halves of the widgets: here they draw over the phone's views.

beforeEach(() => jest.useFakeTimers({ now: new Date('2027-03-10T12:00:00Z') }));

const open = (section?: string, Around: ComponentType<{ readonly children: ReactNode }> = Fragment) => {
  const state = { SessionTracer: { user: { languageCode: 'tr' } }, StaticData: { languages: { values: {} } } };
  render(
    <Provider store={configureStore({ reducer: () => state })}>
      <Around>
        <Gallery section={section} setLanguage={() => {}} />
      </Around>
    </Provider>,
  );
};
const press = (name: string | RegExp) => fireEvent.press(screen.getByRole('button', { name }));

test('every widget draws', () => {
  open();
  expect(screen.getAllByRole('heading').length).toBeGreaterThan(10);
});

test("a day of the range calendar, and a date of the phone's own dialog", () => {
  open('Calendars');
  press('Departure');
  press('15 Nisan 2027');
  expect(screen.getByText('Departure 2027-04-15')).toBeOnTheScreen();
  press(/^Birth date/);
  fireEvent(screen.UNSAFE_getByType('DateTimePicker' as never), 'valueChange', {}, new Date('1988-02-29'));
  expect(screen.getByText('29.02.1988')).toBeOnTheScreen();
});

test('a masked field takes what the keyboard reports', () => {
  open('Fields');
  fireEvent(screen.getByLabelText('Card number'), 'change', { nativeEvent: { text: '55287' } });
  expect(screen.getByDisplayValue('5528 7')).toBeOnTheScreen();
});

test('the back button closes a sheet, which then slides away', () => {
  open('Frames');
  press('Sheet');
  expect(screen.getByText('Pay with points')).toBeOnTheScreen();
  act(() => void pressBack());
  act(() => jest.advanceTimersByTime(1000));
  expect(screen.queryByText('Pay with points')).toBeNull();
});

test('windows lie over the whole app, one over the other, and close from above', () => {
  const hidden = { includeHiddenElements: true };
  open('Frames', WindowHost);
  press('Frame in a frame');
  press('More');
  // A window of the phone's own would never appear beside another one on iOS
  expect(screen.UNSAFE_queryAllByType(Modal)).toEqual([]);
  expect(screen.getByText('The inner card')).toBeOnTheScreen();
  expect(screen.queryByRole('button', { name: 'More' })).toBeNull();
  const close = () => {
    act(() => void pressBack());
    act(() => jest.advanceTimersByTime(1000));
  };
  close();
  expect(screen.queryByText('The inner card', hidden)).toBeNull();
  expect(screen.getByRole('button', { name: 'More' })).toBeOnTheScreen();
  close();
  expect(screen.queryByText('The outer sheet', hidden)).toBeNull();
  expect(screen.getByRole('button', { name: 'Frame in a frame' })).toBeOnTheScreen();
});

test('what is typed in a window shows at once', () => {
  open('Frames', WindowHost);
  press('Sheet');
  fireEvent.changeText(screen.getByLabelText('Amount'), '250');
  expect(screen.getByDisplayValue('250')).toBeOnTheScreen();
});

test('a thumb follows the finger, which then neither scrolls nor swipes', () => {
  open('Sliders');
  const [earliest] = screen.UNSAFE_getAllByType(GestureDetector);
  const gesture = earliest!.props.gesture as PanGesture;
  act(() =>
    fireGestureHandler<PanGesture>(gesture, [
      { state: State.BEGAN, absoluteX: 100 },
      { state: State.ACTIVE, absoluteX: 100 },
      { absoluteX: 100 + frameWidth * 0.7 * 0.25 },
      { state: State.END },
    ]),
  );
  expect(screen.getByText('12:00 – 20:00')).toBeOnTheScreen();
});

test('a refused field says why, also to a screen reader', () => {
  open('Fields');
  press('Check');
  expect(screen.getByLabelText('First name')).toHaveProp('accessibilityHint', 'Please fill in "First name"');
  fireEvent.changeText(screen.getByLabelText('First name'), 'Ayşe');
  expect(screen.queryByText('Please fill in "First name"')).toBeNull();
});

test('a web view passes on addresses and messages', () => {
  open('WebViews');
  const [view] = screen.UNSAFE_getAllByType('WebView' as never);
  fireEvent(view!, 'navigationStateChange', { url: 'https://bank.example/done' });
  fireEvent(view!, 'message', { nativeEvent: { data: 'paid' } });
  expect(screen.getByText('https://bank.example/done')).toBeOnTheScreen();
  expect(screen.getByText('The page says: paid')).toBeOnTheScreen();
});
