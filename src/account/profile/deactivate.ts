import { withBusyOverlay } from '@/core/busyOverlay';
import { handleApiError } from '@/core/errors';
import { resetRoute } from '@/core/navigation';
import { confirm, showMessage } from '@/core/popups';
import type { Id } from '@/core/reply';
import { post, type SecurityHeaderModel } from '@/core/requests';
import { isError } from '@/core/serverError';
import { queryApi } from '@/core/session';
import { URL_DEACTIVATE_USER_ACCOUNT } from '@/core/settings';
import type { Thunk } from '@/core/state';
import { userActions } from '@/core/userActions';
import { type FormErrors, validate } from '@/core/validate';
import { wait } from '@/core/wait';

const deactivateUser = ({ userId }: { readonly userId: Id }, header: SecurityHeaderModel) =>
  post(URL_DEACTIVATE_USER_ACCOUNT, header, { userId });

const closeAccount: Thunk<Promise<void>> = async (dispatch, getState) => {
  const { userId } = getState().SessionTracer.user.authData;
  const reply = await dispatch(withBusyOverlay(queryApi(deactivateUser, { userId }), 'deactivateAccount'));
  if (!reply) return;
  // Already closed by an earlier request whose reply was lost
  if (reply.failure && !isError(reply.failure, 'ErrorCodeAuthInvalidUserError'))
    return void dispatch(handleApiError(reply.failure, 'deactivateAccount'));
  dispatch(showMessage('UserAccountDeactivated'));
  // Time to read the message
  await wait(3000);
  dispatch(resetRoute());
  await wait(500);
  await dispatch(userActions.logout());
};

/** Closes the account for good, after a password check and a confirmation. Social accounts have no password. */
export const deactivateAccount =
  (password: string): Thunk<FormErrors<'password'> | undefined> =>
  (dispatch, getState) => {
    const current = getState().SessionTracer.user.password;
    const errors = dispatch(
      validate([['password', password !== current, 'ErrorCodeAuthCurrentPasswordIsWrong'] as const]),
    );
    if (errors) return errors;
    dispatch(confirm('UserAccountDeactivate', 'MasterNo', 'MasterYes', () => dispatch(closeAccount)));
  };
