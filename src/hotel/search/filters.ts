import { isInRange, PriceRange } from '@/criteria/filter/priceRange';
import type { HotelItem } from './hotel';

/** The selected filters. One that was never opened is undefined and includes everything. */
export interface HotelFilters {
  /** Minimum rating out of 10; 9 means any. */
  readonly filterCustomerRating?: { readonly atLeast: number };
  /** In the traveller's currency. */
  readonly filterPrice?: PriceRange;
  /** Only hotels with free cancellation. */
  readonly filterCancellation?: { readonly isSelected: boolean };
  /** Star ratings, 0 for none; an empty list allows any. */
  readonly filterStar?: { readonly stars: readonly number[] };
}
export const anyRating = 9;
/** In the user's currency. */
export type GetPrice = (hotel: HotelItem) => number;

export const createInitialFilters = (hotels: readonly HotelItem[], getPrice: GetPrice) => ({
  filterCustomerRating: { atLeast: anyRating },
  filterPrice: PriceRange('HotelPriceRange', hotels.map(getPrice)),
  filterCancellation: { isSelected: false },
  filterStar: { stars: [] },
});

export function filterHotels(hotels: readonly HotelItem[], filters: HotelFilters, getPrice: GetPrice) {
  const { filterCustomerRating, filterPrice, filterCancellation, filterStar } = filters;
  const atLeast = filterCustomerRating?.atLeast ?? anyRating;
  const stars = filterStar?.stars ?? [];
  return hotels.filter(
    (hotel) =>
      (atLeast === anyRating || Math.floor(hotel.SurveyScore) >= atLeast) &&
      (!filterPrice || isInRange(filterPrice, getPrice(hotel))) &&
      (!filterCancellation?.isSelected || hotel.IsRefundable) &&
      (!stars.length || stars.includes(hotel.StarNumber)),
  );
}

export const SortType = { serverOrder: 0, priceIncreasing: 1, priceDecreasing: 2 } as const;
export function sortHotels(hotels: readonly HotelItem[], sortType: number, getPrice: GetPrice): readonly HotelItem[] {
  if (sortType === SortType.priceIncreasing) return [...hotels].sort((a, b) => getPrice(a) - getPrice(b));
  if (sortType === SortType.priceDecreasing) return [...hotels].sort((a, b) => getPrice(b) - getPrice(a));
  return hotels;
}
