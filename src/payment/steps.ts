import { latest } from '@/core/latest';
import { ask } from '@/core/session';
import type { RootState, Step } from '@/core/state';
import { userActions } from '@/core/userActions';
import { pointToPrice, priceToPoint } from '@/refdata/currency';
import { getBankCampaigns, getCardInfo } from './calls';
import { binOf, type CardField, digits } from './cards';
import {
  type Chosen,
  chosenCard,
  type Known,
  type LiveForm,
  noBin,
  noCampaign,
  offeredCards,
  planChoice,
  wayOf,
} from './form';
import { forBasket } from './ownBasket';
import { getInstallments } from './plans';
import type { PlainCall, Purchase } from './purchase';
import { renewal } from './renewals';
import { getUserCreditCards, type SavedCard } from './savedCards';
import { SET_CARDS_MISSING, SET_PLANS, SET_SAVED_CARDS } from './slice';

/** What the sums of a form follow from besides what was typed. */
export const knownNow =
  (purchase: Purchase): Step<Known> =>
  (dispatch, getState) => ({
    purchase,
    cards: getState().Payment.savedCards,
    plans: getState().Payment.plans,
    currency: getState().SessionTracer.user.currencyCode,
    worthOf: (points) => dispatch(pointToPrice(points)),
  });

const nextPlans = latest();
/** What the basket's sum can be divided into. It is asked for anew whenever that sum changes. False: no answer came. */
export const loadPlans = (basket?: PlainCall): Step<Promise<boolean>> =>
  renewal(async (dispatch, getState) => {
    const isNewest = nextPlans();
    dispatch(SET_PLANS([]));
    const { currencyCode: currency } = getState().SessionTracer.user;
    const { data } = await dispatch(forBasket(basket, ask(getInstallments, { currency })));
    if (data && isNewest()) dispatch(SET_PLANS(data));
    return !!data;
  });
const nextCards = latest();
export const loadSavedCards = (): Step<Promise<void>> => async (dispatch) => {
  const isNewest = nextCards();
  dispatch(SET_CARDS_MISSING(false));
  const { data } = await dispatch(ask(getUserCreditCards, { fillCardDetails: true }));
  if (isNewest()) dispatch(data ? SET_SAVED_CARDS(data) : SET_CARDS_MISSING(true));
};
const nextContact = latest();
/** Who doesn't get offers by e-mail yet is asked whether they may come. */
export const askForMailing =
  (form: LiveForm, email: string): Step<Promise<void>> =>
  async (dispatch) => {
    const isNewest = nextContact();
    const isAllowed = await dispatch(userActions.getIsMailingAllowed(email, false));
    if (isNewest()) form.change((old) => ({ ...old, mailing: { ...old.mailing, isAsked: !isAllowed } }));
  };

/** Changes what the sums follow from. */
export const choose = (form: LiveForm, change: (old: Chosen) => Partial<Chosen>) =>
  form.change((old) => ({ ...old, chosen: { ...old.chosen, ...change(old.chosen) } }));

const nextBin = latest();
/** Other first digits are another card: programme, plan and campaign go, and the new ones are asked for. */
const lookUp =
  (form: LiveForm, bin: string, { hasBankCampaigns }: Purchase, isSaved = false): Step<Promise<void>> =>
  async (dispatch, getState) => {
    const isNewest = nextBin();
    choose(form, ({ bin: old }) => ({
      plan: undefined,
      campaign: noCampaign,
      bin: isSaved ? old : { ...noBin, digits: bin },
    }));
    if (!bin) return;
    const info = async () => {
      const { data } = await dispatch(ask(getCardInfo, { binNumber: bin }));
      if (data && isNewest()) choose(form, () => ({ bin: { digits: bin, ...data } }));
    };
    const campaigns = async () => {
      const { data = [] } = await dispatch(ask(getBankCampaigns, { ...askerOf(getState()), cardNumber: bin }));
      if (isNewest()) choose(form, () => ({ campaign: { ...noCampaign, ids: data } }));
    };
    await Promise.all([!isSaved && info(), hasBankCampaigns && campaigns()]);
  };
export const askerOf = ({ SessionTracer: { user } }: RootState) => ({
  clientChannel: user.authData.clientChannel,
  languageCode: user.languageCode,
  currencyCode: user.currencyCode,
});

/** Takes over what was typed into a field of the card. */
export const typeCard =
  (form: LiveForm, field: CardField, typed: string, purchase: Purchase): Step =>
  (dispatch) => {
    const { card, chosen } = form.get();
    // A digit that is added to a name belongs to the number
    if (field === 'owner' && digits(typed).length > digits(card.owner).length) return;
    const text = field === 'code' ? digits(typed) : typed;
    form.change((old) => ({
      ...old,
      card: { ...old.card, [field]: text },
      mistakes: { ...old.mistakes, [field]: undefined },
    }));
    if (chosen.way !== 'new') choose(form, () => ({ way: 'new' }));
    if (field === 'number' && binOf(text) !== chosen.bin.digits) void dispatch(lookUp(form, binOf(text), purchase));
  };
export const chooseSaved =
  (form: LiveForm, card: SavedCard, purchase: Purchase): Step =>
  (dispatch) => {
    if (form.get().chosen.savedId === card.id) return;
    choose(form, () => ({ savedId: card.id }));
    form.change((old) => ({ ...old, mistakes: {} }));
    void dispatch(lookUp(form, card.creditCardFirstSix, purchase, true));
  };
export const chooseWay =
  (form: LiveForm, way: 'new' | 'saved', purchase: Purchase): Step =>
  (dispatch, getState) => {
    const offered = offeredCards(getState().Payment.savedCards, purchase);
    if (wayOf(form.get().chosen, offered) === way) return;
    choose(form, () => ({ way }));
    form.change((old) => ({ ...old, mistakes: {} }));
    dispatch(lookUpAgain(form, purchase));
  };
/** Another card pays than before. */
const lookUpAgain =
  (form: LiveForm, purchase: Purchase): Step =>
  (dispatch, getState) => {
    const { chosen } = form.get();
    const offered = offeredCards(getState().Payment.savedCards, purchase);
    const isSaved = wayOf(chosen, offered) === 'saved';
    const digitsOf = isSaved ? chosenCard(chosen, offered)?.creditCardFirstSix : chosen.bin.digits;
    void dispatch(lookUp(form, digitsOf ?? '', purchase, isSaved));
  };
/** Travel insurance takes the saved cards away, or gives them back: who was about to pay by one pays by another. */
export const followOffer =
  (form: LiveForm, purchase: Purchase): Step =>
  (dispatch, getState) => {
    const { way, savedId } = form.get().chosen;
    if (way !== 'new' && savedId !== undefined && getState().Payment.savedCards.length)
      dispatch(lookUpAgain(form, purchase));
  };

/** A limit that has fallen below what the points are worth takes both down. */
export const lowerPoints =
  (form: LiveForm, purchase: Purchase): Step =>
  (dispatch) => {
    const known = dispatch(knownNow(purchase));
    const { isLowered, base } = planChoice(form.get().chosen, known);
    const all = dispatch(priceToPoint(purchase.pointsFrom ?? base.worth));
    if (isLowered) choose(form, (old) => ({ points: Math.min(old.points, all) }));
  };
