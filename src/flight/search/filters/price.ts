import { createReducer } from '@reduxjs/toolkit';
import type { FlightOffer, SearchResults } from '@/basket/searchResults';
import { CLEAR_FILTER_PRICE, SET_DEFAULT_FILTER_PRICE, SET_FILTER_PRICE } from '@/basket/sharedActions';
import type { Step } from '@/core/state';

/** In the currency of the results. */
export interface PriceRange {
  readonly titleKey: string;
  readonly min: number;
  readonly max: number;
  readonly selectedMin: number;
  readonly selectedMax: number;
}
export interface PriceFilter {
  readonly departure?: PriceRange;
  /** Only where returns are chosen from a list of their own. */
  readonly return?: PriceRange;
}

export const setFilterPrice = (model?: PriceFilter) => SET_FILTER_PRICE(model);
export const setDefaultFilterPrice = (model: PriceFilter) => SET_DEFAULT_FILTER_PRICE(model);
export const clearFilterPrice = CLEAR_FILTER_PRICE;
export const filterPrice = createReducer<PriceFilter>({}, (on) =>
  on
    .addCase(SET_FILTER_PRICE, (state, { payload = {} }) => {
      const { departure = state.departure, return: back = state.return } = payload as PriceFilter;
      return { departure, return: back };
    })
    .addCase(CLEAR_FILTER_PRICE, () => ({})),
);

function PriceRange(titleKey: string, offers: readonly FlightOffer[]): PriceRange | undefined {
  if (!offers.length) return undefined;
  let min = Number.POSITIVE_INFINITY;
  let max = Number.NEGATIVE_INFINITY;
  for (const { price } of offers) {
    min = Math.min(min, price);
    max = Math.max(max, price);
  }
  return { titleKey, min, max, selectedMin: min, selectedMax: max };
}
export const PriceFilter = ({ isBundle, bundles, departures, returns }: SearchResults): PriceFilter => ({
  departure: PriceRange('FlightDeparture', isBundle ? bundles : departures),
  return: PriceRange('FlightReturn', returns),
});
export const initPriceFilter = (): Step => (dispatch, getState) => {
  const { results } = getState().Flight.search.base;
  if (!results) return;
  const model = PriceFilter(results);
  dispatch(setFilterPrice(model));
  dispatch(setDefaultFilterPrice(model));
};

/** `returns`: all returns of the results, when the list is one of returns. */
export function applyPriceFilter(
  offers: readonly FlightOffer[],
  { departure, return: back }: PriceFilter,
  returns?: readonly FlightOffer[],
) {
  const range = (returns && back) ?? departure;
  if (!range) return offers;
  const [min, max] = [range.selectedMin - 1, range.selectedMax + 1];
  return offers.filter((offer) => {
    // Beside the chosen departure a return costs less than in the list from which the range was taken
    const { price } = returns?.[offer.order] ?? offer;
    return min <= price && price <= max;
  });
}

type Selection = Pick<PriceRange, 'selectedMin' | 'selectedMax'>;
const select = (range: PriceRange, { selectedMin, selectedMax }: Selection): PriceRange => ({
  ...range,
  selectedMin,
  selectedMax,
});
export const updateReducer =
  (heldDeparture: Selection, heldReturn?: Selection): Step =>
  (dispatch, getState) => {
    const { departure, return: back } = getState().Flight.search.filterAndSort.filter.filterPrice;
    if (!departure) return;
    dispatch(
      setFilterPrice({
        departure: select(departure, heldDeparture),
        return: back && heldReturn ? select(back, heldReturn) : back,
      }),
    );
  };
