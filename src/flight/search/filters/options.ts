import type { Mark } from '@/criteria/filter/options';
import type { FlightOffer, SearchResults } from '../searchResults';

/** With the lowest price of the offers behind it. */
export interface Option extends Mark {
  readonly price: number;
}

/** Lowest prices, in order of first appearance. */
export type Prices<Key> = Map<Key, number>;
export const offer = <Key>(prices: Prices<Key>, key: Key, price: number) => {
  const lowest = prices.get(key);
  if (lowest === undefined || price < lowest) prices.set(key, price);
};

/** The offers from which the traveller chooses in this search. */
export const allOffers = ({ isBundle, bundles, departures, returns }: SearchResults): readonly FlightOffer[] =>
  isBundle ? bundles : [...departures, ...returns];
