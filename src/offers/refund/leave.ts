import { navigate } from '@/core/navigation';
import type { Step } from '@/core/state';
import { openRefundOperations } from '../openings';
import { REFRESH_RECENT_BASKETS, refundedFlights } from '../slice';

/** Closes the refund; recent bookings below it load anew. */
export const navigateToBack = (): Step => (dispatch) => {
  dispatch(navigate('BACK', { targetName: 'Refund' }));
  dispatch(REFRESH_RECENT_BASKETS());
};
/** Opens the same booking again, where its offers stand now. */
export const refreshOffers = (): Step<Promise<unknown>> => async (dispatch, getState) => {
  const basket = refundedFlights(getState());
  dispatch(navigateToBack());
  if (basket) await dispatch(openRefundOperations({ basketId: basket.basketId }));
};
