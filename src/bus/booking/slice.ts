import { combineReducers, createAction, createReducer } from '@reduxjs/toolkit';
import type { PassengerHistory } from '@/basket/travellers/history';
import type { PrebookingResult } from './api';

declare module '@/core/state' {
  interface BusState {
    readonly booking: {
      readonly passengers: {
        /** The response to the prebooking. */
        readonly prebooking: { readonly results?: PrebookingResult };
        readonly history: PassengerHistory;
      };
    };
  }
}

export const SET_BUS_PREBOOKING = createAction<PrebookingResult | undefined>('SET_BUS_PREBOOKING');
export const SET_BUS_PASSENGER_HISTORY = createAction<PassengerHistory>('SET_BUS_PASSENGER_HISTORY');

export const booking = combineReducers({
  passengers: combineReducers({
    prebooking: createReducer<{ readonly results?: PrebookingResult }>({}, (on) =>
      on.addCase(SET_BUS_PREBOOKING, (_, { payload }) => ({ results: payload })),
    ),
    history: createReducer<PassengerHistory>({}, (on) =>
      on.addCase(SET_BUS_PASSENGER_HISTORY, (_, { payload: { passengers, contacts } }) => ({ passengers, contacts })),
    ),
  }),
});
