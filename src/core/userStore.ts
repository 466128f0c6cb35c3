/*
 * Holds the user in the Redux state and keeps a part of it across restarts. Setters dispatch an
 * action and then schedule one write, which splits the user in two: device data goes to the
 * general storage, the signed-in member's data to the secure store. The password has its own entry
 * there. At the start, restoreUser reads the parts, joins them and dispatches them without writing
 * them back; fillPersistentData then completes the ids in authData. A new field survives a restart
 * only if deviceRecord or memberRecord lists it and restoreUser dispatches it.
 */
import { createAction, createReducer } from '@reduxjs/toolkit';
import dayjs from 'dayjs';
import 'dayjs/locale/de';
import 'dayjs/locale/tr';
import { secureStorage } from '@/platform/secureStorage';
import type { Thunk } from './state';
import { merge, read, remove, write } from './storage';
import {
  AppRate,
  AuthData,
  LANGUAGE_CODE_EN,
  LANGUAGE_CODE_TR,
  LoginStatus,
  languages,
  UserModel,
  UserPointTotal,
  userIsMember,
} from './user';
import { uuid } from './uuid';

/**
 * Adds the `user` branch to the state type, which is what lets the thunks below read
 * getState().SessionTracer.user.
 */
declare module './state' {
  interface SessionTracerState {
    readonly user: UserModel;
  }
}
/**
 * Takes payload types from UserModel, so a change of the model reaches the actions and their
 * setters.
 */
type Field<Name extends keyof UserModel> = UserModel[Name];

export const SET_USER_LANGUAGE = createAction<string>('SET_USER_LANGUAGE');
export const SET_USER_CURRENCY = createAction<string>('SET_USER_CURRENCY');
export const SET_USER_EMAIL = createAction<string>('SET_USER_EMAIL');
export const SET_USER_PASSWORD = createAction<string>('SET_USER_PASSWORD');
export const SET_USER_FIRST_NAME = createAction<string>('SET_USER_FIRST_NAME');
export const SET_USER_LAST_NAME = createAction<string>('SET_USER_LAST_NAME');
export const SET_USER_BIRTH_DATE = createAction<Field<'birthDate'>>('SET_USER_BIRTH_DATE');
export const SET_USER_COUNTRY_CODE = createAction<string>('SET_USER_COUNTRY_CODE');
export const SET_USER_PHONE_NUMBER = createAction<string>('SET_USER_PHONE_NUMBER');
export const SET_USER_PHONE_VERIFIED = createAction<boolean>('SET_USER_PHONE_VERIFIED');
export const SET_CITIZEN_NO = createAction<string>('SET_CITIZEN_NO');
export const SET_USER_LOGIN_STATUS = createAction<number>('SET_USER_LOGIN_STATUS');
export const SET_USER_GENDER_TYPE = createAction<Field<'genderType'>>('SET_USER_GENDER_TYPE');
export const SET_HOME_ADDRESS = createAction<Field<'homeAddress'>>('SET_HOME_ADDRESS');
export const SET_BILLING_ADDRESS = createAction<Field<'billingAddress'>>('SET_BILLING_ADDRESS');
export const SET_MEMBERSHIP_STATUS = createAction<Field<'membershipStatus'>>('SET_MEMBERSHIP_STATUS');
/**
 * The payload may be partial: the reducer lays it over the current authData, so { affiliateId: 5 }
 * leaves the device id and user id in place.
 */
export const SET_AUTH_DATA = createAction<Partial<AuthData>>('SET_AUTH_DATA');
export const SET_LORMO_POINT = createAction<Partial<UserPointTotal>>('SET_LORMO_POINT');
export const SET_APP_RATE = createAction<Partial<AppRate>>('SET_APP_RATE');
export const SET_MAILING_AGREED = createAction<boolean>('SET_MAILING_AGREED');
export const SET_PHONE_COUNTRY = createAction<Field<'phoneCountry'>>('SET_PHONE_COUNTRY');
export const SET_NATIONALITY = createAction<string | undefined>('SET_NATIONALITY');

