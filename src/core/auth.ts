import { id, isoCode, record, string, type ValueOf } from './reply';
import { post, type Reply, type SecurityHeaderModel } from './requests';
import { isError } from './serverError';
import { URL_ANONYMOUS_LOGIN, URL_B2C_LOGIN, URL_B2C_SIGNUP } from './settings';
import { deviceTokens, type UserModel } from './user';

interface Arguments {
  readonly user: UserModel;
}
const getDeviceFields = ({ authData }: UserModel) => ({
  AffiliateId: { value: authData.affiliateId },
  ClientChannel: authData.clientChannel,
  DeviceKey: {
    DeviceType: authData.deviceType,
    New: authData.newKey,
    UniqueDeviceIdentifier: authData.uniqueID,
    DeviceTokens: deviceTokens(authData),
  },
});
const getCredentials = ({ authData, email, password }: UserModel) => ({
  AuthenticationType: authData.authType.value,
  Email: email,
  ExternalKey: authData.externalKey,
  Password: password,
});

const SignInBody = record({
  UserId: id,
  CountryCode: string,
  LanguageCode: string,
  CurrencyCode: isoCode,
  BasketId: id,
  DeviceId: id,
});
export interface SignInResult {
  readonly sessionId: string;
  readonly sessionToken: string;
  readonly account: ValueOf<typeof SignInBody>;
}
const parseSignIn = (body: unknown, headers: { readonly [name: string]: string }): SignInResult => ({
  sessionId: headers['lormo-session-id'] ?? '',
  sessionToken: headers['lormo-session-token'] ?? '',
  account: SignInBody(body) ?? {},
});

const createLoginCall =
  (path: string, body: (user: UserModel) => object) =>
  async ({ user }: Arguments, header: SecurityHeaderModel): Promise<Reply<SignInResult>> => {
    const reply = await post(path, header, { ...getDeviceFields(user), ...body(user) }, parseSignIn);
    // Without a session id, the sign-in has failed
    return reply.data?.sessionId === '' ? { failure: 'noResponse' } : reply;
  };
export const anonymousLogin = createLoginCall(URL_ANONYMOUS_LOGIN, (user) => ({
  CountryCode: user.countryCode,
  CurrencyCode: user.currencyCode,
  LanguageCode: user.languageCode,
}));
export const b2cLogin = createLoginCall(URL_B2C_LOGIN, getCredentials);
const signUp = createLoginCall(URL_B2C_SIGNUP, (user) => ({
  ...getCredentials(user),
  PasswordConfirm: user.password,
  InvitationCode: '',
  FirstName: user.firstName,
  LastName: user.lastName,
  Gender: user.genderType.shortDesc,
  CountryCode: user.countryCode,
  LanguageCode: user.languageCode,
  CurrencyCode: user.currencyCode,
  AgreementAgreed: true,
  IsMailingAllowed: user.mailingAgreed,
}));
/** If the account exists, an earlier response may have been lost: try to sign in instead. */
export const b2cSignup: typeof signUp = async (args, header) => {
  const reply = await signUp(args, header);
  if (!isError(reply.failure, 'EmailAlreadyExistsError')) return reply;
  const login = await b2cLogin(args, header);
  return login.data || login.failure === 'noResponse' ? login : reply;
};
