import { busily } from '@/core/busy';
import { handleApiError } from '@/core/errors';
import { resetRoute } from '@/core/navigation';
import { confirm, showMessage } from '@/core/popups';
import { type Refused, refuse } from '@/core/refuse';
import { post, type SecurityHeaderModel } from '@/core/requests';
import { isError } from '@/core/serverError';
import { API_CALL } from '@/core/session';
import { URL_DEACTIVATE_USER_ACCOUNT } from '@/core/settings';
import type { Step } from '@/core/state';
import { userActions } from '@/core/userActions';
import { wait } from '@/core/wait';

const deactivateUser = ({ userId }: { readonly userId: number }, header: SecurityHeaderModel) =>
  post(URL_DEACTIVATE_USER_ACCOUNT, header, { userId });

const close: Step<Promise<void>> = async (dispatch, getState) => {
  const { userId } = getState().SessionTracer.user.authData;
  const reply = await dispatch(busily(API_CALL(deactivateUser, { userId }), 'deactivateAccount'));
  if (!reply) return;
  // The first try may have closed it, and its answer got lost
  if (reply.failure && !isError(reply.failure, 'ErrorCodeAuthInvalidUserError'))
    return void dispatch(handleApiError(reply.failure, 'deactivateAccount'));
  dispatch(showMessage('UserAccountDeactivated'));
  // The traveller reads it before the screens change
  await wait(3000);
  dispatch(resetRoute());
  await wait(500);
  await dispatch(userActions.logout());
};

/** Closes the account for good, after its password and a yes. Accounts of other services have no password here. */
export const deactivateAccount =
  (password: string): Step<Refused<'password'> | undefined> =>
  (dispatch, getState) => {
    const current = getState().SessionTracer.user.password;
    const refused = dispatch(
      refuse([['password', password !== current, 'ErrorCodeAuthCurrentPasswordIsWrong'] as const]),
    );
    if (refused) return refused;
    dispatch(confirm('UserAccountDeactivate', 'MasterNo', 'MasterYes', () => dispatch(close)));
  };