/**
 * Most cases replace one field as a whole, addresses included. SET_AUTH_DATA, SET_LORMO_POINT and
 * SET_APP_RATE instead merge a partial payload into the current value and pass the result through
 * the model's function. A missing nationality is stored as ''.
 */
export const user = createReducer(UserModel(), (on) =>
  on
    .addCase(SET_USER_LANGUAGE, (state, { payload }) => ({ ...state, languageCode: payload }))
    .addCase(SET_USER_CURRENCY, (state, { payload }) => ({ ...state, currencyCode: payload }))
    .addCase(SET_USER_EMAIL, (state, { payload }) => ({ ...state, email: payload }))
    .addCase(SET_USER_PASSWORD, (state, { payload }) => ({ ...state, password: payload }))
    .addCase(SET_USER_FIRST_NAME, (state, { payload }) => ({ ...state, firstName: payload }))
    .addCase(SET_USER_LAST_NAME, (state, { payload }) => ({ ...state, lastName: payload }))
    .addCase(SET_USER_BIRTH_DATE, (state, { payload }) => ({ ...state, birthDate: payload }))
    .addCase(SET_USER_COUNTRY_CODE, (state, { payload }) => ({ ...state, countryCode: payload }))
    .addCase(SET_USER_PHONE_NUMBER, (state, { payload }) => ({ ...state, phoneNumber: payload }))
    .addCase(SET_USER_PHONE_VERIFIED, (state, { payload }) => ({ ...state, isPhoneVerified: payload }))
    .addCase(SET_CITIZEN_NO, (state, { payload }) => ({ ...state, citizenNo: payload }))
    .addCase(SET_USER_LOGIN_STATUS, (state, { payload }) => ({ ...state, loginStatus: payload }))
    .addCase(SET_USER_GENDER_TYPE, (state, { payload }) => ({ ...state, genderType: payload }))
    .addCase(SET_HOME_ADDRESS, (state, { payload }) => ({ ...state, homeAddress: payload }))
    .addCase(SET_BILLING_ADDRESS, (state, { payload }) => ({ ...state, billingAddress: payload }))
    .addCase(SET_MEMBERSHIP_STATUS, (state, { payload }) => ({ ...state, membershipStatus: payload }))
    .addCase(SET_AUTH_DATA, (state, { payload }) => ({
      ...state,
      authData: AuthData({ ...state.authData, ...payload }),
    }))
    .addCase(SET_LORMO_POINT, (state, { payload }) => ({
      ...state,
      lormoPoint: UserPointTotal({ ...state.lormoPoint, ...payload }),
    }))
    .addCase(SET_APP_RATE, (state, { payload }) => ({ ...state, appRate: AppRate({ ...state.appRate, ...payload }) }))
    .addCase(SET_MAILING_AGREED, (state, { payload }) => ({ ...state, mailingAgreed: payload }))
    .addCase(SET_PHONE_COUNTRY, (state, { payload }) => ({ ...state, phoneCountry: payload }))
    .addCase(SET_NATIONALITY, (state, { payload }) => ({ ...state, nationality: payload || '' })),
);

/** Data of the device, not of the member. */
const deviceRecord = ({ languageCode, currencyCode, countryCode, loginStatus, appRate, authData }: UserModel) => {
  // Takes the three fields that identify the member out of authData; the rest, such as the
  // affiliate and device ids, stays on the device after signing out. The underscores mark values
  // that are dropped.
  const { userId: _userId, externalKey: _externalKey, authType: _authType, ...device } = authData;
  return { languageCode, currencyCode, countryCode, loginStatus, appRate, authData: device };
};
/** The member's data that is needed before the first response. Kept in the secure store. */
const memberRecord = (user: UserModel) => {
  // Birth date, citizen number, phone number and addresses are in neither record, so they are gone
  // after a restart until they are set again.
  const { email, firstName, lastName, genderType, nationality, mailingAgreed, lormoPoint } = user;
  // These have to be the same three fields that deviceRecord leaves out. A field listed here but
  // not there would also land in the general storage; one left out there but not listed here would
  // be lost.
  const { userId, externalKey, authType } = user.authData;
  const authData = { userId, externalKey, authType };
  return { email, firstName, lastName, genderType, nationality, mailingAgreed, lormoPoint, authData };
};
/**
 * The same name as the device record's key, but in the secure store, so the two entries don't
 * collide.
 */
