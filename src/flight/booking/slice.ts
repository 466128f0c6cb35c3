/*
 * Keeps the booking state: the allocated basket, the passenger history and the reservation with
 * its two flags. Some shared actions reach several reducers at once. A new reserve result replaces
 * the old one and clears the cancelled flag, while a new allocation stores its payload and clears
 * the modification flag, so neither reset needs an action of its own.
 */
import { combineReducers, createAction, createReducer } from '@reduxjs/toolkit';
import { type ReserveResult, SET_PAYMENT_RESERVE_RESULT } from '@/basket/reservation';
import { CLEAR_ALLOCATE_RESULT, SET_ALLOCATE_RESULT } from '@/basket/sharedActions';
import type { PassengerHistory } from '@/basket/travellers/history';

interface Reservation {
  /** The displayed reservation. */
  readonly results: ReserveResult | null;
  /** Cancelled on the reservation page. */
  readonly isReservationCancelled: boolean;
  /** A reservation may exist after an error: the next attempt modifies it. */
  readonly isModified: boolean;
}
/**
 * Declaration merging extends the types only. The reducers must still be registered under the same
 * keys, Flight and Payment, or these fields won't exist at run time.
 */
declare module '@/core/state' {
  interface FlightState {
    /** The flight basket; also used for hotels. */
    readonly allocate: { readonly results: unknown };
    readonly passengers: { readonly history: PassengerHistory };
  }
  interface PaymentState {
    readonly reservation: Reservation;
  }
}

export const SET_PASSENGER_HISTORY = createAction<PassengerHistory>('SET_PASSENGER_HISTORY');
export const SET_PAYMENT_RESERVATION_CANCELLED = createAction<boolean>('SET_PAYMENT_RESERVATION_CANCELLED');
export const SET_RESERVATION_MODIFICATION = createAction<boolean>('SET_RESERVATION_MODIFICATION');

export const allocate = createReducer<{ readonly results: unknown }>({ results: null }, (on) =>
  on
    .addCase(SET_ALLOCATE_RESULT, (_, { payload }) => ({ results: payload }))
    .addCase(CLEAR_ALLOCATE_RESULT, () => ({ results: null })),
);
/**
 * Copies just the two named fields, so anything else in the payload stays out of the state. Until
 * the first action both are undefined.
 */
export const passengers = createReducer<{ readonly history: PassengerHistory }>({ history: {} }, (on) =>
  on.addCase(SET_PASSENGER_HISTORY, (_, { payload: { passengers, contacts } }) => ({
    history: { passengers, contacts },
  })),
);
export const reservation = combineReducers({
  results: createReducer<ReserveResult | null>(null, (on) =>
    on.addCase(SET_PAYMENT_RESERVE_RESULT, (_, { payload }) => payload),
  ),
  isReservationCancelled: createReducer(false, (on) =>
    on
      .addCase(SET_PAYMENT_RESERVATION_CANCELLED, (_, { payload }) => payload)
      .addCase(SET_PAYMENT_RESERVE_RESULT, () => false),
  ),
  isModified: createReducer(false, (on) =>
    on
      .addCase(SET_RESERVATION_MODIFICATION, (_, { payload }) => payload)
      // New basket
      .addCase(SET_ALLOCATE_RESULT, () => false),
  ),
});
