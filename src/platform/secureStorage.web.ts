import { browserStore } from './browserStore';
import { createQueue } from './queue';
import type { SecureStorage } from './secureStorage';

// Browsers have no key chain, so secrets are encrypted with a key that scripts can use but not read. This protects
// copied profiles and storage dumps, but not against scripts that run in the page.

const runTransaction = browserStore('secure', 'entries');

/** Not cached, since the user may clear the site's data while the app is open. */
const loadOrCreateKey = async () => {
  const storedKey: CryptoKey | undefined = await runTransaction('readonly', (entries) => entries.get('#key'));
  if (storedKey) return storedKey;
  const newKey = await crypto.subtle.generateKey({ name: 'AES-GCM', length: 256 }, false, ['encrypt', 'decrypt']);
  await runTransaction('readwrite', (entries) => entries.put(newKey, '#key'));
  return newKey;
};

interface Entry {
  readonly iv: Uint8Array<ArrayBuffer>;
  readonly data: ArrayBuffer;
}
const read = async (name: string) => {
  const entry: Entry | undefined = await runTransaction('readonly', (entries) => entries.get(name));
  if (!entry) return null;
  const data = await crypto.subtle.decrypt({ name: 'AES-GCM', iv: entry.iv }, await loadOrCreateKey(), entry.data);
  return new TextDecoder().decode(data);
};
const write = async (name: string, secret: string) => {
  const iv = crypto.getRandomValues(new Uint8Array(12));
  const data = await crypto.subtle.encrypt(
    { name: 'AES-GCM', iv },
    await loadOrCreateKey(),
    new TextEncoder().encode(secret),
  );
  return runTransaction('readwrite', (entries) => entries.put({ iv, data } satisfies Entry, name));
};

const enqueue = createQueue();
export const secureStorage: SecureStorage = {
  get: (name) => enqueue(() => read(name)),
  set: (name, secret) => enqueue(() => write(name, secret)),
  remove: (name) => enqueue(() => runTransaction('readwrite', (entries) => entries.delete(name))),
};
