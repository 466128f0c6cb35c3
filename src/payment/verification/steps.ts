import { busily } from '@/core/busy';
import { handleApiError } from '@/core/errors';
import { showMessage } from '@/core/popups';
import { type Refused, refuse } from '@/core/refuse';
import { post, type SecurityHeaderModel } from '@/core/requests';
import { API_CALL } from '@/core/session';
import {
  URL_CHECK_PHONE_NUMBER_ALREADY_IN_USE,
  URL_SUBMIT_PHONE_NUMBER_VERIFICATION_CODE,
  URL_VERIFY_USER_PHONE_NUMBER,
} from '@/core/settings';
import type { Step } from '@/core/state';
import { userActions } from '@/core/userActions';

interface Phone {
  readonly userId: number;
  /** Ten digits: only Turkish numbers can be verified. */
  readonly digits: string;
}
export const checkPhoneNumberInUse = ({ userId, digits }: Phone, header: SecurityHeaderModel) =>
  post(
    URL_CHECK_PHONE_NUMBER_ALREADY_IN_USE,
    header,
    { UserId: userId, PhoneNumber: `+90${digits}` },
    (body: { readonly AlreadyInUse?: boolean } = {}) => ({ alreadyInUse: body.AlreadyInUse ?? false }),
  );
export const verifyPhoneNumber = ({ userId, digits }: Phone, header: SecurityHeaderModel) =>
  post(URL_VERIFY_USER_PHONE_NUMBER, header, { UserId: userId, PhoneNumber: `+90${digits}` });
export const submitVerificationCode = (
  { userId, digits, code }: Phone & { readonly code: string },
  header: SecurityHeaderModel,
) =>
  post(
    URL_SUBMIT_PHONE_NUMBER_VERIFICATION_CODE,
    header,
    { UserId: userId, PhoneNumber: `+90-${digits}`, Code: code.toUpperCase() },
    (body: { readonly IsVerified?: boolean } = {}) => ({ isVerified: body.IsVerified ?? false }),
  );

const phoneOf =
  (digits: string): Step<Phone> =>
  (_, getState) => ({ digits, userId: getState().SessionTracer.user.authData.userId });

/** True once a code is on its way to the number; a refusal says what is wrong with it. */
export const sendVerificationCode =
  (digits: string): Step<Promise<true | Refused<'phone'> | undefined>> =>
  async (dispatch) => {
    const refused = dispatch(
      refuse([['phone', digits.length !== 10, 'ErrorCodePleaseEnterAValidMobileNumber'] as const]),
    );
    if (refused) return refused;
    const phone = dispatch(phoneOf(digits));
    const send: Step<Promise<true | Refused<'phone'> | undefined>> = async () => {
      const { data, failure } = await dispatch(API_CALL(checkPhoneNumberInUse, phone));
      if (failure) void dispatch(handleApiError(failure, 'isPhoneNumberInAlreadyUse', undefined, true));
      if (data?.alreadyInUse) return dispatch(refuse([['phone', true, 'PaymentPhoneInUse'] as const]));
      const reply = await dispatch(API_CALL(verifyPhoneNumber, phone));
      if (!reply.failure) return true;
      void dispatch(handleApiError(reply.failure, 'sendVerificationCode'));
    };
    return dispatch(busily(send, 'sendVerificationCode'));
  };

/** Whether the code was right: the account then counts as verified. Undefined when it got no look. */
export const verifyOtpToken =
  (digits: string, code: string): Step<Promise<boolean | undefined>> =>
  async (dispatch, getState) => {
    const answer = API_CALL(submitVerificationCode, { ...dispatch(phoneOf(digits)), code });
    const reply = await dispatch(busily(answer, 'verifyOtpToken'));
    if (!reply) return;
    if (reply.failure) return void dispatch(handleApiError(reply.failure, 'verifyOtpToken'));
    const { isVerified } = reply.data;
    // The server keeps whether a number is verified
    await dispatch(userActions.fillUserDetails(undefined, !isVerified));
    const { isPhoneVerified, phoneNumber } = getState().SessionTracer.user;
    // A first try may have used the code up, and its answer got lost
    if (!isVerified && !(isPhoneVerified && phoneNumber.endsWith(digits))) return false;
    dispatch(showMessage('SuccessCodePhoneNumberVerified'));
    return true;
  };
