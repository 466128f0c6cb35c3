import { lazyMap, type Values } from './lazyMap';
import type { LanguageCode } from './user';

const places: { readonly [Language in LanguageCode]: number } = { tr: 0, en: 1, de: 2 };
const codes = Object.keys(places);

/** Key and language code, "ISTtr", → name. `namesOf` gives a key's names in Turkish, English and German. */
export const localized = (
  keys: () => readonly string[],
  namesOf: (key: string) => readonly string[] | undefined,
): Values<string> =>
  lazyMap(
    () => keys().flatMap((key) => codes.map((code) => key + code)),
    (key) => namesOf(key.slice(0, -2))?.[places[key.slice(-2) as LanguageCode]],
  );
