export const weights = [
  [400, 'Regular'],
  [500, 'Medium'],
  [600, 'SemiBold'],
  [700, 'Bold'],
] as const;

/** Whether the web fonts include a character: Latin, punctuation, arrows and currency symbols. */
export const isWebCharacter = (code: number) =>
  code < 0x180 ||
  (code >= 0x2010 && code < 0x2040) ||
  (code >= 0x2190 && code < 0x2194) ||
  '₺€₽−'.includes(String.fromCodePoint(code));
