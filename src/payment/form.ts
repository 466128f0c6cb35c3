import { createObservable, type Observable } from '@/core/observable';
import { type Id, isSameId } from '@/core/reply';
import { compareMoney, Money } from '@/refdata/money';
import type { CardField } from './cards';
import { getInterest, getPlans, type PlanInputs, type Programme } from './plans';
import type { Card, Purchase } from './purchase';
import type { SavedCard } from './savedCards';
import { calculateCharge, capPointsWorth } from './totals';

type FieldError = { readonly text: string };
/** Card data by its first six digits. */
interface Bin {
  readonly digits: string;
  readonly programme: string;
  readonly isDebit: boolean;
}
interface Campaign {
  /** Campaigns open to the card; the first is offered. */
  readonly ids: readonly Id[];
  readonly isOn: boolean;
  /** In the user's currency; absent while loading. */
  readonly discount?: number;
  /** 0: all, 1: cards, 2: points; absent: all. */
  readonly methods?: readonly number[];
}
export const noBin: Bin = { digits: '', programme: '', isDebit: false };
export const noCampaign: Campaign = { ids: [], isOn: false };

/** Everything that affects the total. */
export interface PaymentSelection {
  /** Absent until selected. */
  readonly cardSource?: 'new' | 'saved';
  readonly savedId?: Id;
  readonly bin: Bin;
  /** Id of the installment plan; absent for a single payment. */
  readonly plan?: Id;
  readonly points: number;
  readonly campaign: Campaign;
}
/** State of the form. Kept while the bank's page covers it. */
export interface PaymentForm {
  readonly card: Card;
  /** Security codes of saved cards, by their id. */
  readonly codes: { readonly [id: string]: string };
  readonly chosen: PaymentSelection;
  readonly isCompany: boolean;
  /** Indexes of the accepted agreements. */
  readonly accepted: readonly number[];
  readonly mailing: { readonly isAsked: boolean; readonly isAccepted: boolean };
  readonly errors: { readonly [field in CardField | 'saved' | 'agreement']?: FieldError };
}
export const emptyForm: PaymentForm = {
  card: { owner: '', number: '', expiry: '', code: '' },
  codes: {},
  chosen: { bin: noBin, points: 0, campaign: noCampaign },
  isCompany: false,
  accepted: [],
  mailing: { isAsked: false, isAccepted: false },
  errors: {},
};
export type ObservableForm = Observable<PaymentForm>;
export const createPaymentForm = (): ObservableForm => createObservable(emptyForm);

/** Saved cards can't pay for travel insurance. */
export const canOfferCards = ({ card, insuranceCharge }: Purchase) =>
  card.canBeSaved && !card.fixed && !insuranceCharge;
export const getOfferedCards = (cards: readonly SavedCard[], purchase: Purchase) =>
  canOfferCards(purchase) ? cards : [];
/** Defaults to saved cards, if there are any. */
export const getCardSource = ({ cardSource = 'saved' }: PaymentSelection, offered: readonly SavedCard[]) =>
  offered.length ? cardSource : 'new';
export const getChosenCard = (chosen: PaymentSelection, offered: readonly SavedCard[]) =>
  getCardSource(chosen, offered) === 'saved' ? offered.find(({ id }) => isSameId(id, chosen.savedId)) : undefined;

export interface PaymentContext {
  readonly purchase: Purchase;
  readonly cards: readonly SavedCard[];
  readonly plans: readonly Programme[];
  readonly currency: string;
  /** In the user's currency. */
  readonly getPointsWorth: (points: number) => number;
}
/** The plans of the chosen card, and the inputs of their amounts. */
export const getPlanOptions = (
  chosen: PaymentSelection,
  { purchase, cards, plans, currency, getPointsWorth }: PaymentContext,
) => {
  const offered = getOfferedCards(cards, purchase);
  const saved = getChosenCard(chosen, offered);
  const { programme, isDebit } =
    getCardSource(chosen, offered) === 'saved'
      ? { programme: saved?.cardProgram ?? '', isDebit: saved?.isDebit }
      : chosen.bin;
  const pointsWorth = Money(getPointsWorth(chosen.points), currency);
  const worth = purchase.pointsLimit ? capPointsWorth(pointsWorth, purchase.pointsLimit) : Money(0, currency);
  const base: PlanInputs = { currency, worth, sum: purchase.plans?.sum, insurance: purchase.plans?.insurance };
  const ownPlans = purchase.plans ? getPlans(plans, programme, isDebit) : [];
  // Without a sum, the interest is unknown
  const items = ownPlans.filter(({ RemainingSum }) => base.sum || RemainingSum);
  const plan = chosen.plan === undefined ? items[0] : items.find(({ Id }) => isSameId(Id, chosen.plan));
  return { programme, items, plan, base, isLowered: compareMoney(pointsWorth, worth) > 0 };
};
/** All totals of the selection. `toPay` is undefined until the plan and the bank's discount have loaded. */
export const getTotals = (chosen: PaymentSelection, context: PaymentContext) => {
  const { plan, base } = getPlanOptions(chosen, context);
  const { isOn, discount: loadedDiscount } = chosen.campaign;
  const discount = isOn ? loadedDiscount : 0;
  const parts = {
    worth: base.worth,
    interest: chosen.plan !== undefined && !plan ? undefined : getInterest(plan, base),
    discount: discount === undefined ? undefined : Money(discount, context.currency),
  };
  return { ...parts, ...calculateCharge(context.purchase, parts), plan };
};
const allows = (method: number, { isOn, methods }: Campaign) =>
  !isOn || !methods || methods.includes(0) || methods.includes(method);
/** Campaigns for points exclude cards, but don't apply if points cover everything. */
export const allowsCards = ({ campaign }: PaymentSelection, isByPoints: boolean) => isByPoints || allows(1, campaign);
export const allowsPoints = (campaign: Campaign) => allows(2, campaign);
