import type { Lookup } from '@/core/dictionary';
import { amountText, isLess, type Money, showMoney, total } from '@/refdata/money';
import type { RefundInsuranceModel } from '../insurance/refund';
import type { TravelInsuranceModel } from '../insurance/travelOffer';

/** An insurance that the traveller takes or leaves in the price's rows. */
export type PriceOption = 'refundInsurance' | 'travelInsurance';
export interface PriceRow {
  readonly label: string;
  readonly value: string;
  readonly tick?: { readonly option: PriceOption; readonly isSelected: boolean };
}
/** A price, whatever it is for: flights, buses and hotels each make their own. */
export interface PriceInfo {
  readonly rows: readonly PriceRow[];
  /** Folded out on demand. */
  readonly details: readonly PriceRow[];
  /** What the booking earns, "+12.50 (12.50 TL)"; absent for nothing. */
  readonly points?: PriceRow;
  /** Below the points. */
  readonly last?: PriceRow;
  /** Unknown while a rate is missing. */
  readonly total?: Money;
  /** What it would cost without the campaign code. */
  readonly before?: Money;
}

/** What prices are made with. */
export interface Means {
  readonly text: Lookup;
  /** Into the traveller's currency; nothing without a rate. */
  readonly convert: (money: Money) => Money | undefined;
  /** What loyalty points are worth there. */
  readonly pointsWorth: (points: number) => Money | undefined;
  /** The traveller's currency. */
  readonly currency: string;
  /** Nobody was signed in when the page opened: what it tells of was bought without an account. */
  readonly isGuest?: boolean;
}
/** Offers with what the traveller chose. */
export interface Insurances {
  readonly refund?: { readonly offer: RefundInsuranceModel; readonly isSelected: boolean };
  readonly travel?: { readonly offer: TravelInsuranceModel; readonly isSelected: boolean };
}

export const priceText = (money?: Money) => (money ? showMoney(money) : '');
export const pointsRow = (key: string, points: number, { text, pointsWorth }: Means) => {
  if (!points) return;
  const worth = pointsWorth(points);
  return { label: text(key) ?? '', value: `+${amountText(points)}${worth ? ` (${showMoney(worth)})` : ''}` };
};
/** What the booking has earned: nothing for who bought it as a guest. */
export const earnedRow = (key: string, points: number, means: Means) =>
  means.isGuest ? undefined : pointsRow(key, points, means);
/** The total after a code, and what it was before if that was more. */
export const totals = (
  fare: Money | undefined,
  codeTotal: Money | undefined,
  taken: readonly (Money | undefined)[],
) => {
  const before = codeTotal && total([fare, ...taken]);
  const now = total([codeTotal ?? fare, ...taken]);
  return { total: now, before: now && before && isLess(now, before) ? before : undefined };
};

/** A box to tick for each insurance on offer, with what it costs: "+89.00 TL" while it isn't taken. */
export function insuranceRows({ refund, travel }: Insurances, { text, convert }: Means): readonly PriceRow[] {
  const offered = (price: string, isSelected: boolean) => (price && !isSelected ? `+${price}` : price);
  const rows: PriceRow[] = [];
  if (refund?.offer.isActive)
    rows.push({
      label: text('ShoppingAddFlightAssurance') ?? '',
      value: offered(priceText(convert(refund.offer.price)), refund.isSelected),
      tick: { option: 'refundInsurance', isSelected: refund.isSelected },
    });
  if (travel)
    rows.push({
      label: text('ShoppingAddInsurance') ?? '',
      value: offered(showMoney(travel.offer.price), travel.isSelected),
      tick: { option: 'travelInsurance', isSelected: travel.isSelected },
    });
  return rows;
}
/** What the chosen ones cost, each in the traveller's currency. */
export const insurancePrices = ({ refund, travel }: Insurances, { convert }: Means): readonly (Money | undefined)[] => [
  ...(refund?.offer.isActive && refund.isSelected ? [convert(refund.offer.price)] : []),
  ...(travel?.isSelected ? [convert(travel.offer.price)] : []),
];
