import AsyncStorage from '@react-native-async-storage/async-storage';
import { deepMerge } from './deepMerge';
import { inTurn } from './inTurn';

const next = inTurn();
const read = async (key: string): Promise<unknown> => JSON.parse((await AsyncStorage.getItem(key)) ?? 'null');
const write = (key: string, value: unknown) => AsyncStorage.setItem(key, JSON.stringify(value));

export const get = (key: string): Promise<unknown> => next(() => read(key));
export const set = (key: string, value: unknown): Promise<unknown> => next(() => write(key, value));
/** Merges an object into the stored one, member by member. */
export const merge = (key: string, value: object): Promise<unknown> =>
  next(async () => {
    const old = await read(key).catch(() => null);
    return write(key, old === null ? value : deepMerge(old, value));
  });
export const remove = (key: string): Promise<unknown> => next(() => AsyncStorage.removeItem(key));
