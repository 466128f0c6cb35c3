import { busily } from '@/core/busy';
import { handleApiError } from '@/core/errors';
import { showMessage } from '@/core/popups';
import { type Refused, refuse } from '@/core/refuse';
import { post, type Reply, type SecurityHeaderModel } from '@/core/requests';
import { isError } from '@/core/serverError';
import { API_CALL } from '@/core/session';
import { URL_UPDATE_USER_PASSWORD } from '@/core/settings';
import type { Step } from '@/core/state';
import { userActions } from '@/core/userActions';

interface Arguments {
  readonly currentPass: string;
  readonly newPass: string;
  readonly userId: number;
}
const updatePassword = ({ currentPass, newPass, userId }: Arguments, header: SecurityHeaderModel) =>
  post(URL_UPDATE_USER_PASSWORD, header, {
    currentPassword: currentPass,
    NewPassword: newPass,
    ConfirmNewPassword: newPass,
    userId,
  });

const wrongPassword = 'ErrorCodeAuthCurrentPasswordIsWrong';
const change =
  (passwords: Arguments): Step<Promise<Reply>> =>
  async (dispatch) => {
    const reply = await dispatch(API_CALL(updatePassword, passwords));
    if (!isError(reply.failure, wrongPassword)) return reply;
    // It was checked here: perhaps the first try has changed it, and its answer got lost
    const login = await dispatch(userActions.b2cLogin({ password: passwords.newPass }, true));
    return login.failure ? reply : login;
  };

export type PasswordForm = { readonly password: string; readonly newPassword: string; readonly newPasswordRe: string };
/** True once the server has the new password; a refusal tells the field. */
export const changePassword =
  ({ password, newPassword, newPasswordRe }: PasswordForm): Step<Promise<boolean | Refused<keyof PasswordForm>>> =>
  async (dispatch, getState) => {
    const { password: current, authData } = getState().SessionTracer.user;
    const refused = dispatch(
      refuse<keyof PasswordForm>([
        ['password', password !== current, wrongPassword],
        ['newPassword', newPassword.length < 4, 'ErrorCodePasswordMinCharValidation'],
        ['newPasswordRe', newPasswordRe !== newPassword, 'ErrorCodePasswordsDoesNotMatch'],
      ]),
    );
    if (refused) return refused;
    const passwords = { currentPass: password, newPass: newPassword, userId: authData.userId };
    const reply = await dispatch(busily(change(passwords), 'changePassword'));
    if (reply?.failure) void dispatch(handleApiError(reply.failure, 'changePassword'));
    if (!reply || reply.failure) return false;
    dispatch(userActions.setPassword(newPassword));
    dispatch(showMessage('SuccessCodeUserPasswordUpdated'));
    return true;
  };
