/*
 * Defines the user's codes and enumerations and builds complete user objects from partial ones.
 * `UserModel` sends the nested account, points and rating objects through their own builders, then
 * merges the result into its defaults with `withDefaults`. The platform numbers are fixed when the
 * module loads and reach the user through the defaults of `AuthData`. The selectors at the end
 * read the user that the store holds under `SessionTracer`.
 */
import { device } from '@/platform/device';
import { type Id, id, number, record, string, type ValueOf } from './reply';
import type { RootState } from './state';

/**
 * Any reported system other than 'ios' gets the second number of each pair below.
 */
const isIos = device.reportedOs === 'ios';

/** The API's numbers for the platform. */
export const DeviceType = isIos ? 2 : 1;
export const ClientChannel = isIos ? 7 : 6;
/**
 * Pairs a push token with the platform's token type: 4 on iOS, 3 elsewhere.
 */
export const PushToken = (value: string) => ({ type: isIos ? 4 : 3, value });

export const LANGUAGE_CODE_TR = 'tr';
export const LANGUAGE_CODE_EN = 'en';
export const LANGUAGE_CODE_DE = 'de';
/** In the same order as the entries of `Texts`. */
export const languages = [LANGUAGE_CODE_TR, LANGUAGE_CODE_EN, LANGUAGE_CODE_DE] as const;
export type LanguageCode = (typeof languages)[number];
export const CULTURE_TR = 'tr-TR';
export const CULTURE_EN = 'en-US';
export const CURRENCY_CODE_TRY = 'TRY';
export const CURRENCY_CODE_DOLLAR = 'USD';
export const CURRENCY_CODE_EURO = 'EUR';
export const CURRENCY_CODE_SAR = 'SAR';
/** The currencies on offer. Names and the sandbox's rates are type-checked against this list. */
export const currencies = [CURRENCY_CODE_TRY, CURRENCY_CODE_DOLLAR, CURRENCY_CODE_EURO, CURRENCY_CODE_SAR] as const;
/**
 * A new code, say GBP, also needs a `BaseCurrency_GBP` entry in `texts` before the app compiles.
 */
export type CurrencyCode = (typeof currencies)[number];
export const COUNTRY_CODE_TR = 'TR';
/** Stored in the profile of members who never gave a birth date. */
export const placeholderBirthDate = '1990-01-01';
/** Used to convert currencies without a direct rate. */
export const CROSS_CONVERSION_CURRENCY = 'TRY';
export const POINT_COEFFICIENT_ELITE_USER = 1.1;
export const POINT_COEFFICIENT_NORMAL_USER = 1;

/**
 * `Anonymous` is not a member: `userIsMember` accepts `Actual` only.
 */
export const LoginStatus = { None: 0, Anonymous: 1, Actual: 2 } as const;
export const RateActionType = { None: 0, Later: 1, Never: 2, Accept: 3 } as const;

/** `shortDesc` is the API's value. */
export interface GenderType {
  readonly id: number;
  readonly desc: string;
  readonly shortDesc: string;
}
/**
 * The type and the value share a name, so one import brings both. `satisfies` checks the entries
 * yet keeps their literal ids.
 */
export const GenderType = {
  Male: { id: 0, desc: 'Male', shortDesc: 'M' },
  Female: { id: 1, desc: 'Female', shortDesc: 'F' },
  RatherNotSay: { id: 2, desc: 'RatherNotSay', shortDesc: 'R' },
} as const satisfies Record<string, GenderType>;
const genders: readonly GenderType[] = Object.values(GenderType);
/**
 * Falls back to `RatherNotSay`, so the lookups below never return undefined, whether the input is
 * missing or unknown.
 */
const findGender = (test: (gender: GenderType) => boolean) => genders.find(test) ?? GenderType.RatherNotSay;
/**
 * Compares strictly: 0 finds `Male`, while undefined gives `RatherNotSay`.
 */
export const getGenderTypeWithId = (id?: number) => findGender((gender) => gender.id === id);
/**
 * Ignores case, so 'female' finds `Female`.
 */
export const getGenderTypeWithDesc = (desc?: string) =>
  findGender((gender) => gender.desc.toLowerCase() === desc?.toLowerCase());
/**
 * Case matters here: 'F' finds `Female`, but 'f' gives `RatherNotSay`.
 */
export const getGenderTypeFromShortDesc = (desc?: string) => findGender((gender) => gender.shortDesc === desc);

export interface MembershipStatus {
  readonly id: number;
  readonly desc: string;
}
/**
 * The ids must rise with the rank, because `isElitPlusOrHigher` compares them as numbers.
 */
export const MembershipStatus = {
  Normal: { id: 0, desc: 'Normal' },
  Elite: { id: 1, desc: 'Elite' },
  ElitePlus: { id: 2, desc: 'ElitePlus' },
  Premium: { id: 3, desc: 'Premium' },
  PremiumPlus: { id: 4, desc: 'PremiumPlus' },
} as const satisfies Record<string, MembershipStatus>;
/**
 * An unknown or missing id counts as `Normal`, the lowest status.
 */
export const getMembershipStatusById = (id?: number): MembershipStatus =>
  Object.values(MembershipStatus).find((status) => status.id === id) ?? MembershipStatus.Normal;
/**
 * Elite itself is excluded: 1 gives false, 2 to 4 give true.
 */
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

