import type { Phone } from './phone';

// Scenarios use Turkish texts. For other languages, each text is looked up by its dictionary key; if several keys share
// the text, any of their translations matches.

type Dictionary = Readonly<Record<string, string | undefined>>;
/** Where rendered texts are split. */
const cut = /%(?!\d)|<[^>]*>|\s+/;
const tidy = (text: string) => text.split(cut).join(' ').trim().replace(/:$/, '').toLocaleLowerCase('tr');
const escaped = (text: string) => text.replace(/[.*+?^$()|[\]\\/]/g, '\\$&');
/** Placeholders match any text. */
const pattern = (text: string) =>
  escaped(text.trim())
    .replace(/-/g, '[-\u2011]')
    .replace(/\{\d\}/g, '.*')
    .split(cut)
    .join('\\s*');
/** The plain words in a regular expression. */
const wordsInPattern = /\\p\{\w+\}|\\.|\[[^\]]*\]|(\p{L}[\p{L} -]*\p{L})/gu;

export function createNameTranslator(phone: Phone): Phone['translate'] {
  let values: Dictionary = {};
  let turkish: readonly (readonly [text: string, key: string])[] = [];
  const others = (words: string, language: string, isPart = false) => {
    const wanted = tidy(words);
    const same = turkish.filter(([text]) => text === wanted);
    const within = new RegExp(`(?<!\\p{L})${escaped(wanted)}(?!\\p{L})`, 'u');
    const known = same.length && !isPart ? same : turkish.filter(([text]) => within.test(text));
    const texts = new Set(known.flatMap(([, key]) => values[key.replace(/tr$/, language)] ?? []));
    return texts.size && `(?:${[...texts].map(pattern).join('|')})`;
  };
  return (words, isPart) => {
    const { StaticData, SessionTracer } = phone.global.lormo!.store.getState();
    const language = SessionTracer.user.languageCode;
    if (language === 'tr') return words;
    if (values !== StaticData.languages.values) {
      values = StaticData.languages.values;
      turkish = Object.entries(values).flatMap(([key, text = '']) => (key.endsWith('tr') ? [[tidy(text), key]] : []));
    }
    const inParts = (source: string) =>
      source.replace(wordsInPattern, (sign, text) => {
        const translations = text && others(text, language, true);
        // Product names like "Plus" stay as they are, although some texts contain the word
        return translations ? `(?:${text}|${translations})` : sign;
      });
    if (typeof words !== 'string') return new RegExp(inParts(words.source), `${words.flags.replace('i', '')}i`);
    const text = others(words, language, isPart) || inParts(pattern(words));
    return new RegExp(isPart ? text : `^${text}$`, 'i');
  };
}
