// The methods beyond ES2022 (see tsconfig.json) that Hermes and older browsers support. Chrome 109, the last version for
// Windows 7, lacks the rest of ES2023.

interface Es2023Array<Item> {
  findLast<Found extends Item>(test: (item: Item, index: number) => item is Found): Found | undefined;
  findLast(test: (item: Item, index: number) => unknown): Item | undefined;
  findLastIndex(test: (item: Item, index: number) => unknown): number;
}
interface Array<T> extends Es2023Array<T> {}
interface ReadonlyArray<T> extends Es2023Array<T> {}
