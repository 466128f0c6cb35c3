import { read, type StorageKey } from '@/core/storage';

/** The places of the last search and the latest choices, as far as they are sound: `key` names a place. */
export async function storedRoute<Item extends object>(
  name: StorageKey,
  record: (from: object) => Item,
  key: keyof Item,
) {
  const stored = await read<{ readonly [part: string]: unknown }>(name);
  const place = (item: unknown) => {
    const sound = record((item as object | null) ?? {});
    return sound[key] ? sound : undefined;
  };
  const [origin, destination] = [place(stored?.origin), place(stored?.destination)];
  const history = Array.isArray(stored?.history) ? stored.history.flatMap((item) => place(item) ?? []) : undefined;
  return { ...(origin && { origin }), ...(destination && { destination }), ...(history && { history }) };
}
