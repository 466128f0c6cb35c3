import { applyMask } from '@/ui/masks';
import { type CountryItem, countryInForce } from './pickers';

interface Code {
  /** The calling code with its plus sign. */
  readonly zipCode: string;
  /** The country that was picked for it, which others may share. */
  readonly countryCode?: string;
}
export interface PhoneValue extends Code {
  readonly phone: string;
}

/** How many digits a number has at most, without its calling code. */
const longest = (zipCode: string) => (zipCode === '+90' ? 10 : 16);
/** Here a number's first zero is dialled from abroad, too. */
const keepsZero = /^\+(39|378|379|225|242)$/;
/** The digits of one that begins with a code, "+49 151" or "0049 151". */
const dialledIn = (typed: string) => /^\s*(?:\+|00)(.*)/.exec(typed)?.[1]?.replace(/\D/g, '');

/**
 * What a phone field holds after a change: digits, without the zeros that are dialled before them. A number that brings its
 * code changes the country with it; typed key by key, the code stays in the field until it is whole. Grouped, "532 123 45
 * 67", where a product wants it so; foreign numbers have other groups.
 */
export function numberAfterTyping(
  typed: string,
  now: Code,
  isGrouped = false,
  countries: readonly CountryItem[] = [],
): PhoneValue {
  const dialled = dialledIn(typed);
  const codes: readonly Code[] = [now, ...countries.map(({ zipCode, code }) => ({ zipCode, countryCode: code }))];
  const found = codes.find(({ zipCode }) => zipCode && dialled?.startsWith(zipCode.slice(1)));
  const brought =
    found && found !== now
      ? { ...found, countryCode: countryInForce(countries, undefined, found.zipCode)?.code }
      : found;
  if (dialled !== undefined && !brought && codes.some(({ zipCode }) => zipCode.startsWith(`+${dialled}`)))
    return { ...now, phone: `+${dialled}` };
  const code = brought ?? now;
  const isTurkish = code.zipCode === '+90';
  const prefix = isTurkish ? /^(0*90(?=[1-9])|0+(?=\d))/ : keepsZero.test(code.zipCode) ? /^$/ : /^0+(?=\d)/;
  // A first zero waits for its second, which begins a code
  const digits = (brought && dialled ? dialled.slice(code.zipCode.length - 1) : typed)
    .replace(/\D/g, '')
    .replace(prefix, '')
    .slice(0, longest(code.zipCode));
  return { ...code, phone: isGrouped && isTurkish ? applyMask(digits, 'phoneNumber2') : digits };
}
/** The same where the country is settled. */
export const phoneAfterTyping = (typed: string, zipCode: string, isGrouped?: boolean) =>
  numberAfterTyping(typed, { zipCode }, isGrouped).phone;

/** A stored number as people write it: "0090-5321234567" reads "+90 532 123 45 67". */
export function phoneText(stored: string) {
  const [, turkish] = /^(?:\+|00)90\D*(\d{10})$/.exec(stored) ?? [];
  if (turkish) return `+90 ${applyMask(turkish, 'phoneNumber2')}`;
  return stored.replace(/^00/, '+').replace(/^(\+\d+)-/, '$1 ');
}
/** The digits of a stored Turkish number, "+90-5321234567": those of a foreign one would be somebody else's here. */
export const turkishDigits = (stored: string) => (stored.startsWith('+90-') ? stored.slice(4) : '');
