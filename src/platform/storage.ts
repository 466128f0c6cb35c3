import AsyncStorage from '@react-native-async-storage/async-storage';
import { deepMerge } from './deepMerge';
import { createQueue } from './queue';

const enqueue = createQueue();
const read = async (key: string): Promise<unknown> => JSON.parse((await AsyncStorage.getItem(key)) ?? 'null');
const write = (key: string, value: unknown) => AsyncStorage.setItem(key, JSON.stringify(value));

export const get = (key: string): Promise<unknown> => enqueue(() => read(key));
export const set = (key: string, value: unknown): Promise<unknown> => enqueue(() => write(key, value));
/** Deep-merges an object into the stored one. */
export const merge = (key: string, value: object): Promise<unknown> =>
  enqueue(async () => {
    const old = await read(key).catch(() => null);
    return write(key, old === null ? value : deepMerge(old, value));
  });
export const remove = (key: string): Promise<unknown> => enqueue(() => AsyncStorage.removeItem(key));
