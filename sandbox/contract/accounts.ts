/*
 * Describes the replies of the account services as data: each path maps to the fields of its reply
 * and their types, nested as the reply is. Shapes that occur more than once are constants defined
 * above the map, so a change to one reaches each reply that uses it.
 */
import type { Fields, Replies } from './fields';

/**
 * Serves for both the home and the billing address, so a field needed by only one of them still
 * has to fit the other.
 */
const userAddress: Fields = {
  Id: 'id',
  'Address?': 'string',
  'City?': 'string',
  'Country?': 'string',
  'PostCode?': 'string',
  'PhoneNumber?': 'string',
  'PhonePrefix?': 'string',
  'CompanyName?': 'string',
  AddressType: 'number',
  'TaxOffice?': 'string',
  'TaxNo?': 'string',
};

/**
 * Login and sign-up share this shape. The anonymous login has its own, without language, currency
 * or country.
 */
const signIn: Fields = {
  UserId: 'id',
  CountryCode: 'string',
  LanguageCode: 'string',
  CurrencyCode: 'string',
  'BasketId?': 'id',
  DeviceId: 'id',
};

/**
 * Paths are case-sensitive keys and mix styles, as in AnonymousLogin and userDetail, so copy them
 * exactly. An empty object lists no fields for that reply.
 */
export const accounts: Replies = {
  '/v1/accounts/auth/AnonymousLogin': { 'UserId?': 'id', DeviceId: 'id' },
  '/v1/accounts/auth/B2CLogin': signIn,
  '/v1/accounts/auth/B2CSignUp': signIn,
  '/v1/accounts/user/userDetail': {
    User: {
      Email: 'string',
      UserDetail: {
        FirstName: 'string',
        LastName: 'string',
        Gender: 'string',
        'CitizenNo?': 'string',
        'PhonePrefix?': 'string',
        'MobilePhoneNumber?': 'string',
        'BirthDate?': 'localTime',
        MembershipType: 'number',
        'Nationality?': 'string',
        IsPhoneNumberVerified: 'boolean',
      },
      'UserHomeAddress?': userAddress,
      'UserBillingAddress?': userAddress,
      UserPointTotal: { TotalPoint: 'number', TotalUsablePoint: 'number', TotalGainedPoint: 'number' },
    },
  },
  '/v1/accounts/user/updateUserDetails': {},
  '/v1/meta/flight/isMailingAllowed': { IsMailingAllowed: 'boolean' },
  '/v1/accounts/user/updateMailingPreference': {},
  '/v1/accounts/user/updateUserCurrency': {},
  '/v1/accounts/user/updateUserLanguage': {},
  '/v1/accounts/user/updateUserAddress': {},
  '/v1/accounts/user/updateUserPassword': {},
  '/v1/accounts/user/SendResetPasswordMail': {},
  '/v1/accounts/user/deactivateUserAccount': {},
  '/v1/accounts/user/CheckIfPhoneNumberUsingByAnotherUser': { AlreadyInUse: 'boolean' },
  '/v1/accounts/user/VerifyPhoneNumber': {},
  '/v1/accounts/user/SubmitPhoneNumberVerificationCode': { IsVerified: 'boolean' },
  '/v1/accounts/user/InsertLogs': {},
};
