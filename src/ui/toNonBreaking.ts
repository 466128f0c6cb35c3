import { scaledWidth } from '@/platform/window';

/** Keeps a date, an amount or a number on one line, except at the largest font sizes, where it may be too long. */
export const toNonBreaking = (text: string) =>
  scaledWidth < 210 ? text : text.replaceAll(' ', '\u00a0').replaceAll('/', '/\u2060');
