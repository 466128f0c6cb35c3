import AsyncStorage from '@react-native-async-storage/async-storage';
import { deepMerge } from './deepMerge';

export interface Storage {
  readonly get: (key: string) => Promise<unknown>;
  readonly set: (key: string, value: unknown) => Promise<unknown>;
  /** Merges an object into the stored one, member by member. */
  readonly merge: (key: string, value: object) => Promise<unknown>;
  readonly remove: (key: string) => Promise<unknown>;
}

// One chain, so that operations take effect in the order issued even when callers don't wait.
let last: Promise<unknown> = Promise.resolve();
const inTurn = <Result>(step: () => Promise<Result>) => {
  const next = last.then(step, step);
  last = next.catch(() => undefined);
  return next;
};
const get = async (key: string): Promise<unknown> => JSON.parse((await AsyncStorage.getItem(key)) ?? 'null');
const set = (key: string, value: unknown) => AsyncStorage.setItem(key, JSON.stringify(value));

export const storage: Storage = {
  get: (key) => inTurn(() => get(key)),
  set: (key, value) => inTurn(() => set(key, value)),
  merge: (key, value) =>
    inTurn(async () => {
      const old = await get(key).catch(() => null);
      return set(key, old === null ? value : deepMerge(old, value));
    }),
  remove: (key) => inTurn(() => AsyncStorage.removeItem(key)),
};
