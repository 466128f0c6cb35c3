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
  /** Called with the bank's result, or nothing if the user left its page. */
  readonly onResult?: (result?: BankResult) => void;
  readonly result?: unknown;
  /** The success page has been opened. */
  readonly isShown?: boolean;
  readonly isBySavedCard: boolean;
}
export const activePayment = createObservable<ActivePayment | undefined>(undefined);
export const updatePayment = (change: Partial<ActivePayment>) =>
  activePayment.update((old) => old && { ...old, ...change });
