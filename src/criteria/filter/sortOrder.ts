import type { Lookup } from '@/core/dictionary';

/** A sort option; `base` and `tail` are the text keys of its label. */
export interface SortOrder<Item> {
  readonly id: number;
  readonly base: string;
  readonly tail: string;
  /** Default: by name. */
  readonly getSortValue?: (item: Item) => number;
  readonly isDescending: boolean;
}
export const createSortOrder = <Item>(
  id: number,
  base: string,
  tail: string,
  getSortValue?: SortOrder<Item>['getSortValue'],
  isDescending = false,
): SortOrder<Item> => ({ id, base, tail, getSortValue, isDescending });

/** "Price (increasing)" */
export const getValue = ({ base, tail }: Pick<SortOrder<never>, 'base' | 'tail'>, text: Lookup) =>
  `${text(base) ?? ''} (${tail === 'A-Z' ? tail : (text(tail) ?? '')})`;

/** Maps names to their alphabetical rank, so that sorting offers only compares numbers. */
export function rankAlphabetically(names: readonly string[]): ReadonlyMap<string, number> {
  const lowerCase = new Map(names.map((name) => [name, name.toLowerCase()]));
  const sorted = [...new Set(lowerCase.values())].sort((a, b) => a.localeCompare(b));
  const places = new Map(sorted.map((name, place) => [name, place]));
  return new Map([...lowerCase].map(([name, key]) => [name, places.get(key)!]));
}
