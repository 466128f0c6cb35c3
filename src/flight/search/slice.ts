import { combineReducers, createAction, createReducer, type UnknownAction } from '@reduxjs/toolkit';
import {
  CLEAR_LAST_CHOSEN_FLIGHT,
  CLEAR_SORT_PREFS,
  SET_DEFAULT_FILTER,
  SET_DEFAULT_FILTER_PRICE,
  SET_DEFAULT_FILTER_REFRESH,
} from '@/basket/sharedActions';
import { SET_FLIGHT_SEARCH_CRITERIA } from '@/criteria/flightSearch';
import { type AirlineFilter, filterAirline, SET_DEFAULT_FILTER_AIRLINE } from './filters/airline';
import { type AirportFilter, filterAirport, SET_DEFAULT_FILTER_AIRPORT } from './filters/airport';
import { filterPrice, type PriceFilter } from './filters/price';
import { filterTime, SET_DEFAULT_FILTER_TIME, type TimeFilter } from './filters/time';
import { filterTransfer, SET_DEFAULT_FILTER_TRANSFER, type TransferFilter } from './filters/transfer';
import type { FlightOffer, SearchResults } from './searchResults';

export interface ChosenFlights {
  readonly departure: FlightOffer | null;
  readonly return: FlightOffer | null;
  /** A combined offer. */
  readonly bundles: FlightOffer | null;
}
export interface PriceMessage {
  readonly message: string;
  /** The lowest comes first. */
  readonly priority: number;
  readonly type: number | string;
}
/** Ids of sort orders. */
export interface FlightSort {
  readonly departureSortType: number;
  readonly returnSortType: number;
}
/** The filters as they were built, and a flag that changes with each reset. */
export interface DefaultFilter {
  readonly filterTransfer?: TransferFilter;
  readonly filterTime?: TimeFilter;
  readonly filterPrice?: PriceFilter;
  readonly filterAirport?: AirportFilter;
  readonly filterAirline?: AirlineFilter['items'];
  readonly refreshFlag?: boolean;
}
export interface FlightFilter {
  readonly filterTransfer: TransferFilter;
  readonly filterTime: TimeFilter;
  readonly filterPrice: PriceFilter;
  readonly filterAirport: AirportFilter;
  readonly filterAirline: AirlineFilter;
  readonly defaultFilter: DefaultFilter;
}
/** The results are on their way, the server has none for these days, or it never answered. */
export type Lack = 'waiting' | 'none' | 'silence';

declare module '@/core/state' {
  interface FlightSearchState {
    readonly base: {
      readonly results: SearchResults | null;
      /** Why there are no results. */
      readonly lack: Lack;
      readonly chosenFlights: ChosenFlights;
      readonly priceMessages: readonly PriceMessage[];
    };
    readonly filterAndSort: { readonly sort: FlightSort; readonly filter: FlightFilter };
  }
}

export const CLEAR_FLIGHT_BASE = createAction('CLEAR_FLIGHT_BASE');
export const SET_FLIGHT_SEARCH_RESULTS = createAction<SearchResults | null>('SET_FLIGHT_SEARCH_RESULTS');
export const SET_FLIGHT_SEARCH_LACK = createAction<Lack>('SET_FLIGHT_SEARCH_LACK');
export const SET_CHOSEN_DEPARTURE_FLIGHT = createAction<FlightOffer | null>('SET_CHOSEN_DEPARTURE_FLIGHT');
export const SET_CHOSEN_RETURN_FLIGHT = createAction<FlightOffer | null>('SET_CHOSEN_RETURN_FLIGHT');
export const SET_CHOSEN_BUNDLE_FLIGHT = createAction<FlightOffer | null>('SET_CHOSEN_BUNDLE_FLIGHT');
export const SET_FLIGHT_PRICE_MESSAGES = createAction<readonly PriceMessage[]>('SET_FLIGHT_PRICE_MESSAGES');
export const SET_DEPARTURE_SORT_TYPE = createAction<number>('SET_DEPARTURE_SORT_TYPE');
export const SET_RETURN_SORT_TYPE = createAction<number>('SET_RETURN_SORT_TYPE');

