import { post, type SecurityHeaderModel } from './requests';
import {
  GET_USER_MAILING_OPTION,
  UPDATE_USER_MAILING_OPTION,
  URL_GET_USER_DETAILS,
  URL_UPDATE_USER_DETAILS,
} from './settings';
import type { GenderType, UserAddress, UserPointTotal } from './user';

const nothingRequired = {
  IsUserAddressRequired: false,
  IsUserDetailRequired: false,
  IsUserExternalDetailRequired: false,
  IsUserPointTotalRequired: false,
  IsUserPointTotalWithReference: false,
  IsUserReferenceDetailRequired: false,
};
export type DetailSettings = Partial<typeof nothingRequired>;

/** `Gender`: a `shortDesc`; `MembershipType`: the id of a `MembershipStatus`. */
export interface UserDetail {
  readonly LanguageCode?: string;
  readonly CountryCode?: string;
  readonly CurrencyCode?: string;
  readonly FirstName?: string;
  readonly LastName?: string;
  readonly Title?: string;
  readonly Gender?: string;
  readonly CitizenNo?: string;
  readonly PhonePrefix?: string;
  readonly MobilePhoneNumber?: string;
  readonly BirthDate?: string;
  readonly MembershipType?: number;
  readonly LastMembershipChangeDate?: string;
  readonly Nationality?: string;
  readonly IsPhoneNumberVerified?: boolean;
}
export interface UserDetailWrapper {
  readonly Id?: number;
  readonly Email?: string;
  readonly UserDetail?: UserDetail;
  readonly UserBillingAddress?: UserAddress;
  readonly UserHomeAddress?: UserAddress;
  readonly UserPointTotal?: Partial<UserPointTotal>;
  readonly UserPointTotalWithReference?: { readonly [name: string]: unknown };
  readonly UserExternalDetails?: readonly { readonly [name: string]: unknown }[];
  readonly UserReference?: { readonly [name: string]: unknown };
}
/** Drops other fields of the reply, such as the password. */
const UserDetailWrapper = ({
  Id,
  Email,
  UserDetail,
  UserBillingAddress,
  UserHomeAddress,
  UserPointTotal,
  UserPointTotalWithReference,
  UserExternalDetails,
  UserReference,
}: Partial<UserDetailWrapper>): UserDetailWrapper => ({
  Id,
  Email,
  UserDetail: UserDetail ?? undefined,
  UserBillingAddress: UserBillingAddress ?? undefined,
  UserHomeAddress: UserHomeAddress ?? undefined,
  UserPointTotal,
  UserPointTotalWithReference,
  UserExternalDetails,
  UserReference,
});
export const getDetail = (
  { settings, userId }: { readonly settings: DetailSettings; readonly userId: number },
  header: SecurityHeaderModel,
) =>
  post(
    URL_GET_USER_DETAILS,
    header,
    { setting: { ...nothingRequired, ...settings }, userId },
    (body: { readonly User?: Partial<UserDetailWrapper> } = {}) => ({
      user: body.User && UserDetailWrapper(body.User),
    }),
  );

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
  { detail, userId }: { readonly detail: ProfileContent; readonly userId: number },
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

export const getUserMailingOption = ({ email }: { readonly email?: string }, header: SecurityHeaderModel) =>
  post(GET_USER_MAILING_OPTION, header, { email }, (body?: { readonly IsMailingAllowed?: boolean }) => ({
    isMailingAllowed: body?.IsMailingAllowed,
  }));
export const updateUserMailingOption = (
  { isAccepted, clientChannel }: { readonly isAccepted: boolean; readonly clientChannel: number },
  header: SecurityHeaderModel,
) => post(UPDATE_USER_MAILING_OPTION, header, { IsMailingAllowed: isAccepted, ClientChannel: clientChannel });
