import { createAction, createReducer } from '@reduxjs/toolkit';
import type { BusSearchForm } from './busForm';

declare module '@/core/state' {
  interface BusSearchState {
    /** The form values of the last search. */
    readonly searchCriteria: BusSearchForm | null;
  }
}

/** Also clears the previous results. */
export const SET_BUS_SEARCH_CRITERIA = createAction<BusSearchForm>('SET_BUS_SEARCH_CRITERIA');

export const busSearchCriteria = createReducer<BusSearchForm | null>(null, (on) =>
  on.addCase(SET_BUS_SEARCH_CRITERIA, (_, { payload }) => payload),
);
