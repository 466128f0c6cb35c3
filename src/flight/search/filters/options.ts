import type { FilterOption } from '@/criteria/filter/options';
import type { FlightOffer, SearchResults } from '../searchResults';

/** With the lowest price of the matching offers. */
export interface Option extends FilterOption {
  readonly price: number;
}

/** Lowest prices, in order of first appearance. */
export type Prices<Key> = Map<Key, number>;
export const recordLowestPrice = <Key>(prices: Prices<Key>, key: Key, price: number) => {
  const lowest = prices.get(key);
  if (lowest === undefined || price < lowest) prices.set(key, price);
};

export const getAllOffers = ({ isBundle, bundles, departures, returns }: SearchResults): readonly FlightOffer[] =>
  isBundle ? bundles : [...departures, ...returns];
