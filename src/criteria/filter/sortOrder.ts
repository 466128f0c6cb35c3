import type { Lookup } from '@/core/dictionary';

/** An order of results; `base` and `tail` are the keys of its label. */
export interface SortOrder<Item> {
  readonly id: number;
  readonly base: string;
  readonly tail: string;
  /** None: by a name. */
  readonly measure?: (item: Item) => number;
  readonly isFalling: boolean;
}
export const sortOrder = <Item>(
  id: number,
  base: string,
  tail: string,
  measure?: SortOrder<Item>['measure'],
  isFalling = false,
): SortOrder<Item> => ({ id, base, tail, measure, isFalling });

/** "Price (increasing)" */
export const getValue = ({ base, tail }: Pick<SortOrder<never>, 'base' | 'tail'>, text: Lookup) =>
  `${text(base) ?? ''} (${tail === 'A-Z' ? tail : (text(tail) ?? '')})`;

/** The place of each name in the alphabet; names are compared once, not for each pair of offers. */
export function alphabet(names: readonly string[]): ReadonlyMap<string, number> {
  const small = new Map(names.map((name) => [name, name.toLowerCase()]));
  const sorted = [...new Set(small.values())].sort((a, b) => a.localeCompare(b));
  const places = new Map(sorted.map((name, place) => [name, place]));
  return new Map([...small].map(([name, key]) => [name, places.get(key)!]));
}
