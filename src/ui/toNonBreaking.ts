/** Keeps a date, an amount or a number on one line. */
export const toNonBreaking = (text: string) => text.replaceAll(' ', '\u00a0');
