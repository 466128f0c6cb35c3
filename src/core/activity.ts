import { combineReducers, createAction, createReducer } from '@reduxjs/toolkit';
import type { Step } from './state';

declare module './state' {
  interface ActivityState {
    readonly showIndicator: boolean;
    readonly showLormoAnim: boolean;
    readonly showSuccessToast: boolean;
    readonly isOnline: boolean;
  }
}

/** Set by `cover` of busy.ts alone. */
export const ACTIVITY_INDICATOR = createAction<boolean>('ACTIVITY_INDICATOR');
export const LORMO_ANIMATION = createAction<boolean>('LORMO_ANIMATION');
export const ACTIVITY_SUCCESS_TOAST = createAction<boolean>('ACTIVITY_SUCCESS_TOAST');
export const IS_ONLINE = createAction<boolean>('IS_ONLINE');

const flag = (start: boolean, action: typeof IS_ONLINE) =>
  createReducer(start, (on) => on.addCase(action, (_, { payload }) => payload));
export const Activity = combineReducers({
  showIndicator: flag(false, ACTIVITY_INDICATOR),
  showLormoAnim: flag(false, LORMO_ANIMATION),
  showSuccessToast: flag(false, ACTIVITY_SUCCESS_TOAST),
  isOnline: flag(true, IS_ONLINE),
});

export const setLormoAnimVisible = LORMO_ANIMATION;
export const setIsOnline = IS_ONLINE;
export const showSuccessToast =
  (duration = 3000): Step =>
  (dispatch) => {
    dispatch(ACTIVITY_SUCCESS_TOAST(true));
    if (duration) setTimeout(() => dispatch(ACTIVITY_SUCCESS_TOAST(false)), duration);
  };
