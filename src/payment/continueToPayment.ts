import { getLanguage, interpolate, type Lookup } from '@/core/dictionary';
import { trackCurrentScreen } from '@/core/navigation';
import { showMessage, showPopup } from '@/core/popups';
import type { Thunk } from '@/core/state';
import type { UserAddress } from '@/core/user';
import { refreshExchangeRates } from '@/refdata/currency';
import { formatMoney, total } from '@/refdata/money';
import { extractDigits, isValidCvv, validateCard } from './cards';
import {
  emptyForm,
  getCardSource,
  getChosenCard,
  getOfferedCards,
  getTotals,
  type ObservableForm,
  type PaymentForm,
} from './form';
import { pay, runExclusively } from './pay';
import { isSinglePayment } from './plans';
import type { PaymentChoice, PaymentOutcome, Purchase } from './purchase';
import { waitForRefreshes } from './refreshes';
import type { SavedCard } from './savedCards';
import { getPaymentContext, updateSelection } from './thunks';
import { withOverlayWhileOpen } from './trackClosing';

function getCardErrors(form: PaymentForm, cards: readonly SavedCard[], { card }: Purchase, text: Lookup) {
  if (getCardSource(form.chosen, cards) === 'new') return validateCard(form.card, card, text);
  const saved = getChosenCard(form.chosen, cards);
  const createError = (key: string) => [{ field: 'saved' as const, text: text(key) ?? '' }];
  if (!saved) return createError('PaymentChooseSavedCard');
  const isValid = !saved.isCvvRequired || isValidCvv(form.codes[saved.id] ?? '', card.codeLengths);
  return isValid ? [] : createError('ErrorCodeCardCvvValidation');
}

/** Returns the shown messages. */
const showCardErrors =
  (form: ObservableForm, purchase: Purchase): Thunk<readonly string[]> =>
  (dispatch) => {
    const typed = form.get();
    const context = dispatch(getPaymentContext(purchase));
    // Paid by points alone, only travel insurance needs a card
    const isFree = !!purchase.payByPoints && getTotals(typed.chosen, context).isByPoints && !purchase.insuranceCharge;
    if (purchase.card.fixed || isFree) return [];
    const text = (key: string) => dispatch(getLanguage(key));
    const cardErrors = getCardErrors(typed, getOfferedCards(context.cards, purchase), purchase, text);
    if (cardErrors.length) {
      const errors = Object.fromEntries(cardErrors.map(({ field, text }) => [field, { text }]));
      form.update((old) => ({ ...old, errors }));
    }
    return cardErrors.map((error) => error.text);
  };

/** The amounts as a comparable string. */
const getTotalSnapshot =
  (form: ObservableForm, purchase: Purchase): Thunk<string | undefined> =>
  (dispatch) => {
    const { toPay } = getTotals(form.get().chosen, dispatch(getPaymentContext(purchase)));
    return toPay && JSON.stringify([toPay, purchase.insuranceCharge]);
  };
/** Whether the total is still what the traveller saw. Waits for pending plans and discounts. */
const checkTotalUnchanged =
  (form: ObservableForm, getPurchase: () => Purchase, shownTotal?: string): Thunk<Promise<boolean>> =>
  async (dispatch) => {
    if (!dispatch(getTotalSnapshot(form, getPurchase()))) await dispatch(waitForRefreshes());
    const sum = dispatch(getTotalSnapshot(form, getPurchase()));
    if (sum && sum === shownTotal) return true;
    if (!sum) updateSelection(form, () => ({ plan: undefined }));
    dispatch(showMessage(sum ? 'ErrorCodePaymentPriceChangedError' : 'PaymentPlanGone'));
    return false;
  };

