/*
 * Holds the state of a flight search: the offers found or the reason for having none, the flights
 * chosen so far, price messages, sort orders and filters. The types describe that state, the
 * action creators name its changes, and `search` groups the reducers in two branches, `base` and
 * `filterAndSort`. One action can reach several reducers: new criteria both empty the results and
 * set the reason back to waiting. CLEAR_FLIGHT_BASE resets all four parts of `base`, while the
 * sort orders and the default filters have clearing actions of their own.
 */
import { combineReducers, createAction, createReducer, type UnknownAction } from '@reduxjs/toolkit';
import {
  CLEAR_LAST_CHOSEN_FLIGHT,
  CLEAR_SORT_PREFS,
  SET_DEFAULT_FILTER,
  SET_DEFAULT_FILTER_PRICE,
  SET_DEFAULT_FILTER_REFRESH,
} from '@/basket/sharedActions';
import { SET_FLIGHT_SEARCH_CRITERIA } from '@/criteria/flightSearch';
import { type AirlineFilter, filterAirline, setDefaultFilterAirline } from './filters/airline';
import { type AirportFilter, filterAirport, setDefaultFilterAirport } from './filters/airport';
import { filterPrice, type PriceFilter } from './filters/price';
import { filterTime, setDefaultFilterTime, type TimeFilter } from './filters/time';
import { filterTransfer, setDefaultFilterTransfer, type TransferFilter } from './filters/transfer';
import type { FlightOffer, SearchResults } from './searchResults';

/**
 * The offers picked so far, null where none is picked. `setChosenFlight` fills `departure` before
 * `return` on a round trip, and uses `bundles` alone when the results are bundles.
 */
interface ChosenFlights {
  readonly departure: FlightOffer | null;
  readonly return: FlightOffer | null;
  /** A combined offer. */
  readonly bundles: FlightOffer | null;
}
export interface PriceMessage {
  /** HTML. */
  readonly message: string;
  /** The lowest comes first. */
  readonly priority: number;
  readonly type: number | string;
}
/** Ids of `SortTypes`. */
export interface FlightSort {
  readonly departureSortType: number;
  readonly returnSortType: number;
}
/** The initial filters, and a flag that each reset toggles. */
interface DefaultFilter {
  /**
   * Each field is optional because the reducer starts from an empty object and the defaults arrive
   * one action at a time.
   */
  readonly filterTransfer?: TransferFilter;
  readonly filterTime?: TimeFilter;
  readonly filterPrice?: PriceFilter;
  readonly filterAirport?: AirportFilter;
  /**
   * Keeps only the `items` of the airline filter, unlike the four fields above, which keep the
   * whole filter.
   */
  readonly filterAirline?: AirlineFilter['items'];
  /**
   * Stores the payload of SET_DEFAULT_FILTER_REFRESH as it was sent. The reducer does not flip the
   * flag, so whoever dispatches must send the new value. SET_DEFAULT_FILTER removes it together
   * with the defaults.
   */
  readonly refreshFlag?: boolean;
}
export interface FlightFilter {
  readonly filterTransfer: TransferFilter;
  readonly filterTime: TimeFilter;
  readonly filterPrice: PriceFilter;
  readonly filterAirport: AirportFilter;
  readonly filterAirline: AirlineFilter;
  /**
   * Has its own reducer, which reacts only to the actions for defaults, so the starting values
   * survive a change of the filters above.
   */
  readonly defaultFilter: DefaultFilter;
}
/** Loading, no flights, or no response from the server. */
type EmptyReason = 'waiting' | 'none' | 'noResponse';

/**
 * Declaration merging adds these fields to the interface in the core state. The shape is written
 * by hand, so it must change together with the reducers of `search` below.
 */
declare module '@/core/state' {
  interface FlightSearchState {
    readonly base: {
      readonly results: SearchResults | null;
      /**
       * Matters only while `results` is null. Storing results leaves it alone, so it still says
       * 'waiting' next to a filled list.
       */
      readonly emptyReason: EmptyReason;
      readonly chosenFlights: ChosenFlights;
      readonly priceMessages: readonly PriceMessage[];
    };
    /**
     * The sort does not react to CLEAR_FLIGHT_BASE; only CLEAR_SORT_PREFS takes it back to its
     * start.
     */
    readonly filterAndSort: { readonly sort: FlightSort; readonly filter: FlightFilter };
  }
}

export const CLEAR_FLIGHT_BASE = createAction('CLEAR_FLIGHT_BASE');
export const SET_FLIGHT_SEARCH_RESULTS = createAction<SearchResults | null>('SET_FLIGHT_SEARCH_RESULTS');
export const SET_FLIGHT_SEARCH_EMPTY_REASON = createAction<EmptyReason>('SET_FLIGHT_SEARCH_EMPTY_REASON');
/**
 * Null takes the choice back, which is how the back button leads from the returns to the
 * departures.
 */
