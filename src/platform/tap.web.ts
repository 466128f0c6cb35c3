import type * as Phone from './tap';

/** The browser counts the clicks of a double click. */
export const isSecondTap: typeof Phone.isSecondTap = ({ nativeEvent }) =>
  ((nativeEvent as unknown as MouseEvent).detail ?? 0) > 1;
