import { useSyncExternalStore } from 'react';

/** A value outside of React. Components re-render only when the part they select changes. */
export interface Observable<Value> {
  readonly get: () => Value;
  readonly update: (next: (old: Value) => Value) => void;
  readonly subscribe: (listener: () => void) => () => void;
}

export function createObservable<Value>(initialValue: Value): Observable<Value> {
  let value = initialValue;
  const listeners = new Set<() => void>();
  return {
    get: () => value,
    update: (next) => {
      value = next(value);
      for (const listener of listeners) listener();
    },
    subscribe: (listener) => {
      listeners.add(listener);
      return () => void listeners.delete(listener);
    },
  };
}

/** `selector` must return a stable value: a primitive or an existing object. */
export const useObservable = <Value, Selected>(
  { subscribe, get }: Observable<Value>,
  selector: (value: Value) => Selected,
): Selected => {
  const getSelected = () => selector(get());
  return useSyncExternalStore(subscribe, getSelected, getSelected);
};
