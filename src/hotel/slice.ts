import { combineReducers, createAction, createReducer } from '@reduxjs/toolkit';
import { CLEAR_ALLOCATE_RESULT, SET_ALLOCATE_RESULT } from '@/basket/sharedActions';
import type { Allocation, RoomType } from './detail/allocation';
import type { Quote } from './guests/api';
import type { Reservation } from './payment/api';

interface AllocateState {
  /** The chosen hotel with its rooms. */
  readonly results: Allocation | null;
  readonly chosenRoom: RoomType | null;
  readonly chosenPriceIndex: number;
}
declare module '@/core/state' {
  interface HotelState {
    readonly allocate: AllocateState;
    /** The quote for the chosen room. */
    readonly guests: { readonly results: Quote | null };
    readonly payment: { readonly reservation: { readonly results: Reservation | null } };
  }
}

export const SET_CHOSEN_ROOM = createAction<RoomType>('SET_CHOSEN_ROOM');
export const SET_CHOSEN_PRICE_INDEX = createAction<number>('SET_CHOSEN_PRICE_INDEX');
export const SET_QUOTE_RESULT = createAction<Quote | null>('SET_QUOTE_RESULT');
export const SET_RESERVE_RESULT = createAction<Reservation | null>('SET_RESERVE_RESULT');

const isHotelAllocation = (payload: unknown): payload is Allocation =>
  typeof payload === 'object' && !!payload && 'RoomTypes' in payload;
const noAllocation: AllocateState = { results: null, chosenRoom: null, chosenPriceIndex: 0 };

export const allocate = createReducer(noAllocation, (on) =>
  on
    // Flights use the same action
    .addCase(SET_ALLOCATE_RESULT, (state, { payload }) =>
      isHotelAllocation(payload) ? { ...state, results: payload } : noAllocation,
    )
    .addCase(SET_CHOSEN_ROOM, (state, { payload }) => ({ ...state, chosenRoom: payload }))
    .addCase(SET_CHOSEN_PRICE_INDEX, (state, { payload }) => ({ ...state, chosenPriceIndex: payload }))
    .addCase(CLEAR_ALLOCATE_RESULT, () => noAllocation),
);
export const guests = createReducer<{ readonly results: Quote | null }>({ results: null }, (on) =>
  on
    .addCase(SET_QUOTE_RESULT, (_, { payload }) => ({ results: payload }))
    .addCase(CLEAR_ALLOCATE_RESULT, () => ({ results: null })),
);
export const payment = combineReducers({
  reservation: createReducer<{ readonly results: Reservation | null }>({ results: null }, (on) =>
    on.addCase(SET_RESERVE_RESULT, (_, { payload }) => ({ results: payload })),
  ),
});
