export const weights = [
  [400, 'Regular'],
  [500, 'Medium'],
  [600, 'SemiBold'],
  [700, 'Bold'],
] as const;

/** Browsers load only these characters: Latin with all accents, marks of punctuation, arrows, money. */
export const inBrowser = (code: number) =>
  code < 0x180 ||
  (code >= 0x2010 && code < 0x2040) ||
  (code >= 0x2190 && code < 0x2194) ||
  '₺€₽−'.includes(String.fromCodePoint(code));
