import { type Call, type HttpResponse, publicRoute, type RouteHandlers, throwApiError } from './api';
import { newId } from './keyedStore';
import type { Address, Traveller } from './members';
import { checkCurrency } from './money';
import { isRightCode, normalizePhone, sendCode } from './outbox';
import { getPointTotals } from './points';
import { getReplyForm } from './replyForms';
import { transferBooking } from './sessionBookings';
import { addTraveller, createToken, findSession, getTravellers, startSession } from './sessions';

interface Login {
  readonly AuthenticationType?: string;
  readonly Email?: string;
  readonly ExternalKey?: string;
  readonly Password?: string;
  readonly CountryCode?: string;
  readonly LanguageCode?: string;
  readonly CurrencyCode?: string;
  readonly DeviceKey?: { readonly UniqueDeviceIdentifier?: string };
}
interface SignUp extends Login {
  readonly PasswordConfirm?: string;
  readonly FirstName?: string;
  readonly LastName?: string;
  readonly Gender?: string;
  readonly AgreementAgreed?: boolean;
  readonly IsMailingAllowed?: boolean;
}

const matchesEmail = (email: unknown) => {
  const wanted = String(email ?? '')
    .trim()
    .toLowerCase();
  return (one: Traveller) => one.email.toLowerCase() === wanted;
};
const isEmail = (text = '') => /^\S+@\S+\.\S+$/.test(text);
let lastAlarm = 5200;

/** Returns the "sub" claim of an identity token. Later calls send only that claim. */
function parseAccountKey(key = ''): string {
  const [, claims] = key.split('.');
  if (!claims) return key;
  try {
    return String(JSON.parse(Buffer.from(claims, 'base64url').toString()).sub ?? key);
  } catch {
    return key;
  }
}
const hashDevice = (device: string) =>
  [...device].reduce((n, c) => (n * 31 + c.charCodeAt(0)) % 9_000_000, 7) + 1_000_000;

function checkPassword(password = '', repeated?: string) {
  if (password.length < 4) throwApiError('ErrorCodeAuth', 'PasswordLengthMoreThan3Character');
  if (password.length > 20) throwApiError('ErrorCodeAuth', 'PasswordLengthLessThan21Character');
  if (password !== repeated) throwApiError('ErrorCodeAuth', 'TwoPasswordsDoesNotMatch');
}
interface NewPassword {
  readonly currentPassword?: string;
  readonly NewPassword?: string;
  readonly ConfirmNewPassword?: string;
}

interface Phone {
  readonly PhoneNumber?: string;
}
const isPhoneTaken = ({ key, body, traveller }: Call<Phone>) =>
  getTravellers(key).some(
    ({ id, UserDetail }) =>
      id !== traveller.id &&
      !!UserDetail.MobilePhoneNumber &&
      normalizePhone(`${UserDetail.PhonePrefix}${UserDetail.MobilePhoneNumber}`) === normalizePhone(body.PhoneNumber),
  );

function signIn(call: Call<Login>, traveller?: Traveller): HttpResponse {
  if (traveller?.isClosed) throwApiError('ErrorCodeAuth', 'InvalidUserError');
  const device = call.body.DeviceKey?.UniqueDeviceIdentifier ?? '';
  const before = findSession(String(call.headers['lormo-session-id']), String(call.headers['lormo-session-token']));
  const session = startSession({
    key: call.key,
    device,
    traveller,
    language: traveller?.UserDetail.LanguageCode ?? call.body.LanguageCode ?? 'tr',
    currency: checkCurrency(traveller?.UserDetail.CurrencyCode ?? call.body.CurrencyCode ?? 'TRY'),
  });
  const BasketId = transferBooking(call.key, before?.id, session);
  const user = traveller && {
    UserId: traveller.id,
    CountryCode: traveller.UserDetail.CountryCode,
    LanguageCode: traveller.UserDetail.LanguageCode,
    CurrencyCode: traveller.UserDetail.CurrencyCode,
    BasketId,
  };
  return {
    headers: { 'lormo-session-id': session.id, 'lormo-session-token': createToken(session.id) },
    body: {
      ...(getReplyForm(call.headers).hasGuestIds && { UserId: newId(call.key) }),
      ...user,
      DeviceId: hashDevice(device),
    },
  };
}

