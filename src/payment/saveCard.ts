import { withBusyOverlay } from '@/core/busyOverlay';
import { handleApiError } from '@/core/errors';
import { post, type SecurityHeaderModel } from '@/core/requests';
import { isError } from '@/core/serverError';
import { API_CALL } from '@/core/session';
import { URL_USER_PREPARE_TO_SAVE_CREDIT_CARD, URL_USER_SAVE_CREDIT_CARD } from '@/core/settings';
import type { Thunk } from '@/core/state';
import { type FormErrors, validate } from '@/core/validate';
import { normalizePhone } from '@/refdata/phoneNumber';
import { extractDigits } from './cards';
import type { StoredRequest } from './purchase';
import type { SavedCard } from './savedCards';
import { callWithBasket } from './sessionBasket';

/** Requests an SMS code. The name of the phone field depends on the caller. */
export const prepareSaveCreditCard = (
  body: { readonly PhoneNumber: string } | { readonly phoneNumber: string },
  header: SecurityHeaderModel,
) => post(URL_USER_PREPARE_TO_SAVE_CREDIT_CARD, header, body);
interface SaveCardRequest {
  readonly cardName: string;
  readonly otpToken: string;
  /** Ten digits. */
  readonly phoneNumber: string;
}
/** The server saves the card of the last payment, so no card data is sent. */
const finalizeSaveCreditCard = (request: SaveCardRequest, header: SecurityHeaderModel) =>
  post(URL_USER_SAVE_CREDIT_CARD, header, {
    CardName: request.cardName,
    OtpToken: request.otpToken,
    PhoneNumber: `0${request.phoneNumber}`,
  });

export const getUnsavedMask = (mask: string | undefined, cards: readonly SavedCard[]) => {
  const bin = mask?.slice(0, 7).replace('-', '');
  return cards.some(({ creditCardFirstSix }) => creditCardFirstSix === bin) ? undefined : mask;
};

export type SaveForm = { readonly cardName: string; readonly phoneNumber: string };
/** Point conversions use other calls. */
export interface SaveCardCalls {
  readonly prepare: (phoneNumber: string) => ReturnType<typeof API_CALL<unknown, never>>;
  readonly finalize: (request: SaveCardRequest) => ReturnType<typeof API_CALL<unknown, SaveCardRequest>>;
}
/** Saves the card that paid for this basket, even if another tab has paid since. */
export const createSaveCardCalls = (basket?: StoredRequest): SaveCardCalls => ({
  prepare: (phoneNumber) =>
    callWithBasket(basket, () => API_CALL(prepareSaveCreditCard, { PhoneNumber: `0${phoneNumber}` })),
  finalize: (request) => callWithBasket(basket, () => API_CALL(finalizeSaveCreditCard, request)),
});
/** Normalized to ten digits. */
const getPhoneDigits = ({ phoneNumber }: SaveForm) => normalizePhone(phoneNumber, '+90');
/** Returns true if the code was sent, or the invalid fields. */
export const prepareSaveCard =
  (
    form: SaveForm,
    isAccepted: boolean,
    { prepare }: SaveCardCalls,
  ): Thunk<Promise<true | FormErrors<string> | undefined>> =>
  async (dispatch) => {
    const phoneNumber = getPhoneDigits(form);
    const errors = dispatch(
      validate([
        ['agreement', !isAccepted, 'SaveCardAgreementError'],
        ['cardName', !form.cardName.trim(), 'SaveCardSelectACardName'],
        ['phoneNumber', phoneNumber.length !== 10, 'ErrorCodePleaseEnterAValidMobileNumber'],
      ]),
    );
    if (errors) return errors;
    const reply = await dispatch(withBusyOverlay(prepare(phoneNumber), 'prepareSaveCard'));
    if (reply?.failure) void dispatch(handleApiError(reply.failure, 'prepareSaveCard'));
    return reply && !reply.failure ? true : undefined;
  };
/** True if the card was saved, false if the code was rejected, undefined after any other error. */
export const finalizeSaveCard =
  (form: SaveForm, code: string, { finalize }: SaveCardCalls): Thunk<Promise<boolean | undefined>> =>
  async (dispatch) => {
    const request = {
      cardName: form.cardName.trim(),
      otpToken: extractDigits(code),
      phoneNumber: getPhoneDigits(form),
    };
    const reply = await dispatch(withBusyOverlay(finalize(request), 'finalizeSaveCard'));
    // Already saved by an earlier request whose reply was lost
    if (!reply?.failure || isError(reply.failure, 'CardAlreadySaved')) return reply && true;
    void dispatch(handleApiError(reply.failure, 'finalizeSaveCard'));
    return isError(reply.failure, 'OTPError') ? false : undefined;
  };
