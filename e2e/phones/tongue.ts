import type { Phone } from './phone';

// The roads name things in Turkish. On a phone in another language each text leads by its key in the app's dictionary to
// that language's; where several keys have the text, each of theirs will do.

type Dictionary = Readonly<Record<string, string | undefined>>;
/** Where a text is drawn in pieces. */
const cut = /%(?!\d)|<[^>]*>|\s+/;
const tidy = (text: string) => text.split(cut).join(' ').trim().replace(/:$/, '').toLocaleLowerCase('tr');
const escaped = (text: string) => text.replace(/[.*+?^$()|[\]\\/]/g, '\\$&');
/** Anything may stand in a text's slots. */
const pattern = (text: string) =>
  escaped(text.trim())
    .replace(/-/g, '[-\u2011]')
    .replace(/\{\d\}/g, '.*')
    .split(cut)
    .join('\\s*');
/** What a regular expression has beside its signs. */
const wordsInPattern = /\\p\{\w+\}|\\.|\[[^\]]*\]|(\p{L}[\p{L} -]*\p{L})/gu;

export function tongue(phone: Phone): Phone['understand'] {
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
      source.replace(wordsInPattern, (sign, text) => (text && others(text, language, true)) || sign);
    if (typeof words !== 'string') return new RegExp(inParts(words.source), `${words.flags.replace('i', '')}i`);
    const text = others(words, language, isPart) || inParts(pattern(words));
    return new RegExp(isPart ? text : `^${text}$`, 'i');
  };
}