function signUp(call: Call<SignUp>): HttpResponse {
  const { body, key } = call;
  const service = body.AuthenticationType ?? 'Lormo';
  const externalKey = parseAccountKey(body.ExternalKey);
  const all = getTravellers(key);
  const known =
    (service !== 'Lormo' && all.find((one) => externalKey && one.externalKeys[service] === externalKey)) ||
    all.find(matchesEmail(body.Email));
  if (service === 'Lormo') {
    if (known) throwApiError('ErrorCodeAuth', 'EmailAlreadyExistsError');
    if (!isEmail(body.Email)) throwApiError('ErrorCodeAuth', 'EmailNotValidError');
    checkPassword(body.Password, body.PasswordConfirm);
    if (!body.AgreementAgreed) throwApiError('ErrorCodeAuth', 'PrivacyPolicyTermsOfServiceMustBeAgreed');
  } else if (!externalKey) throwApiError('ErrorCodeAuth', 'InvalidUserError');
  if (known) {
    known.externalKeys[service] = externalKey;
    return signIn(call, known);
  }
  return signIn(
    call,
    addTraveller(key, {
      email: (body.Email ?? '').trim(),
      password: service === 'Lormo' ? (body.Password ?? '') : '',
      externalKeys: service === 'Lormo' ? {} : { [service]: externalKey },
      mailing: body.IsMailingAllowed === true,
      UserDetail: {
        LanguageCode: body.LanguageCode ?? 'tr',
        CountryCode: body.CountryCode ?? 'TR',
        CurrencyCode: checkCurrency(body.CurrencyCode ?? 'TRY'),
        FirstName: body.FirstName ?? '',
        LastName: body.LastName ?? '',
        Gender: body.Gender ?? 'R',
        MembershipType: 0,
        IsPhoneNumberVerified: false,
      },
    }),
  );
}

