import { createObservable } from '@/core/observable';
import type { Purchase } from './purchase';
import type { BankResult } from './returnUrl';

/** The current payment. Screens only display it, so it is safe to mount them twice. */
interface ActivePayment {
  /** Key of the stored pending payment. */
  readonly id: string;
  readonly purchase: Purchase;
  readonly stage: 'starting' | 'bank' | 'completing' | 'paid' | 'over';
  readonly bankUrl?: string;
  /** Call it with the bank's result. */
  readonly onResult?: (result: BankResult) => void;
  readonly result?: unknown;
  /** The success page has been opened. */
  readonly isShown?: boolean;
  readonly isBySavedCard: boolean;
}
export const activePayment = createObservable<ActivePayment | undefined>(undefined);
/** Changes nothing if the traveller has started another payment. */
export const updatePayment = (id: string, change: Partial<ActivePayment>) =>
  activePayment.update((old) => (old?.id === id ? { ...old, ...change } : old));
