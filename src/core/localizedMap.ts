import { lazyMap, type Values } from './lazyMap';
import type { LanguageCode } from './user';

const languageIndexes: { readonly [Language in LanguageCode]: number } = { tr: 0, en: 1, de: 2 };
const codes = Object.keys(languageIndexes);

/** Maps key + language code, "ISTtr", to a name. `getNames`: the Turkish, English and German names. */
export const createLocalizedMap = (
  keys: () => readonly string[],
  getNames: (key: string) => readonly string[] | undefined,
): Values<string> =>
  lazyMap(
    () => keys().flatMap((key) => codes.map((code) => key + code)),
    (key) => getNames(key.slice(0, -2))?.[languageIndexes[key.slice(-2) as LanguageCode]],
  );
