import { busily } from '@/core/busy';
import { handleApiError } from '@/core/errors';
import { showMessage } from '@/core/popups';
import { type Refused, refuse } from '@/core/refuse';
import { post, type SecurityHeaderModel } from '@/core/requests';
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

export type PasswordForm = { readonly password: string; readonly newPassword: string; readonly newPasswordRe: string };
/** True once the server has the new password; a refusal tells the field. */
export const changePassword =
  ({ password, newPassword, newPasswordRe }: PasswordForm): Step<Promise<boolean | Refused<keyof PasswordForm>>> =>
  async (dispatch, getState) => {
    const { password: current, authData } = getState().SessionTracer.user;
    const refused = dispatch(
      refuse<keyof PasswordForm>([
        ['password', password !== current, 'ErrorCodeAuthCurrentPasswordIsWrong'],
        ['newPassword', newPassword.length < 4, 'ErrorCodePasswordMinCharValidation'],
        ['newPasswordRe', newPasswordRe !== newPassword, 'ErrorCodePasswordsDoesNotMatch'],
      ]),
    );
    if (refused) return refused;
    const change = { currentPass: password, newPass: newPassword, userId: authData.userId };
    const reply = await dispatch(busily(API_CALL(updatePassword, change), 'changePassword'));
    if (reply?.failure) void dispatch(handleApiError(reply.failure, 'changePassword'));
    if (!reply || reply.failure) return false;
    dispatch(userActions.setPassword(newPassword));
    dispatch(showMessage('SuccessCodeUserPasswordUpdated'));
    return true;
  };
