/*
 * Carries out the conversion of card points: query a balance, convert an amount, save the card and
 * order a monthly repetition. Typed and saved cards each have their own query and conversion, and
 * `convertPoints` puts the common checks in front of both conversions. A typed card goes through
 * `pay` like a purchase, a saved one takes a direct call. The query has to come first, because its
 * balance limits the amount. Most failures are reported to the user here, and the caller just gets
 * nothing or false; `saveCard` returns its reply instead.
 */
import { FirebaseLogLPConvert, FirebaseLogLPInquiry } from '@/core/analytics';
import { busily } from '@/core/busy';
import { renewPoints } from '@/core/details';
import { getLanguage } from '@/core/dictionary';
import { handleApiError, showUnknownError } from '@/core/errors';
import { navigate } from '@/core/navigation';
import { showMessage, showPopup } from '@/core/popups';
import { type Refused, refuse } from '@/core/refuse';
import type { Reply } from '@/core/requests';
import { isError, isOutcomeOpen } from '@/core/serverError';
import { API_CALL, ask } from '@/core/session';
import { URL_CONFIRM_CONVERT_CC_POINTS } from '@/core/settings';
import type { Step } from '@/core/state';
import { userIsMember } from '@/core/user';
import { binOf, cardMistakes, digits } from '@/payment/cards';
import type { LiveForm } from '@/payment/form';
import { once, pay } from '@/payment/pay';
import type { Purchase } from '@/payment/purchase';
import { getUserCreditCards, type SavedCard } from '@/payment/savedCards';
import { Money } from '@/refdata/money';
import {
  type CardPoints,
  cardTypeOf,
  convertPointsBankUrl,
  convertStoredCCPoints,
  queryPoints,
  queryStoredCCPoints,
  type Saving,
  saveCCforPointConversion,
  startPeriodicPointConversion,
} from './calls';

/** The form of a card whose points are looked at: nothing is bought. */
export const pointCard: Purchase = {
  basketId: 'card points',
  card: { codeLengths: [3, 4], canBeSaved: false },
  hasBankCampaigns: false,
  hasInvoice: false,
  agreements: [],
  texts: {
    pay: 'ConvertCCPointsConvert',
    toPay: 'UserConvertPointValue',
    unknown: 'ConvertCCPointsOutcomeUnknown',
    found: 'ConvertCCPointsFound',
    left: 'ConvertCCPointsLeft',
  },
  // Gives a failure if started as it stands. `convertNew` replaces it with the real request, which
  // needs the card, the user and the amount.
  start: () => async () => ({ failure: 'silence' }),
  // Needs the payment's id and nothing else, so neither the typed card nor the amount has to be at
  // hand when the payment is completed.
  complete: (paymentId) => ({ path: URL_CONFIRM_CONVERT_CC_POINTS, body: { cCPointPaymentId: paymentId } }),
  canCompleteUnasked: true,
  // Ignores what the reply contains and gives `true` for it.
  read: () => true,
  // Here one asks, chooses and hears how it went: the bank's page closes, and its result shows below
  routes: {
    bank: 'CCPointsBank',
    done: 'ConvertCCPoints',
    refused: 'BACK',
    failed: 'ConvertCCPoints',
    unknown: 'PointHistory',
  },
};
/** Those whose points can be converted. */
const programmes = ['AXESS', 'BONUS', 'CARDFINANS', 'MAXIMUM', 'PARAF', 'WORLD'];
/**
 * A Visa card of the programme BONUS gives `visa-BONUS`. A programme outside the list leaves the
 * part after the dash empty, and an unknown card type the part before it.
 */
const bankInfo = (form: LiveForm) => {
  const { card, chosen } = form.get();
  return `${cardTypeOf(card.number)}-${programmes.find((name) => name === chosen.bin.programme) ?? ''}`;
};