/** Merges the given fields into the defaults. Skips unknown ones and wrong types, as in corrupt storage. */
const withDefaults = <Fields extends object>(defaults: Fields, overrides?: Partial<Fields> | null): Fields => {
  const isValidField = ([name, value]: [string, unknown]) => {
    // The default doubles as the sample for the type check, so choosing a default also decides
    // which values are accepted.
    const standard = defaults[name as keyof Fields];
    if (!(name in defaults) || value === undefined) return false;
    // A default of undefined or null says nothing about the type, so any defined value passes.
    // Otherwise the `typeof` must match, and null is refused because its `typeof` is 'object' too.
    // In `AuthData`, `businessID: '7'` is dropped and stays 0, while `affiliateId: 7` is kept.
    return standard === undefined || standard === null || (value !== null && typeof value === typeof standard);
  };
  // Merges one level deep: an accepted object replaces the default object whole, and its own
  // fields are not checked.
  return { ...defaults, ...Object.fromEntries(Object.entries(overrides ?? {}).filter(isValidField)) };
};

/** Device and account data sent with every login. */
export interface AuthData {
  readonly deviceType: number;
  readonly clientChannel: number;
  /**
   * 0 when no id is known, as for `userId` and `basketId`.
   */
  readonly deviceID: Id;
  /** The installation id. */
  readonly uniqueID: string;
  /** The push token. */
  readonly newKey: string;
  readonly authType: AuthType;
  readonly affiliateId: number | undefined;
  /** Account id at the social login provider. */
  readonly externalKey: string;
  readonly userId: Id;
  readonly businessID: number;
  readonly basketId: Id;
}
/**
 * The three ids are left out of the defaults, so `withDefaults` skips them as unknown names. They
 * go through `id` instead, and a null or undefined result becomes 0. A `deviceType` or
 * `clientChannel` in the overrides wins over this device's own.
 */
export const AuthData = (overrides?: Partial<AuthData> | null): AuthData => ({
  ...withDefaults<Omit<AuthData, 'deviceID' | 'userId' | 'basketId'>>(
    {
      deviceType: DeviceType,
      clientChannel: ClientChannel,
      uniqueID: '',
      newKey: '',
      authType: AuthType.None,
      affiliateId: undefined,
      externalKey: '',
      businessID: 0,
    },
    overrides,
  ),
  deviceID: id(overrides?.deviceID) ?? 0,
  userId: id(overrides?.userId) ?? 0,
  basketId: id(overrides?.basketId) ?? 0,
});
/**
 * Returns a list of one, with the token typed for the current platform.
 */
export const deviceTokens = ({ newKey }: AuthData) => [PushToken(newKey)];

export interface UserPointTotal {
  readonly TotalPoint: number | undefined;
  readonly TotalUsablePoint: number | undefined;
  readonly TotalGainedPoint: number | undefined;
}
/**
 * Totals stay undefined rather than 0 until they are given, which keeps "not known" apart from "no
 * points".
 */
export const UserPointTotal = (overrides?: Partial<UserPointTotal> | null) =>
  withDefaults<UserPointTotal>(
    { TotalPoint: undefined, TotalUsablePoint: undefined, TotalGainedPoint: undefined },
    overrides,
  );

/** The last rating answer; `actionDate` is an ISO string. */
export interface AppRate {
  readonly actionDate: string | null;
  readonly actionType: number;
}
/**
 * `actionDate` defaults to null, so its type isn't checked; `actionType` must be a number.
 */
export const AppRate = (overrides?: Partial<AppRate> | null) =>
  withDefaults<AppRate>({ actionDate: null, actionType: RateActionType.None }, overrides);

export const UserAddress = record({
  Id: id,
  Address: string,
  City: string,
  Country: string,
  PostCode: string,
  PhoneNumber: string,
  PhonePrefix: string,
  CompanyName: string,
  /** 0 home, 1 billing. */
  AddressType: number,
  TaxOffice: string,
  TaxNo: string,
});
/**
 * Derived from the record above, so the fields are declared in one place.
 */
export type UserAddress = ValueOf<typeof UserAddress>;

/** The app's user, anonymous until they sign in. */
export interface UserModel {
  readonly languageCode: string;
  readonly currencyCode: string;
  readonly email: string;
  /** Only persisted in the secure store. */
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
  /**
   * An override of undefined is skipped by `withDefaults`, so the model then holds the default
   * string.
   */
  readonly birthDate: string | undefined;
  readonly membershipStatus: MembershipStatus;
  readonly homeAddress: UserAddress | null;
  readonly billingAddress: UserAddress | null;
  readonly mailingAgreed: boolean;
  readonly nationality: string;
  readonly authData: AuthData;
  readonly lormoPoint: UserPointTotal;
  readonly appRate: AppRate;
  /** Guessed from the IP address. */
  readonly phoneCountry: { readonly countryCode: string; readonly zipCode: string };
}
/**
 * The nested builders run first because the merge is shallow. With `{ authData: { userId: 5 } }`
 * alone, the account data would lose its other fields; `AuthData` fills them in. `genderType`,
 * `membershipStatus` and the addresses have no such step and must be passed complete.
 */
export const UserModel = (overrides: Partial<UserModel> = {}) =>
  withDefaults<UserModel>(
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
      ...overrides,
      authData: AuthData(overrides.authData),
      lormoPoint: UserPointTotal(overrides.lormoPoint),
      appRate: AppRate(overrides.appRate),
    },
  );

// For `useSelector` and `getState()`
export const userLanguage = ({ SessionTracer }: RootState) => SessionTracer.user.languageCode;
export const userCurrency = ({ SessionTracer }: RootState) => SessionTracer.user.currencyCode;
/**
 * Yields a plain boolean, so `useSelector` redraws a component only when membership itself
 * changes, not on other edits to the user.
 */
export const userIsMember = ({ SessionTracer }: RootState) => SessionTracer.user.loginStatus === LoginStatus.Actual;
