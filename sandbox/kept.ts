import { readFileSync, renameSync, writeFileSync } from 'node:fs';

type Parts = Record<string, unknown>;
let all = new Map<string, Parts>();
let file: { readonly path: string; readonly version: string } | undefined;
let written = '';

/**
 * Something that each test key has of its own: `const alarms = kept('alarms', () => [] as Alarm[])`, then `alarms(key)`.
 * It holds plain data only, so that a restart finds it again.
 */
export const kept =
  <Part extends object>(name: string, first: (key: string) => Part) =>
  (key: string): Part => {
    let parts = all.get(key);
    if (!parts) {
      parts = {};
      all.set(key, parts);
    }
    parts[name] ??= first(key);
    return parts[name] as Part;
  };
/** What a key has, or what all have. */
export function forget(key?: string) {
  if (key === undefined) all = new Map();
  else all.delete(key);
}

/**
 * From now on what belongs to nobody's key, thus to people who try the app by hand, outlives the process. Tests have
 * keys and begin anew each time. Another version of the sandbox may write other records, so it starts afresh too.
 */
export function keepIn(path: string, version: string) {
  file = { path, version };
  try {
    const found = JSON.parse(readFileSync(path, 'utf8'));
    if (found.version === version) all.set('', found.parts);
  } catch {
    // The first start
  }
}
export function save() {
  if (!file) return;
  const text = JSON.stringify({ version: file.version, parts: all.get('') ?? {} });
  if (text === written) return;
  written = text;
  writeFileSync(`${file.path}.new`, text, { mode: 0o600 });
  renameSync(`${file.path}.new`, file.path);
}

let saving: ReturnType<typeof setTimeout> | undefined;
/** After a change. All that was ever bought is written at once, so it waits until nobody asks for anything. */
export function keep() {
  if (!file) return;
  clearTimeout(saving);
  saving = setTimeout(save, 300);
}

const lastId = kept('lastId', () => ({ value: 48_210_000 }));
/** A number that nothing else of this key has: for bookings, products, tickets, travellers. */
export const newId = (key: string) => ++lastId(key).value;
