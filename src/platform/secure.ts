import * as SecureStore from 'expo-secure-store';

export interface Secure {
  readonly get: (name: string) => Promise<string | null>;
  readonly set: (name: string, secret: string) => Promise<unknown>;
  readonly remove: (name: string) => Promise<unknown>;
}
const options = { keychainAccessible: SecureStore.AFTER_FIRST_UNLOCK_THIS_DEVICE_ONLY };

/** The phone's store for secrets. */
export const secure: Secure = {
  get: (name) => SecureStore.getItemAsync(name, options),
  set: (name, secret) => SecureStore.setItemAsync(name, secret, options),
  remove: (name) => SecureStore.deleteItemAsync(name, options),
};
