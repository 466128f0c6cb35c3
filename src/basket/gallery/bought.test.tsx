/*
 * Renders the basket sections with the gallery's samples and checks what a user can see and press.
 * The store's state is fixed, so differences within a test come from the props and from the
 * components' own state. The expected texts are English and depend on the sample data, so a change
 * to a sample can break them.
 */
import { configureStore, type UnknownAction } from '@reduxjs/toolkit';
import { fireEvent, render, screen, waitFor, within } from '@testing-library/react-native';
import { setStringAsync } from 'expo-clipboard';
import type { ReactElement } from 'react';
import { Provider } from 'react-redux';
import { texts as coreTexts } from '@/core/texts';
import { currentToast } from '@/core/toast';
import { BusTripSection } from '../bus/BusTripSection';
import { ExtraBaggageTable } from '../flights/ExtrasTables';
import { FlightSection } from '../flights/FlightSection';
import { StayGuests } from '../hotel/StayGuests';
import { RefundInsuranceCard } from '../insurance/RefundInsuranceCard';
import { RefundInsuranceModel } from '../insurance/refund';
import { PriceSection } from '../prices/PriceSection';
import { texts } from '../texts';
import { BookedTravellers } from '../travellers/BookedTravellers';
import { twoBuses } from './busPages';
import { busBasket } from './busSample';
import { changed, connected, held } from './flightPages';
import { flightBasket } from './flightSample';

// The native clipboard does not run under Jest, so the mock resolves as a successful copy would.
jest.mock('expo-clipboard', () => ({ setStringAsync: jest.fn(async () => true) }));

/**
 * The second item of a text entry is the English one. It is filed under the key with the language
 * code appended: an entry Key with ['x', 'y'] becomes Keyen with 'y'. A key in both lists takes
 * its text from the basket's texts.
 */
const languages = Object.fromEntries(
  Object.entries({ ...coreTexts, ...texts }).map(([key, [, english]]) => [`${key}en`, english]),
);
const none = { values: {} };
/**
 * The user's currency is SAR but there are no rates, so prices stay in their own currency. The
 * airports are the four that the sample flights use.
 */
const start = {
  SessionTracer: { user: { languageCode: 'en', currencyCode: 'SAR' } },
  StaticData: {
    currencyRates: { values: [] },
    languages: { values: languages },
    localizedAirlines: none,
    localizedAirports: none,
    airports: { values: Object.fromEntries(['IST', 'ADB', 'ESB', 'SAW'].map((code) => [code, { CityCode: code }])) },
    localizedAirportCities: none,
  },
};
/** Renders a section. The result re-renders it with new data. */
const renderSection = (section: ReactElement) => {
  const store = configureStore({ reducer: (state = start, _: UnknownAction) => state });
  const page = (content: ReactElement) => <Provider store={store}>{content}</Provider>;
  // The store and the Provider stay the same across updates, so React keeps the mounted components
  // and their state.
  const { rerender } = render(page(section));
  return (next: ReactElement) => rerender(page(next));
};
/**
 * getByRole throws when no button or several match, so a press also checks that exactly one such
 * button exists.
 */
const press = (name: string | RegExp) => fireEvent.press(screen.getByRole('button', { name }));

test('expands each direction separately and keeps it open after an update', () => {
  const update = renderSection(<FlightSection page="paid" purchase={flightBasket} />);
  expect(screen.queryByText('Flight no.: PC3100')).toBeNull();
  press('Show Details: Return flight');
  expect(screen.getByText('Flight no.: PC3100')).toBeOnTheScreen();
  expect(screen.queryByText('Flight no.: TK0800')).toBeNull();
  // The clone has equal data but new object identities. The button can be called Hide details only
  // if the open state survived that.
  update(<FlightSection page="paid" purchase={structuredClone(flightBasket)} />);
  press('Hide details: Return flight');
  expect(screen.queryByText('Flight no.: PC3100')).toBeNull();
});

test('expands the first flight of a ticket and copies its code', async () => {
  renderSection(<FlightSection page="ticket" purchase={changed} />);
  const first = screen.getByTestId('Changed flight');
  expect(within(first).getByText(/Jan Schneider-Wohlgemuth/)).toBeOnTheScreen();
  press('K7PQ2M (Copy)');
  expect(setStringAsync).toHaveBeenCalledWith('K7PQ2M');
  // The toast follows the asynchronous copy, so it has to be awaited.
  await waitFor(() => expect(currentToast.get()?.text).toBe('Copied'));
});

test('cancels a held reservation from its card, then hides the button', () => {
  const cancel = jest.fn();
  const update = renderSection(<FlightSection page="reserve" purchase={held} cancelReservation={cancel} />);
  press('Show Details: Outbound flight');
  press('Reservation (Cancel)');
  expect(cancel).toHaveBeenCalledTimes(1);
  update(<FlightSection page="reserve" purchase={held} cancelReservation={cancel} isCancelled />);
  expect(screen.getByText('Reservation Canceled')).toBeOnTheScreen();
  expect(screen.queryByRole('button', { name: 'Reservation (Cancel)' })).toBeNull();
});

test('opens the guarantee from the title; has no notes button without notes', () => {
  renderSection(<FlightSection page="ticket" purchase={{ ...connected, notices: {} }} />);
  expect(screen.queryByRole('button', { name: 'Important Notes' })).toBeNull();
  press('Zelvi Flights');
  expect(screen.getByText('Zelvi Flight Rules')).toBeOnTheScreen();
});

test('hides the table without extra baggage', () => {
  const update = renderSection(<ExtraBaggageTable page="paid" purchase={flightBasket} />);
  expect(screen.queryByText('Extra baggage')).toBeNull();
  // The first traveller of this basket has two options of 20 for the outbound flight, which are
  // counted together in one line.
  update(<ExtraBaggageTable page="paid" purchase={held} />);
  expect(screen.getByText('Extra baggage: 2 x 20 kg')).toBeOnTheScreen();
});

test('shows the price of the cancellation guarantee in its own currency without an exchange rate', () => {
  // Two products at 180 make 360, and without a rate for SAR the lira amount is shown.
  renderSection(
    <RefundInsuranceCard product="flight" offer={RefundInsuranceModel(flightBasket.products)} isSelected />,
  );
  expect(screen.getByText('360 TL')).toBeOnTheScreen();
});

test('two buses: explains the guarantee separately from the notes', () => {
  const update = renderSection(<BusTripSection page="booked" purchase={twoBuses} />);
  press(/Guaranteed connection/);
  expect(screen.getByText('What is a Zelvi Bus?')).toBeOnTheScreen();
  expect(screen.queryByText('Bagaj')).toBeNull();
  // The second bus is a copy of the first with the same tickets, so seat 12 appears once for each
  // bus.
  expect(screen.getAllByLabelText('Seat 12 (Female)')).toHaveLength(2);
  update(<BusTripSection page="booked" purchase={busBasket} />);
  expect(screen.getByText('Bus trip')).toBeOnTheScreen();
});

test('hides the sections of a paid booking that lack data', () => {
  const basket = { products: [], passengers: [], routeLegs: [] };
  // An empty wrapper or a heading left by any of these sections would make the tree differ from
  // null.
  renderSection(
    <>
      <FlightSection page="paid" purchase={basket} />
      <BusTripSection page="booked" purchase={basket} />
      <BookedTravellers page="paid" basket={basket} />
      <StayGuests guests={[]} />
      <PriceSection price={{ rows: [], details: [] }} />
    </>,
  );
  expect(screen.toJSON()).toBeNull();
});
