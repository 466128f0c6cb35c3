// The phones' engine has these beyond ES2022, which tsconfig.json names; the rest of ES2023 it lacks.

interface LaterList<Item> {
  findLast<Found extends Item>(test: (item: Item, index: number) => item is Found): Found | undefined;
  findLast(test: (item: Item, index: number) => unknown): Item | undefined;
  findLastIndex(test: (item: Item, index: number) => unknown): number;
  toReversed(): Item[];
  toSpliced(start: number, deleted?: number, ...added: Item[]): Item[];
  with(index: number, item: Item): Item[];
}
interface Array<T> extends LaterList<T> {}
interface ReadonlyArray<T> extends LaterList<T> {}
