import { browserStore } from './browserStore';
import { inTurn } from './inTurn';
import type { Secure } from './secure';

// A browser has no key chain: secrets are encrypted with a key that scripts can use but not read. That keeps a copied
// profile or storage dump unreadable; it doesn't stop a script that runs in the page.

const turn = browserStore('secure', 'entries');

let key: Promise<CryptoKey> | undefined;
const getKey = async () => {
  const kept: CryptoKey | undefined = await turn('readonly', (entries) => entries.get('#key'));
  if (kept) return kept;
  const made = await crypto.subtle.generateKey({ name: 'AES-GCM', length: 256 }, false, ['encrypt', 'decrypt']);
  await turn('readwrite', (entries) => entries.put(made, '#key'));
  return made;
};
const theKey = () => {
  key ??= getKey();
  return key;
};

interface Entry {
  readonly iv: Uint8Array<ArrayBuffer>;
  readonly data: ArrayBuffer;
}
const read = async (name: string) => {
  const entry: Entry | undefined = await turn('readonly', (entries) => entries.get(name));
  if (!entry) return null;
  const data = await crypto.subtle.decrypt({ name: 'AES-GCM', iv: entry.iv }, await theKey(), entry.data);
  return new TextDecoder().decode(data);
};
const write = async (name: string, secret: string) => {
  const iv = crypto.getRandomValues(new Uint8Array(12));
  const data = await crypto.subtle.encrypt({ name: 'AES-GCM', iv }, await theKey(), new TextEncoder().encode(secret));
  return turn('readwrite', (entries) => entries.put({ iv, data } satisfies Entry, name));
};

const next = inTurn();
export const secure: Secure = {
  get: (name) => next(() => read(name)),
  set: (name, secret) => next(() => write(name, secret)),
  remove: (name) => next(() => turn('readwrite', (entries) => entries.delete(name))),
};
