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
  if (!prices.length) return undefined;
  let min = Number.POSITIVE_INFINITY;
  let max = Number.NEGATIVE_INFINITY;
  for (const price of prices) {
    min = Math.min(min, price);
    max = Math.max(max, price);
  }
  return { titleKey, min, max, selectedMin: min, selectedMax: max };
}
export const wholeRange = (range: PriceRange | undefined): PriceRange | undefined =>
  range && { ...range, selectedMin: range.min, selectedMax: range.max };

const isLowUntouched = ({ min, selectedMin }: PriceRange) => round(selectedMin) <= round(min);
const isHighUntouched = ({ max, selectedMax }: PriceRange) => round(selectedMax) >= round(max);
/**
 * An untouched end lets through also what came after the range was made. A chosen one allows a little more, so that nobody
 * misses an offer for some cents.
 */
export const isInRange = (range: PriceRange, price: number) =>
  (isLowUntouched(range) || range.selectedMin - 1 <= price) &&
  (isHighUntouched(range) || price <= range.selectedMax + 1);
/** The range over the prices that are there now. What was chosen stays. */
export const grown = (held: PriceRange, now: PriceRange): PriceRange => ({
  ...now,
  selectedMin: isLowUntouched(held) ? now.min : Math.max(held.selectedMin, now.min),
  selectedMax: isHighUntouched(held) ? now.max : Math.min(held.selectedMax, now.max),
});

export type RangeSelection = Pick<PriceRange, 'selectedMin' | 'selectedMax'>;
export const selectRange = (range: PriceRange, { selectedMin, selectedMax }: RangeSelection): PriceRange => ({
  ...range,
  selectedMin,
  selectedMax,
});
