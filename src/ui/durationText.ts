const units: { readonly [languageCode: string]: readonly [hour: string, minute: string] } = {
  tr: ['sa', 'dk'],
  de: [' Std.', ' Min.'],
};
/** How long something takes: "1sa 5dk", "1h 5m", "1 Std. 5 Min."; nothing where nobody knows. */
export function durationText(minutes: number | null | undefined, languageCode: string) {
  const [hour, minute] = units[languageCode] ?? ['h', 'm'];
  const part = (value: number, unit: string) => (value ? `${value}${unit}` : '');
  const parts = [part(Math.floor((minutes || 0) / 60), hour), part((minutes || 0) % 60, minute)];
  return parts.filter(Boolean).join(' ');
}

const words: readonly (readonly [short: RegExp, one: string, more: string])[] = [
  [/(\d+)sa\b/g, 'saat', 'saat'],
  [/(\d+)dk\b/g, 'dakika', 'dakika'],
  [/(\d+) Std\./g, 'Stunde', 'Stunden'],
  [/(\d+) Min\./g, 'Minute', 'Minuten'],
  [/(\d+)h\b/g, 'hour', 'hours'],
  [/(\d+)m\b/g, 'minute', 'minutes'],
];
/** The same within a text, as it is said: "1 saat 5 dakika". */
export const spokenDuration = (text: string) =>
  words.reduce(
    (said, [short, one, more]) => said.replace(short, (_, count) => `${count} ${count === '1' ? one : more}`),
    text,
  );
