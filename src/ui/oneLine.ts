/** A date, a sum or a number that stays on one line. */
export const oneLine = (text: string) => text.replaceAll(' ', '\u00a0');
