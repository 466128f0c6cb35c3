import { COUNTRY_CODE_TR } from '@/core/user';
import { inPrint } from './inPrint';
import { milePrefix } from './traveller';

/** What a field takes: one sign, and how many in all. */
export interface Typing {
  readonly fits: RegExp;
  readonly most: number;
  /** Other letters are written with those that fit, as on a ticket. */
  readonly isPrinted?: boolean;
}
export const typing = {
  /** Of an account: any letters. */
  name: { fits: /[^\d!#$%^&*()_+\-=[\]{};':|,.<>/?@"\\]/, most: 999 },
  citizenNo: { fits: /\d/, most: 11 },
  passportNo: { fits: /\w/, most: 11 },
} as const satisfies Record<string, Typing>;

/** Carriers print Turks with all their letters, others as their passports' last lines do; flights have no blanks. */
export const ticketName = (product: 'flight' | 'bus', nationality: string, most = 999): Typing => ({
  fits: new RegExp(`[A-Za-z${nationality === COUNTRY_CODE_TR ? 'ÇçĞğİıÖöŞşÜü' : ''}${product === 'bus' ? ' ' : ''}]`),
  most,
  isPrinted: true,
});
/** What becomes of each sign of a text, or of a part of it. */
const taken = (text: string, { fits, isPrinted }: Typing, part = text) => {
  const isLoud = /\p{Lu}{2}/u.test(text);
  return [...part].map((sign) => {
    const letters = fits.test(sign) || !isPrinted ? sign : inPrint(sign, isLoud);
    return [...letters].filter((letter) => fits.test(letter)).join('');
  });
};
/** Why letters of a name have no place in its field, if some haven't: they are of another alphabet, or too many. */
export const lossOf = (text: string, typing: Typing): 'alphabet' | 'length' | undefined => {
  if (!typing.isPrinted) return;
  const signs = text.normalize('NFC');
  const left = taken(signs, typing);
  if ([...signs].some((sign, place) => !left[place] && /\p{L}/u.test(sign))) return 'alphabet';
  return left.join('').length > typing.most ? 'length' : undefined;
};
/** How many letters of a name stand before its first gap, if the field takes none. */
export const gapOf = (text: string, { fits, isPrinted }: Typing) => {
  const gap = isPrinted && !fits.test(' ') ? text.trimStart().search(/(?<=\p{L})[\s'’-]/u) : -1;
  return gap < 0 ? undefined : gap;
};

/**
 * What stands in a field after a change. Only what was added is looked at, sign by sign, so that a filled-in name with a
 * sign that nobody could type can still be corrected.
 */
export function afterTyping(before: string, typed: string, typing: Typing) {
  const after = typed.normalize('NFC');
  const shorter = Math.min(before.length, after.length);
  let start = 0;
  while (start < shorter && before[start] === after[start]) start += 1;
  let end = 0;
  while (end < shorter - start && before.at(-1 - end) === after.at(-1 - end)) end += 1;
  const rest = after.length - end;
  const added = taken(after, typing, after.slice(start, rest)).join('');
  return after.slice(0, start) + added.slice(0, Math.max(0, typing.most - start - end)) + after.slice(rest);
}

/** How a surname may stand on a ticket: as somebody writes it, or as carriers print it. */
export const surnamesOnTickets = (product: 'flight' | 'bus', surname: string) => [
  ...new Set([surname, ...[COUNTRY_CODE_TR, ''].map((of) => afterTyping('', surname, ticketName(product, of)))]),
];

/** The prefix stays, whatever happens to it. */
export const mileNumberAfter = (typed: string) => milePrefix + typed.replace(/\D/g, '').slice(0, 9);
