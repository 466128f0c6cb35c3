import { busily } from '@/core/busy';
import { isEmail, tidyEmail } from '@/core/email';
import { handleApiError } from '@/core/errors';
import { currentRouteName, navigate } from '@/core/navigation';
import { showMessage } from '@/core/popups';
import { type Refused, refuse } from '@/core/refuse';
import { post, type SecurityHeaderModel } from '@/core/requests';
import { API_CALL } from '@/core/session';
import { LANGUAGE_CODE_TURKEY, LORMO_WEB_HOME, URL_SEND_RESET_PASSWORD_MAIL } from '@/core/settings';
import type { Step } from '@/core/state';
import { AuthType } from '@/core/user';

interface Arguments {
  readonly email: string;
  readonly langCode: string;
}
/** Sends a mail that leads to the agency's page for a new password. */
const resetPassword = ({ email, langCode }: Arguments, header: SecurityHeaderModel) =>
  post(URL_SEND_RESET_PASSWORD_MAIL, header, {
    host: LORMO_WEB_HOME,
    email,
    url: langCode.toUpperCase() === LANGUAGE_CODE_TURKEY ? '/kullanici/parola-sifirla' : '/user/reset-password',
  });

export const onCloseListener = (): Step<boolean> => (dispatch, getState) => {
  const isFacebook = getState().SessionTracer.user.authData.authType.id === AuthType.Facebook.id;
  return dispatch(navigate('BACK', isFacebook ? { targetName: 'Auth' } : {}));
};

export const onPressResetPassword =
  (typed: string): Step<Refused<'email'> | undefined> =>
  (dispatch, getState) => {
    const email = tidyEmail(typed);
    const refused = dispatch(refuse<'email'>([['email', !isEmail(email), 'ErrorCodeEmailValidation']]));
    if (refused) return refused;
    const { languageCode: langCode } = getState().SessionTracer.user;
    void dispatch(busily(API_CALL(resetPassword, { email, langCode }), 'resetPassword')).then((response) => {
      if (!response) return;
      if (response.failure) return dispatch(handleApiError(response.failure, 'onPressResetPassword'));
      dispatch(showMessage('SuccessCodeResetPasswordEmailSent'));
      if (currentRouteName() === 'ForgotPassword') dispatch(onCloseListener());
    });
  };
