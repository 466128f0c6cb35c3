import { configureStore } from '@reduxjs/toolkit';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { type ComponentType, Fragment, type ReactNode } from 'react';
import { Modal } from 'react-native';
import { GestureDetector, type PanGesture, State } from 'react-native-gesture-handler';
import { fireGestureHandler } from 'react-native-gesture-handler/jest-utils';
import { Provider } from 'react-redux';
import { pressBack } from '@/core/backButton';
import { frameWidth } from '@/platform/window';
import { Covered } from '../covered';
import { ModalPortalHost } from '../ModalPortal';
import { Gallery } from './Gallery';

// Renders the native variants of the components, which the end-to-end tests in browsers don't cover.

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

test('all components render', () => {
  open();
  expect(screen.getAllByRole('heading').length).toBeGreaterThan(10);
});

test('picks a day in the range calendar and a date in the native dialog', () => {
  open('Calendars');
  press('Departure');
  press('15 Nisan 2027');
  expect(screen.getByText('Departure 2027-04-15')).toBeOnTheScreen();
  press(/^Birth date/);
  fireEvent(screen.UNSAFE_getByType('DateTimePicker' as never), 'valueChange', {}, new Date('1988-02-29'));
  expect(screen.getByText('29.02.1988')).toBeOnTheScreen();
});

test('a masked field formats its input', () => {
  open('Fields');
  fireEvent(screen.getByLabelText('Card number'), 'change', { nativeEvent: { text: '55287' } });
  expect(screen.getByDisplayValue('5528 7')).toBeOnTheScreen();
});

test('the back button closes a sheet', () => {
  open('Frames');
  press('Sheet');
  expect(screen.getByText('Pay with points')).toBeOnTheScreen();
  act(() => void pressBack());
  act(() => jest.advanceTimersByTime(1000));
  expect(screen.queryByText('Pay with points')).toBeNull();
});

test('modals stack over the whole app and close from the top', () => {
  const hidden = { includeHiddenElements: true };
  open('Frames', ModalPortalHost);
  press('Frame in a frame');
  press('More');
  // iOS never shows a second native modal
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

const HostWithMenu = ({ children }: { readonly children: ReactNode }) => (
  <ModalPortalHost>
    <Covered isCovered={false}>{children}</Covered>
  </ModalPortalHost>
);
test('modals keep hardware keyboards from the controls below', () => {
  open('Frames', HostWithMenu);
  const opener = screen.getByRole('button', { name: 'Frame in a frame' });
  expect(opener.props).toMatchObject({ accessible: true, focusable: true });
  press('Frame in a frame');
  expect(opener.props).toMatchObject({ accessible: false, focusable: false });
  expect(screen.getByRole('button', { name: 'More' }).props).toMatchObject({ accessible: true, focusable: true });
});

test('text typed in a modal appears at once', () => {
  open('Frames', ModalPortalHost);
  press('Sheet');
  fireEvent.changeText(screen.getByLabelText('Amount'), '250');
  expect(screen.getByDisplayValue('250')).toBeOnTheScreen();
});

test('a slider thumb follows the finger', () => {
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

test('screen readers get the error of an invalid field', () => {
  open('Fields');
  press('Check');
  expect(screen.getByLabelText('First name')).toHaveProp('accessibilityHint', 'Please fill in "First name"');
  fireEvent.changeText(screen.getByLabelText('First name'), 'Ayşe');
  expect(screen.queryByText('Please fill in "First name"')).toBeNull();
});

test('a web view reports URLs and messages', () => {
  open('WebViews');
  const [view] = screen.UNSAFE_getAllByType('WebView' as never);
  fireEvent(view!, 'navigationStateChange', { url: 'https://bank.example/done' });
  fireEvent(view!, 'message', { nativeEvent: { data: 'paid' } });
  expect(screen.getByText('https://bank.example/done')).toBeOnTheScreen();
  expect(screen.getByText('The page says: paid')).toBeOnTheScreen();
});
