import { createAction, createReducer } from '@reduxjs/toolkit';
import type { Programme } from './plans';
import type { SavedCard } from './savedCards';

declare module '@/core/state' {
  interface PaymentState {
    /** Installment plans of the current basket; empty until loaded. */
    readonly plans: readonly Programme[];
    readonly savedCards: readonly SavedCard[];
    /** Loading the saved cards failed. */
    readonly areCardsMissing: boolean;
  }
}

export const SET_PLANS = createAction<readonly Programme[]>('SET_PLANS');
export const SET_SAVED_CARDS = createAction<readonly SavedCard[]>('SET_SAVED_CARDS');
export const SET_CARDS_MISSING = createAction<boolean>('SET_CARDS_MISSING');

export const plans = createReducer<readonly Programme[]>([], (on) =>
  on.addCase(SET_PLANS, (_, { payload }) => payload),
);
export const savedCards = createReducer<readonly SavedCard[]>([], (on) =>
  on.addCase(SET_SAVED_CARDS, (_, { payload }) => payload),
);
export const areCardsMissing = createReducer(false, (on) => on.addCase(SET_CARDS_MISSING, (_, { payload }) => payload));
