import { type Cancelled, flightCancelReserve } from '@/basket/calls';
import { busily } from '@/core/busy';
import { handleApiError } from '@/core/errors';
import { latest } from '@/core/latest';
import { confirm, showMessage } from '@/core/popups';
import type { Reply } from '@/core/requests';
import { API_CALL, ask } from '@/core/session';
import type { Step } from '@/core/state';
import { SET_TRIPS, type TripLists } from '../slice';
import { calls } from './lists';

const newest = { flight: latest(), bus: latest(), hotel: latest(), reservation: latest() };
/** False: it didn't come, and what was there still stands. */
export const loadTrips =
  (list: keyof TripLists): Step<Promise<boolean>> =>
  async (dispatch, getState) => {
    const isNewest = newest[list]();
    const { userId } = getState().SessionTracer.user.authData;
    const reply: Reply<unknown> = await dispatch(ask(calls[list] as typeof calls.flight, { userId }));
    // Another list was asked for, or somebody else has signed in
    if (!isNewest() || getState().SessionTracer.user.authData.userId !== userId) return true;
    if (reply.failure) {
      void dispatch(handleApiError(reply.failure, 'getBookings', undefined, true));
      return false;
    }
    dispatch(SET_TRIPS({ [list]: reply.data }));
    return true;
  };

const cancel =
  (held: Cancelled): Step<Promise<void>> =>
  async (dispatch) => {
    const reply = await dispatch(busily(API_CALL(flightCancelReserve, held), 'cancelReserve'));
    if (!reply) return;
    if (reply.failure) return dispatch(handleApiError(reply.failure, 'cancelReserve'));
    dispatch(showMessage(reply.data.isCancelled ? 'SuccessCodeReservationCancelled' : 'ErrorCodeAllUnknownError'));
    await dispatch(loadTrips('reservation'));
  };
/** Gives a held flight back, after a yes. */
export const cancelReserve =
  (held: Cancelled): Step =>
  (dispatch) =>
    dispatch(confirm('UserCancelReservationModalText', 'MasterNo', 'MasterYes', () => dispatch(cancel(held))));
