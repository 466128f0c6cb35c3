import { navigate } from '@/core/navigation';
import type { Step } from '@/core/state';
import { REFRESH_RECENT_BASKETS } from '../slice';

/** Closes the whole change; recent bookings below it load anew. */
export const navigateToBack = (): Step => (dispatch) => {
  dispatch(navigate('BACK', { targetName: 'Reissue' }));
  dispatch(REFRESH_RECENT_BASKETS());
};
