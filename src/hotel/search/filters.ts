import { isInRange, PriceRange } from '@/criteria/filter/priceRange';
import type { HotelItem } from './hotel';

/** What is chosen in each filter. One that was never opened has no model and lets everything through. */
export interface HotelFilters {
  /** `atLeast` of 10 points; 9 stands for any rating. */
  readonly filterCustomerRating?: { readonly atLeast: number };
  /** In the traveller's currency. */
  readonly filterPrice?: PriceRange;
  /** Only what can be given back for nothing. */
  readonly filterCancellation?: { readonly isSelected: boolean };
  /** Numbers of stars, 0 for hotels without; none chosen: any. */
  readonly filterStar?: { readonly stars: readonly number[] };
}
export const anyRating = 9;
/** What a stay costs in the traveller's currency. */
export type PriceOf = (hotel: HotelItem) => number;

/** The filters as they stand before anything is chosen. */
export const initialFilters = (hotels: readonly HotelItem[], priceOf: PriceOf) => ({
  filterCustomerRating: { atLeast: anyRating },
  filterPrice: PriceRange('HotelPriceRange', hotels.map(priceOf)),
  filterCancellation: { isSelected: false },
  filterStar: { stars: [] },
});

export function filterHotels(hotels: readonly HotelItem[], filters: HotelFilters, priceOf: PriceOf) {
  const { filterCustomerRating, filterPrice, filterCancellation, filterStar } = filters;
  const atLeast = filterCustomerRating?.atLeast ?? anyRating;
  const stars = filterStar?.stars ?? [];
  return hotels.filter(
    (hotel) =>
      (atLeast === anyRating || Math.floor(hotel.SurveyScore) >= atLeast) &&
      (!filterPrice || isInRange(filterPrice, priceOf(hotel))) &&
      (!filterCancellation?.isSelected || hotel.IsRefundable) &&
      (!stars.length || stars.includes(hotel.StarNumber)),
  );
}

/** As the server sends them, the cheapest first, the dearest first. */
export const SortType = { given: 0, priceIncreasing: 1, priceDecreasing: 2 } as const;
export function sortHotels(hotels: readonly HotelItem[], sortType: number, priceOf: PriceOf): readonly HotelItem[] {
  if (sortType === SortType.priceIncreasing) return [...hotels].sort((a, b) => priceOf(a) - priceOf(b));
  if (sortType === SortType.priceDecreasing) return [...hotels].sort((a, b) => priceOf(b) - priceOf(a));
  return hotels;
}
