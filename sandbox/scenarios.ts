import type { Call } from './api';
import { keyedStore } from './keyedStore';

/** An event to simulate, such as `{ what: 'seatGone', about: '12' }`. */
export interface Scenario {
  readonly what: string;
  /** The affected seat, room, fare …; absent: any. */
  readonly about?: string;
  /** Such as a percentage. */
  readonly value?: number | string;
  /** Number of times; 1 if absent. */
  times?: number;
}
const scenarios = keyedStore('scenarios', () => [] as Scenario[]);
export const addScenario = (key: string, scenario: Scenario) => scenarios(key).push({ ...scenario });

/** Returns the matching scenario, if any, and uses it up. */
export function takeScenario({ key }: Pick<Call, 'key'>, what: string, about?: string | number): Scenario | undefined {
  const all = scenarios(key);
  const at = all.findIndex((one) => one.what === what && (one.about === undefined || one.about === String(about)));
  const found = all[at];
  if (found) {
    found.times = (found.times ?? 1) - 1;
    if (found.times < 1) all.splice(at, 1);
  }
  return found;
}
