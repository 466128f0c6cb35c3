import { read, type StorageKey } from '@/core/storage';

/** Loads the last route and the search history, skipping invalid places. */
export async function loadStoredRoute<Item extends object>(
  name: StorageKey,
  parseItem: (from: object) => Item,
  key: keyof Item,
) {
  const stored = await read<{ readonly [part: string]: unknown }>(name);
  const parsePlace = (item: unknown) => {
    const parsed = parseItem((item as object | null) ?? {});
    return parsed[key] ? parsed : undefined;
  };
  const [origin, destination] = [parsePlace(stored?.origin), parsePlace(stored?.destination)];
  const history = Array.isArray(stored?.history) ? stored.history.flatMap((item) => parsePlace(item) ?? []) : undefined;
  return { ...(origin && { origin }), ...(destination && { destination }), ...(history && { history }) };
}
