import { createReducer } from '@reduxjs/toolkit';
import { CLEAR_FILTER_PRICE, SET_DEFAULT_FILTER_PRICE, SET_FILTER_PRICE } from '@/basket/sharedActions';
import type { Thunk } from '@/core/state';
import { isInRange, PriceRange, type RangeSelection, selectRange } from '@/criteria/filter/priceRange';
import type { FlightOffer, SearchResults } from '../searchResults';

export interface PriceFilter {
  readonly departure?: PriceRange;
  /** Absent without a separate list of returns. */
  readonly return?: PriceRange;
}

export const setFilterPrice = (model?: PriceFilter) => SET_FILTER_PRICE(model);
const setDefaultFilterPrice = (model: PriceFilter) => SET_DEFAULT_FILTER_PRICE(model);
export const clearFilterPrice = CLEAR_FILTER_PRICE;
export const filterPrice = createReducer<PriceFilter>({}, (on) =>
  on
    .addCase(SET_FILTER_PRICE, (state, { payload = {} }) => {
      const { departure = state.departure, return: back = state.return } = payload as PriceFilter;
      return { departure, return: back };
    })
    .addCase(CLEAR_FILTER_PRICE, () => ({})),
);

const getPrices = (offers: readonly FlightOffer[]) => offers.map(({ price }) => price);
export const PriceFilter = ({ isBundle, bundles, departures, returns }: SearchResults): PriceFilter => ({
  departure: PriceRange('FlightDeparture2', getPrices(isBundle ? bundles : departures)),
  return: PriceRange('FlightReturn', getPrices(returns)),
});
export const initPriceFilter = (): Thunk => (dispatch, getState) => {
  const { results } = getState().Flight.search.base;
  if (!results) return;
  const model = PriceFilter(results);
  dispatch(setFilterPrice(model));
  dispatch(setDefaultFilterPrice(model));
};

/** `returns`: all returns of the search, if `offers` are returns. */
export function applyPriceFilter(
  offers: readonly FlightOffer[],
  { departure, return: back }: PriceFilter,
  returns?: readonly FlightOffer[],
) {
  const range = (returns && back) ?? departure;
  if (!range) return offers;
  // Compare the original prices: returns are discounted for the selected departure
  return offers.filter((offer) => isInRange(range, (returns?.[offer.order] ?? offer).price));
}

export const updateReducer =
  (departureSelection: RangeSelection, returnSelection?: RangeSelection): Thunk =>
  (dispatch, getState) => {
    const { departure, return: back } = getState().Flight.search.filterAndSort.filter.filterPrice;
    if (!departure) return;
    dispatch(
      setFilterPrice({
        departure: selectRange(departure, departureSelection),
        return: back && returnSelection ? selectRange(back, returnSelection) : back,
      }),
    );
  };
