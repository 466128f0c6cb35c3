/**
 * Removes APIs in tests that Hermes (React Native 0.86) lacks. Check again after each React Native update, also in
 * engine.d.ts and scripts/engine.grit.
 */
const missingApis: readonly (readonly [object, readonly string[]])[] = [
  [Array.prototype, ['toSorted']],
  [Object.getPrototypeOf(Uint8Array.prototype), ['toSorted']],
  [Object, ['groupBy']],
  [Map, ['groupBy']],
  [globalThis, ['FinalizationRegistry']],
  [Intl, ['DisplayNames', 'ListFormat', 'Locale', 'PluralRules', 'RelativeTimeFormat', 'Segmenter']],
];
for (const [holder, names] of missingApis) for (const name of names) Reflect.deleteProperty(holder, name);
