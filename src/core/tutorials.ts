/*
 * Keeps the ids of watched tutorials in the store and in storage. `loadTutorials` replaces the
 * whole list with the stored one, so it belongs before the first insert; `insertWatchedTutorial`
 * then adds ids one at a time.
 */
import { createAction, createReducer } from '@reduxjs/toolkit';
import type { Thunk } from './state';
import { merge, read } from './storage';

declare module './state' {
  interface TutorialsState {
    readonly watched: readonly number[];
  }
}

export const INSERT_WATCHED_TUTORIAL = createAction<number>('INSERT_WATCHED_TUTORIAL');
export const SET_WATCHED_TUTORIAL = createAction<readonly number[]>('SET_WATCHED_TUTORIAL');
const initialState: { readonly watched: readonly number[] } = { watched: [] };
/**
 * The set drops repeats: watching 3 again leaves [3, 5] as it is.
 */
export const Tutorials = createReducer(initialState, (on) =>
  on
    .addCase(INSERT_WATCHED_TUTORIAL, ({ watched }, { payload }) => ({ watched: [...new Set([...watched, payload])] }))
    .addCase(SET_WATCHED_TUTORIAL, (_, { payload }) => ({ watched: payload })),
);

export const insertWatchedTutorial =
  (id: number, persist = true): Thunk =>
  (dispatch, getState) => {
    dispatch(INSERT_WATCHED_TUTORIAL(id));
    // Read after the dispatch, so what is stored already holds the new id.
    if (persist) void merge(getState().Tutorials, 'TUTORIALS');
  };
export const loadTutorials = (): Thunk<Promise<void>> => async (dispatch) => {
  const stored = await read<{ readonly watched?: unknown }>('TUTORIALS');
  if (!stored) return;
  const watched = Array.isArray(stored.watched) ? stored.watched : [];
  // Drops anything but whole numbers: [3, '4', 2.5] becomes [3].
  dispatch(SET_WATCHED_TUTORIAL(watched.filter(Number.isInteger)));
};
