import type { ActionCreatorWithOptionalPayload, ActionCreatorWithoutPayload } from '@reduxjs/toolkit';
import { createReducer } from '@reduxjs/toolkit';
import type { FlightOffer, SearchResults } from '@/basket/searchResults';

/** A line of a filter that can be ticked, with the lowest price of the offers behind it. */
export interface Option {
  readonly key: number | string;
  readonly isSelected: boolean;
  readonly price: number;
}
export type Marks = readonly Pick<Option, 'key' | 'isSelected'>[];

/** The options with the marks that a tab has held meanwhile. */
export const tick = <Line extends Option>(options: readonly Line[], held: Marks = []): readonly Line[] => {
  const marks = new Map(held.map(({ key, isSelected }) => [key, isSelected]));
  return options.map((option) => ({ ...option, isSelected: marks.get(option.key) ?? option.isSelected }));
};

export const setAll = <Line extends Option>(options: readonly Line[] | undefined, isSelected: boolean) =>
  options?.map((option) => ({ ...option, isSelected }));
export const flip = <Line extends Option>(options: readonly Line[] | undefined, key: Option['key']) =>
  options?.map((option) => (option.key === key ? { ...option, isSelected: !option.isSelected } : option));

/** Lowest prices, in order of first appearance. */
export type Prices<Key> = Map<Key, number>;
export const offer = <Key>(prices: Prices<Key>, key: Key, price: number) => {
  const lowest = prices.get(key);
  if (lowest === undefined || price < lowest) prices.set(key, price);
};

/** The offers from which the traveller chooses in this search. */
export const allOffers = ({ isBundle, bundles, departures, returns }: SearchResults): readonly FlightOffer[] =>
  isBundle ? bundles : [...departures, ...returns];

/** A filter's model: empty until its tab is first opened; an empty one hides nothing. */
export const modelReducer = <Model extends object>(
  set: ActionCreatorWithOptionalPayload<Model | undefined>,
  clear: ActionCreatorWithoutPayload,
) =>
  createReducer({} as Model, (on) =>
    on.addCase(set, (state, { payload }) => ({ ...(state as Model), ...payload })).addCase(clear, () => ({}) as Model),
  );
