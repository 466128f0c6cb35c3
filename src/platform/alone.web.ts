import type * as Phone from './alone';
import { inTurnOf } from './inTurn';

// Over plain http a browser has no locks: then tabs don't know of each other
export const alone: typeof Phone.alone = (name, step) =>
  globalThis.navigator?.locks ? navigator.locks.request(name, step) : inTurnOf(name, step);
