import { navigate } from '@/core/navigation';
import type { Step } from '@/core/state';
import { LoginStatus } from '@/core/user';

/** Opens a screen that only members have; all others sign in first. */
export const openForMember =
  (route: string, params?: { readonly [name: string]: unknown }): Step =>
  (dispatch, getState) => {
    const isMember = getState().SessionTracer.user.loginStatus === LoginStatus.Actual;
    dispatch(isMember ? navigate(route, params) : navigate('Auth'));
  };
