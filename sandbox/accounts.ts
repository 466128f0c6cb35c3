import { type Area, type Call, open, type Reply, refuse } from './api';
import { moveAlong } from './bookings';
import { newId } from './kept';
import type { Address, Traveller } from './members';
import { digitsOf, isRightCode, sendCode } from './outbox';
import { pointTotalOf } from './points';
import { addTraveller, findSession, startSession, tokenOf, travellersOf } from './sessions';
import { lookOn } from './ticketOffers';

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

const sameEmail = (email: unknown) => {
  const wanted = String(email ?? '')
    .trim()
    .toLowerCase();
  return (one: Traveller) => one.email.toLowerCase() === wanted;
};
const isEmail = (text = '') => /^\S+@\S+\.\S+$/.test(text);
let lastAlarm = 5200;

/** An identity token names its account in "sub"; the client later sends that name alone. */
function accountKey(key = ''): string {
  const [, claims] = key.split('.');
  if (!claims) return key;
  try {
    return String(JSON.parse(Buffer.from(claims, 'base64url').toString()).sub ?? key);
  } catch {
    return key;
  }
}
const deviceNumber = (device: string) =>
  [...device].reduce((n, c) => (n * 31 + c.charCodeAt(0)) % 9_000_000, 7) + 1_000_000;

function checkPassword(password = '', repeated?: string) {
  if (password.length < 4) refuse('ErrorCodeAuth', 'PasswordLengthMoreThan3Character');
  if (password.length > 20) refuse('ErrorCodeAuth', 'PasswordLengthLessThan21Character');
  if (password !== repeated) refuse('ErrorCodeAuth', 'TwoPasswordsDoesNotMatch');
}
interface NewPassword {
  readonly currentPassword?: string;
  readonly NewPassword?: string;
  readonly ConfirmNewPassword?: string;
}

interface Phone {
  readonly PhoneNumber?: string;
}
/** Whether another account has the number. */
const isOfAnother = ({ key, body, traveller }: Call<Phone>) =>
  travellersOf(key).some(
    ({ id, UserDetail }) =>
      id !== traveller.id &&
      !!UserDetail.MobilePhoneNumber &&
      digitsOf(`${UserDetail.PhonePrefix}${UserDetail.MobilePhoneNumber}`) === digitsOf(body.PhoneNumber),
  );

function signIn(call: Call<Login>, traveller?: Traveller): Reply {
  if (traveller?.isClosed) refuse('ErrorCodeAuth', 'InvalidUserError');
  const device = call.body.DeviceKey?.UniqueDeviceIdentifier ?? '';
  const before = findSession(String(call.headers['lormo-session-id']), String(call.headers['lormo-session-token']));
  const session = startSession({
    key: call.key,
    device,
    traveller,
    language: traveller?.UserDetail.LanguageCode ?? call.body.LanguageCode ?? 'tr',
    currency: traveller?.UserDetail.CurrencyCode ?? call.body.CurrencyCode ?? 'TRY',
  });
  const BasketId = moveAlong(call.key, before?.id, session);
  lookOn(call.key, before?.id, session.id);
  const user = traveller && {
    UserId: traveller.id,
    CountryCode: traveller.UserDetail.CountryCode,
    LanguageCode: traveller.UserDetail.LanguageCode,
    CurrencyCode: traveller.UserDetail.CurrencyCode,
    BasketId,
  };
  return {
    headers: { 'lormo-session-id': session.id, 'lormo-session-token': tokenOf(session.id) },
    body: { ...user, DeviceId: deviceNumber(device) },
  };
}

function signUp(call: Call<SignUp>): Reply {
  const { body, key } = call;
  const service = body.AuthenticationType ?? 'Lormo';
  const externalKey = accountKey(body.ExternalKey);
  const all = travellersOf(key);
  const known =
    (service !== 'Lormo' && all.find((one) => externalKey && one.externalKeys[service] === externalKey)) ||
    all.find(sameEmail(body.Email));
  if (service === 'Lormo') {
    if (known) refuse('ErrorCodeAuth', 'EmailAlreadyExistsError');
    if (!isEmail(body.Email)) refuse('ErrorCodeAuth', 'EmailNotValidError');
    checkPassword(body.Password, body.PasswordConfirm);
    if (!body.AgreementAgreed) refuse('ErrorCodeAuth', 'PrivacyPolicyTermsOfServiceMustBeAgreed');
  } else if (!externalKey) refuse('ErrorCodeAuth', 'InvalidUserError');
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
        CurrencyCode: body.CurrencyCode ?? 'TRY',
        FirstName: body.FirstName ?? '',
        LastName: body.LastName ?? '',
        Gender: body.Gender ?? 'R',
        MembershipType: 0,
        IsPhoneNumberVerified: false,
      },
    }),
  );
}

