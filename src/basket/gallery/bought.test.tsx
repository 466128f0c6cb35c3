import { configureStore, type UnknownAction } from '@reduxjs/toolkit';
import { fireEvent, render, screen, waitFor, within } from '@testing-library/react-native';
import { setStringAsync } from 'expo-clipboard';
import type { ReactElement } from 'react';
import { Provider } from 'react-redux';
import { notices } from '@/core/notice';
import { texts as coreTexts } from '@/core/texts';
import { BusTripSection } from '../bus/BusTripSection';
import { ExtraBaggageTable } from '../flights/ExtrasTables';
import { FlightSection } from '../flights/FlightSection';
import { texts } from '../texts';
import { twoBuses } from './busPages';
import { busBasket } from './busSample';
import { changed, connected, held } from './flightPages';
import { flightBasket } from './flightSample';

jest.mock('expo-clipboard', () => ({ setStringAsync: jest.fn(async () => true) }));

const languages = Object.fromEntries(
  Object.entries({ ...coreTexts, ...texts }).map(([key, [, english]]) => [`${key}en`, english]),
);
const none = { values: {} };
const start = {
  SessionTracer: { user: { languageCode: 'en' } },
  StaticData: {
    languages: { values: languages },
    localizedAirlines: none,
    localizedAirports: none,
    airports: { values: Object.fromEntries(['IST', 'ADB', 'ESB', 'SAW'].map((code) => [code, { CityCode: code }])) },
    localizedAirportCities: none,
  },
};
/** Draws a section; what it is given anew arrives as it would from the server. */
const show = (section: ReactElement) => {
  const store = configureStore({ reducer: (state = start, _: UnknownAction) => state });
  const page = (content: ReactElement) => <Provider store={store}>{content}</Provider>;
  const { rerender } = render(page(section));
  return (next: ReactElement) => rerender(page(next));
};
const press = (name: string | RegExp) => fireEvent.press(screen.getByRole('button', { name }));

test('each direction opens and closes alone, and stays open when something arrives', () => {
  const update = show(<FlightSection page="paid" purchase={flightBasket} />);
  expect(screen.queryByText('Flight no.: PC3100')).toBeNull();
  press('Show Details: Return flight');
  expect(screen.getByText('Flight no.: PC3100')).toBeOnTheScreen();
  expect(screen.queryByText('Flight no.: TK0800')).toBeNull();
  update(<FlightSection page="paid" purchase={structuredClone(flightBasket)} />);
  press('Hide details: Return flight');
  expect(screen.queryByText('Flight no.: PC3100')).toBeNull();
});

test('a ticket opens with its first flight: its code is copied, and the phone says so', async () => {
  show(<FlightSection page="ticket" purchase={changed} />);
  const first = screen.getByTestId('Changed flight');
  expect(within(first).getByText(/Jan Schneider-Wohlgemuth/)).toBeOnTheScreen();
  press('K7PQ2M (Copy)');
  expect(setStringAsync).toHaveBeenCalledWith('K7PQ2M');
  await waitFor(() => expect(notices.get()?.text).toBe('Copied'));
});

test('a held reservation is given back from its flight; afterwards there is nothing to press', () => {
  const cancel = jest.fn();
  const update = show(<FlightSection page="reserve" purchase={held} cancelReservation={cancel} />);
  press('Show Details: Outbound flight');
  press('Reservation (Cancel)');
  expect(cancel).toHaveBeenCalledTimes(1);
  update(<FlightSection page="reserve" purchase={held} cancelReservation={cancel} isCancelled />);
  expect(screen.getByText('Reservation Canceled')).toBeOnTheScreen();
  expect(screen.queryByRole('button', { name: 'Reservation (Cancel)' })).toBeNull();
});

test('the guarantee is explained from the title, and notes only open where there are any', () => {
  show(<FlightSection page="ticket" purchase={{ ...connected, notices: {} }} />);
  expect(screen.queryByRole('button', { name: 'Important Notes' })).toBeNull();
  press('Zelvi Flights');
  expect(screen.getByText('Zelvi Flight Rules')).toBeOnTheScreen();
});

test('without extra baggage there is no table', () => {
  const update = show(<ExtraBaggageTable page="paid" purchase={flightBasket} />);
  expect(screen.queryByText('Extra baggage')).toBeNull();
  update(<ExtraBaggageTable page="paid" purchase={held} />);
  expect(screen.getByText('Extra baggage: 2 x 20 kg')).toBeOnTheScreen();
});

test('two buses: their change is explained, their notes are others', () => {
  const update = show(<BusTripSection page="booked" purchase={twoBuses} />);
  press(/Guaranteed connection/);
  expect(screen.getByText('What is a Zelvi Bus?')).toBeOnTheScreen();
  expect(screen.queryByText('Bagaj')).toBeNull();
  expect(screen.getAllByLabelText('Seat 12 (Female)')).toHaveLength(2);
  update(<BusTripSection page="booked" purchase={busBasket} />);
  expect(screen.getByText('Bus trip')).toBeOnTheScreen();
});
