import { applyMask } from '@/ui/masks';

/** How many digits a number has at most, without its calling code. */
const longest = (zipCode: string) => (zipCode === '+90' ? 10 : 16);

/**
 * What stands in the field of a phone number: digits, and none of the zeros or calling codes that are dialled before a
 * Turkish one. Grouped, "532 123 45 67", where a product wants it so; foreign numbers have other groups.
 */
export function phoneAfterTyping(typed: string, zipCode: string, isGrouped = false) {
  const isTurkish = zipCode === '+90';
  const digits = typed.replace(/\D/g, '').replace(isTurkish ? /^(0*90(?=\d{10})|0+)/ : /^$/, '');
  const number = digits.slice(0, longest(zipCode));
  return isGrouped && isTurkish ? applyMask(number, 'phoneNumber2') : number;
}

/** The digits of a stored Turkish number, "+90-5321234567": those of a foreign one would be somebody else's here. */
export const turkishDigits = (stored: string) => (stored.startsWith('+90-') ? stored.slice(4) : '');