const accounts: RouteHandlers = {
  'POST /v1/accounts/auth/AnonymousLogin': publicRoute((call: Call<Login>) => signIn(call)),
  'POST /v1/accounts/auth/B2CLogin': publicRoute((call: Call<Login>) => {
    const { AuthenticationType = 'Lormo', Email, Password, ExternalKey } = call.body;
    const social = AuthenticationType !== 'Lormo' && AuthenticationType !== 'None';
    const known = getTravellers(call.key).find(matchesEmail(Email));
    const right = social
      ? known?.externalKeys[AuthenticationType] === parseAccountKey(ExternalKey)
      : known?.password === Password;
    if (!known || !right || !(social ? ExternalKey : Password))
      throwApiError('ErrorCodeAuth', 'EmailPasswordIncorrectError');
    return signIn(call, known);
  }),
  'POST /v1/accounts/auth/B2CSignUp': publicRoute(signUp),
  'POST /v1/accounts/user/SendResetPasswordMail': (call: Call<{ email?: string }>) => {
    if (!getTravellers(call.key).some(matchesEmail(call.body.email)))
      throwApiError('ErrorCodeAuth', 'EmailNotRegisteredInSystemError');
    return {};
  },
  'POST /v1/accounts/user/userDetail': (call: Call<{ readonly setting?: Readonly<Record<string, boolean>> }>) => {
    const { id, email, UserDetail, UserHomeAddress, UserBillingAddress } = call.traveller;
    const { hasRequestedPartsOnly } = getReplyForm(call.headers);
    const format = (part: object | undefined, flag: string) =>
      hasRequestedPartsOnly && !call.body.setting?.[flag] ? {} : part;
    return {
      body: {
        User: {
          Id: id,
          Username: email,
          Email: email,
          IfActive: true,
          Roles: [{ Id: 2, Title: 'Member', Description: '', Permissions: [] }],
          UserDetail: format(UserDetail, 'IsUserDetailRequired'),
          UserHomeAddress: format(UserHomeAddress, 'IsUserAddressRequired'),
          UserBillingAddress: format(UserBillingAddress, 'IsUserAddressRequired'),
          UserPointTotal: format(getPointTotals(call.key, id), 'IsUserPointTotalRequired'),
        },
      },
    };
  },
  'POST /v1/accounts/user/updateUserDetails': (call: Call<Record<string, string | undefined>>) => {
    const { body, traveller } = call;
    const detail = traveller.UserDetail;
    const [prefix, number] = (body.MobilePhoneNumber ?? '').split('-');
    if (number !== detail.MobilePhoneNumber) detail.IsPhoneNumberVerified = false;
    traveller.UserDetail = {
      ...detail,
      FirstName: body.FirstName ?? detail.FirstName,
      LastName: body.LastName ?? detail.LastName,
      CitizenNo: body.CitizenNo ?? detail.CitizenNo,
      Gender: body.GenderType ?? detail.Gender,
      BirthDate: body.BirthDate ?? detail.BirthDate,
      Nationality: body.Nationality ?? detail.Nationality,
      PhonePrefix: number ? prefix : '',
      MobilePhoneNumber: number ?? '',
    };
    return {};
  },
  'POST /v1/accounts/user/updateUserCurrency': (call: Call<{ CurrencyCode?: string }>) => {
    const currency = checkCurrency(call.body.CurrencyCode ?? 'TRY');
    call.session.currency = call.traveller.UserDetail.CurrencyCode = currency;
    return {};
  },
  'POST /v1/accounts/user/updateUserLanguage': (call: Call<{ LanguageCode?: string }>) => {
    call.session.language = call.traveller.UserDetail.LanguageCode = call.body.LanguageCode ?? 'tr';
    return {};
  },
  'POST /v1/accounts/user/updateUserPassword': ({ body, traveller }: Call<NewPassword>) => {
    if (!traveller.password || body.currentPassword !== traveller.password)
      throwApiError('ErrorCodeAuth', 'CurrentPasswordIsWrong');
    checkPassword(body.NewPassword, body.ConfirmNewPassword);
    traveller.password = body.NewPassword ?? '';
    return {};
  },
  'POST /v1/accounts/user/updateUserAddress': ({ body, key, traveller }: Call<{ UserAddress?: Address }>) => {
    const address = body.UserAddress ?? {};
    const part = address.AddressType === 1 ? 'UserBillingAddress' : 'UserHomeAddress';
    traveller[part] = { ...address, Id: traveller[part]?.Id ?? newId(key) };
    return {};
  },
  // Keeps the bookings, though nobody can sign in any more
  'POST /v1/accounts/user/deactivateUserAccount': ({ traveller }) => {
    traveller.isClosed = true;
    return {};
  },
  'POST /v1/accounts/user/CheckIfPhoneNumberUsingByAnotherUser': (call: Call<Phone>) => ({
    body: { AlreadyInUse: isPhoneTaken(call) },
  }),
  'POST /v1/accounts/user/VerifyPhoneNumber': (call: Call<Phone>) => {
    if (!/^905\d{9}$/.test(normalizePhone(call.body.PhoneNumber)) || isPhoneTaken(call))
      throwApiError('ErrorCodeAll', 'PhoneNumberNotValidError');
    sendCode(call.key, call.body.PhoneNumber, 'verifyPhone');
    return {};
  },
  'POST /v1/accounts/user/SubmitPhoneNumberVerificationCode': (call: Call<Phone & { Code?: string }>) => {
    const { Code, PhoneNumber = '' } = call.body;
    const IsVerified = isRightCode(call.key, PhoneNumber, 'verifyPhone', Code);
    const [PhonePrefix, MobilePhoneNumber] = PhoneNumber.split('-');
    if (IsVerified)
      Object.assign(call.traveller.UserDetail, { PhonePrefix, MobilePhoneNumber, IsPhoneNumberVerified: true });
    return { body: { IsVerified } };
  },
  'POST /v1/meta/flight/isMailingAllowed': (call: Call<{ email?: string }>) => ({
    body: { IsMailingAllowed: getTravellers(call.key).find(matchesEmail(call.body.email))?.mailing ?? false },
  }),
  'POST /v1/accounts/user/updateMailingPreference': (call: Call<{ IsMailingAllowed?: boolean }>) => {
    call.traveller.mailing = call.body.IsMailingAllowed === true;
    return {};
  },
  'POST /v1/accounts/user/CreateFlightAlarm': (call: Call<{ email?: string }>) => {
    if (!isEmail(call.body.email)) throwApiError('ErrorCodeAuth', 'EmailNotValidError');
    return { body: { AlarmId: ++lastAlarm } };
  },
  'POST /v1/accounts/user/InsertLogs': () => ({}),
};
export default accounts;
