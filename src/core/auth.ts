import { post, type Reply, type SecurityHeaderModel } from './requests';
import { isError } from './serverError';
import { URL_ANONYMOUS_LOGIN, URL_B2C_LOGIN, URL_B2C_SIGNUP } from './settings';
import { deviceTokens, type UserModel } from './user';

interface Arguments {
  readonly user: UserModel;
}
const device = ({ authData }: UserModel) => ({
  AffiliateId: { value: authData.affiliateId },
  ClientChannel: authData.clientChannel,
  DeviceKey: {
    DeviceType: authData.deviceType,
    New: authData.newKey,
    UniqueDeviceIdentifier: authData.uniqueID,
    DeviceTokens: deviceTokens(authData),
  },
});
const credentials = ({ authData, email, password }: UserModel) => ({
  AuthenticationType: authData.authType.value,
  Email: email,
  ExternalKey: authData.externalKey,
  Password: password,
});

interface AuthBody {
  readonly UserId?: number;
  readonly CountryCode?: string;
  readonly LanguageCode?: string;
  readonly CurrencyCode?: string;
  readonly BasketId?: number;
  readonly DeviceId?: number;
}
/** A login's answer: the new session, and whose it is. */
export interface SignedIn {
  readonly sessionId: string;
  readonly sessionToken: string;
  readonly userId?: number;
  readonly countryCode?: string;
  readonly languageCode?: string;
  readonly currencyCode?: string;
  readonly basketId?: number;
  readonly deviceId?: number;
}
const read = (body: AuthBody = {}, headers: { readonly [name: string]: string }): SignedIn => ({
  sessionId: headers['lormo-session-id'] ?? '',
  sessionToken: headers['lormo-session-token'] ?? '',
  userId: body.UserId,
  countryCode: body.CountryCode,
  languageCode: body.LanguageCode,
  currencyCode: body.CurrencyCode,
  basketId: body.BasketId,
  deviceId: body.DeviceId,
});

const call =
  (path: string, body: (user: UserModel) => object) =>
  async ({ user }: Arguments, header: SecurityHeaderModel): Promise<Reply<SignedIn>> => {
    const reply = await post(path, header, { ...device(user), ...body(user) }, read);
    // Without a session nobody has been signed in, whatever else the reply says
    return reply.data?.sessionId === '' ? { failure: 'silence' } : reply;
  };
export const anonymousLogin = call(URL_ANONYMOUS_LOGIN, (user) => ({
  CountryCode: user.countryCode,
  CurrencyCode: user.currencyCode,
  LanguageCode: user.languageCode,
}));
export const b2cLogin = call(URL_B2C_LOGIN, credentials);
const signUp = call(URL_B2C_SIGNUP, (user) => ({
  ...credentials(user),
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
/** An account that is there already may come from a first try whose answer got lost: then its password opens it. */
export const b2cSignup: typeof signUp = async (given, header) => {
  const reply = await signUp(given, header);
  if (!isError(reply.failure, 'EmailAlreadyExistsError')) return reply;
  const login = await b2cLogin(given, header);
  return login.data || login.failure === 'silence' ? login : reply;
};