const memberKey = 'USER';
/**
 * The text last handed to the secure store; '' means that this page has stored no member. As it
 * starts empty, a guest's first write leaves a member record from elsewhere untouched.
 */
let storedMember = '';
/**
 * Writes the member while the login status is Actual. With another status the text is '', which
 * removes a record stored earlier by this page. Comparing the texts first spares the secure store
 * a write when just device data, such as the currency, has changed.
 */
const storeMember = (user: UserModel) => {
  const text = user.loginStatus === LoginStatus.Actual ? JSON.stringify(memberRecord(user)) : '';
  if (text === storedMember) return;
  storedMember = text;
  (text ? secureStorage.set(memberKey, text) : secureStorage.remove(memberKey)).catch(() => undefined);
};
/**
 * True from the first setter until the microtask runs.
 */
let isWriteScheduled = false;
/** Batches the writes of consecutive setters. */
const persistUser: Thunk = (_, getState) => {
  // A write that is already scheduled will include this change too: three setters called in a row
  // give three dispatches but a single write.
  if (isWriteScheduled) return;
  isWriteScheduled = true;
  void Promise.resolve().then(() => {
    // Reset before the state is read, so that a later setter schedules a write of its own instead
    // of relying on this one.
    isWriteScheduled = false;
    // Read here rather than when the write was scheduled; otherwise the changes of the setters
    // that came after the first would be missing.
    const { user } = getState().SessionTracer;
    void merge(deviceRecord(user), 'USER');
    storeMember(user);
  });
};
/**
 * Makes a setter from an action. The result takes the input and returns a thunk, which converts
 * the input, dispatches it and schedules the write: setCurrency('eur') stores 'EUR'. Without
 * `convert`, the input is passed on unchanged. `persist = false` changes just the state, as
 * restoreUser needs it.
 */
const setter =
  <Input, Value = Input>(
    action: (value: Value) => { type: string },
    convert = (input: Input) => input as unknown as Value,
  ) =>
  (input: Input, persist = true): Thunk =>
  (dispatch) => {
    dispatch(action(convert(input)));
    if (persist) dispatch(persistUser);
  };
const upperCase = (code: string) => code.toUpperCase();
const orEmpty = (text?: string | null) => text || '';

/** Drops the region. Languages without texts fall back to English. */
export const normalizeLanguage = (code: string) => {
  // 'de-DE' becomes 'de' and 'EN' becomes 'en'. Just the hyphen separates the region, so 'de_DE'
  // stays whole, matches no language and ends up as English. split returns at least one element,
  // even for '', hence the `!`.
  const language = code.split('-', 1)[0]!.toLowerCase();
  return languages.find((supported) => supported === language) ?? LANGUAGE_CODE_EN;
};
/**
 * Sets the locale globally: Day.js objects created from now on use it, while existing ones keep
 * theirs.
 */
export const setDateLanguage = (language = LANGUAGE_CODE_TR) => dayjs.locale(language);
// Runs on loading this module, so dates have a language before restoreUser or setLanguage has been
// called.
setDateLanguage();
/**
 * Not made by `setter`, because Day.js has to change along with the state.
 */
export const setLanguage = (code: string, persist = true): Thunk => {
  const language = normalizeLanguage(code);
  return (dispatch) => {
    // Before the dispatch, so that components rendering in response to it already format dates in
    // the new language.
    setDateLanguage(language);
    dispatch(SET_USER_LANGUAGE(language));
    if (persist) dispatch(persistUser);
  };
};
export const setCurrency = setter(SET_USER_CURRENCY, upperCase);
export const setCountryCode = setter(SET_USER_COUNTRY_CODE, upperCase);
/**
 * null and undefined become '', so the names and the email in the state are strings even if a
 * reply lacks them.
 */
