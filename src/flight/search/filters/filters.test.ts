/*
 * Tests the filters through a real store. start fills it with sample flights, the tests dispatch
 * an init thunk and then drafts like those of a filter form, and shown lists the flights that are
 * left by departure time. Init has to come first, because the options it builds supply the keys
 * that marks puts into a draft.
 */
import { combineReducers, configureStore } from '@reduxjs/toolkit';
import { createSampleItem, createSampleLeg } from '@/basket/sampleReply';
import { SET_FILTER_PRICE } from '@/basket/sharedActions';
import type { Dispatch, RootState } from '@/core/state';
import { type FlightSearchCriteria, flightSearchCriteria, SET_FLIGHT_SEARCH_CRITERIA } from '@/criteria/flightSearch';
import { getSelectableOffers } from '../results/offerList';
import { type FlightOffer, SearchResults } from '../searchResults';
import { SET_CHOSEN_DEPARTURE_FLIGHT, SET_FLIGHT_SEARCH_RESULTS, search } from '../slice';
import * as airline from './airline';
import * as airport from './airport';
import { filterFlights } from './filterAndSort';
import * as price from './price';
import { clearFilterAndSort, resetFilters } from './thunks';
import * as time from './time';
import * as transfer from './transfer';

const criteria = {
  preferences: { passengerAndClass: { paxes: { 0: 1 } } },
  originDestination: { origin: { value: 'İstanbul' }, destination: { value: 'Kayseri' } },
} as unknown as FlightSearchCriteria;

/** A store with search results. `shown` returns the departure times that pass the filters. */
function start(...items: object[]) {
  // The reducers are nested so that the thunks find their state under Flight.search. The rest of
  // the root state doesn't exist here, hence the casts.
  const slice = combineReducers({ ...search, searchCriteria: flightSearchCriteria });
  const store = configureStore({ reducer: combineReducers({ Flight: combineReducers({ search: slice }) }) });
  const dispatch = store.dispatch as Dispatch;
  const state = () => (store.getState() as unknown as RootState).Flight.search;
  dispatch(SET_FLIGHT_SEARCH_CRITERIA(criteria));
  dispatch(SET_FLIGHT_SEARCH_RESULTS(SearchResults({ CombinableLegsList: items as never }, criteria)));
  const shown = () => {
    const { results, chosenFlights } = state().base;
    const chosenDeparture = chosenFlights.departure;
    // Once a departure is chosen, these are the return flights, so shown lists return times from
    // then on.
    const offers = getSelectableOffers(results!, chosenDeparture);
    const { filter: filterModel } = state().filterAndSort;
    const left = filterFlights(offers, { searchResults: results!, chosenDeparture, filterModel });
    // Characters 11 to 15 of an ISO date and time are the hours and minutes.
    return left.map(({ leg }: FlightOffer) => leg.DepartureDate.slice(11, 16)).join(' ');
  };
  return { dispatch, state, shown };
}
/**
 * Builds a draft in which only the given keys are selected. Without keys, everything is
 * deselected.
 */
const marks = (options: readonly { readonly key: number | string }[] | undefined, ...chosen: (number | string)[]) =>
  (options ?? []).map(({ key }) => ({ key, isSelected: chosen.includes(key) }));

/**
 * Two nonstop flights and one with a stop at ESB. The last one lands at 25:00, one o'clock on the
 * next day, after 900 minutes. It is also the cheapest flight with a TK segment, so TK is expected
 * at 200 and not at 300.
 */
const oneWay = createSampleItem([
  createSampleLeg('TK IST 08:00 ASR 09:00', 300, { baggage: 15 }),
  createSampleLeg('PC SAW 09:00 ASR 10:00', 100),
  createSampleLeg('PC SAW 10:00 ESB 11:00, TK ESB 12:00 ASR 25:00', 200, { baggage: 20 }),
]);

