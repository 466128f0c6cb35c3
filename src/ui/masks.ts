/** "9" takes a digit, "A" a letter, "*" either; the field writes every other sign itself. */
export const masks = {
  expiryDate: { pattern: '99/99', maxLength: 5 },
  creditCard: { pattern: '9999 9999 9999 9999', maxLength: 19 },
  phoneNumber: { pattern: '9 999 999 99 99', maxLength: 15 },
  phoneNumber2: { pattern: '999 999 99 99', maxLength: 14 },
  nameSurname: { pattern: 'AAA', maxLength: 50 },
  hesCode: { pattern: '****-****-**', maxLength: 12 },
  otpToken: { pattern: Array(20).fill('9').join('  '), maxLength: 50 },
  verificationToken: { pattern: '* * * * * *', maxLength: 11 },
} as const;
export type MaskName = keyof typeof masks;

const classes: { readonly [symbol: string]: RegExp } = { '9': /\d/, A: /\p{L}/u, '*': /[\p{L}\d]/u };

/** Cards have two digits for each; people and browsers also write "1/30", "01/2030" and "2030-01". */
const shortExpiry = (typed: string) =>
  typed
    .trim()
    .replace(/^(\d{4})\D(\d\d)$/, '$2/$1')
    .replace(/^(\d)\s*[/.-]/, '0$1/')
    .replace(/^(\d\d\D*)20(\d{1,2})$/, '$1$2');

/** Lays a pattern over what was typed. A sign of the pattern appears with the character behind it, so that it can be deleted. */
export function applyMask(typed: string, name: MaskName): string {
  const { pattern, maxLength } = masks[name];
  const given = name === 'expiryDate' ? shortExpiry(typed) : typed;
  const characters = [...given].filter((character) => classes['*']!.test(character));
  let masked = '';
  let signs = '';
  for (const symbol of pattern) {
    const fits = classes[symbol];
    if (!fits) {
      signs += symbol;
      continue;
    }
    while (characters.length && !fits.test(characters[0]!)) characters.shift();
    if (!characters.length) break;
    masked += signs + characters.shift();
    signs = '';
  }
  return masked.slice(0, maxLength).trimEnd();
}
