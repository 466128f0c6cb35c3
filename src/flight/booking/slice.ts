import { createAction, createReducer } from '@reduxjs/toolkit';
import type { BasketPassenger } from '@/basket/flightBasket';
import { CLEAR_ALLOCATE_RESULT, SET_ALLOCATE_RESULT } from '@/basket/sharedActions';

export interface PassengerHistory {
  readonly passengers?: readonly BasketPassenger[];
  readonly contacts?: readonly BasketPassenger[];
}
declare module '@/core/state' {
  interface FlightState {
    /** What the agency holds for the chosen flights; a hotel's result stands here too. */
    readonly allocate: { readonly results: unknown };
    readonly passengers: { readonly history: PassengerHistory };
  }
}

export const SET_PASSENGER_HISTORY = createAction<PassengerHistory>('SET_PASSENGER_HISTORY');

export const allocate = createReducer<{ readonly results: unknown }>({ results: null }, (on) =>
  on
    .addCase(SET_ALLOCATE_RESULT, (_, { payload }) => ({ results: payload }))
    .addCase(CLEAR_ALLOCATE_RESULT, () => ({ results: null })),
);
export const passengers = createReducer<{ readonly history: PassengerHistory }>({ history: {} }, (on) =>
  on.addCase(SET_PASSENGER_HISTORY, (_, { payload: { passengers, contacts } }) => ({
    history: { passengers, contacts },
  })),
);
