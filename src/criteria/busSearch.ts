import { createAction, createReducer } from '@reduxjs/toolkit';
import type { BusSearchForm } from './busForm';

declare module '@/core/state' {
  interface BusSearchState {
    /** The form that the last search started with. */
    readonly searchCriteria: BusSearchForm | null;
  }
}

export const SET_BUS_SEARCH_CRITERIA = createAction<BusSearchForm>('SET_BUS_SEARCH_CRITERIA');
/** Null drops the results of the search before. */
export const SET_BUS_SEARCH_RESULTS = createAction<unknown>('SET_BUS_SEARCH_RESULTS');

export const busSearchCriteria = createReducer<BusSearchForm | null>(null, (on) =>
  on.addCase(SET_BUS_SEARCH_CRITERIA, (_, { payload }) => payload),
);
