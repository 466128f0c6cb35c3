import { configureStore } from '@reduxjs/toolkit';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { pressBack } from '@/core/back';
import { Gallery } from './Gallery';

// The browser's journeys never run the phones' own halves of the widgets: here they draw over the phone's views.

beforeEach(() => jest.useFakeTimers({ now: new Date('2027-03-10T12:00:00Z') }));

const open = (section?: string) => {
  const state = { SessionTracer: { user: { languageCode: 'tr' } }, StaticData: { languages: { values: {} } } };
  render(
    <Provider store={configureStore({ reducer: () => state })}>
      <Gallery section={section} setLanguage={() => {}} />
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

test('a web view passes on addresses and messages', () => {
  open('WebViews');
  const [view] = screen.UNSAFE_getAllByType('WebView' as never);
  fireEvent(view!, 'navigationStateChange', { url: 'https://bank.example/done' });
  fireEvent(view!, 'message', { nativeEvent: { data: 'paid' } });
  expect(screen.getByText('https://bank.example/done')).toBeOnTheScreen();
  expect(screen.getByText('The page says: paid')).toBeOnTheScreen();
});
