import { createAction, createReducer } from '@reduxjs/toolkit';
import type { FlightSearchForm } from './flightForm';

/** A copy of the flight form that a search runs with. A ticket change adds its own marks. */
export interface FlightSearchCriteria extends FlightSearchForm {
  readonly preferences: FlightSearchForm['preferences'] & {
    readonly includedAirlines?: { readonly departure: readonly string[]; readonly return?: readonly string[] };
  };
  readonly isReissue?: boolean;
}

declare module '@/core/state' {
  interface FlightSearchState {
    /** None before the first search. */
    readonly searchCriteria: FlightSearchCriteria | null;
  }
}

/** Drops the results of the search before. */
export const SET_FLIGHT_SEARCH_CRITERIA = createAction<FlightSearchCriteria>('SET_FLIGHT_SEARCH_CRITERIA');

export const flightSearchCriteria = createReducer<FlightSearchCriteria | null>(null, (on) =>
  on.addCase(SET_FLIGHT_SEARCH_CRITERIA, (_, { payload }) => payload),
);
