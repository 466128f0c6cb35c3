import { boolean, type Id, isoCode, localTime, number, record, string, type ValueOf } from './reply';
import { post, type SecurityHeaderModel } from './requests';
import {
  GET_USER_MAILING_OPTION,
  UPDATE_USER_MAILING_OPTION,
  URL_GET_USER_DETAILS,
  URL_UPDATE_USER_DETAILS,
} from './settings';
import { type GenderType, UserAddress } from './user';

const nothingRequired = {
  IsUserAddressRequired: false,
  IsUserDetailRequired: false,
  IsUserExternalDetailRequired: false,
  IsUserPointTotalRequired: false,
  IsUserPointTotalWithReference: false,
  IsUserReferenceDetailRequired: false,
};
export type DetailSettings = Partial<typeof nothingRequired>;

const UserDetail = record({
  FirstName: string,
  LastName: string,
  /** A `shortDesc` of `GenderType`. */
  Gender: string,
  CitizenNo: string,
  PhonePrefix: string,
  MobilePhoneNumber: string,
  BirthDate: localTime,
  /** The id of a `MembershipStatus`. */
  MembershipType: number,
  Nationality: isoCode,
  IsPhoneNumberVerified: boolean,
});
export type UserDetail = ValueOf<typeof UserDetail>;
const UserDetailWrapper = record({
  Email: string,
  UserDetail,
  UserBillingAddress: UserAddress,
  UserHomeAddress: UserAddress,
  UserPointTotal: record({ TotalPoint: number, TotalUsablePoint: number, TotalGainedPoint: number }),
});
export type UserDetailWrapper = ValueOf<typeof UserDetailWrapper>;
const UserDetailResponse = record({ User: UserDetailWrapper });
export const getDetail = (
  { settings, userId }: { readonly settings: DetailSettings; readonly userId: Id },
  header: SecurityHeaderModel,
) =>
  post(URL_GET_USER_DETAILS, header, { setting: { ...nothingRequired, ...settings }, userId }, (body) => ({
    user: UserDetailResponse(body)?.User,
  }));

export interface ProfileContent {
  readonly firstName: string;
  readonly lastName: string;
  readonly email: string;
  readonly citizenNo: string;
  readonly gender: GenderType;
  readonly zipCode: string;
  readonly phoneNumber: string;
  readonly birthDate: string | undefined;
  readonly nation?: { readonly code?: string };
}
export const updateDetail = (
  { detail, userId }: { readonly detail: ProfileContent; readonly userId: Id },
  header: SecurityHeaderModel,
) =>
  post(URL_UPDATE_USER_DETAILS, header, {
    FirstName: detail.firstName,
    LastName: detail.lastName,
    Email: detail.email,
    CitizenNo: detail.citizenNo,
    GenderType: detail.gender.shortDesc,
    MobilePhoneNumber: `${detail.zipCode}-${detail.phoneNumber}`,
    BirthDate: detail.birthDate,
    UserId: userId,
    Nationality: detail.nation?.code,
  });

const MailingResponse = record({ IsMailingAllowed: boolean });
export const getUserMailingOption = ({ email }: { readonly email?: string }, header: SecurityHeaderModel) =>
  post(GET_USER_MAILING_OPTION, header, { email }, (body) => ({
    isMailingAllowed: MailingResponse(body)?.IsMailingAllowed,
  }));
export const updateUserMailingOption = (
  { isAccepted, clientChannel }: { readonly isAccepted: boolean; readonly clientChannel: number },
  header: SecurityHeaderModel,
) => post(UPDATE_USER_MAILING_OPTION, header, { IsMailingAllowed: isAccepted, ClientChannel: clientChannel });
