export interface Screens {
  /** How many steps back there are: screens, popups and frames. */
  readonly depth: () => number;
  readonly path: () => string;
  readonly back: () => void;
}

/** The phone keeps no history of addresses. */
export const followHistory = (_: Screens) => () => {};
export const startPath = () => '/';
