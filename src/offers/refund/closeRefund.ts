import { navigate } from '@/core/navigation';
import type { Thunk } from '@/core/state';
import { openRefundOperations } from '../openOperations';
import { REFRESH_RECENT_BASKETS, selectRefundedFlights } from '../slice';

/** Closes the refund and reloads the recent bookings. */
export const navigateToBack = (): Thunk => (dispatch) => {
  dispatch(navigate('BACK', { targetName: 'Refund' }));
  dispatch(REFRESH_RECENT_BASKETS());
};
/** Reopens the booking with its current offers. */
export const refreshOffers = (): Thunk<Promise<unknown>> => async (dispatch, getState) => {
  const basket = selectRefundedFlights(getState());
  dispatch(navigateToBack());
  if (basket) await dispatch(openRefundOperations({ basketId: basket.basketId }));
};
