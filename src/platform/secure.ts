import * as SecureStore from 'expo-secure-store';
import { inTurn } from './inTurn';

export interface Secure {
  readonly get: (name: string) => Promise<string | null>;
  readonly set: (name: string, secret: string) => Promise<unknown>;
  readonly remove: (name: string) => Promise<unknown>;
}
const options = { keychainAccessible: SecureStore.AFTER_FIRST_UNLOCK_THIS_DEVICE_ONLY };

const next = inTurn();

/** The phone's store for secrets. */
export const secure: Secure = {
  get: (name) => next(() => SecureStore.getItemAsync(name, options)),
  set: (name, secret) => next(() => SecureStore.setItemAsync(name, secret, options)),
  remove: (name) => next(() => SecureStore.deleteItemAsync(name, options)),
};
