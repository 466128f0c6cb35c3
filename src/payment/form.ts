import { type Live, live } from '@/core/live';
import { compare, Money } from '@/refdata/money';
import type { CardField } from './cards';
import { interestOf, type PlanBase, type Programme, plansOf } from './plans';
import type { Card, Purchase } from './purchase';
import type { SavedCard } from './savedCards';
import { amounts, cappedWorth } from './sums';

type Mistake = { readonly text: string };
/** What a card's first six digits tell. */
interface Bin {
  readonly digits: string;
  readonly programme: string;
  readonly isDebit: boolean;
}
interface Campaign {
  /** Those that the card may join; the first is offered. */
  readonly ids: readonly number[];
  readonly isOn: boolean;
  /** In the traveller's currency; absent while it is asked for. */
  readonly discount?: number;
  /** 0: all, 1: cards, 2: points; absent: all. */
  readonly methods?: readonly number[];
}
export const noBin: Bin = { digits: '', programme: '', isDebit: false };
export const noCampaign: Campaign = { ids: [], isOn: false };

/** What the sums follow from; typing a card leaves it alone. */
export interface Chosen {
  /** Absent until one of the two ways was chosen. */
  readonly way?: 'new' | 'saved';
  readonly savedId?: number;
  readonly bin: Bin;
  /** One of the card's plans, by its id; absent: a single payment. */
  readonly plan?: number;
  readonly points: number;
  readonly campaign: Campaign;
}
/** What the traveller typed and chose. It lives as long as the page, also under the bank's. */
export interface PaymentForm {
  readonly card: Card;
  /** Security codes of saved cards, by their id. */
  readonly codes: { readonly [id: number]: string };
  readonly chosen: Chosen;
  readonly isCompany: boolean;
  /** The agreements that were ticked, by their place. */
  readonly accepted: readonly number[];
  readonly mailing: { readonly isAsked: boolean; readonly isAccepted: boolean };
  readonly mistakes: { readonly [field in CardField | 'saved' | 'agreement']?: Mistake };
}
export const emptyForm: PaymentForm = {
  card: { owner: '', number: '', expiry: '', code: '' },
  codes: {},
  chosen: { bin: noBin, points: 0, campaign: noCampaign },
  isCompany: false,
  accepted: [],
  mailing: { isAsked: false, isAccepted: false },
  mistakes: {},
};
export type LiveForm = Live<PaymentForm>;
export const startForm = (): LiveForm => live(emptyForm);

/** Saved cards aren't offered where travel insurance is charged to a card of its own. */
export const canOfferCards = ({ card, apart }: Purchase) => card.canBeSaved && !card.fixed && !apart;
export const offeredCards = (cards: readonly SavedCard[], purchase: Purchase) => (canOfferCards(purchase) ? cards : []);
/** One way is always open: at first the saved cards, if there are any. */
export const wayOf = ({ way = 'saved' }: Chosen, offered: readonly SavedCard[]) => (offered.length ? way : 'new');
export const chosenCard = (chosen: Chosen, offered: readonly SavedCard[]) =>
  wayOf(chosen, offered) === 'saved' ? offered.find(({ id }) => id === chosen.savedId) : undefined;

export interface Known {
  readonly purchase: Purchase;
  readonly cards: readonly SavedCard[];
  readonly plans: readonly Programme[];
  readonly currency: string;
  /** In the traveller's currency. */
  readonly worthOf: (points: number) => number;
}
/** The plans of the card that is about to pay, and what they are reckoned from. */
export const planChoice = (chosen: Chosen, { purchase, cards, plans, currency, worthOf }: Known) => {
  const offered = offeredCards(cards, purchase);
  const saved = chosenCard(chosen, offered);
  const { programme, isDebit } =
    wayOf(chosen, offered) === 'saved' ? { programme: saved?.cardProgram ?? '', isDebit: saved?.isDebit } : chosen.bin;
  const own = Money(worthOf(chosen.points), currency);
  const worth = purchase.pointsUpTo ? cappedWorth(own, purchase.pointsUpTo) : Money(0, currency);
  const base: PlanBase = { currency, worth, sum: purchase.plans?.sum, insurance: purchase.plans?.insurance };
  const items = purchase.plans ? plansOf(plans, programme, isDebit) : [];
  const plan = chosen.plan === undefined ? items[0] : items.find(({ Id }) => Id === chosen.plan);
  return { programme, items, plan, base, isLowered: compare(own, worth) > 0 };
};
/** All sums of the chosen. What to pay is unknown until the chosen plan and the bank's discount are there. */
export const sumsOf = (chosen: Chosen, known: Known) => {
  const { plan, base } = planChoice(chosen, known);
  const { isOn, discount: told } = chosen.campaign;
  const discount = isOn ? told : 0;
  const parts = {
    worth: base.worth,
    interest: chosen.plan !== undefined && !plan ? undefined : interestOf(plan, base),
    discount: discount === undefined ? undefined : Money(discount, known.currency),
  };
  return { ...parts, ...amounts(known.purchase, parts), plan };
};
const allows = (method: number, { isOn, methods }: Campaign) =>
  !isOn || !methods || methods.includes(0) || methods.includes(method);
/** A campaign for points takes no card, unless points pay all: then it doesn't count. */
export const allowsCards = ({ campaign }: Chosen, isByPoints: boolean) => isByPoints || allows(1, campaign);
export const allowsPoints = (campaign: Campaign) => allows(2, campaign);