const accounts: Area = {
  'POST /v1/accounts/auth/AnonymousLogin': open((call: Call<Login>) => signIn(call)),
  'POST /v1/accounts/auth/B2CLogin': open((call: Call<Login>) => {
    const { AuthenticationType = 'Lormo', Email, Password, ExternalKey } = call.body;
    const social = AuthenticationType !== 'Lormo' && AuthenticationType !== 'None';
    const known = travellersOf(call.key).find(sameEmail(Email));
    const right = social
      ? known?.externalKeys[AuthenticationType] === accountKey(ExternalKey)
      : known?.password === Password;
    if (!known || !right || !(social ? ExternalKey : Password)) refuse('ErrorCodeAuth', 'EmailPasswordIncorrectError');
    return signIn(call, known);
  }),
  'POST /v1/accounts/auth/B2CSignUp': open(signUp),
  'POST /v1/accounts/user/SendResetPasswordMail': (call: Call<{ email?: string }>) => {
    if (!travellersOf(call.key).some(sameEmail(call.body.email)))
      refuse('ErrorCodeAuth', 'EmailNotRegisteredInSystemError');
    return {};
  },
  // All parts, whatever the flags ask for: clients take a missing one as emptied.
  'POST /v1/accounts/user/userDetail': (call) => {
    const { id, email, UserDetail, UserHomeAddress, UserBillingAddress } = call.traveller;
    return {
      body: {
        User: {
          Id: id,
          Username: email,
          Email: email,
          IfActive: true,
          Roles: [{ Id: 2, Title: 'Member', Description: '', Permissions: [] }],
          UserDetail,
          UserHomeAddress,
          UserBillingAddress,
          UserPointTotal: pointTotalOf(call.key, id),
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
    call.session.currency = call.traveller.UserDetail.CurrencyCode = call.body.CurrencyCode ?? 'TRY';
    return {};
  },
  'POST /v1/accounts/user/updateUserLanguage': (call: Call<{ LanguageCode?: string }>) => {
    call.session.language = call.traveller.UserDetail.LanguageCode = call.body.LanguageCode ?? 'tr';
    return {};
  },
  'POST /v1/accounts/user/updateUserPassword': ({ body, traveller }: Call<NewPassword>) => {
    if (!traveller.password || body.currentPassword !== traveller.password)
      refuse('ErrorCodeAuth', 'CurrentPasswordIsWrong');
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
  // Bookings stay; nobody signs in to see them any more
  'POST /v1/accounts/user/deactivateUserAccount': ({ traveller }) => {
    traveller.isClosed = true;
    return {};
  },
  'POST /v1/accounts/user/CheckIfPhoneNumberUsingByAnotherUser': (call: Call<Phone>) => ({
    body: { AlreadyInUse: isOfAnother(call) },
  }),
  'POST /v1/accounts/user/VerifyPhoneNumber': (call: Call<Phone>) => {
    if (!/^905\d{9}$/.test(digitsOf(call.body.PhoneNumber)) || isOfAnother(call))
      refuse('ErrorCodeAll', 'PhoneNumberNotValidError');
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
    body: { IsMailingAllowed: travellersOf(call.key).find(sameEmail(call.body.email))?.mailing ?? false },
  }),
  'POST /v1/accounts/user/updateMailingPreference': (call: Call<{ IsMailingAllowed?: boolean }>) => {
    call.traveller.mailing = call.body.IsMailingAllowed === true;
    return {};
  },
  'POST /v1/accounts/user/CreateFlightAlarm': (call: Call<{ email?: string }>) => {
    if (!isEmail(call.body.email)) refuse('ErrorCodeAuth', 'EmailNotValidError');
    return { body: { AlarmId: ++lastAlarm } };
  },
  'POST /v1/accounts/user/InsertLogs': () => ({}),
};
export default accounts;
