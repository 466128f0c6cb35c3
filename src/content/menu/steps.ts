import { navigate } from '@/core/navigation';
import type { Step } from '@/core/state';
import { userIsMember } from '@/core/user';

/** Opens a screen that only members have; all others sign in first. */
export const openForMember =
  (screen: Step<boolean>): Step =>
  (dispatch, getState) => {
    dispatch(userIsMember(getState()) ? screen : navigate('Auth'));
  };
