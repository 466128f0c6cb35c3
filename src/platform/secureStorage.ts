import * as SecureStore from 'expo-secure-store';
import { createQueue } from './queue';

export interface SecureStorage {
  readonly get: (name: string) => Promise<string | null>;
  readonly set: (name: string, secret: string) => Promise<unknown>;
  readonly remove: (name: string) => Promise<unknown>;
}
const options = { keychainAccessible: SecureStore.AFTER_FIRST_UNLOCK_THIS_DEVICE_ONLY };

const enqueue = createQueue();

export const secureStorage: SecureStorage = {
  get: (name) => enqueue(() => SecureStore.getItemAsync(name, options)),
  set: (name, secret) => enqueue(() => SecureStore.setItemAsync(name, secret, options)),
  remove: (name) => enqueue(() => SecureStore.deleteItemAsync(name, options)),
};
