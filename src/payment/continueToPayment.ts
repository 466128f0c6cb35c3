import { withBusyOverlay } from '@/core/busyOverlay';
import { getLanguage, interpolate, type Lookup } from '@/core/dictionary';
import { showUnknownError } from '@/core/errors';
import { trackCurrentScreen } from '@/core/navigation';
import { showMessage, showPopup } from '@/core/popups';
import type { Thunk } from '@/core/state';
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
import type { PaymentOutcome, Purchase } from './purchase';
import { waitForRefreshes } from './refreshes';
import type { SavedCard } from './savedCards';
import { getPaymentContext, updateSelection } from './thunks';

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

/**
 * Prepares the purchase, validates the form and pays. `getPurchase` returns the purchase as currently shown on the
 * page.
 */
export const continueToPayment =
  <Bought>(
    form: ObservableForm,
    getPurchase: () => Purchase<Bought>,
  ): Thunk<Promise<PaymentOutcome<Bought> | undefined>> =>
  async (dispatch, getState) => {
    const shownTotal = dispatch(getTotalSnapshot(form, getPurchase()));
    const { check, prepare } = getPurchase();
    if (check) {
      // Validate travellers and card together, before sending anything
      const isValid = dispatch(check());
      const cardErrors = dispatch(showCardErrors(form, getPurchase()));
      if (!isValid) return;
      if (cardErrors.length) return void showPopup({ message: cardErrors.join('\n') });
    }
    const isFormOpen = trackCurrentScreen();
    if (prepare && !(await dispatch(runExclusively(prepare())))) return;
    // The form may have been open for hours
    await dispatch(withBusyOverlay(refreshExchangeRates()));
    if (!isFormOpen()) return;
    if (getPurchase().due && !(await dispatch(checkTotalUnchanged(form, getPurchase, shownTotal)))) return;
    const purchase = getPurchase();
    const text = (key: string) => dispatch(getLanguage(key));
    const typed = form.get();
    const errorKey = purchase.agreements.find(
      ({ refusal }, index) => refusal && !typed.accepted.includes(index),
    )?.refusal;
    if (errorKey) {
      dispatch(showCardErrors(form, purchase));
      const agreement = { text: text(errorKey) ?? '' };
      form.update((old) => ({ ...old, errors: { ...old.errors, agreement } }));
      return void dispatch(showMessage(errorKey));
    }
    const isCompany = purchase.hasInvoice && typed.isCompany;
    const invoice = (isCompany && getState().SessionTracer.user.billingAddress) || undefined;
    if (isCompany && !invoice?.TaxNo) return void dispatch(showMessage('ErrorCodePaymentBillingInformationError'));
    if (!purchase.due) return void dispatch(showUnknownError());

    const context = dispatch(getPaymentContext(purchase));
    const { isByPoints, toPay, plan, worth } = getTotals(typed.chosen, context);
    const byPoints = isByPoints && !!purchase.payByPoints;
    const offered = getOfferedCards(context.cards, purchase);
    const cardErrors = dispatch(showCardErrors(form, purchase));
    if (cardErrors.length) return void showPopup({ message: cardErrors.join('\n') });
    // Points and bank discount would leave nothing to charge
    if (!byPoints && (!toPay || toPay.amount <= 0)) {
      const limit = total([worth, toPay]) ?? worth;
      const message = interpolate(text('ErrorCodePointValMaxPayment'), formatMoney(worth), formatMoney(limit));
      return void showPopup({ message });
    }
    const saved = getChosenCard(typed.chosen, offered);
    const { campaign } = typed.chosen;
    const choice = {
      card: saved ? undefined : (purchase.card.fixed ?? { ...typed.card, number: extractDigits(typed.card.number) }),
      saved: saved && { card: saved, code: typed.codes[saved.id] ?? '' },
      installmentId: plan && !isSinglePayment(plan) ? plan.Id : 0,
      points: typed.chosen.points,
      invoice,
      isMailingAllowed: typed.mailing.isAccepted,
      bankCampaignId: campaign.isOn ? (campaign.ids[0] ?? null) : null,
    };
    const outcome = await dispatch(pay(purchase, choice, byPoints));
    // Keep the form for a retry; otherwise clear it
    if (outcome && outcome.status !== 'refused') form.update(() => emptyForm);
    return outcome;
  };
