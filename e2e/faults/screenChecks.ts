import type { ScreenContent } from './screen';

// Generic checks for all screens and popups

export const findDeadEnd = ({ lines, fields, isBusy, taps }: ScreenContent) => {
  if (isBusy) return 'an endless loading indicator';
  if (!lines.length && !fields) return 'an empty screen';
  return taps ? undefined : 'no way to continue';
};
/** Finds texts such as "undefined", "NaN" or "0 TL". */
export const findNonsense = ({ lines }: ScreenContent) =>
  /\S*undefined\S*|\bNaN\b.{0,9}|\[object|(?<![\d.,] ?)\b0([.,]0+)? ?(TL|EUR|USD|SAR)\b/.exec(lines.join(' '))?.[0];
export const findPoorMessage = (message: string) => {
  if (!message) return 'an empty popup';
  if (/^\w*[a-z][A-Z]\w*$/.test(message)) return 'a popup shows a text key';
  return /\{.*"|\[object|undefined|null|NaN/.test(message) ? 'a popup shows technical text' : undefined;
};