export const setEmail = setter(SET_USER_EMAIL, orEmpty);
export const setFirstName = setter(SET_USER_FIRST_NAME, orEmpty);
export const setLastName = setter(SET_USER_LAST_NAME, orEmpty);
export const setBirthDate = setter(SET_USER_BIRTH_DATE);
export const setCitizenNo = setter(SET_CITIZEN_NO);
export const setLoginStatus = setter(SET_USER_LOGIN_STATUS);
export const setGenderType = setter(SET_USER_GENDER_TYPE);
export const setAuthData = setter(SET_AUTH_DATA);
export const setLormoPoint = setter(SET_LORMO_POINT);
export const setAppRate = setter(SET_APP_RATE);
export const setMailingAgreed = setter(SET_MAILING_AGREED);
export const setNationality = setter(SET_NATIONALITY);

const passwordKey = 'USER_PASSWORD';
const removePassword = () => secureStorage.remove(passwordKey).catch(() => undefined);
/** Deletes all stored user data. */
export const removeUser = () => {
  // Forgets the last text as well. Otherwise, if the same member signed in again with unchanged
  // data, storeMember would find equal texts and skip the write.
  storedMember = '';
  return Promise.all([
    remove('USER'),
    remove('SECURITY_HEADER'),
    removePassword(),
    secureStorage.remove(memberKey).catch(() => undefined),
  ]);
};
/**
 * Separate from the other setters because the password is in neither record: it is written at
 * once, under its own key, and doesn't wait for the batched write.
 */
export const setPassword =
  (password: string, persist = true): Thunk =>
  (dispatch, getState) => {
    dispatch(SET_USER_PASSWORD(password));
    // restoreUser relies on this: it passes '' when no password could be read, which must not
    // delete the entry.
    if (!persist) return;
    if (password) secureStorage.set(passwordKey, password).catch(() => undefined);
    // For guests, a stored password belongs to a member in another tab
    else if (userIsMember(getState())) void removePassword();
  };

// Kept in memory only
export const setPhoneNumber = SET_USER_PHONE_NUMBER;
/**
 * A missing answer counts as not verified.
 */
export const setPhoneVerified = (isVerified?: boolean) => SET_USER_PHONE_VERIFIED(isVerified ?? false);
export const setHomeAddress = SET_HOME_ADDRESS;
export const setBillingAddress = SET_BILLING_ADDRESS;
export const setMembershipStatus = SET_MEMBERSHIP_STATUS;
export const setPhoneCountry = SET_PHONE_COUNTRY;

type StoredUser = Partial<UserModel> & { readonly password?: string };
type Member = Partial<ReturnType<typeof memberRecord>>;

const readMember = async (): Promise<Member | undefined> => {
  try {
    // A missing entry is parsed as 'null' and gives undefined, the same result as a corrupt one,
    // so restoreUser has just one case of "no member" to handle.
    return JSON.parse((await secureStorage.get(memberKey)) ?? 'null') ?? undefined;
  } catch {
    // Corrupt record or no secure store: the user signs in again
  }
};
/** Moves unencrypted data of earlier versions to the secure store. */
const migrateMember = async (stored: StoredUser) => {
  const { password } = stored;
  // A password already in the secure store wins over the one in the old record, which is copied
  // only if there is none.
  const savedPassword = await secureStorage.get(passwordKey).catch(() => null);
  if (!savedPassword && password) await secureStorage.set(passwordKey, password).catch(() => undefined);
  // Fills the gaps of the old record, as both records below are taken from a complete user.
  const user = UserModel(stored);
  storeMember(user);
  // The device record has no email, and that is the mark by which restoreUser recognizes an old
  // record. So the next start takes the normal path.
  await write(deviceRecord(user), 'USER');
  // Returned for users who weren't signed in too, although storeMember saves nothing for them.
  // That is why restoreUser can't infer the login status from it.
  return memberRecord(user);
};

