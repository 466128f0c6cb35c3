import { fill, getLanguage, type Lookup } from '@/core/dictionary';
import { showUnknownError } from '@/core/errors';
import { showMessage, showPopup } from '@/core/popups';
import type { Step } from '@/core/state';
import { cardMistakes, digits, isCode } from './cards';
import { chosenCard, emptyForm, type LiveForm, offeredCards, type PaymentForm, sumsOf, wayOf } from './form';
import { once, pay } from './pay';
import type { Outcome, Purchase } from './purchase';
import { renewals } from './renewals';
import type { SavedCard } from './savedCards';
import { choose, knownNow } from './steps';

/** What is wrong with the card that is to pay, a sentence a field. */
function cardGaps(form: PaymentForm, cards: readonly SavedCard[], { card }: Purchase, text: Lookup) {
  if (wayOf(form.chosen, cards) === 'new') return cardMistakes(form.card, card, text);
  const saved = chosenCard(form.chosen, cards);
  const says = (key: string) => [{ field: 'saved' as const, text: text(key) ?? '' }];
  if (!saved) return says('PaymentChooseSavedCard');
  const isRight = !saved.isCvvRequired || isCode(form.codes[saved.id] ?? '', card.codeLengths);
  return isRight ? [] : says('ErrorCodeCardCvvValidation');
}

/** Puts each sentence under its field. */
const markCard =
  (form: LiveForm, purchase: Purchase): Step<readonly string[]> =>
  (dispatch) => {
    const typed = form.get();
    const known = dispatch(knownNow(purchase));
    // Points that pay all need no card, but travel insurance is charged to one
    const isFree = !!purchase.payByPoints && sumsOf(typed.chosen, known).isByPoints && !purchase.apart;
    if (purchase.card.fixed || isFree) return [];
    const text = (key: string) => dispatch(getLanguage(key));
    const gaps = cardGaps(typed, offeredCards(known.cards, purchase), purchase, text);
    if (gaps.length) {
      const mistakes = Object.fromEntries(gaps.map(({ field, text }) => [field, { text }]));
      form.change((old) => ({ ...old, mistakes }));
    }
    return gaps.map((gap) => gap.text);
  };

/** All that the form asks for, to compare. */
const askedSum =
  (form: LiveForm, purchase: Purchase): Step<string | undefined> =>
  (dispatch) => {
    const { toPay } = sumsOf(form.get().chosen, dispatch(knownNow(purchase)));
    return toPay && JSON.stringify([toPay, purchase.apart]);
  };
/** Whether the traveller has seen the sum that would be charged now. Plans and discounts that load are waited for. */
const isSumSeen =
  (form: LiveForm, shown: () => Purchase, seen?: string): Step<Promise<boolean>> =>
  async (dispatch) => {
    if (!dispatch(askedSum(form, shown()))) await dispatch(renewals());
    const sum = dispatch(askedSum(form, shown()));
    if (sum && sum === seen) return true;
    if (!sum) choose(form, () => ({ plan: undefined }));
    dispatch(showMessage(sum ? 'ErrorCodePaymentPriceChangedError' : 'PaymentPlanGone'));
    return false;
  };

/**
 * The way on: prepares the purchase, checks all, says what is wrong at its field, and pays. `shown`: the purchase as it
 * stands on its page by then.
 */
export const continueToPayment =
  <Bought>(form: LiveForm, shown: () => Purchase<Bought>): Step<Promise<Outcome<Bought> | undefined>> =>
  async (dispatch, getState) => {
    const onPage = shown as () => Purchase;
    const seen = dispatch(askedSum(form, onPage()));
    const { check, prepare } = shown();
    if (check) {
      // All gaps of the page show together, and before the travellers are told to anybody
      const isRight = dispatch(check());
      const gaps = dispatch(markCard(form, onPage()));
      if (!isRight) return;
      if (gaps.length) return void showPopup({ message: gaps.join('\n') });
    }
    if (prepare && !(await dispatch(once(prepare())))) return;
    if (onPage().due && !(await dispatch(isSumSeen(form, onPage, seen)))) return;
    const { prepare: _, ...ready } = shown();
    const purchase: Purchase = ready;
    const text = (key: string) => dispatch(getLanguage(key));
    const typed = form.get();
    const refusal = purchase.agreements.find((one, place) => one.refusal && !typed.accepted.includes(place))?.refusal;
    if (refusal) {
      dispatch(markCard(form, purchase));
      const agreement = { text: text(refusal) ?? '' };
      form.change((old) => ({ ...old, mistakes: { ...old.mistakes, agreement } }));
      return void dispatch(showMessage(refusal));
    }
    const isCompany = purchase.hasInvoice && typed.isCompany;
    const invoice = (isCompany && getState().SessionTracer.user.billingAddress) || undefined;
    if (isCompany && !invoice?.TaxNo) return void dispatch(showMessage('ErrorCodePaymentBillingInformationError'));
    if (!purchase.due) return void dispatch(showUnknownError());

    const known = dispatch(knownNow(purchase));
    const { isByPoints, toPay, plan, worth } = sumsOf(typed.chosen, known);
    const byPoints = isByPoints && !!purchase.payByPoints;
    const offered = offeredCards(known.cards, purchase);
    const gaps = dispatch(markCard(form, purchase));
    if (gaps.length) return void showPopup({ message: gaps.join('\n') });
    // Points and the bank's discount together would leave the card nothing
    if (!byPoints && (!toPay || toPay.amount <= 0)) {
      const message = fill(text('ErrorCodePointValMaxPayment'), worth.amount, purchase.pointsUpTo?.amount);
      return void showPopup({ message });
    }
    const saved = chosenCard(typed.chosen, offered);
    const { campaign } = typed.chosen;
    const choice = {
      card: saved ? undefined : (purchase.card.fixed ?? { ...typed.card, number: digits(typed.card.number) }),
      saved: saved && { card: saved, code: typed.codes[saved.id] ?? '' },
      installmentId: plan && plan.Id > 0 ? plan.Id : 0,
      points: typed.chosen.points,
      invoice,
      isMailingAllowed: typed.mailing.isAccepted,
      bankCampaignId: campaign.isOn ? (campaign.ids[0] ?? null) : null,
    };
    const outcome = await dispatch(pay(ready, choice, byPoints));
    // What was typed stays for another try, and goes once there is none
    if (outcome && outcome.is !== 'refused') form.change(() => emptyForm);
    return outcome;
  };
