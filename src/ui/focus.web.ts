import type * as Phone from './focus';

/** The page stays where it is: it may be moving there already. */
export const takeFocus: typeof Phone.takeFocus = (view) =>
  (view as unknown as HTMLElement | null)?.focus({ preventScroll: true });
