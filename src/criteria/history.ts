import { type Id, isSameId } from '@/core/reply';

const maxEntries = 10;

/** Adds an item to a history, oldest first. Existing items keep their position. */
export const addToHistory = <Key extends string, Item extends { readonly [Name in Key]: Id }>(
  history: readonly Item[],
  item: Item,
  key: Key,
): readonly Item[] =>
  history.some((other) => isSameId(other[key], item[key])) ? history : [...history, item].slice(-maxEntries);
