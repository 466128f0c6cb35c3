import { showMessage } from '@/core/popups';
import type { Id } from '@/core/reply';
import { post, type Reply, type SecurityHeaderModel } from '@/core/requests';
import { isError } from '@/core/serverError';
import { queryApi } from '@/core/session';
import { URL_UPDATE_USER_PASSWORD } from '@/core/settings';
import type { Thunk } from '@/core/state';
import { userActions } from '@/core/userActions';
import { type FormErrors, validate } from '@/core/validate';
import { sendChange } from './sendChange';

interface UpdatePasswordArgs {
  readonly currentPass: string;
  readonly newPass: string;
  readonly userId: Id;
}
const updatePassword = ({ currentPass, newPass, userId }: UpdatePasswordArgs, header: SecurityHeaderModel) =>
  post(URL_UPDATE_USER_PASSWORD, header, {
    currentPassword: currentPass,
    NewPassword: newPass,
    ConfirmNewPassword: newPass,
    userId,
  });

const wrongPassword = 'ErrorCodeAuthCurrentPasswordIsWrong';
const sendPasswordChange =
  (passwords: UpdatePasswordArgs): Thunk<Promise<Reply>> =>
  async (dispatch) => {
    const reply = await dispatch(queryApi(updatePassword, passwords));
    if (!isError(reply.failure, wrongPassword)) return reply;
    // The form has checked the old password, so an earlier request may have changed it already
    const login = await dispatch(userActions.b2cLogin({ password: passwords.newPass }, true));
    return login.failure ? reply : login;
  };

export type PasswordForm = { readonly password: string; readonly newPassword: string; readonly newPasswordRe: string };
/** Returns true if the password was changed, or the invalid fields. */
export const changePassword =
  ({ password, newPassword, newPasswordRe }: PasswordForm): Thunk<Promise<boolean | FormErrors<keyof PasswordForm>>> =>
  async (dispatch, getState) => {
    const { password: current, authData } = getState().SessionTracer.user;
    const errors = dispatch(
      validate<keyof PasswordForm>([
        ['password', password !== current, wrongPassword],
        ['newPassword', newPassword.length < 4, 'ErrorCodePasswordMinCharValidation'],
        ['newPasswordRe', newPasswordRe !== newPassword, 'ErrorCodePasswordsDoesNotMatch'],
      ]),
    );
    if (errors) return errors;
    const passwords = { currentPass: password, newPass: newPassword, userId: authData.userId };
    const call = sendPasswordChange(passwords);
    if (!(await dispatch(sendChange(call, 'changePassword', 'changePassword')))) return false;
    dispatch(userActions.setPassword(newPassword));
    dispatch(showMessage('SuccessCodeUserPasswordUpdated'));
    return true;
  };
