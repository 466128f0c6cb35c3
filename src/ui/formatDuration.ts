const units: { readonly [languageCode: string]: readonly [hour: string, minute: string] } = {
  tr: ['sa', 'dk'],
  de: [' Std.', ' Min.'],
};
/** "1sa 5dk", "1h 5m" or "1 Std. 5 Min."; empty if unknown. */
export function formatDuration(minutes: number | null | undefined, languageCode: string) {
  const [hour, minute] = units[languageCode] ?? ['h', 'm'];
  const part = (value: number, unit: string) => (value ? `${value}${unit}` : '');
  const parts = [part(Math.floor((minutes || 0) / 60), hour), part((minutes || 0) % 60, minute)];
  return parts.filter(Boolean).join(' ');
}

const words: readonly (readonly [short: RegExp, singular: string, plural: string])[] = [
  [/(\d+)sa\b/g, 'saat', 'saat'],
  [/(\d+)dk\b/g, 'dakika', 'dakika'],
  [/(\d+) Std\./g, 'Stunde', 'Stunden'],
  [/(\d+) Min\./g, 'Minute', 'Minuten'],
  [/(\d+)h\b/g, 'hour', 'hours'],
  [/(\d+)m\b/g, 'minute', 'minutes'],
];
/** Spells out the units within a text: "1 saat 5 dakika". */
export const toSpokenDuration = (text: string) =>
  words.reduce(
    (spoken, [short, singular, plural]) =>
      spoken.replace(short, (_, count) => `${count} ${count === '1' ? singular : plural}`),
    text,
  );
