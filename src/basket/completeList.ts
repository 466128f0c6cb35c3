import { list, type Reader } from '@/core/reply';

/**
 * A list that is absent if one of its entries can't be read, because the others would be misleading: the flights of a
 * leg, or packages of which the first one is included.
 */
export function completeList<Value>(readEntry: Reader<Value>) {
  const readList = list(readEntry);
  return (value: unknown) => {
    const entries = readList(value);
    return entries?.length === (value as readonly unknown[] | undefined)?.length ? entries : undefined;
  };
}