export const SET_CHOSEN_DEPARTURE_FLIGHT = createAction<FlightOffer | null>('SET_CHOSEN_DEPARTURE_FLIGHT');
export const SET_CHOSEN_RETURN_FLIGHT = createAction<FlightOffer | null>('SET_CHOSEN_RETURN_FLIGHT');
export const SET_CHOSEN_BUNDLE_FLIGHT = createAction<FlightOffer | null>('SET_CHOSEN_BUNDLE_FLIGHT');
/**
 * Replaces the whole list; the reducer neither merges nor sorts.
 */
export const SET_FLIGHT_PRICE_MESSAGES = createAction<readonly PriceMessage[]>('SET_FLIGHT_PRICE_MESSAGES');
export const SET_DEPARTURE_SORT_TYPE = createAction<number>('SET_DEPARTURE_SORT_TYPE');
export const SET_RETURN_SORT_TYPE = createAction<number>('SET_RETURN_SORT_TYPE');

/** No createReducer, which would deep-freeze all offers. */
const results = (state: SearchResults | null = null, action: UnknownAction): SearchResults | null => {
  // Offers belong to the criteria they were searched with, so new criteria must not leave the old
  // ones in place.
  if (CLEAR_FLIGHT_BASE.match(action) || SET_FLIGHT_SEARCH_CRITERIA.match(action)) return null;
  // Other actions get the same reference back, by which combineReducers sees that nothing changed.
  // Null is a valid state here, but undefined would make combineReducers throw.
  return SET_FLIGHT_SEARCH_RESULTS.match(action) ? action.payload : state;
};
/**
 * Serves as the initial state and as the result of a clear, so a second clear in a row returns the
 * same object and does not count as a change.
 */
const noChosenFlights: ChosenFlights = { departure: null, return: null, bundles: null };
/**
 * Id 0 is `PRICE_LH`, so both lists start with the lowest price.
 */
const defaultSort: FlightSort = { departureSortType: 0, returnSortType: 0 };

/** `searchCriteria` has a built-in reducer next to these. */
export const search = {
  base: combineReducers({
    results,
    emptyReason: createReducer<EmptyReason>('waiting', (on) =>
      on
        .addCase(SET_FLIGHT_SEARCH_EMPTY_REASON, (_, { payload }) => payload)
        .addCase(SET_FLIGHT_SEARCH_CRITERIA, () => 'waiting')
        .addCase(CLEAR_FLIGHT_BASE, () => 'waiting'),
    ),
    chosenFlights: createReducer(noChosenFlights, (on) =>
      on
        .addCase(SET_CHOSEN_DEPARTURE_FLIGHT, (state, { payload }) => ({ ...state, departure: payload }))
        .addCase(SET_CHOSEN_RETURN_FLIGHT, (state, { payload }) => ({ ...state, return: payload }))
        .addCase(SET_CHOSEN_BUNDLE_FLIGHT, (state, { payload }) => ({ ...state, bundles: payload }))
        .addCase(CLEAR_LAST_CHOSEN_FLIGHT, (state) => {
          // Takes choices back in reverse order. With a departure and a return chosen, the first
          // dispatch empties `return` and the second `departure`. With nothing chosen, `departure`
          // is just set to null again.
          const last = state.bundles ? 'bundles' : state.return ? 'return' : 'departure';
          return { ...state, [last]: null };
        })
        .addCase(CLEAR_FLIGHT_BASE, () => noChosenFlights),
    ),
    priceMessages: createReducer<readonly PriceMessage[]>([], (on) =>
      on.addCase(SET_FLIGHT_PRICE_MESSAGES, (_, { payload }) => payload).addCase(CLEAR_FLIGHT_BASE, () => []),
    ),
  }),
  filterAndSort: combineReducers({
    sort: createReducer(defaultSort, (on) =>
      on
        .addCase(SET_DEPARTURE_SORT_TYPE, (state, { payload }) => ({ ...state, departureSortType: payload }))
        .addCase(SET_RETURN_SORT_TYPE, (state, { payload }) => ({ ...state, returnSortType: payload }))
        .addCase(CLEAR_SORT_PREFS, () => defaultSort),
    ),
    filter: combineReducers({
      filterTransfer,
      filterTime,
      filterPrice,
      filterAirport,
      filterAirline,
      defaultFilter: createReducer<DefaultFilter>({}, (on) =>
        on
          .addCase(setDefaultFilterTransfer, (state, { payload }) => ({ ...state, filterTransfer: payload }))
          .addCase(setDefaultFilterTime, (state, { payload }) => ({ ...state, filterTime: payload }))
          .addCase(SET_DEFAULT_FILTER_PRICE, (state, { payload }) => ({ ...state, filterPrice: payload }))
          .addCase(setDefaultFilterAirport, (state, { payload }) => ({ ...state, filterAirport: payload }))
          .addCase(setDefaultFilterAirline, (state, { payload }) => ({ ...state, filterAirline: payload }))
          .addCase(SET_DEFAULT_FILTER_REFRESH, (state, { payload }) => ({ ...state, refreshFlag: payload }))
          .addCase(SET_DEFAULT_FILTER, () => ({})),
      ),
    }),
  }),
};
