import { readFileSync, renameSync, writeFileSync } from 'node:fs';

type Parts = Record<string, unknown>;
let storesByKey = new Map<string, Parts>();
let file: { readonly path: string; readonly version: string } | undefined;
let lastWritten = '';
let lastError = '';

/**
 * Data per test key: `const alarms = keyedStore('alarms', () => [] as Alarm[])`, then `alarms(key)`. Plain data only,
 * so that it survives a restart.
 */
export const keyedStore =
  <Part extends object>(name: string, createInitial: (key: string) => Part) =>
  (key: string): Part => {
    let parts = storesByKey.get(key);
    if (!parts) {
      parts = {};
      storesByKey.set(key, parts);
    }
    parts[name] ??= createInitial(key);
    return parts[name] as Part;
  };
/** Clears the data of a key, or all. */
export function clearStores(key?: string) {
  if (key === undefined) storesByKey = new Map();
  else storesByKey.delete(key);
}

/**
 * Persists the data without a test key, which belongs to people who try the app by hand. Tests always start empty, and
 * so does another version of the sandbox, whose data may differ.
 */
export function persistTo(path: string, version: string) {
  file = { path, version };
  try {
    const found = JSON.parse(readFileSync(path, 'utf8'));
    if (found.version === version) storesByKey.set('', found.parts);
  } catch {
    // No saved data yet
  }
}
export function save() {
  if (!file) return;
  const text = JSON.stringify({ version: file.version, parts: storesByKey.get('') ?? {} });
  if (text === lastWritten) return;
  try {
    writeFileSync(`${file.path}.new`, text, { mode: 0o600 });
    renameSync(`${file.path}.new`, file.path);
    lastWritten = text;
  } catch (error) {
    if (lastError !== String(error)) console.error(`The next start will be without this data: ${error}`);
    lastError = String(error);
  }
}

let saving: ReturnType<typeof setTimeout> | undefined;
/** Call after a change. Writes all data at once, so it waits for a pause between requests. */
export function scheduleSave() {
  if (!file) return;
  clearTimeout(saving);
  saving = setTimeout(save, 300);
}

const lastId = keyedStore('lastId', () => ({ value: 48_210_000 }));
/** An id that is unique within the key, for bookings, products, tickets and travellers. */
export const newId = (key: string) => ++lastId(key).value;
