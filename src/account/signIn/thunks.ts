import type { SignInResult } from '@/core/auth';
import { withBusyOverlay } from '@/core/busyOverlay';
import { isEmail, normalizeEmail } from '@/core/email';
import { handleApiError } from '@/core/errors';
import { currentRouteName } from '@/core/navigation';
import type { Reply } from '@/core/requests';
import { continueAfterSignIn } from '@/core/requireSignIn';
import { routes } from '@/core/routes';
import { Error as ServerError } from '@/core/serverError';
import { GOOGLE_CLIENT, URL_GOOGLE_SIGN_IN } from '@/core/settings';
import type { Thunk } from '@/core/state';
import { AuthType, GenderType } from '@/core/user';
import { userActions } from '@/core/userActions';
import { type FormErrors, validate } from '@/core/validate';
import { appleSignIn } from '@/platform/apple';
import { googleSignIn } from '@/platform/google';

/** Signs in, then continues with the pending action if the user is still on a sign-in screen. */
const signInAndContinue =
  (signIn: Thunk<Promise<Reply<SignInResult>>>): Thunk<Promise<void>> =>
  async (dispatch) => {
    const reply = await dispatch(withBusyOverlay(signIn, 'signIn'));
    const isOnSignInScreen = (currentRouteName() ?? '') in routes.Auth;
    if (reply?.data && isOnSignInScreen) dispatch(continueAfterSignIn());
  };

export type LoginForm = { readonly email: string; readonly password: string };
export const onLoginPress =
  ({ email: typed, password }: LoginForm): Thunk<FormErrors<keyof LoginForm> | undefined> =>
  (dispatch) => {
    const email = normalizeEmail(typed);
    const errors = dispatch(
      validate<keyof LoginForm>([
        ['email', !isEmail(email), 'ErrorCodeEmailValidation'],
        ['password', !password, 'ErrorCodeUserPasswordEmptyValidation'],
        ['password', password.length < 4, 'ErrorCodePasswordMinCharValidation'],
      ]),
    );
    if (errors) return errors;
    const login = userActions.b2cLogin({ email, password, authData: { authType: AuthType.Lormo } });
    void dispatch(signInAndContinue(login));
  };

export type SignupForm = LoginForm & {
  readonly name: string;
  readonly surname: string;
  readonly passwordRe: string;
};
/** Returns true if no consent checkbox is needed, because consent was given before or the e-mail address is invalid. */
export const getMailingAllowed =
  (typed: string): Thunk<Promise<boolean>> =>
  async (dispatch) => {
    const email = normalizeEmail(typed);
    if (dispatch(validate([['email', !isEmail(email), 'ErrorCodeEmailValidation']]))) return true;
    return dispatch(userActions.getIsMailingAllowed(email, false));
  };

/** `consent`: whether marketing e-mails are allowed; undefined if not asked yet. */
export const onSignupPress =
  (
    form: SignupForm,
    isAccepted: boolean,
    consent?: boolean,
  ): Thunk<FormErrors<keyof SignupForm | undefined> | undefined> =>
  (dispatch) => {
    const { password, passwordRe } = form;
    const email = normalizeEmail(form.email);
    const firstName = form.name.trim();
    const lastName = form.surname.trim();
    const errors = dispatch(
      validate<keyof SignupForm | undefined>([
        ['name', !firstName, 'ErrorCodeUserNameEmptyValidation'],
        ['surname', !lastName, 'ErrorCodeUserSurnameEmptyValidation'],
        ['email', !isEmail(email), 'ErrorCodeEmailValidation'],
        ['password', !password, 'ErrorCodeUserPasswordEmptyValidation'],
        ['passwordRe', !passwordRe, 'ErrorCodeUserPasswordConfirmationEmptyValidation'],
        ['passwordRe', password !== passwordRe, 'ErrorCodePasswordConfirmationValidation'],
        ['password', password.length < 4, 'ErrorCodePasswordMinCharValidation'],
        [undefined, !isAccepted, 'ErrorCodeAuthPrivacyPolicyTermsOfServiceMustBeAgreed'],
      ]),
    );
    if (errors || !isAccepted) return errors;
    const { RatherNotSay: genderType } = GenderType;
    const { Lormo: authType } = AuthType;
    const patch = { email, password, firstName, lastName, genderType, mailingAgreed: consent, authData: { authType } };
    void dispatch(signInAndContinue(userActions.b2cSignup(patch)));
  };

/** Logged without a popup: the user cancelled, or the provider failed. */
const reportSignInError = (failure: unknown, caller: string) =>
  handleApiError(ServerError({ Message: `${failure}` }), caller, undefined, true);

export const handleGoogleLogin = (): Thunk<Promise<void>> => async (dispatch) => {
  try {
    const { id, idToken, ...person } = await googleSignIn(GOOGLE_CLIENT, URL_GOOGLE_SIGN_IN);
    const authData = { authType: AuthType.Google, externalKey: idToken };
    await dispatch(signInAndContinue(userActions.b2cSignup({ ...person, authData }, false, { googleId: id })));
  } catch (failure) {
    await dispatch(reportSignInError(failure, 'handleGoogleLogin'));
  }
};
export const handleAppleLogin = (): Thunk<Promise<void>> => async (dispatch) => {
  const account = await appleSignIn();
  if (!account) return;
  const { id, ...person } = account;
  try {
    const authData = { authType: AuthType.Apple, externalKey: id };
    await dispatch(signInAndContinue(userActions.b2cSignup({ ...person, authData })));
  } catch (failure) {
    await dispatch(reportSignInError(failure, 'handleAppleLogin'));
  }
};
