import { BaseRequest, BaseResponse, type ExchangeResult, PostRequest, type SecurityHeaderModel } from './requests';
import { UnknownError } from './serverError';
import { URL_ANONYMOUS_LOGIN, URL_B2C_LOGIN, URL_B2C_SIGNUP } from './settings';
import { deviceTokens, type UserModel } from './user';

interface Arguments {
  readonly user: UserModel;
}

class BaseAuthRequest extends BaseRequest {
  readonly AffiliateId: { readonly value?: number };
  readonly ClientChannel: number;
  readonly DeviceKey: object;
  constructor({ authData }: UserModel, header: SecurityHeaderModel) {
    super(header);
    this.AffiliateId = { value: authData.affiliateId };
    this.ClientChannel = authData.clientChannel;
    this.DeviceKey = {
      DeviceType: authData.deviceType,
      New: authData.newKey,
      UniqueDeviceIdentifier: authData.uniqueID,
      DeviceTokens: deviceTokens(authData),
    };
  }
}
class AnonymousLoginRequest extends BaseAuthRequest {
  readonly CountryCode: string;
  readonly CurrencyCode: string;
  readonly LanguageCode: string;
  constructor(user: UserModel, header: SecurityHeaderModel) {
    super(user, header);
    this.CountryCode = user.countryCode;
    this.CurrencyCode = user.currencyCode;
    this.LanguageCode = user.languageCode;
  }
}
class B2CLoginRequest extends BaseAuthRequest {
  readonly AuthenticationType: string;
  readonly Email: string;
  readonly ExternalKey: string;
  readonly Password: string;
  constructor(user: UserModel, header: SecurityHeaderModel) {
    super(user, header);
    this.AuthenticationType = user.authData.authType.value;
    this.Email = user.email;
    this.ExternalKey = user.authData.externalKey;
    this.Password = user.password;
  }
}
class B2CSignupRequest extends B2CLoginRequest {
  readonly PasswordConfirm: string;
  readonly InvitationCode = '';
  readonly FirstName: string;
  readonly LastName: string;
  readonly Gender: string;
  readonly CountryCode: string;
  readonly LanguageCode: string;
  readonly CurrencyCode: string;
  readonly AgreementAgreed = true;
  readonly IsMailingAllowed: boolean;
  constructor(user: UserModel, header: SecurityHeaderModel) {
    super(user, header);
    this.PasswordConfirm = user.password;
    this.FirstName = user.firstName;
    this.LastName = user.lastName;
    this.Gender = user.genderType.shortDesc;
    this.CountryCode = user.countryCode;
    this.LanguageCode = user.languageCode;
    this.CurrencyCode = user.currencyCode;
    this.IsMailingAllowed = user.mailingAgreed;
  }
}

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

export const anonymousLogin = async ({ user }: Arguments, header: SecurityHeaderModel) =>
  new AuthResponse(await PostRequest(URL_ANONYMOUS_LOGIN, new AnonymousLoginRequest(user, header)));
export const b2cLogin = async ({ user }: Arguments, header: SecurityHeaderModel) =>
  new AuthResponse(await PostRequest(URL_B2C_LOGIN, new B2CLoginRequest(user, header)));
export const b2cSignup = async ({ user }: Arguments, header: SecurityHeaderModel) =>
  new AuthResponse(await PostRequest(URL_B2C_SIGNUP, new B2CSignupRequest(user, header)));