test('lists airlines by appearance and keeps flights with any selected airline', () => {
  const { dispatch, state, shown } = start(oneWay);
  dispatch(airline.initAirlineFilter());
  const { items } = state().filterAndSort.filter.filterAirline;
  expect(items?.map(({ airlineCode, price }) => [airlineCode, price])).toEqual([
    ['TK', 200],
    ['PC', 100],
  ]);
  // Key 0 is TK. The 10:00 flight starts with PC but stays because of its second segment.
  dispatch(airline.updateReducer(marks(items, 0)));
  expect(shown()).toBe('08:00 10:00');
  dispatch(airline.updateReducer(marks(items)));
  expect(shown()).toBe('');
});

test('filters by stops and by baggage, which defaults to 0 kg', () => {
  const { dispatch, state, shown } = start(oneWay);
  dispatch(transfer.initTransferFilter());
  const { stops, baggages } = state().filterAndSort.filter.filterTransfer;
  expect(stops?.map((each) => [each.stop, each.price])).toEqual([
    ['0', 100],
    ['1', 200],
  ]);
  expect(baggages?.map((each) => [each.amount, each.price])).toEqual([
    ['0', 100],
    ['15', 300],
    ['20', 200],
  ]);
  // Stops are keyed by their number as a string, baggage by position: 0, 1 and 2 stand for 0, 15
  // and 20 kg.
  const choose = (stop: readonly string[], baggage: readonly number[]) => {
    dispatch(transfer.updateReducer({ stops: marks(stops, ...stop), baggages: marks(baggages, ...baggage) }));
    return shown();
  };
  // The lowest selected baggage works as a minimum: with 15 kg chosen, the flight with 20 kg
  // passes too.
  expect(choose(['0', '1'], [1])).toBe('08:00 10:00');
  // With 0 kg among the choices the flight with 15 kg passes, although its own option is
  // deselected.
  expect(choose(['0', '1'], [0, 2])).toBe('08:00 09:00 10:00');
  expect(choose(['0'], [0, 1, 2])).toBe('08:00 09:00');
  expect(choose(['0', '1'], [])).toBe('');
});

test('filters by departure and transfer airports', () => {
  const { dispatch, state, shown } = start(oneWay);
  dispatch(airport.initAirportFilter());
  const { departures, returns, stops } = state().filterAndSort.filter.filterAirport;
  expect([departures, stops].map((list) => list?.map(({ code, price }) => `${code} ${price}`))).toEqual([
    ['IST 300', 'SAW 100'],
    ['ESB 200'],
  ]);
  expect(returns).toBeUndefined();
  // Key 1 is SAW. The 08:00 flight falls out by its departure airport, the 10:00 flight by its
  // stop at ESB.
  dispatch(airport.updateReducer({ departures: { items: marks(departures, 1) }, stops: { items: marks(stops) } }));
  expect(shown()).toBe('09:00');
});

test('filters inclusively by times and duration, also past midnight', () => {
  const { dispatch, state, shown } = start(oneWay);
  dispatch(time.initTimeFilter());
  const { departure } = state().filterAndSort.filter.filterTime;
  // Take-off and landing are counted in minutes from the earliest one: 08:00 to 10:00 becomes 0 to
  // 120, and landings from 09:00 to 25:00 reach 960. Durations are plain minutes.
  expect(departure).toMatchObject({
    origin: 'İstanbul',
    destination: 'Kayseri',
    takeOff: { min: 0, max: 120 },
    landOn: { max: 960, maxSelected: 960 },
    duration: { min: 60, max: 900 },
  });
  expect(shown()).toBe('08:00 09:00 10:00');
  // 60 stands for 09:00, and the flight at exactly that time stays.
  dispatch(time.updateReducer({ ...departure!, takeOff: { minSelected: 60, maxSelected: 120 } }));
  expect(shown()).toBe('09:00 10:00');
  // Spreading the initial model restores the full take-off range, so only the duration filters
  // here. 899 is one minute short of the 10:00 flight.
  dispatch(time.updateReducer({ ...departure!, duration: { maxSelected: 899 } }));
  expect(shown()).toBe('08:00 09:00');
});

