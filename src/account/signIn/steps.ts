import { goOnAsMember } from '@/core/asMember';
import type { SignedIn } from '@/core/auth';
import { busily } from '@/core/busy';
import { isEmail, tidyEmail } from '@/core/email';
import { handleApiError } from '@/core/errors';
import { currentRouteName } from '@/core/navigation';
import { type Refused, refuse } from '@/core/refuse';
import type { Reply } from '@/core/requests';
import { routes } from '@/core/routes';
import { Error as ServerError } from '@/core/serverError';
import { GOOGLE_CLIENT, URL_GOOGLE_SIGN_IN } from '@/core/settings';
import type { Step } from '@/core/state';
import { AuthType, GenderType } from '@/core/user';
import { userActions } from '@/core/userActions';
import { appleSignIn } from '@/platform/apple';
import { googleSignIn } from '@/platform/google';

/** On with what asked for an account, unless the traveller has gone elsewhere meanwhile. */
const leave =
  (response?: Reply<SignedIn>): Step =>
  (dispatch) => {
    const isHere = (currentRouteName() ?? '') in routes.Auth;
    if (response?.data && isHere) dispatch(goOnAsMember());
  };

export type LoginForm = { readonly email: string; readonly password: string };
export const onLoginPress =
  ({ email: typed, password }: LoginForm): Step<Refused<keyof LoginForm> | undefined> =>
  (dispatch) => {
    const email = tidyEmail(typed);
    const refused = dispatch(
      refuse<keyof LoginForm>([
        ['email', !isEmail(email), 'ErrorCodeEmailValidation'],
        ['password', !password, 'ErrorCodeUserPasswordEmptyValidation'],
        ['password', password.length < 4, 'ErrorCodePasswordMinCharValidation'],
      ]),
    );
    if (refused) return refused;
    const login = userActions.b2cLogin({ email, password, authData: { authType: AuthType.Lormo } });
    void dispatch(busily(login, 'signIn')).then((response) => dispatch(leave(response)));
  };

export type SignupForm = LoginForm & {
  readonly name: string;
  readonly surname: string;
  readonly passwordRe: string;
};
/** True when no question is needed: for an address that may already be written to, or that can't be one. */
export const getMailingAllowed =
  (typed: string): Step<Promise<boolean>> =>
  async (dispatch) => {
    const email = tidyEmail(typed);
    if (dispatch(refuse([['email', !isEmail(email), 'ErrorCodeEmailValidation']]))) return true;
    return dispatch(userActions.getIsMailingAllowed(email, false));
  };

/**
 * `consent` is what the traveller answered to the question about offers by e-mail. Whether there is a question may not be
 * known yet: nothing waits for it, and nothing is said about offers then.
 */
export const onSignupPress =
  (form: SignupForm, isAccepted: boolean, consent?: boolean): Step<Refused<keyof SignupForm | undefined> | undefined> =>
  (dispatch) => {
    const { password, passwordRe } = form;
    const email = tidyEmail(form.email);
    const firstName = form.name.trim();
    const lastName = form.surname.trim();
    const refused = dispatch(
      refuse<keyof SignupForm | undefined>([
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
    if (refused || !isAccepted) return refused;
    const { RatherNotSay: genderType } = GenderType;
    const { Lormo: authType } = AuthType;
    const patch = { email, password, firstName, lastName, genderType, mailingAgreed: consent, authData: { authType } };
    void dispatch(busily(userActions.b2cSignup(patch), 'signIn')).then((response) => dispatch(leave(response)));
  };

/** No popup: only the server's log hears of a sign-in that was cancelled or failed at the provider. */
const report = (failure: unknown, caller: string) =>
  handleApiError(ServerError({ Message: `${failure}` }), caller, undefined, true);

export const handleGoogleLogin = (): Step<Promise<void>> => async (dispatch) => {
  try {
    const { id, idToken, ...person } = await googleSignIn(GOOGLE_CLIENT, URL_GOOGLE_SIGN_IN);
    const authData = { authType: AuthType.Google, externalKey: idToken };
    dispatch(leave(await dispatch(userActions.b2cSignup({ ...person, authData }, false, { googleId: id }))));
  } catch (failure) {
    await dispatch(report(failure, 'handleGoogleLogin'));
  }
};
export const handleAppleLogin = (): Step<Promise<void>> => async (dispatch) => {
  const account = await appleSignIn();
  if (!account) return;
  const { id, ...person } = account;
  try {
    const authData = { authType: AuthType.Apple, externalKey: id };
    dispatch(leave(await dispatch(userActions.b2cSignup({ ...person, authData }))));
  } catch (failure) {
    await dispatch(report(failure, 'handleAppleLogin'));
  }
};
