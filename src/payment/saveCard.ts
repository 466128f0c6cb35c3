import { busily } from '@/core/busy';
import { handleApiError } from '@/core/errors';
import { type Refused, refuse } from '@/core/refuse';
import { post, type SecurityHeaderModel } from '@/core/requests';
import { isError } from '@/core/serverError';
import { API_CALL } from '@/core/session';
import { URL_USER_PREPARE_TO_SAVE_CREDIT_CARD, URL_USER_SAVE_CREDIT_CARD } from '@/core/settings';
import type { Step } from '@/core/state';
import { phoneAfterTyping } from '@/refdata/phoneNumber';
import { digits } from './cards';
import { forBasket } from './ownBasket';
import type { PlainCall } from './purchase';
import type { SavedCard } from './savedCards';

/** Has the server send an SMS code; places that save cards write its number in ways of their own. */
export const prepareSaveCreditCard = (
  body: { readonly PhoneNumber: string } | { readonly phoneNumber: string },
  header: SecurityHeaderModel,
) => post(URL_USER_PREPARE_TO_SAVE_CREDIT_CARD, header, body);
interface Saving {
  readonly cardName: string;
  readonly otpToken: string;
  /** Ten digits. */
  readonly phoneNumber: string;
}
/** The server saves the card of the payment just made: no card data is sent. */
const finalizeSaveCreditCard = (saving: Saving, header: SecurityHeaderModel) =>
  post(URL_USER_SAVE_CREDIT_CARD, header, {
    CardName: saving.cardName,
    OtpToken: saving.otpToken,
    PhoneNumber: `0${saving.phoneNumber}`,
  });

/** The mask of a paid card that isn't saved yet. */
export const unsavedMask = (mask: string | undefined, cards: readonly SavedCard[]) => {
  const bin = mask?.slice(0, 7).replace('-', '');
  return cards.some(({ creditCardFirstSix }) => creditCardFirstSix === bin) ? undefined : mask;
};

export type SaveForm = { readonly cardName: string; readonly phoneNumber: string };
/** Another place may keep the card in another way. */
export interface SavingCalls {
  readonly prepare: (phoneNumber: string) => ReturnType<typeof API_CALL<unknown, never>>;
  readonly finalize: (saving: Saving) => ReturnType<typeof API_CALL<unknown, Saving>>;
}
/** Keeps the card that paid for this basket, also when another tab has paid since. */
export const savingFor = (basket?: PlainCall): SavingCalls => ({
  prepare: (phoneNumber) => forBasket(basket, API_CALL(prepareSaveCreditCard, { PhoneNumber: `0${phoneNumber}` })),
  finalize: (saving) => forBasket(basket, API_CALL(finalizeSaveCreditCard, saving)),
});
/** Ten digits, however it was typed. */
const phoneOf = ({ phoneNumber }: SaveForm) => phoneAfterTyping(phoneNumber, '+90');
/** True once the code is on its way; a refusal tells the field. */
export const prepareSaveCard =
  (form: SaveForm, isAccepted: boolean, { prepare }: SavingCalls): Step<Promise<true | Refused<string> | undefined>> =>
  async (dispatch) => {
    const phoneNumber = phoneOf(form);
    const refused = dispatch(
      refuse([
        ['agreement', !isAccepted, 'SaveCardAgreementError'],
        ['cardName', !form.cardName.trim(), 'SaveCardSelectACardName'],
        ['phoneNumber', phoneNumber.length !== 10, 'ErrorCodePleaseEnterAValidMobileNumber'],
      ]),
    );
    if (refused) return refused;
    const reply = await dispatch(busily(prepare(phoneNumber), 'prepareSaveCard'));
    if (reply?.failure) void dispatch(handleApiError(reply.failure, 'prepareSaveCard'));
    return reply && !reply.failure ? true : undefined;
  };
/** True once the card is saved; false when the code was refused. */
export const finalizeSaveCard =
  (form: SaveForm, code: string, { finalize }: SavingCalls): Step<Promise<boolean | undefined>> =>
  async (dispatch) => {
    const saving = { cardName: form.cardName.trim(), otpToken: digits(code), phoneNumber: phoneOf(form) };
    const reply = await dispatch(busily(finalize(saving), 'finalizeSaveCard'));
    // The first try may have saved it, and its answer got lost
    if (!reply?.failure || isError(reply.failure, 'CardAlreadySaved')) return reply && true;
    void dispatch(handleApiError(reply.failure, 'finalizeSaveCard'));
    return reply.failure === 'silence' ? undefined : false;
  };
