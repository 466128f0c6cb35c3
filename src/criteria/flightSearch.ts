import { createAction, createReducer } from '@reduxjs/toolkit';
import type { FlightSearchForm } from './flightForm';

/** The form values of a search. Ticket changes set the extra fields. */
export interface FlightSearchCriteria extends FlightSearchForm {
  readonly preferences: FlightSearchForm['preferences'] & {
    readonly includedAirlines?: { readonly departure: readonly string[]; readonly return?: readonly string[] };
  };
  readonly isReissue?: boolean;
}

declare module '@/core/state' {
  interface FlightSearchState {
    /** Null before the first search. */
    readonly searchCriteria: FlightSearchCriteria | null;
  }
}

/** Also clears the previous results. */
export const SET_FLIGHT_SEARCH_CRITERIA = createAction<FlightSearchCriteria>('SET_FLIGHT_SEARCH_CRITERIA');

export const flightSearchCriteria = createReducer<FlightSearchCriteria | null>(null, (on) =>
  on.addCase(SET_FLIGHT_SEARCH_CRITERIA, (_, { payload }) => payload),
);
