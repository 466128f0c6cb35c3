/*
 * Keeps two small parts of the state: flags about the home screen and user, and whether the story
 * has been displayed. Only the story flag is stored on the device: `loadStory` reads it and passes
 * it to `setIsDisplayed`, which writes it and then updates the state.
 */
import { createAction, createReducer } from '@reduxjs/toolkit';
import type { Thunk } from './state';
import { read, write } from './storage';

interface Extras {
  /** The home screen's data has been restored. */
  readonly isReady: boolean;
  /** The user was migrated from an earlier app version. */
  readonly isOldUser: boolean;
}
interface LormoStory {
  readonly isDisplayed: boolean;
}
/**
 * Merges the fields into the shared state types. It has no effect at runtime, so the reducers must
 * be registered separately.
 */
declare module './state' {
  interface HomeState {
    readonly extras: Extras;
  }
  interface HomeEntryState {
    readonly lormoStory: LormoStory;
  }
}

export const SET_HOME_READY = createAction<Pick<Extras, 'isReady'>>('SET_HOME_READY');
export const SET_IS_OLD_USER = createAction<Pick<Extras, 'isOldUser'>>('SET_IS_OLD_USER');
export const SET_STORY_DISPLAYED = createAction<boolean>('SET_STORY_DISPLAYED');

const initialState: Extras = { isReady: false, isOldUser: false };
export const extras = createReducer(initialState, (on) =>
  on
    .addCase(SET_HOME_READY, (state, { payload }) => ({ ...state, ...payload }))
    .addCase(SET_IS_OLD_USER, (state, { payload }) => ({ ...state, ...payload })),
);
export const lormoStory = createReducer<LormoStory>({ isDisplayed: false }, (on) =>
  on.addCase(SET_STORY_DISPLAYED, (_, { payload }) => ({ isDisplayed: payload })),
);

export const setIsDisplayed =
  (isDisplayed: boolean): Thunk<Promise<void>> =>
  async (dispatch) => {
    // Written first, so if storage rejects, the state keeps its old value.
    await write(isDisplayed, 'APP_STORY_IS_DISPLAYED');
    dispatch(SET_STORY_DISPLAYED(isDisplayed));
  };
export const loadStory = (): Thunk<Promise<void>> => async (dispatch) => {
  const stored = await read<boolean>('APP_STORY_IS_DISPLAYED');
  // A missing value counts as not displayed. The write isn't awaited, so `loadStory` can resolve
  // before the state is updated.
  void dispatch(setIsDisplayed(stored === true));
};