/** The points of the card that was typed. */
export const submitForm =
  (form: LiveForm): Step<Promise<CardPoints | undefined>> =>
  async (dispatch, getState) => {
    const { card } = form.get();
    const mistakes = cardMistakes(card, pointCard.card, (key = '') => dispatch(getLanguage(key)));
    // Ends the step before the server is asked. Each mistake is marked at its field, and the popup
    // lists them all, one per line. If a field had two, `Object.fromEntries` would keep the later
    // one as its mark, while the popup would show both.
    if (mistakes.length) {
      const marks = mistakes.map(({ field, text }) => [field, { text }]);
      form.change((old) => ({ ...old, mistakes: Object.fromEntries(marks) }));
      return void showPopup({ message: mistakes.map(({ text }) => text).join('\n') });
    }
    const { user } = getState().SessionTracer;
    const reply = await dispatch(busily(ask(queryPoints, { card, user }), 'queryPoints'));
    if (!reply) return;
    if (reply.failure) return void dispatch(handleApiError(reply.failure, 'submitForm'));
    // A typed card that exists already can't go on as a new one. `savedSubmitForm` has no such
    // check, since its card comes from the saved ones.
    if (reply.data.cardExists) return void dispatch(showMessage('ConvertCCPointsCardExistsError'));
    dispatch(FirebaseLogLPInquiry({ bank: bankInfo(form) }));
    return reply.data;
  };
export const savedSubmitForm =
  (card: SavedCard): Step<Promise<CardPoints | undefined>> =>
  async (dispatch, getState) => {
    const { email } = getState().SessionTracer.user;
    const reply = await dispatch(busily(ask(queryStoredCCPoints, { card, email }), 'queryPoints'));
    if (!reply) return;
    if (reply.failure) return void dispatch(handleApiError(reply.failure, 'savedSubmitForm'));
    // Logs the card's id where `submitForm` logs type and programme, which are derived from the
    // form and not from a saved card.
    dispatch(FirebaseLogLPInquiry({ bank: `${card.id}` }));
    return reply.data;
  };

export interface Conversion {
  /** What was typed. */
  readonly amount: string;
  /**
   * The balance from the query. It sets the upper limit for the amount and, for a typed card, the
   * currency.
   */
  readonly points: CardPoints;
  /**
   * Decides the way of converting: if it is set, this card is used, otherwise the one in the form.
   */
  readonly saved?: SavedCard;
}
export interface Converted {
  /** The card is converted monthly already. */
  readonly doesOrderExist: boolean;
}
/** Nothing when it wasn't converted, or nobody knows; a refusal says what is wrong with the amount. */
export const convertPoints =
  (form: LiveForm, { amount, points, saved }: Conversion): Step<Promise<Converted | Refused<'amount'> | undefined>> =>
  async (dispatch, getState) => {
    // Comes before the amount is checked, so someone who isn't a member is led to `Auth` without
    // seeing an error at the input.
    if (!userIsMember(getState())) return void dispatch(navigate('Auth'));
    const value = Number(amount);
    // Negated as a whole so that NaN is refused too: a lone `.` gives NaN, and both comparisons
    // with it are false. Empty text gives 0 and is refused as well. With a balance of 50, `50`
    // passes and `50.01` doesn't.
    const isWrong = !(value > 0 && value <= points.point);
    const refused = dispatch(refuse([['amount', isWrong, 'UserCCPointConvertErrorAmount'] as const]));
    if (refused) return refused;
    // Brings both ways to one result. `convertNew` answers just yes or no, so a success is turned
    // into an object without an existing order, while false stays false and ends at the check
    // below.
    const done = saved
      ? await dispatch(once(convertSaved(saved, amount)))
      : (await dispatch(convertNew(form, amount, points))) && { doesOrderExist: false };
    if (!done) return;
    // Reached after a conversion that succeeded. It isn't awaited, so the result appears without
    // waiting for the renewed points.
    dispatch(renewPoints());
    return done;
  };
const convertSaved =
  (card: SavedCard, amount: string): Step<Promise<Converted | undefined>> =>
  async (dispatch, getState) => {
    const { email } = getState().SessionTracer.user;
    const reply = await dispatch(busily(API_CALL(convertStoredCCPoints, { card, email, amount }), 'convertPoints'));
    if (!reply) return;
    // Has to precede the general failure check. With an open outcome the points may have been
    // converted already, so the user is sent to the history to look instead of getting an ordinary
    // error.
    if (isOutcomeOpen(reply.failure)) {
      dispatch(showMessage('ConvertCCPointsOutcomeUnknown'));
      return void dispatch(navigate('PointHistory'));
    }
    if (reply.failure) return void dispatch(handleApiError(reply.failure, 'convertPoints'));
    // A reply without a failure can still report an error of its own, and then nothing counts as
    // converted.
    if (reply.data.hasError) return void (await dispatch(showUnknownError()));
    return reply.data;
  };
