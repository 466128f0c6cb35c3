import type * as Phone from './focus';

/** Windows of the browser remember by themselves where the focus was. */
export const lastTouched: typeof Phone.lastTouched = () => null;
export const setTouched = () => {};

/** The page stays where it is: it may be moving there already. */
export const takeFocus: typeof Phone.takeFocus = (view) =>
  (view as unknown as HTMLElement | null)?.focus({ preventScroll: true });
