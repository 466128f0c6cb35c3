import { createAction, createReducer } from '@reduxjs/toolkit';
import type { HotelSearchForm } from './hotelForm';

declare module '@/core/state' {
  interface HotelSearchState {
    /** The form values of the last search, with the user's language, currency and nationality. */
    readonly searchCriteria: HotelSearchForm | null;
  }
}

export const SET_HOTEL_SEARCH_CRITERIA = createAction<HotelSearchForm>('SET_HOTEL_SEARCH_CRITERIA');
/** Null clears the previous results. */
export const SET_HOTEL_SEARCH_RESULTS = createAction<unknown>('SET_HOTEL_SEARCH_RESULTS');

export const hotelSearchCriteria = createReducer<HotelSearchForm | null>(null, (on) =>
  on.addCase(SET_HOTEL_SEARCH_CRITERIA, (_, { payload }) => payload),
);
