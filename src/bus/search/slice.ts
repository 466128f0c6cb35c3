import { combineReducers, createAction, createReducer, type Reducer, type UnknownAction } from '@reduxjs/toolkit';
import { SET_BUS_SEARCH_CRITERIA } from '@/criteria/busSearch';
import { createFilterReducer, type FilterOption } from '@/criteria/filter/options';
import type { PriceRange } from '@/criteria/filter/priceRange';
import type { TimeWindow } from '@/criteria/filter/timeWindow';
import type { BusAllocation } from '../seats/api';
import type { BusSearchResult } from './trip';

/** Selected: trips with this value are shown. */
export interface FilterItem extends FilterOption {
  /** Index in the stored list. */
  readonly key: number;
  readonly id: number | string;
  readonly text: string;
  /** A company's logo. */
  readonly imageSource?: string;
}
type Items = readonly FilterItem[];
/** Empty until the tab is first opened. */
export interface BusFilters {
  readonly filterAmenity: { readonly departures?: Items };
  readonly filterCompany: { readonly items?: Items };
  readonly filterPrice: { readonly departure?: PriceRange };
  readonly filterSeat: { readonly departures?: Items };
  readonly filterOriginDestination: { readonly origins?: Items; readonly destinations?: Items };
  readonly filterTime: {
    readonly departure?: { readonly origin: string; readonly destination: string; readonly takeOff: TimeWindow };
  };
}
export type FilterName = keyof BusFilters;
/** The initial filters, and a flag that toggles with each reset. */
export type DefaultFilter = { readonly [Name in FilterName]?: BusFilters[Name] } & { readonly refreshFlag?: boolean };
/** The results are loading, or the server didn't respond. */
type EmptyReason = 'waiting' | 'noResponse';

declare module '@/core/state' {
  interface BusSearchState {
    readonly base: {
      readonly results: BusSearchResult | null;
      readonly emptyReason: EmptyReason;
      /** The held seats. */
      readonly allocateResponse: BusAllocation | null;
    };
    readonly filterAndSort: {
      readonly sort: { readonly departureSortType: number };
      readonly filter: BusFilters & { readonly defaultFilter: DefaultFilter };
    };
  }
}

export const CLEAR_BUS_BASE = createAction('CLEAR_BUS_BASE');
export const SET_BUS_SEARCH_RESULTS = createAction<BusSearchResult>('SET_BUS_SEARCH_RESULTS');
export const SET_BUS_SEARCH_EMPTY_REASON = createAction<EmptyReason>('SET_BUS_SEARCH_EMPTY_REASON');
export const SET_ALLOCATE_RESPONSE = createAction<BusAllocation>('SET_ALLOCATE_RESPONSE');
export const SET_BUS_DEPARTURE_SORT_TYPE = createAction<number>('SET_BUS_DEPARTURE_SORT_TYPE');
export const CLEAR_BUS_SORT_PREFS = createAction('CLEAR_BUS_SORT_PREFS');
export const SET_DEFAULT_BUS_FILTER_REFRESH = createAction<boolean>('SET_DEFAULT_BUS_FILTER_REFRESH');

const createFilterActions = (type: string) => ({
  set: createAction<object | undefined>(`SET_BUS_FILTER_${type}`),
  setDefault: createAction<object | undefined>(`SET_DEFAULT_BUS_FILTER_${type}`),
  clear: createAction(`CLEAR_BUS_FILTER_${type}`),
});
export const filterActions: { readonly [Name in FilterName]: ReturnType<typeof createFilterActions> } = {
  filterAmenity: createFilterActions('AMENITY'),
  filterPrice: createFilterActions('PRICE'),
  filterTime: createFilterActions('TIME'),
  filterSeat: createFilterActions('SEAT'),
  filterCompany: createFilterActions('COMPANY'),
  filterOriginDestination: createFilterActions('ORIGIN_DESTINATION'),
};
export const filterNames = Object.keys(filterActions) as readonly FilterName[];
const filter = <Name extends FilterName>(name: Name) =>
  createFilterReducer(filterActions[name].set, filterActions[name].clear) as Reducer<BusFilters[Name]>;

/** No createReducer, which would deep-freeze all trips. */
const results = (state: BusSearchResult | null = null, action: UnknownAction): BusSearchResult | null => {
  if (CLEAR_BUS_BASE.match(action) || SET_BUS_SEARCH_CRITERIA.match(action)) return null;
  return SET_BUS_SEARCH_RESULTS.match(action) ? action.payload : state;
};
/** Departure time, earliest first. */
const defaultSort = { departureSortType: 2 };

/** The search criteria have their own reducer. */
export const search = {
  base: combineReducers({
    results,
    emptyReason: createReducer<EmptyReason>('waiting', (on) =>
      on
        .addCase(SET_BUS_SEARCH_EMPTY_REASON, (_, { payload }) => payload)
        .addCase(SET_BUS_SEARCH_CRITERIA, () => 'waiting')
        .addCase(CLEAR_BUS_BASE, () => 'waiting'),
    ),
    allocateResponse: createReducer<BusAllocation | null>(null, (on) =>
      on.addCase(SET_ALLOCATE_RESPONSE, (_, { payload }) => payload).addCase(CLEAR_BUS_BASE, () => null),
    ),
  }),
  filterAndSort: combineReducers({
    sort: createReducer(defaultSort, (on) =>
      on
        .addCase(SET_BUS_DEPARTURE_SORT_TYPE, (_, { payload }) => ({ departureSortType: payload }))
        .addCase(CLEAR_BUS_SORT_PREFS, () => defaultSort),
    ),
    filter: combineReducers({
      filterAmenity: filter('filterAmenity'),
      filterCompany: filter('filterCompany'),
      filterPrice: filter('filterPrice'),
      filterSeat: filter('filterSeat'),
      filterOriginDestination: filter('filterOriginDestination'),
      filterTime: filter('filterTime'),
      defaultFilter: createReducer<DefaultFilter>({}, (on) => {
        on.addCase(SET_DEFAULT_BUS_FILTER_REFRESH, (state, { payload }) => ({ ...state, refreshFlag: payload }));
        for (const name of filterNames)
          on.addCase(filterActions[name].setDefault, (state, { payload }) => ({ ...state, [name]: payload }));
      }),
    }),
  }),
};