/** Returns false if no user is stored. */
export const restoreUser = (): Thunk<Promise<boolean>> => async (dispatch) => {
  const stored = await read<StoredUser>('USER');
  if (!stored || typeof stored !== 'object') {
    // Without a device record, leftovers in the secure store are deleted as well. The caller
    // doesn't wait for that.
    void removeUser();
    return false;
  }
  const isLegacyRecord = 'email' in stored;
  const member = isLegacyRecord ? await migrateMember(stored) : await readMember();
  const password = await secureStorage.get(passwordKey).catch(() => null);
  // authData is merged separately because both parts contain one: spreading the member alone would
  // replace the stored { uniqueID } by { userId, externalKey, authType } and lose the device id.
  const record = UserModel({ ...stored, ...member, authData: AuthData({ ...stored.authData, ...member?.authData }) });
  // A guest in another tab may have overwritten the shared login status
  const status = member ? LoginStatus.Actual : Math.min(record.loginStatus, LoginStatus.Anonymous);
  // Otherwise the member record decides: with one, the user is signed in, whatever the device
  // record says; without one, the status is Anonymous at most.
  const loginStatus = isLegacyRecord ? record.loginStatus : status;
  // All of these pass false, since the values have just come from the storage.
  dispatch(setLanguage(record.languageCode, false));
  dispatch(setMailingAgreed(record.mailingAgreed, false));
  dispatch(setCurrency(record.currencyCode, false));
  dispatch(setEmail(record.email, false));
  dispatch(setPassword(password ?? '', false));
  dispatch(setFirstName(record.firstName, false));
  dispatch(setLastName(record.lastName, false));
  dispatch(setCountryCode(record.countryCode, false));
  dispatch(setLoginStatus(loginStatus, false));
  dispatch(setGenderType(record.genderType, false));
  dispatch(setAuthData(record.authData, false));
  dispatch(setAppRate(record.appRate, false));
  dispatch(setLormoPoint(record.lormoPoint, false));
  dispatch(setNationality(record.nationality, false));
  return true;
};

const fillAffiliateId: Thunk<Promise<void>> = async (dispatch, getState) => {
  // 0 doesn't count as filled, so the storage is asked again on the next call.
  if (getState().SessionTracer.user.authData.affiliateId) return;
  // A missing entry or one that isn't a number gives 0, which is then written as the starting
  // value.
  const affiliateId = Number(await read('AFFILIATE_ID')) || 0;
  if (!affiliateId) void write(0, 'AFFILIATE_ID');
  dispatch(setAuthData({ affiliateId }));
};
const deviceIdKey = 'UNIQUE_DEVICE_ID';
const fillUniqueDeviceId: Thunk<Promise<void>> = async (dispatch, getState) => {
  if (getState().SessionTracer.user.authData.uniqueID) return;
  try {
    let uniqueID = await secureStorage.get(deviceIdKey);
    // Four characters or fewer count as no id: 'abcd' is replaced, 'abcde' kept.
    if (!uniqueID || uniqueID.length <= 4) {
      uniqueID = uuid();
      // Stored before it is dispatched: if storing fails, the state gets no id either, rather than
      // one that would be different after the next start.
      await secureStorage.set(deviceIdKey, uniqueID);
    }
    dispatch(setAuthData({ uniqueID }));
  } catch {
    // Without a secure store, there is no device id
  }
};
/**
 * The run in progress, shared by overlapping calls. The affiliate id is filled first, then the
 * device id.
 */
let pendingFill: Promise<void> | undefined;
/** Loads the affiliate and device ids, which every login contains. */
export const fillPersistentData = (): Thunk<Promise<void>> => async (dispatch) => {
  // Concurrent calls would create two ids
  pendingFill ??= dispatch(fillAffiliateId).then(() => dispatch(fillUniqueDeviceId));
  await pendingFill;
  // Cleared so that a later call checks again; it returns quickly if both ids are in the state.
  pendingFill = undefined;
};
