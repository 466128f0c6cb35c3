import AsyncStorage from '@react-native-async-storage/async-storage';
import { deepMerge } from './deepMerge';

// One chain, so that operations take effect in the order issued even when callers don't wait.
let last: Promise<unknown> = Promise.resolve();
const inTurn = <Result>(step: () => Promise<Result>) => {
  const next = last.then(step, step);
  last = next.catch(() => undefined);
  return next;
};
const read = async (key: string): Promise<unknown> => JSON.parse((await AsyncStorage.getItem(key)) ?? 'null');
const write = (key: string, value: unknown) => AsyncStorage.setItem(key, JSON.stringify(value));

export const get = (key: string): Promise<unknown> => inTurn(() => read(key));
export const set = (key: string, value: unknown): Promise<unknown> => inTurn(() => write(key, value));
/** Merges an object into the stored one, member by member. */
export const merge = (key: string, value: object): Promise<unknown> =>
  inTurn(async () => {
    const old = await read(key).catch(() => null);
    return write(key, old === null ? value : deepMerge(old, value));
  });
export const remove = (key: string): Promise<unknown> => inTurn(() => AsyncStorage.removeItem(key));