/** Validates the page, then prepares the purchase, such as by reserving seats. Returns false if it can't be paid now. */
const preparePurchase =
  (form: ObservableForm, getPurchase: () => Purchase): Thunk<Promise<boolean>> =>
  async (dispatch) => {
    const shownTotal = dispatch(getTotalSnapshot(form, getPurchase()));
    const { check, prepare } = getPurchase();
    if (check) {
      // Validate travellers and card together, before sending anything
      const isValid = dispatch(check());
      const cardErrors = dispatch(showCardErrors(form, getPurchase()));
      if (isValid && cardErrors.length) showPopup({ message: cardErrors.join('\n') });
      if (!isValid || cardErrors.length) return false;
    }
    const isFormOpen = trackCurrentScreen();
    if (prepare && !(await dispatch(runExclusively(prepare())))) return false;
    // The form may have been open for hours
    await dispatch(withOverlayWhileOpen(refreshExchangeRates()));
    if (!isFormOpen()) return false;
    return !getPurchase().due || dispatch(checkTotalUnchanged(form, getPurchase, shownTotal));
  };

const getBillingAddress =
  (form: ObservableForm, { hasInvoice }: Purchase): Thunk<UserAddress | undefined> =>
  (_, getState) =>
    (hasInvoice && form.get().isCompany && getState().SessionTracer.user.billingAddress) || undefined;

/** Marks invalid fields, and returns the text of the first error. */
const findError =
  (form: ObservableForm, purchase: Purchase): Thunk<string | undefined> =>
  (dispatch) => {
    const text = (key: string) => dispatch(getLanguage(key)) ?? '';
    const { accepted, isCompany, chosen } = form.get();
    const cardErrors = dispatch(showCardErrors(form, purchase));
    const errorKey = purchase.agreements.find(({ refusal }, index) => refusal && !accepted.includes(index))?.refusal;
    if (errorKey) {
      const agreement = { text: text(errorKey) };
      form.update((old) => ({ ...old, errors: { ...old.errors, agreement } }));
      return agreement.text;
    }
    if (purchase.hasInvoice && isCompany && !dispatch(getBillingAddress(form, purchase))?.TaxNo)
      return text('ErrorCodePaymentBillingInformationError');
    if (!purchase.due) return text('ErrorCodeAllUnknownError');
    if (cardErrors.length) return cardErrors.join('\n');
    const { isByPoints, toPay, worth } = getTotals(chosen, dispatch(getPaymentContext(purchase)));
    if ((isByPoints && purchase.payByPoints) || (toPay && toPay.amount > 0)) return;
    // Points and bank discount would leave nothing to charge
    const limit = total([worth, toPay]) ?? worth;
    return interpolate(text('ErrorCodePointValMaxPayment'), formatMoney(worth), formatMoney(limit));
  };

const getPaymentChoice =
  (form: ObservableForm, purchase: Purchase): Thunk<PaymentChoice> =>
  (dispatch) => {
    const { card, chosen, codes, mailing } = form.get();
    const context = dispatch(getPaymentContext(purchase));
    const { plan } = getTotals(chosen, context);
    const saved = getChosenCard(chosen, getOfferedCards(context.cards, purchase));
    return {
      card: saved ? undefined : (purchase.card.fixed ?? { ...card, number: extractDigits(card.number) }),
      saved: saved && { card: saved, code: codes[saved.id] ?? '' },
      installmentId: plan && !isSinglePayment(plan) ? plan.Id : 0,
      points: chosen.points,
      invoice: dispatch(getBillingAddress(form, purchase)),
      isMailingAllowed: mailing.isAccepted,
      bankCampaignId: chosen.campaign.isOn ? (chosen.campaign.ids[0] ?? null) : null,
    };
  };

/** `getPurchase` returns the purchase as currently shown on the page. */
export const continueToPayment =
  <Bought>(
    form: ObservableForm,
    getPurchase: () => Purchase<Bought>,
  ): Thunk<Promise<PaymentOutcome<Bought> | undefined>> =>
  async (dispatch) => {
    if (!(await dispatch(preparePurchase(form, getPurchase)))) return;
    const purchase = getPurchase();
    const error = dispatch(findError(form, purchase));
    if (error !== undefined) return void showPopup({ message: error });
    const { isByPoints } = getTotals(form.get().chosen, dispatch(getPaymentContext(purchase)));
    const choice = dispatch(getPaymentChoice(form, purchase));
    const outcome = await dispatch(pay(purchase, choice, isByPoints && !!purchase.payByPoints));
    // Keep the form for a retry; otherwise clear it
    if (outcome && outcome.status !== 'refused') form.update(() => emptyForm);
    return outcome;
  };
