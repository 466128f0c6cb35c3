/*
 * Holds what is entered in the bus search form: the two stops, the earlier choices and the
 * departure day. Two independent reducers share the work, one for the route and one for the date,
 * so changing a stop leaves the day alone. The date also reacts to DAY_HAS_COME, which lets
 * moveToFuture adjust a departure day while the page stays open.
 */
import { combineReducers, createAction, createReducer } from '@reduxjs/toolkit';
import { addDays, type Day, today } from '@/core/day';
import { DAY_HAS_COME, moveToFuture } from './passedDays';
import type { BusLocationItem } from './places';

export interface BusRoute {
  readonly origin: BusLocationItem;
  readonly destination: BusLocationItem;
  /** Oldest first. */
  readonly history: readonly BusLocationItem[];
}
export interface BusSearchForm {
  readonly originDestination: BusRoute;
  readonly date: { readonly departure: Day };
}

/**
 * Partial: { origin } alone keeps the destination and the history.
 */
export const SET_BUS_SEARCH_CRITERIA_ROUTES = createAction<Partial<BusRoute>>('SET_BUS_SEARCH_CRITERIA_ROUTES');
export const SET_BUS_SEARCH_HISTORY = createAction<BusRoute['history']>('SET_BUS_SEARCH_HISTORY');
export const SET_BUS_SEARCH_FORM_DEPATURE_DATE = createAction<Day>('SET_BUS_SEARCH_FORM_DEPATURE_DATE');

const initialRoute: BusRoute = {
  origin: { id: 'istanbul-anadolu', label: 'İstanbul Anadolu', value: 'İstanbul Anadolu', rating: 2 },
  destination: { id: 'ankara', label: 'Ankara (Aşti)', value: 'Ankara (Aşti)', rating: 3 },
  history: [],
};

/**
 * The first departure day is tomorrow, calculated once when this module loads.
 */
export const busForm = combineReducers({
  originDestination: createReducer(initialRoute, (on) =>
    on
      .addCase(SET_BUS_SEARCH_CRITERIA_ROUTES, (state, { payload }) => ({ ...state, ...payload }))
      .addCase(SET_BUS_SEARCH_HISTORY, (state, { payload }) => ({ ...state, history: payload })),
  ),
  date: createReducer({ departure: addDays(today(), 1) }, (on) =>
    on
      .addCase(SET_BUS_SEARCH_FORM_DEPATURE_DATE, (_, { payload }) => ({ departure: payload }))
      .addCase(DAY_HAS_COME, (state, { payload }) => moveToFuture(state, payload)),
  ),
});
