export type Values<Value> = Readonly<Record<string, Value>>;

/** Looks like a plain map, but makes an entry when it is first asked for: of thousands a traveller meets a few. */
export function lazyMap<Value>(keys: () => readonly string[], make: (key: string) => Value | undefined): Values<Value> {
  const made = new Map<string, Value | undefined>();
  const get = (key: string | symbol) => {
    // Each promise that gives the map asks for its "then"
    if (typeof key === 'symbol' || key === 'then') return;
    if (!made.has(key)) made.set(key, make(key));
    return made.get(key);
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

/** What is new under each key; null where the entry is gone. */
export type Changes<Value> = ReadonlyMap<string, Value | null>;
export const withChanges = <Value>(values: Values<Value>, changes: Changes<Value>): Values<Value> =>
  lazyMap(
    // Unlike Object.keys it makes no entry
    () =>
      [...new Set([...Object.getOwnPropertyNames(values), ...changes.keys()])].filter(
        (key) => changes.get(key) !== null,
      ),
    (key) => (changes.has(key) ? (changes.get(key) ?? undefined) : values[key]),
  );
