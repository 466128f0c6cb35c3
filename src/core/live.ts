import { useSyncExternalStore } from 'react';

/** A value that its listeners read by part: who reads a field is drawn again for that field alone. */
export interface Live<Value> {
  readonly get: () => Value;
  readonly change: (next: (old: Value) => Value) => void;
  readonly listen: (hear: () => void) => () => void;
}

export function live<Value>(start: Value): Live<Value> {
  let value = start;
  const hearers = new Set<() => void>();
  return {
    get: () => value,
    change: (next) => {
      value = next(value);
      for (const hear of hearers) hear();
    },
    listen: (hear) => {
      hearers.add(hear);
      return () => void hearers.delete(hear);
    },
  };
}

/** `part` gives something that stays the same while it doesn't change: a text, a number, a record in the value. */
export const useLive = <Value, Part>({ listen, get }: Live<Value>, part: (value: Value) => Part): Part => {
  const read = () => part(get());
  return useSyncExternalStore(listen, read, read);
};