const convertNew =
  (form: LiveForm, amount: string, { currency }: CardPoints): Step<Promise<boolean>> =>
  async (dispatch, getState) => {
    const typed = form.get().card;
    // A copy with a cleaned number; the form keeps the number as it was typed.
    const card = { ...typed, number: digits(typed.number) };
    const { user } = getState().SessionTracer;
    const purchase: Purchase = {
      ...pointCard,
      due: Money(Number(amount), currency),
      // Card, user and amount were read before the payment began, so a later change in the form
      // doesn't alter this request.
      start: () => ask(convertPointsBankUrl, { card, user, amount }),
    };
    // `pay` takes a full choice as for a purchase; a conversion offers none of these options, so
    // they get fixed values.
    const choice = { card, installmentId: 0, points: 0, isMailingAllowed: false, bankCampaignId: null };
    const outcome = await dispatch(pay(purchase, choice, false));
    // Covers a missing outcome as well: anything other than `paid` counts as not converted, and
    // the form keeps its security code.
    if (outcome?.is !== 'paid') return false;
    dispatch(FirebaseLogLPConvert({ bank: bankInfo(form), amount }));
    // The rest is needed to save the card
    form.change((old) => ({ ...old, card: { ...old.card, code: '' } }));
    return true;
  };

/** Keeps the card whose points were converted. */
export const saveCard =
  (saving: Saving): Step<Promise<Reply<{ readonly cardId?: number }>>> =>
  async (dispatch) => {
    const reply = await dispatch(API_CALL(saveCCforPointConversion, saving));
    // A success and any other failure go to the caller unchanged. Only a card reported as saved
    // already is looked up.
    if (!isError(reply.failure, 'CardAlreadySaved')) return reply;
    // The first try may have saved it, and its answer got lost
    const { data: cards = [] } = await dispatch(ask(getUserCreditCards, { fillCardDetails: true }));
    // The list holds no full numbers to compare here, so the beginning of the typed one is
    // matched. If the list couldn't be loaded, it counts as empty and there is no match.
    const own = cards.find(({ creditCardFirstSix }) => creditCardFirstSix === binOf(saving.card.number));
    // A match replaces the failure with a reply like that of a first success, so the caller finds
    // an id in either case. Without one, the original failure is returned.
    return own ? { data: { cardId: own.id } } : reply;
  };

/** Has a card's points converted every month. False: it may still be ordered, and why it wasn't was said. */
export const orderPeriodicConversion =
  (cardId: number, isSaved: boolean): Step<Promise<boolean>> =>
  async (dispatch, getState) => {
    const { userId } = getState().SessionTracer.user.authData;
    const order = API_CALL(startPeriodicPointConversion, { cardId, userId });
    const reply = await dispatch(busily(order, 'orderPeriodicConversion'));
    if (!reply) return false;
    if (reply.failure) {
      void dispatch(handleApiError(reply.failure, 'orderPeriodicConversion'));
      return false;
    }
    const { Result, CardIsNull, HasOrderFromOtherUser, HasError } = reply.data;
    // `Result` has to come without `HasError`; if both are true, the order isn't treated as
    // placed.
    if (Result && !HasError) {
      // The wording depends on whether the card had been saved before or was saved just now for
      // this order.
      const success = isSaved ? 'ConvertCCPointsStoredCardPeriodicOrder' : 'ConvertCCPointsNewCardPeriodicStarted';
      dispatch(showMessage(success));
      return true;
    }
    // Checked before `CardIsNull`, so this message is shown if both are set. Without `HasError`
    // the step returns true although no order was placed, which lets the caller leave the page.
    if (HasOrderFromOtherUser) {
      dispatch(showMessage('ConvertCCPointsOrderWithAnotherAccount'));
      // Trying again changes nothing
      return !HasError;
    }
    if (CardIsNull) dispatch(showMessage('ConvertCCPointsCardIsNull'));
    else void dispatch(showUnknownError());
    return false;
  };