test('tolerates prices 1 outside the range', () => {
  // For a range of 100 to 200, the prices 99 and 201 are exactly 1 outside and stay, while 98.99
  // and 202.5 drop out.
  const prices = [98.99, 99, 201, 202.5];
  const { dispatch, shown } = start(
    createSampleItem(prices.map((fare, at) => createSampleLeg(`TK IST 0${at}:00 ASR 09:00`, fare))),
  );
  dispatch(price.initPriceFilter());
  dispatch(price.updateReducer({ selectedMin: 100, selectedMax: 200 }));
  expect(shown()).toBe('01:00 02:00');
});

const roundTrip = createSampleItem(
  [createSampleLeg('TK IST 08:00 ASR 09:00', 300, { charge: 100 })],
  [createSampleLeg('TK ASR 20:00 IST 21:00', 100, { charge: 20 }), createSampleLeg('PC ASR 21:00 IST 22:00', 400)],
);

test('keeps discounted returns within an untouched price range', () => {
  const { dispatch, state, shown } = start(roundTrip);
  dispatch(price.initPriceFilter());
  dispatch(SET_CHOSEN_DEPARTURE_FLIGHT(state().base.results!.departures[0]!));
  expect(shown()).toBe('20:00 21:00');
  // The first return costs 40 with the discount
  const range = { selectedMin: 300, selectedMax: 300 };
  // The first return stays although its discounted 40 is far below 101, since its fare of 100 is
  // within the tolerance of 1. The second return, at 400, is too expensive.
  dispatch(price.updateReducer(range, { selectedMin: 101, selectedMax: 200 }));
  expect(shown()).toBe('20:00');
});

test('filters return times separately, also in combined offers', () => {
  // The returns leave at 20:00 and 21:00, so a take-off of 60 admits only the second one.
  const late = { takeOff: { minSelected: 60, maxSelected: 60 }, landOn: { minSelected: 0, maxSelected: 60 } };
  // The same flights are tried as separate offers and, with a total fare for the item, as combined
  // ones.
  for (const item of [roundTrip, { ...roundTrip, PriceSummary: { TotalFare: 1 } }]) {
    const { dispatch, state, shown } = start(item);
    dispatch(time.initTimeFilter());
    const { departure, return: back } = state().filterAndSort.filter.filterTime;
    expect([back?.origin, back?.takeOff.max]).toEqual(['Kayseri', 60]);
    dispatch(time.updateReducer(departure!, late));
    const { isBundle, departures, bundles } = state().base.results!;
    // One departure and two returns make two combined offers. The return times apply to them at
    // once, and the one left is listed by its outbound time.
    if (isBundle) expect([bundles.length, shown()]).toEqual([2, '08:00']);
    else {
      // With separate offers the return times leave the departure list alone until a departure is
      // chosen.
      expect(shown()).toBe('08:00');
      dispatch(SET_CHOSEN_DEPARTURE_FLIGHT(departures[0]!));
      expect(shown()).toBe('21:00');
    }
  }
});

test('resets filters to their defaults and clears them on a new search', () => {
  const { dispatch, state, shown } = start(oneWay);
  dispatch(airline.initAirlineFilter());
  dispatch(price.initPriceFilter());
  // Deselects all airlines, so the reset below has something to undo.
  dispatch(airline.updateReducer(marks(state().filterAndSort.filter.filterAirline.items)));
  // Sent by the hotel filter; ignored here
  dispatch(SET_FILTER_PRICE({ selectedMin: 1, selectedMax: 2 }));
  // 300 is the highest fare; the hotel action would have made it 2.
  expect(state().filterAndSort.filter.filterPrice.departure?.selectedMax).toBe(300);
  dispatch(resetFilters());
  expect(shown()).toBe('08:00 09:00 10:00');
  expect(state().filterAndSort.filter.defaultFilter.refreshFlag).toBe(true);

  // Clearing removes the defaults too, so the reset that follows must leave the filters empty
  // instead of bringing old options back.
  dispatch(clearFilterAndSort());
  dispatch(resetFilters());
  const { filterAirline, filterPrice, filterTransfer, defaultFilter } = state().filterAndSort.filter;
  expect([filterAirline.items, filterPrice.departure, filterTransfer]).toEqual([undefined, undefined, {}]);
  expect(defaultFilter).toEqual({ refreshFlag: true });
});
