import { handleApiError } from './errors';
import { getNavigationState, navigate } from './navigation';
import { getContinueButton, showMessage } from './popups';
import type { Failure } from './requests';
import { isError } from './serverError';
import type { Thunk } from './state';
import { userIsMember } from './user';

/** The action to run after sign-in. Closing the sign-in page cancels it. */
let pendingAction: { readonly thunk: Thunk<unknown>; readonly page?: string } | undefined;
const getSignInPageKey = () => getNavigationState()?.routes.findLast(({ name }) => name === 'Auth')?.key;

/** Runs a members-only action; guests sign in first. */
export const requireSignIn =
  (thunk: Thunk<unknown>): Thunk =>
  (dispatch, getState) => {
    if (userIsMember(getState())) return void dispatch(thunk);
    dispatch(navigate('Auth'));
    pendingAction = { thunk, page: getSignInPageKey() };
  };
/** After a sign-in: closes the page and runs the pending action. */
export const continueAfterSignIn = (): Thunk => (dispatch) => {
  const next = pendingAction?.page === getSignInPageKey() ? pendingAction?.thunk : undefined;
  pendingAction = undefined;
  dispatch(navigate('BACK', { targetName: 'Auth' }));
  if (next) dispatch(next);
};

export const askToSignIn =
  (reason: string, thunk: Thunk<unknown>): Thunk =>
  (dispatch) => {
    // Only the button: the popup stays cancelable
    const { buttons } = dispatch(getContinueButton(requireSignIn(thunk)));
    dispatch(showMessage(reason, { buttons }));
  };
/** Explains why a booking didn't open. Guests can sign in; then `retry` runs. */
export const handleBookingError =
  (failure: Failure, callerName: string, retry: Thunk<unknown>, silent = false): Thunk =>
  (dispatch, getState) => {
    const belongsToOtherUser = isError(failure, 'BasketBelongsToOtherUserError');
    if (!belongsToOtherUser) return void dispatch(handleApiError(failure, callerName, undefined, silent));
    if (userIsMember(getState())) dispatch(showMessage('MasterBookingOfAnotherMember'));
    else dispatch(askToSignIn('MasterBookingOfMember', retry));
  };
