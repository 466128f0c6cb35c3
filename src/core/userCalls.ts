/*
 * Turns profile and mailing choices into requests, posts them and wraps the replies. Each exported
 * async function takes its own arguments plus the security header, builds a request object whose
 * base class receives the header, awaits PostRequest and passes the result to a response class.
 * The detail and mailing replies are reduced to named fields on the way, so callers see just what
 * is copied here. The calls share no state and don't touch the store; whoever calls them has to
 * save what comes back.
 */
import { BaseRequest, BaseResponse, type ExchangeResult, PostRequest, type SecurityHeaderModel } from './requests';
import {
  GET_USER_MAILING_OPTION,
  UPDATE_USER_MAILING_OPTION,
  URL_GET_USER_DETAILS,
  URL_UPDATE_USER_DETAILS,
} from './settings';
import type { GenderType, UserAddress, UserPointTotal } from './user';

/**
 * Both the defaults and the source of the DetailSettings type: a flag added here becomes an
 * allowed setting and is sent as false until a caller turns it on.
 */
const nothingRequired = {
  IsUserAddressRequired: false,
  IsUserDetailRequired: false,
  IsUserExternalDetailRequired: false,
  IsUserPointTotalRequired: false,
  IsUserPointTotalWithReference: false,
  IsUserReferenceDetailRequired: false,
};
/** What of a member's details is asked for. */
export type DetailSettings = Partial<typeof nothingRequired>;

/**
 * Asks for the parts of one user that are switched on in the settings.
 */
class UserDetailRequest extends BaseRequest {
  readonly setting: DetailSettings;
  readonly userId: number;
  constructor(settings: DetailSettings, userId: number, header: SecurityHeaderModel) {
    super(header);
    // The defaults come first so that the caller's flags win: { IsUserDetailRequired: true } gives
    // that flag as true and the other five as false. A flag passed explicitly as undefined would
    // replace its false.
    this.setting = { ...nothingRequired, ...settings };
    this.userId = userId;
  }
}
/** `Gender`: a short description; `MembershipType`: the id of a membership status. */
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
/**
 * UserDetail and the two addresses are present even if the reply lacks them, as empty objects, so
 * their fields can be read without a check. The optional members stay undefined when they are
 * missing, for example because they weren't asked for.
 */
export interface UserDetailWrapper {
  readonly Id?: number;
  readonly Email?: string;
  readonly UserDetail: UserDetail;
  readonly UserBillingAddress: UserAddress;
  readonly UserHomeAddress: UserAddress;
  readonly UserPointTotal?: Partial<UserPointTotal>;
  readonly UserPointTotalWithReference?: { readonly [name: string]: unknown };
  readonly UserExternalDetails?: readonly { readonly [name: string]: unknown }[];
  readonly UserReference?: { readonly [name: string]: unknown };
}
/** The reply's other members stay behind, a password among them. */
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
  UserDetail: UserDetail ?? {},
  UserBillingAddress: UserBillingAddress ?? {},
  UserHomeAddress: UserHomeAddress ?? {},
  UserPointTotal,
  UserPointTotalWithReference,
  UserExternalDetails,
  UserReference,
});
/**
 * Reduces the user in the reply to the members of UserDetailWrapper.
 */
export class UserDetailResponse extends BaseResponse {
  readonly user?: UserDetailWrapper;
  constructor(result: ExchangeResult<{ readonly User?: Partial<UserDetailWrapper> }>) {
    super(result);
    // Without a User in the body, `user` stays undefined rather than becoming a wrapper of empty
    // objects, so callers can tell a missing user from one without details.
    if (result.body?.User) this.user = UserDetailWrapper(result.body.User);
  }
}
export const getDetail = async (
  { settings, userId }: { readonly settings: DetailSettings; readonly userId: number },
  header: SecurityHeaderModel,
) => new UserDetailResponse(await PostRequest(URL_GET_USER_DETAILS, new UserDetailRequest(settings, userId, header)));

/** The content of the profile form. */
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
/**
 * Maps the form's names to those of the request. The values go out as they were typed, except for
 * the phone number, which is put together here, and the gender and nation, of which one member is
 * taken.
 */
class UpdateDetailRequest extends BaseRequest {
  readonly FirstName: string;
  readonly LastName: string;
  readonly Email: string;
  readonly CitizenNo: string;
  readonly GenderType: string;
  readonly MobilePhoneNumber: string;
  readonly BirthDate?: string;
  readonly UserId: number;
  readonly Nationality?: string;
  constructor(detail: ProfileContent, userId: number, header: SecurityHeaderModel) {
    super(header);
    this.FirstName = detail.firstName;
    this.LastName = detail.lastName;
    this.Email = detail.email;
    this.CitizenNo = detail.citizenNo;
    // Just the short description is sent, the form in which UserDetail has the gender too.
    this.GenderType = detail.gender.shortDesc;
    // The prefix from the form's `zipCode` and the number are joined by a hyphen: '90' and
    // '5551234567' become '90-5551234567'. The hyphen is added even if one of the two is empty.
    this.MobilePhoneNumber = `${detail.zipCode}-${detail.phoneNumber}`;
    this.BirthDate = detail.birthDate;
    this.UserId = userId;
    // Undefined if no nation was chosen or it has no code.
    this.Nationality = detail.nation?.code;
  }
}
export const updateDetail = async (
  { detail, userId }: { readonly detail: ProfileContent; readonly userId: number },
  header: SecurityHeaderModel,
) => new BaseResponse(await PostRequest(URL_UPDATE_USER_DETAILS, new UpdateDetailRequest(detail, userId, header)));

/**
 * The email may be undefined; the request is built and sent all the same.
 */
class GetMailingOptionRequest extends BaseRequest {
  readonly email?: string;
  constructor(email: string | undefined, header: SecurityHeaderModel) {
    super(header);
    this.email = email;
  }
}
/**
 * Keeps three cases apart: true, false, and undefined when the reply has no answer. Code that
 * treats undefined as false would take a failed request for a refusal.
 */
export class GetMailingOptionResponse extends BaseResponse {
  readonly isMailingAllowed?: boolean;
  constructor(result: ExchangeResult<{ readonly IsMailingAllowed?: boolean }>) {
    super(result);
    this.isMailingAllowed = result.body?.IsMailingAllowed;
  }
}
export const getUserMailingOption = async ({ email }: { readonly email?: string }, header: SecurityHeaderModel) =>
  new GetMailingOptionResponse(await PostRequest(GET_USER_MAILING_OPTION, new GetMailingOptionRequest(email, header)));

/**
 * Carries no email or user id of its own, unlike the request that reads the option: besides these
 * two fields there is just what the base class makes of the header.
 */
class UpdateMailingOptionRequest extends BaseRequest {
  readonly IsMailingAllowed: boolean;
  readonly ClientChannel: number;
  constructor(isAllowed: boolean, clientChannel: number, header: SecurityHeaderModel) {
    super(header);
    this.IsMailingAllowed = isAllowed;
    this.ClientChannel = clientChannel;
  }
}
/**
 * Adds nothing to the base response; it gives this call a result type of its own.
 */
export class UpdateMailingOptionResponse extends BaseResponse {}
export const updateUserMailingOption = async (
  { isAccepted, clientChannel }: { readonly isAccepted: boolean; readonly clientChannel: number },
  header: SecurityHeaderModel,
) => {
  const request = new UpdateMailingOptionRequest(isAccepted, clientChannel, header);
  return new UpdateMailingOptionResponse(await PostRequest(UPDATE_USER_MAILING_OPTION, request));
};
