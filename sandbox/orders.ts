import type { Call } from './api';
import { kept } from './kept';

/** What the world shall do next: `{ what: 'seatGone', about: '12' }`. Each area says which names it knows. */
export interface Order {
  readonly what: string;
  /** Which seat, room, fare …; any when absent. */
  readonly about?: string;
  /** By how much, to which … */
  readonly value?: number | string;
  /** How many times it happens; 1 when absent. */
  times?: number;
}
const orders = kept('orders', () => [] as Order[]);
export const give = (key: string, order: Order) => orders(key).push({ ...order });
export const waiting = (key: string): readonly Order[] => orders(key);

/** Whether a test has ordered this to happen now; asking uses the order up. */
export function ordered({ key }: Pick<Call, 'key'>, what: string, about?: string | number): Order | undefined {
  const all = orders(key);
  const at = all.findIndex((one) => one.what === what && (one.about === undefined || one.about === String(about)));
  const found = all[at];
  if (found) {
    found.times = (found.times ?? 1) - 1;
    if (found.times < 1) all.splice(at, 1);
  }
  return found;
}
