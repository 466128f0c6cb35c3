export interface Screens {
  /** The number of steps back, including overlays. */
  readonly depth: () => number;
  readonly path: () => string;
  readonly back: () => void;
}

/** No-op: phones have no URL history. */
export const syncBrowserHistory = (_: Screens) => () => {};
export const getStartPath = () => '/';
