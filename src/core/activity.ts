import { combineReducers, createAction, createReducer } from '@reduxjs/toolkit';
import type { Thunk } from './state';

declare module './state' {
  interface ActivityState {
    readonly showIndicator: boolean;
    readonly showLormoAnim: boolean;
    readonly showSuccessToast: boolean;
    readonly isOnline: boolean;
  }
}

/** Only set by `showBusyOverlay`. */
export const ACTIVITY_INDICATOR = createAction<boolean>('ACTIVITY_INDICATOR');
export const LORMO_ANIMATION = createAction<boolean>('LORMO_ANIMATION');
export const ACTIVITY_SUCCESS_TOAST = createAction<boolean>('ACTIVITY_SUCCESS_TOAST');
export const IS_ONLINE = createAction<boolean>('IS_ONLINE');

const createFlagReducer = (initialValue: boolean, action: typeof IS_ONLINE) =>
  createReducer(initialValue, (on) => on.addCase(action, (_, { payload }) => payload));
export const Activity = combineReducers({
  showIndicator: createFlagReducer(false, ACTIVITY_INDICATOR),
  showLormoAnim: createFlagReducer(false, LORMO_ANIMATION),
  showSuccessToast: createFlagReducer(false, ACTIVITY_SUCCESS_TOAST),
  isOnline: createFlagReducer(true, IS_ONLINE),
});

export const setLormoAnimVisible = LORMO_ANIMATION;
export const setIsOnline = IS_ONLINE;
export const showSuccessToast =
  (duration = 3000): Thunk =>
  (dispatch) => {
    dispatch(ACTIVITY_SUCCESS_TOAST(true));
    if (duration) setTimeout(() => dispatch(ACTIVITY_SUCCESS_TOAST(false)), duration);
  };
