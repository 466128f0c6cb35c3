export type Values<Value> = Readonly<Record<string, Value>>;

/** A record that creates entries on first access: of thousands, only a few are used. */
export function lazyMap<Value>(
  keys: () => readonly string[],
  createEntry: (key: string) => Value | undefined,
): Values<Value> {
  const cache = new Map<string, Value | undefined>();
  const get = (key: string | symbol) => {
    // A promise that resolves to the map looks for `then`
    if (typeof key === 'symbol' || key === 'then') return;
    if (!cache.has(key)) cache.set(key, createEntry(key));
    return cache.get(key);
  };
  return new Proxy<Record<string, Value>>(
    {},
    {
      get: (_, key) => get(key),
      has: (_, key) => get(key) !== undefined,
      ownKeys: () => [...keys()],
      getOwnPropertyDescriptor: (_, key) =>
        get(key) === undefined ? undefined : { value: get(key), enumerable: true, configurable: true },
    },
  );
}

/** New values by key; null if the entry was deleted. */
export type Changes<Value> = ReadonlyMap<string, Value | null>;
export const withChanges = <Value>(values: Values<Value>, changes: Changes<Value>): Values<Value> =>
  lazyMap(
    // Object.keys would create all entries
    () =>
      [...new Set([...Object.getOwnPropertyNames(values), ...changes.keys()])].filter(
        (key) => changes.get(key) !== null,
      ),
    (key) => (changes.has(key) ? (changes.get(key) ?? undefined) : values[key]),
  );
