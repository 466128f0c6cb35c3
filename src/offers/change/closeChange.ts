import { navigate } from '@/core/navigation';
import type { Thunk } from '@/core/state';
import { REFRESH_RECENT_BASKETS } from '../slice';

/** Closes the change and reloads the recent bookings. */
export const navigateToBack = (): Thunk => (dispatch) => {
  dispatch(navigate('BACK', { targetName: 'Reissue' }));
  dispatch(REFRESH_RECENT_BASKETS());
};
