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
