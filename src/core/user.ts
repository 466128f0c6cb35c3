import { device } from '@/platform/device';
import type { RootState } from './state';

const isIos = device.os === 'ios';

/** The numbers of the platform that the client runs on. */
export const DeviceType = isIos ? 2 : 1;
export const ClientChannel = isIos ? 7 : 6;
export const PushToken = (value: string) => ({ type: isIos ? 4 : 3, value });

export const LANGUAGE_CODE_TR = 'tr';
export const LANGUAGE_CODE_EN = 'en';
export const LANGUAGE_CODE_DE = 'de';
/** All that have texts, in the order in which each row of texts has them. */
export const languages = [LANGUAGE_CODE_TR, LANGUAGE_CODE_EN, LANGUAGE_CODE_DE] as const;
export type LanguageCode = (typeof languages)[number];
export const CULTURE_TR = 'tr-TR';
export const CULTURE_EN = 'en-US';
export const CURRENCY_CODE_TRY = 'TRY';
export const CURRENCY_CODE_DOLLAR = 'USD';
export const CURRENCY_CODE_EURO = 'EUR';
export const CURRENCY_CODE_SAR = 'SAR';
/** All that one can choose. Neither the names nor the sandbox's rates compile without one of them. */
export const currencies = [CURRENCY_CODE_TRY, CURRENCY_CODE_DOLLAR, CURRENCY_CODE_EURO, CURRENCY_CODE_SAR] as const;
export type CurrencyCode = (typeof currencies)[number];
export const COUNTRY_CODE_TR = 'TR';
/** Currencies without a rate of their own convert through this one. */
export const CROSS_CONVERSION_CURRENCY = 'TRY';
export const POINT_COEFFICIENT_ELITE_USER = 1.1;
export const POINT_COEFFICIENT_NORMAL_USER = 1;

export const LoginStatus = { None: 0, Anonymous: 1, Actual: 2 } as const;
export const RateActionType = { None: 0, Later: 1, Never: 2, Accept: 3 } as const;

/** `shortDesc` is the server's form. */
export interface GenderType {
  readonly id: number;
  readonly desc: string;
  readonly shortDesc: string;
}
export const GenderType = {
  Male: { id: 0, desc: 'Male', shortDesc: 'M' },
  Female: { id: 1, desc: 'Female', shortDesc: 'F' },
  RatherNotSay: { id: 2, desc: 'RatherNotSay', shortDesc: 'R' },
} as const satisfies Record<string, GenderType>;
const genders: readonly GenderType[] = Object.values(GenderType);
const genderWhere = (test: (gender: GenderType) => boolean) => genders.find(test) ?? GenderType.RatherNotSay;
export const getGenderTypeWithId = (id?: number) => genderWhere((gender) => gender.id === id);
export const getGenderTypeWithDesc = (desc?: string) =>
  genderWhere((gender) => gender.desc.toLowerCase() === desc?.toLowerCase());
export const getGenderTypeFromShortDesc = (desc?: string) => genderWhere((gender) => gender.shortDesc === desc);

export interface MembershipStatus {
  readonly id: number;
  readonly desc: string;
}
export const MembershipStatus = {
  Normal: { id: 0, desc: 'Normal' },
  Elite: { id: 1, desc: 'Elite' },
  ElitePlus: { id: 2, desc: 'ElitePlus' },
  Premium: { id: 3, desc: 'Premium' },
  PremiumPlus: { id: 4, desc: 'PremiumPlus' },
} as const satisfies Record<string, MembershipStatus>;
export const getMembershipStatusById = (id?: number): MembershipStatus =>
  Object.values(MembershipStatus).find((status) => status.id === id) ?? MembershipStatus.Normal;
export const isElitPlusOrHigher = (id: number) => id > MembershipStatus.Elite.id;

/** `value` is sent as the authentication type. */
export interface AuthType {
  readonly id: number;
  readonly value: string;
}
export const AuthType = {
  Lormo: { id: 0, value: 'Lormo' },
  Facebook: { id: 1, value: 'Facebook' },
  Google: { id: 2, value: 'Google' },
  Apple: { id: 3, value: 'Apple' },
  None: { id: -1, value: 'None' },
} as const satisfies Record<string, AuthType>;

/**
 * The defaults of a record, with what is given of the fields that it knows. A value of another kind, as a damaged
 * stored record may hold, counts as absent.
 */
const fill = <Fields extends object>(defaults: Fields, given?: Partial<Fields> | null): Fields => {
  const isSound = ([name, value]: [string, unknown]) => {
    const standard = defaults[name as keyof Fields];
    if (!(name in defaults) || value === undefined) return false;
    return standard === undefined || standard === null || (value !== null && typeof value === typeof standard);
  };
  return { ...defaults, ...Object.fromEntries(Object.entries(given ?? {}).filter(isSound)) };
};

