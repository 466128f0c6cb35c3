/*
 * Holds a price filter as the bounds of the found prices plus the part selected between them.
 * `PriceRange` starts with everything selected, `selectRange` stores a choice, `isInRange` tests a
 * price, and `updateBounds` carries the choice over to new prices. Whether an end was chosen isn't
 * stored: it follows from comparing the selection with its bound.
 */
import { round } from '@/refdata/money';

/** In the currency of the results. */
export interface PriceRange {
  readonly titleKey: string;
  readonly min: number;
  readonly max: number;
  readonly selectedMin: number;
  readonly selectedMax: number;
}
export function PriceRange(titleKey: string, prices: readonly number[]): PriceRange | undefined {
  // Without prices, the loop would leave the bounds at Infinity and -Infinity.
  if (!prices.length) return undefined;
  let min = Number.POSITIVE_INFINITY;
  let max = Number.NEGATIVE_INFINITY;
  for (const price of prices) {
    min = Math.min(min, price);
    max = Math.max(max, price);
  }
  return { titleKey, min, max, selectedMin: min, selectedMax: max };
}
export const resetRange = (range: PriceRange | undefined): PriceRange | undefined =>
  range && { ...range, selectedMin: range.min, selectedMax: range.max };

/**
 * Both sides are rounded, so a difference that `round` removes doesn't turn the end into a limit.
 * With a minimum of 100, a selected 150 is a limit, and `isInRange` accepts prices from 149.
 */
const isLowUntouched = ({ min, selectedMin }: PriceRange) => round(selectedMin) <= round(min);
const isHighUntouched = ({ max, selectedMax }: PriceRange) => round(selectedMax) >= round(max);
/** An untouched end has no limit, so new results pass. A chosen one has a tolerance of 1. */
export const isInRange = (range: PriceRange, price: number) =>
  (isLowUntouched(range) || range.selectedMin - 1 <= price) &&
  (isHighUntouched(range) || price <= range.selectedMax + 1);
/** Adjusts the range to new prices and keeps the selection. */
export const updateBounds = (previous: PriceRange, next: PriceRange): PriceRange => ({
  ...next,
  selectedMin: isLowUntouched(previous) ? next.min : Math.max(previous.selectedMin, next.min),
  selectedMax: isHighUntouched(previous) ? next.max : Math.min(previous.selectedMax, next.max),
});

export type RangeSelection = Pick<PriceRange, 'selectedMin' | 'selectedMax'>;
export const selectRange = (range: PriceRange, { selectedMin, selectedMax }: RangeSelection): PriceRange => ({
  ...range,
  selectedMin,
  selectedMax,
});
