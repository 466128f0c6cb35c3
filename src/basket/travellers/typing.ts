import { milePrefix } from './traveller';

/** What a field takes: one sign, and how many in all. */
export interface Typing {
  readonly fits: RegExp;
  readonly most: number;
}
export const typing = {
  /** Carriers of flights print no blanks. */
  flightName: { fits: /[A-Za-zÇçĞğİıÖöŞşÜü]/, most: 999 },
  busName: { fits: /[A-Za-zÇçĞğİıÖöŞşÜü ]/, most: 999 },
  /** Of an account: any letters. */
  name: { fits: /[^\d!#$%^&*()_+\-=[\]{};':|,.<>/?@"\\]/, most: 999 },
  citizenNo: { fits: /\d/, most: 11 },
  passportNo: { fits: /\w/, most: 11 },
} as const satisfies Record<string, Typing>;

/**
 * What stands in a field after a change. Only what was added is looked at, sign by sign, so that a filled-in name with a
 * sign that nobody could type can still be corrected.
 */
export function afterTyping(before: string, after: string, { fits, most }: Typing) {
  const shorter = Math.min(before.length, after.length);
  let start = 0;
  while (start < shorter && before[start] === after[start]) start += 1;
  let end = 0;
  while (end < shorter - start && before.at(-1 - end) === after.at(-1 - end)) end += 1;
  const rest = after.length - end;
  const added = [...after.slice(start, rest)].filter((sign) => fits.test(sign)).join('');
  return after.slice(0, start) + added.slice(0, Math.max(0, most - start - end)) + after.slice(rest);
}

/** The prefix stays, whatever happens to it. */
export const mileNumberAfter = (typed: string) => milePrefix + typed.replace(/\D/g, '').slice(0, 9);
