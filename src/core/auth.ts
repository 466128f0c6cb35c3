import { BaseRequest, BaseResponse, type ExchangeResult, PostRequest, type SecurityHeaderModel } from './requests';
import { UnknownError } from './serverError';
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
export interface AuthSessionHeader {
  readonly sessionId: string;
  readonly sessionToken: string;
}
export class AuthResponse extends BaseResponse {
  /** Without a session nobody has been signed in, whatever else the reply says. */
  override readonly error = this.failure;
  readonly header?: AuthSessionHeader;
  readonly userId?: number;
  readonly countryCode?: string;
  readonly languageCode?: string;
  readonly currencyCode?: string;
  readonly basketId?: number;
  readonly deviceId?: number;
  constructor(result: ExchangeResult<AuthBody>) {
    super(result);
    const { header = {}, body } = result;
    const sessionId = header['lormo-session-id'];
    if (!sessionId) this.error ??= UnknownError;
    if (this.error || !sessionId) return;
    this.header = { sessionId, sessionToken: header['lormo-session-token'] ?? '' };
    this.userId = body?.UserId;
    this.countryCode = body?.CountryCode;
    this.languageCode = body?.LanguageCode;
    this.currencyCode = body?.CurrencyCode;
    this.basketId = body?.BasketId;
    this.deviceId = body?.DeviceId;
  }
}

const call =
  (path: string, body: (user: UserModel) => object) =>
  async ({ user }: Arguments, header: SecurityHeaderModel) =>
    new AuthResponse(await PostRequest(path, { ...new BaseRequest(header), ...device(user), ...body(user) }));
export const anonymousLogin = call(URL_ANONYMOUS_LOGIN, (user) => ({
  CountryCode: user.countryCode,
  CurrencyCode: user.currencyCode,
  LanguageCode: user.languageCode,
}));
export const b2cLogin = call(URL_B2C_LOGIN, credentials);
export const b2cSignup = call(URL_B2C_SIGNUP, (user) => ({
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
