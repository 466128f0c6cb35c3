import { createAction, createReducer } from '@reduxjs/toolkit';
import type { HotelSearchForm } from './hotelForm';

declare module '@/core/state' {
  interface HotelSearchState {
    /** The form that the last search started with, with the traveller's language, currency and nationality. */
    readonly searchCriteria: HotelSearchForm | null;
  }
}

export const SET_HOTEL_SEARCH_CRITERIA = createAction<HotelSearchForm>('SET_HOTEL_SEARCH_CRITERIA');
/** Null drops the results of the search before. */
export const SET_HOTEL_SEARCH_RESULTS = createAction<unknown>('SET_HOTEL_SEARCH_RESULTS');

export const hotelSearchCriteria = createReducer<HotelSearchForm | null>(null, (on) =>
  on.addCase(SET_HOTEL_SEARCH_CRITERIA, (_, { payload }) => payload),
);
