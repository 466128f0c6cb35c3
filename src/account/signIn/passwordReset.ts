import { withBusyOverlay } from '@/core/busyOverlay';
import { isEmail, normalizeEmail } from '@/core/email';
import { handleApiError } from '@/core/errors';
import { currentRouteName, navigate } from '@/core/navigation';
import { showMessage } from '@/core/popups';
import { post, type SecurityHeaderModel } from '@/core/requests';
import { queryApi } from '@/core/session';
import { LANGUAGE_CODE_TURKEY, LORMO_WEB_HOME, URL_SEND_RESET_PASSWORD_MAIL } from '@/core/settings';
import type { Thunk } from '@/core/state';
import { AuthType } from '@/core/user';
import { type FormErrors, validate } from '@/core/validate';

interface ResetPasswordArgs {
  readonly email: string;
  readonly langCode: string;
}
/** Sends an e-mail with a link to the agency's password page. */
const resetPassword = ({ email, langCode }: ResetPasswordArgs, header: SecurityHeaderModel) =>
  post(URL_SEND_RESET_PASSWORD_MAIL, header, {
    host: LORMO_WEB_HOME,
    email,
    url: langCode.toUpperCase() === LANGUAGE_CODE_TURKEY ? '/kullanici/parola-sifirla' : '/user/reset-password',
  });

export const onCloseListener = (): Thunk<boolean> => (dispatch, getState) => {
  const isFacebook = getState().SessionTracer.user.authData.authType.id === AuthType.Facebook.id;
  return dispatch(navigate('BACK', isFacebook ? { targetName: 'Auth' } : {}));
};

export const onPressResetPassword =
  (typed: string): Thunk<FormErrors<'email'> | undefined> =>
  (dispatch, getState) => {
    const email = normalizeEmail(typed);
    const errors = dispatch(validate<'email'>([['email', !isEmail(email), 'ErrorCodeEmailValidation']]));
    if (errors) return errors;
    const { languageCode: langCode } = getState().SessionTracer.user;
    void dispatch(withBusyOverlay(queryApi(resetPassword, { email, langCode }), 'resetPassword')).then((response) => {
      if (!response) return;
      if (response.failure) return dispatch(handleApiError(response.failure, 'onPressResetPassword'));
      dispatch(showMessage('SuccessCodeResetPasswordEmailSent'));
      if (currentRouteName() === 'ForgotPassword') dispatch(onCloseListener());
    });
  };
