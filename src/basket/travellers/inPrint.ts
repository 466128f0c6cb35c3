/** Letters that are more than one of A to Z with a mark; small ones alone. */
const spelt: { readonly [letter: string]: string } = {
  ...{ ä: 'ae', ö: 'oe', ü: 'ue', å: 'aa', æ: 'ae', ø: 'oe', œ: 'oe', ß: 'ss', þ: 'th' },
  ...{ ð: 'd', đ: 'd', ħ: 'h', ı: 'i', ł: 'l', ŋ: 'n', ŧ: 't', '-': ' ' },
};
/** A sign as airlines and the last lines of passports print it, with the letters A to Z. `isLoud`: among capitals. */
export function inPrint(sign: string, isLoud: boolean) {
  const small = sign.toLowerCase();
  const letters = spelt[small];
  if (!letters) return sign.normalize('NFD').replace(/\p{M}/gu, '');
  if (small === sign) return letters;
  return isLoud ? letters.toUpperCase() : letters[0]!.toUpperCase() + letters.slice(1);
}
