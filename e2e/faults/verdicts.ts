import type { View } from './screen';

// What must hold of any screen and popup, whatever it is about

export const standstill = ({ lines, fields, isBusy, taps }: View) => {
  if (isBusy) return 'a spinner without end';
  if (!lines.length && !fields) return 'a blank screen';
  return taps ? undefined : 'nothing to tap';
};
/** What no screen should say, unless it always does. */
export const nonsense = ({ lines }: View) =>
  /\S*undefined\S*|\bNaN\b.{0,9}|\[object|(?<![\d.,] ?)\b0([.,]0+)? ?(TL|EUR|USD|SAR)\b/.exec(lines.join(' '))?.[0];
export const poorMessage = (message: string) => {
  if (!message) return 'a popup says nothing';
  if (/^\w*[a-z][A-Z]\w*$/.test(message)) return 'a popup shows a key';
  return /\{.*"|\[object|undefined|null|NaN/.test(message) ? 'a popup shows what only a machine reads' : undefined;
};
