import { createAction, createReducer } from '@reduxjs/toolkit';
import type { BookedStay, BookedTrip } from './list/lists';

/** The last loaded bookings, shown while reloading. */
export interface TripLists {
  readonly flight?: readonly BookedTrip[];
  readonly bus?: readonly BookedTrip[];
  readonly reservation?: readonly BookedTrip[];
  readonly hotel?: readonly BookedStay[];
}
declare module '@/core/state' {
  interface SharedState {
    readonly trips: TripLists;
    /** Opened baskets, by product and id. */
    readonly basketDetail: { readonly [basket: string]: unknown };
  }
}

export const SET_TRIPS = createAction<TripLists>('SET_TRIPS');
export const SET_BASKET_DETAIL_RESULT = createAction<{ readonly key: string; readonly basket: unknown }>(
  'SET_BASKET_DETAIL_RESULT',
);

export const trips = createReducer<TripLists>({}, (on) =>
  on.addCase(SET_TRIPS, (state, { payload }) => ({ ...state, ...payload })),
);
export const basketDetail = createReducer<{ readonly [basket: string]: unknown }>({}, (on) =>
  on.addCase(SET_BASKET_DETAIL_RESULT, (state, { payload: { key, basket } }) => ({ ...state, [key]: basket })),
);