/** Not createReducer: it would walk through all offers to freeze them. */
const results = (state: SearchResults | null = null, action: UnknownAction): SearchResults | null => {
  if (CLEAR_FLIGHT_BASE.match(action) || SET_FLIGHT_SEARCH_CRITERIA.match(action)) return null;
  return SET_FLIGHT_SEARCH_RESULTS.match(action) ? action.payload : state;
};
const noFlights: ChosenFlights = { departure: null, return: null, bundles: null };
const noOrder: FlightSort = { departureSortType: 0, returnSortType: 0 };

/** The searched criteria stand beside these, from the start. */
export const search = {
  base: combineReducers({
    results,
    lack: createReducer<Lack>('waiting', (on) =>
      on
        .addCase(SET_FLIGHT_SEARCH_LACK, (_, { payload }) => payload)
        .addCase(SET_FLIGHT_SEARCH_CRITERIA, () => 'waiting')
        .addCase(CLEAR_FLIGHT_BASE, () => 'waiting'),
    ),
    chosenFlights: createReducer(noFlights, (on) =>
      on
        .addCase(SET_CHOSEN_DEPARTURE_FLIGHT, (state, { payload }) => ({ ...state, departure: payload }))
        .addCase(SET_CHOSEN_RETURN_FLIGHT, (state, { payload }) => ({ ...state, return: payload }))
        .addCase(SET_CHOSEN_BUNDLE_FLIGHT, (state, { payload }) => ({ ...state, bundles: payload }))
        .addCase(CLEAR_LAST_CHOSEN_FLIGHT, (state) => {
          const last = state.bundles ? 'bundles' : state.return ? 'return' : 'departure';
          return { ...state, [last]: null };
        })
        .addCase(CLEAR_FLIGHT_BASE, () => noFlights),
    ),
    priceMessages: createReducer<readonly PriceMessage[]>([], (on) =>
      on.addCase(SET_FLIGHT_PRICE_MESSAGES, (_, { payload }) => payload).addCase(CLEAR_FLIGHT_BASE, () => []),
    ),
  }),
  filterAndSort: combineReducers({
    sort: createReducer(noOrder, (on) =>
      on
        .addCase(SET_DEPARTURE_SORT_TYPE, (state, { payload }) => ({ ...state, departureSortType: payload }))
        .addCase(SET_RETURN_SORT_TYPE, (state, { payload }) => ({ ...state, returnSortType: payload }))
        .addCase(CLEAR_SORT_PREFS, () => noOrder),
    ),
    filter: combineReducers({
      filterTransfer,
      filterTime,
      filterPrice,
      filterAirport,
      filterAirline,
      defaultFilter: createReducer<DefaultFilter>({}, (on) =>
        on
          .addCase(SET_DEFAULT_FILTER_TRANSFER, (state, { payload }) => ({ ...state, filterTransfer: payload }))
          .addCase(SET_DEFAULT_FILTER_TIME, (state, { payload }) => ({ ...state, filterTime: payload }))
          .addCase(SET_DEFAULT_FILTER_PRICE, (state, { payload }) => ({ ...state, filterPrice: payload }))
          .addCase(SET_DEFAULT_FILTER_AIRPORT, (state, { payload }) => ({ ...state, filterAirport: payload }))
          .addCase(SET_DEFAULT_FILTER_AIRLINE, (state, { payload }) => ({ ...state, filterAirline: payload }))
          .addCase(SET_DEFAULT_FILTER_REFRESH, (state, { payload }) => ({ ...state, refreshFlag: payload }))
          .addCase(SET_DEFAULT_FILTER, () => ({})),
      ),
    }),
  }),
};
