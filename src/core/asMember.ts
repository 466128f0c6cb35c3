import { handleApiError } from './errors';
import { navigate, now } from './navigation';
import { leadOn, showMessage } from './popups';
import type { Failure } from './requests';
import { isError } from './serverError';
import type { Step } from './state';
import { userIsMember } from './user';

/** What waits for a sign-in, and on which page of it: who closes that page has given it up. */
let waiting: { readonly step: Step<unknown>; readonly page?: string } | undefined;
const signInPage = () => now()?.routes.findLast(({ name }) => name === 'Auth')?.key;

/** Does what only members can; all others sign in first, and go on from there. */
export const asMember =
  (step: Step<unknown>): Step =>
  (dispatch, getState) => {
    if (userIsMember(getState())) return void dispatch(step);
    dispatch(navigate('Auth'));
    waiting = { step, page: signInPage() };
  };
/** After a sign-in: back to where it was asked for, and on with what it was asked for. */
export const goOnAsMember = (): Step => (dispatch) => {
  const next = waiting?.page === signInPage() ? waiting?.step : undefined;
  waiting = undefined;
  dispatch(navigate('BACK', { targetName: 'Auth' }));
  if (next) dispatch(next);
};

/** Says why an account is needed, and leads over the sign-in to what was wanted. */
export const askToSignIn =
  (reason: string, step: Step<unknown>): Step =>
  (dispatch) => {
    // Without the other options: one may also decline
    const { buttons } = dispatch(leadOn(asMember(step)));
    dispatch(showMessage(reason, { buttons }));
  };
/** Why a booking didn't open. One that isn't a guest's may be his once he has signed in: `again` asks for it then. */
export const handleBookingError =
  (failure: Failure, callerName: string, again: Step<unknown>, silent = false): Step =>
  (dispatch, getState) => {
    const isOwned = isError(failure, 'BasketBelongsToOtherUserError');
    if (!isOwned) return void dispatch(handleApiError(failure, callerName, undefined, silent));
    if (userIsMember(getState())) dispatch(showMessage('MasterBookingOfAnotherMember'));
    else dispatch(askToSignIn('MasterBookingOfMember', again));
  };
