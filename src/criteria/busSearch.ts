import { createAction, createReducer } from '@reduxjs/toolkit';
import type { BusSearchForm } from './busForm';

declare module '@/core/state' {
  interface BusSearchState {
    /** The form that the last search started with. */
    readonly searchCriteria: BusSearchForm | null;
  }
}

/** The results of the search before go with it. */
export const SET_BUS_SEARCH_CRITERIA = createAction<BusSearchForm>('SET_BUS_SEARCH_CRITERIA');

export const busSearchCriteria = createReducer<BusSearchForm | null>(null, (on) =>
  on.addCase(SET_BUS_SEARCH_CRITERIA, (_, { payload }) => payload),
);