/** What goes with every login: the device and the account on it. */
export interface AuthData {
  readonly deviceType: number;
  readonly clientChannel: number;
  readonly deviceID: number;
  /** The installation's own id. */
  readonly uniqueID: string;
  /** The push token. */
  readonly newKey: string;
  readonly authType: AuthType;
  readonly affiliateId: number | undefined;
  /** The account's key at the social provider. */
  readonly externalKey: string;
  readonly userId: number;
  readonly businessID: number;
  readonly basketId: number;
}
export const AuthData = (given?: Partial<AuthData> | null) =>
  fill<AuthData>(
    {
      deviceType: DeviceType,
      clientChannel: ClientChannel,
      deviceID: 0,
      uniqueID: '',
      newKey: '',
      authType: AuthType.None,
      affiliateId: undefined,
      externalKey: '',
      userId: 0,
      businessID: 0,
      basketId: 0,
    },
    given,
  );
export const deviceTokens = ({ newKey }: AuthData) => [PushToken(newKey)];

export interface UserPointTotal {
  readonly TotalPoint: number | undefined;
  readonly TotalUsablePoint: number | undefined;
  readonly TotalGainedPoint: number | undefined;
}
export const UserPointTotal = (given?: Partial<UserPointTotal> | null) =>
  fill<UserPointTotal>({ TotalPoint: undefined, TotalUsablePoint: undefined, TotalGainedPoint: undefined }, given);

/** The last answer to the rating prompt; `actionDate` is ISO text. */
export interface AppRate {
  readonly actionDate: string | null;
  readonly actionType: number;
}
export const AppRate = (given?: Partial<AppRate> | null) =>
  fill<AppRate>({ actionDate: null, actionType: RateActionType.None }, given);

/** `AddressType`: 0 home, 1 billing. */
export interface UserAddress {
  readonly Id?: number;
  readonly Address?: string;
  readonly City?: string;
  readonly Country?: string;
  readonly PostCode?: string;
  readonly PhoneNumber?: string;
  readonly PhonePrefix?: string;
  readonly CompanyName?: string;
  readonly AddressType?: number;
  readonly TaxOffice?: string;
  readonly TaxNo?: string;
}

/** The one person whom the client serves: anonymous until they sign in. */
export interface UserModel {
  readonly languageCode: string;
  readonly currencyCode: string;
  readonly email: string;
  /** In memory only; at rest it lies in the secure store. */
  readonly password: string;
  readonly firstName: string;
  readonly lastName: string;
  readonly citizenNo: string;
  readonly countryCode: string;
  /** Calling code, "-", number. */
  readonly phoneNumber: string;
  readonly isPhoneVerified: boolean;
  readonly loginStatus: number;
  readonly genderType: GenderType;
  readonly birthDate: string | undefined;
  readonly membershipStatus: MembershipStatus;
  readonly homeAddress: UserAddress | null;
  readonly billingAddress: UserAddress | null;
  readonly mailingAgreed: boolean;
  readonly nationality: string;
  readonly authData: AuthData;
  readonly lormoPoint: UserPointTotal;
  readonly appRate: AppRate;
  /** Guessed for the phone number. */
  readonly phoneCountry: { readonly countryCode: string; readonly zipCode: string };
}
export const UserModel = (given: Partial<UserModel> = {}) =>
  fill<UserModel>(
    {
      languageCode: LANGUAGE_CODE_TR,
      currencyCode: CURRENCY_CODE_TRY,
      email: '',
      password: '',
      firstName: '',
      lastName: '',
      citizenNo: '',
      countryCode: COUNTRY_CODE_TR,
      phoneNumber: '',
      isPhoneVerified: false,
      loginStatus: LoginStatus.None,
      genderType: GenderType.RatherNotSay,
      birthDate: '',
      membershipStatus: MembershipStatus.Normal,
      homeAddress: null,
      billingAddress: null,
      mailingAgreed: false,
      nationality: '',
      authData: AuthData(),
      lormoPoint: UserPointTotal(),
      appRate: AppRate(),
      phoneCountry: { countryCode: COUNTRY_CODE_TR, zipCode: '+90' },
    },
    {
      ...given,
      authData: AuthData(given.authData),
      lormoPoint: UserPointTotal(given.lormoPoint),
      appRate: AppRate(given.appRate),
    },
  );

// For useSelector, and for steps with getState()
export const userLanguage = ({ SessionTracer }: RootState) => SessionTracer.user.languageCode;
export const userCurrency = ({ SessionTracer }: RootState) => SessionTracer.user.currencyCode;
export const userIsMember = ({ SessionTracer }: RootState) => SessionTracer.user.loginStatus === LoginStatus.Actual;
