import type { Lookup } from '@/core/dictionary';
import { formatAmount, formatMoney, isLess, type Money, total } from '@/refdata/money';
import type { RefundInsuranceModel } from '../insurance/refund';
import type { TravelInsuranceModel } from '../insurance/travelOffer';

/** An insurance that can be selected in the price rows. */
export type PriceOption = 'refundInsurance' | 'travelInsurance';
export interface PriceRow {
  readonly label: string;
  readonly value: string;
  readonly checkbox?: { readonly option: PriceOption; readonly isSelected: boolean };
}
export interface PriceInfo {
  readonly rows: readonly PriceRow[];
  /** Collapsed at first. */
  readonly details: readonly PriceRow[];
  /** Earned points, "+12.50 (12.50 TL)"; absent if none. */
  readonly points?: PriceRow;
  /** Below the points. */
  readonly last?: PriceRow;
  /** Undefined if a rate is missing. */
  readonly total?: Money;
  /** Total without the campaign code. */
  readonly before?: Money;
}

export interface PriceContext {
  readonly text: Lookup;
  /** To the user's currency; undefined without a rate. */
  readonly convert: (money: Money) => Money | undefined;
  /** Value of points in `currency`. */
  readonly pointsWorth: (points: number) => Money | undefined;
  /** The user's currency. */
  readonly currency: string;
  /** Bought without an account, so it earns no points. */
  readonly isGuest?: boolean;
}
export interface Insurances {
  readonly refund?: { readonly offer: RefundInsuranceModel; readonly isSelected: boolean };
  readonly travel?: { readonly offer: TravelInsuranceModel; readonly isSelected: boolean };
}

/** A fare of 0 is unknown, since nothing is free. */
export const convertFare = (fare: Money, { convert }: PriceContext) => (fare.amount ? convert(fare) : undefined);
export const formatPrice = (money?: Money) => (money ? formatMoney(money) : '');
export const createPointsRow = (key: string, points: number, { text, pointsWorth }: PriceContext) => {
  if (!points) return;
  const worth = pointsWorth(points);
  return { label: text(key) ?? '', value: `+${formatAmount(points)}${worth ? ` (${formatMoney(worth)})` : ''}` };
};
/** Points earned by a booking; undefined for guests. */
export const createEarnedRow = (key: string, points: number, context: PriceContext) =>
  context.isGuest ? undefined : createPointsRow(key, points, context);
/** Total with the campaign code, and without it if that is higher. */
export const getTotals = (
  fare: Money | undefined,
  codeTotal: Money | undefined,
  taken: readonly (Money | undefined)[],
) => {
  const before = codeTotal && total([fare, ...taken]);
  const now = total([codeTotal ?? fare, ...taken]);
  return { total: now, before: now && before && isLess(now, before) ? before : undefined };
};

/** A checkbox row for each offered insurance; "+89.00 TL" while it isn't selected. */
export function createInsuranceRows(
  { refund, travel }: Insurances,
  { text, convert }: PriceContext,
): readonly PriceRow[] {
  const offered = (price: string, isSelected: boolean) => (price && !isSelected ? `+${price}` : price);
  const rows: PriceRow[] = [];
  if (refund?.offer.isActive)
    rows.push({
      label: text('ShoppingAddFlightAssurance') ?? '',
      value: offered(formatPrice(convert(refund.offer.price)), refund.isSelected),
      checkbox: { option: 'refundInsurance', isSelected: refund.isSelected },
    });
  if (travel)
    rows.push({
      label: text('ShoppingAddInsurance') ?? '',
      value: offered(formatMoney(travel.offer.price), travel.isSelected),
      checkbox: { option: 'travelInsurance', isSelected: travel.isSelected },
    });
  return rows;
}
/** Prices of the selected insurances, in the user's currency. */
export const getInsurancePrices = (
  { refund, travel }: Insurances,
  { convert }: PriceContext,
): readonly (Money | undefined)[] => [
  ...(refund?.offer.isActive && refund.isSelected ? [convert(refund.offer.price)] : []),
  ...(travel?.isSelected ? [convert(travel.offer.price)] : []),
];
