// The methods beyond ES2022 (see tsconfig.json) that Hermes supports; it lacks the rest of ES2023.

interface Es2023Array<Item> {
  findLast<Found extends Item>(test: (item: Item, index: number) => item is Found): Found | undefined;
  findLast(test: (item: Item, index: number) => unknown): Item | undefined;
  findLastIndex(test: (item: Item, index: number) => unknown): number;
  toReversed(): Item[];
  toSpliced(start: number, deleted?: number, ...added: Item[]): Item[];
  with(index: number, item: Item): Item[];
}
interface Array<T> extends Es2023Array<T> {}
interface ReadonlyArray<T> extends Es2023Array<T> {}
