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

/** A little more than was chosen, so that nobody misses an offer for some cents. */
export const isInRange = ({ selectedMin, selectedMax }: PriceRange, price: number) =>
  selectedMin - 1 <= price && price <= selectedMax + 1;

export type RangeSelection = Pick<PriceRange, 'selectedMin' | 'selectedMax'>;
export const selectRange = (range: PriceRange, { selectedMin, selectedMax }: RangeSelection): PriceRange => ({
  ...range,
  selectedMin,
  selectedMax,
});
