/**
 * Tests go without what the phones' engine (Hermes of React Native 0.86) lacks. Look again at each new React Native, also
 * in engine.d.ts and scripts/engine.grit.
 */
const lacking: readonly (readonly [object, readonly string[]])[] = [
  [Array.prototype, ['toSorted']],
  [Object.getPrototypeOf(Uint8Array.prototype), ['toSorted']],
  [Object, ['groupBy']],
  [Map, ['groupBy']],
  [globalThis, ['FinalizationRegistry']],
  [Intl, ['DisplayNames', 'ListFormat', 'Locale', 'PluralRules', 'RelativeTimeFormat', 'Segmenter']],
];
for (const [holder, names] of lacking) for (const name of names) Reflect.deleteProperty(holder, name);
