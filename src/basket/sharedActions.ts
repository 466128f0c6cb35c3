import { createAction } from '@reduxjs/toolkit';

// The flight and hotel slices both handle these actions. A payload may be for the other slice, so each only
// reads its own fields.
export const SET_FILTER_PRICE = createAction<object | undefined>('SET_FILTER_PRICE');
export const SET_DEFAULT_FILTER_PRICE = createAction<object | undefined>('SET_DEFAULT_FILTER_PRICE');
export const CLEAR_FILTER_PRICE = createAction('CLEAR_FILTER_PRICE');
export const SET_DEFAULT_FILTER = createAction('SET_DEFAULT_FILTER');
export const SET_DEFAULT_FILTER_REFRESH = createAction<boolean>('SET_DEFAULT_FILTER_REFRESH');
export const CLEAR_SORT_PREFS = createAction('CLEAR_SORT_PREFS');
export const SET_ALLOCATE_RESULT = createAction<unknown>('SET_ALLOCATE_RESULT');
export const CLEAR_ALLOCATE_RESULT = createAction('CLEAR_ALLOCATE_RESULT');

/** Undoes the last flight selection, so the results show that step again. */
export const CLEAR_LAST_CHOSEN_FLIGHT = createAction('CLEAR_LAST_CHOSEN_FLIGHT');
