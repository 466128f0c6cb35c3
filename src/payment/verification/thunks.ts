import { withBusyOverlay } from '@/core/busyOverlay';
import { handleApiError } from '@/core/errors';
import { showMessage } from '@/core/popups';
import { boolean, type Id, record } from '@/core/reply';
import { post, type SecurityHeaderModel } from '@/core/requests';
import { queryApi } from '@/core/session';
import {
  URL_CHECK_PHONE_NUMBER_ALREADY_IN_USE,
  URL_SUBMIT_PHONE_NUMBER_VERIFICATION_CODE,
  URL_VERIFY_USER_PHONE_NUMBER,
} from '@/core/settings';
import type { Thunk } from '@/core/state';
import { userActions } from '@/core/userActions';
import { type FormErrors, validate } from '@/core/validate';

interface Phone {
  readonly userId: Id;
  /** Ten digits: only Turkish numbers can be verified. */
  readonly digits: string;
}
const PhoneCheckResponse = record({ AlreadyInUse: boolean });
export const checkPhoneNumberInUse = ({ userId, digits }: Phone, header: SecurityHeaderModel) =>
  post(URL_CHECK_PHONE_NUMBER_ALREADY_IN_USE, header, { UserId: userId, PhoneNumber: `+90${digits}` }, (body) => ({
    alreadyInUse: PhoneCheckResponse(body)?.AlreadyInUse ?? false,
  }));
export const verifyPhoneNumber = ({ userId, digits }: Phone, header: SecurityHeaderModel) =>
  post(URL_VERIFY_USER_PHONE_NUMBER, header, { UserId: userId, PhoneNumber: `+90${digits}` });
const CodeCheckResponse = record({ IsVerified: boolean });
export const submitVerificationCode = (
  { userId, digits, code }: Phone & { readonly code: string },
  header: SecurityHeaderModel,
) =>
  post(
    URL_SUBMIT_PHONE_NUMBER_VERIFICATION_CODE,
    header,
    { UserId: userId, PhoneNumber: `+90-${digits}`, Code: code.toUpperCase() },
    (body) => ({ isVerified: CodeCheckResponse(body)?.IsVerified ?? false }),
  );

const getPhone =
  (digits: string): Thunk<Phone> =>
  (_, getState) => ({ digits, userId: getState().SessionTracer.user.authData.userId });

/** Returns true if the code was sent, or an error for the phone field. */
export const sendVerificationCode =
  (digits: string): Thunk<Promise<true | FormErrors<'phone'> | undefined>> =>
  async (dispatch) => {
    const errors = dispatch(
      validate([['phone', digits.length !== 10, 'ErrorCodePleaseEnterAValidMobileNumber'] as const]),
    );
    if (errors) return errors;
    const phone = dispatch(getPhone(digits));
    const send: Thunk<Promise<true | FormErrors<'phone'> | undefined>> = async () => {
      const { data, failure } = await dispatch(queryApi(checkPhoneNumberInUse, phone));
      if (failure) void dispatch(handleApiError(failure, 'isPhoneNumberInAlreadyUse', undefined, true));
      if (data?.alreadyInUse) return dispatch(validate([['phone', true, 'PaymentPhoneInUse'] as const]));
      const reply = await dispatch(queryApi(verifyPhoneNumber, phone));
      if (!reply.failure) return true;
      void dispatch(handleApiError(reply.failure, 'sendVerificationCode'));
    };
    return dispatch(withBusyOverlay(send, 'sendVerificationCode'));
  };

/** True if the code was right; undefined if it wasn't checked. */
export const verifyOtpToken =
  (digits: string, code: string): Thunk<Promise<boolean | undefined>> =>
  async (dispatch, getState) => {
    const request = queryApi(submitVerificationCode, { ...dispatch(getPhone(digits)), code });
    const reply = await dispatch(withBusyOverlay(request, 'verifyOtpToken'));
    if (!reply) return;
    if (reply.failure) return void dispatch(handleApiError(reply.failure, 'verifyOtpToken'));
    const { isVerified } = reply.data;
    // Reload the verification status
    await dispatch(userActions.fillUserDetails(undefined, !isVerified));
    const { isPhoneVerified, phoneNumber } = getState().SessionTracer.user;
    // An earlier request may have used the code successfully
    if (!isVerified && !(isPhoneVerified && phoneNumber.endsWith(digits))) return false;
    dispatch(showMessage('SuccessCodePhoneNumberVerified'));
    return true;
  };
