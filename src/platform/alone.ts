import { inTurnOf } from './inTurn';

/** Runs a step when no other of this name runs, in any of the browser's tabs. One that breaks off lets the next go on. */
export const alone = <Result>(name: string, step: () => Promise<Result>): Promise<Result> => inTurnOf(name, step);
