import { removeStoredBookings, storeOpenedBookings } from '@/core/openedBookings';
import { isSameId } from '@/core/reply';
import { read, write } from '@/core/storage';
import { withLock } from '@/platform/lock';
import type { Purchase, StoredRequest } from './purchase';

/** Data for the "payment succeeded" message. */
export interface PaymentSummary extends Pick<Purchase, 'basketId' | 'product' | 'isGuests'> {
  /** Text key of the message. */
  readonly found?: string;
}
export const PaymentSummary = ({ basketId, product, isGuests, texts: { found } }: Purchase): PaymentSummary => ({
  basketId,
  product,
  isGuests,
  found,
});
/** A payment that may have succeeded, and the call to complete it. */
export interface PendingPayment extends StoredRequest, PaymentSummary {
  /** Deadline for the bank's confirmation; absent once confirmed. */
  readonly until?: number;
  /** The traveller left the bank's page, or was told that the payment failed. */
  readonly isLeft?: boolean;
  /** The purchase is complete, but the traveller hasn't seen that yet. */
  readonly isCompleted?: boolean;
}
/** Keyed by payment, since a basket may be paid again, also in another tab. */
type PendingPayments = { readonly [payment: string]: PendingPayment };

/** For browsers that may not store site data. */
let unstoredPayments: PendingPayments = {};
export const loadPendingPayments = async () => (await read<PendingPayments>('UNFINISHED_PAYMENTS')) ?? unstoredPayments;
const updatePendingPayments = (next: (all: PendingPayments) => PendingPayments) =>
  withLock('unfinished payments', async () => {
    const all = next(await loadPendingPayments());
    unstoredPayments = all;
    await write(all, 'UNFINISHED_PAYMENTS');
    await (Object.keys(all).length ? storeOpenedBookings() : removeStoredBookings());
  });

const hour = 60 * 60 * 1000;
export const savePendingPayment = (paymentId: string, purchase: Purchase, completion: StoredRequest, isPaid: boolean) =>
  updatePendingPayments((all) => ({
    ...all,
    [paymentId]: {
      ...completion,
      ...PaymentSummary(purchase),
      until: isPaid ? undefined : Date.now() + hour,
    },
  }));
export const removePendingPayment = (paymentId: string) =>
  updatePendingPayments(({ [paymentId]: _, ...others }) => others);
export const markAbandoned = (paymentId: string) =>
  updatePendingPayments((all) => (all[paymentId] ? { ...all, [paymentId]: { ...all[paymentId], isLeft: true } } : all));

type BookingPayment = Pick<PendingPayment, 'product' | 'path' | 'basketId'>;
/** One payment settles all attempts for a booking, but not for point conversions. */
export const isSameBooking = (one: BookingPayment, other: BookingPayment) =>
  !!one.product && one.path === other.path && isSameId(one.basketId, other.basketId);
/**
 * Marks the payment as completed and removes other attempts for its booking. Remove it once the traveller has seen the
 * result. Returns false if it was removed before.
 */
export const settlePayment = async (paymentId: string): Promise<boolean> => {
  let wasPending = false;
  await updatePendingPayments((all) => {
    const { [paymentId]: done, ...others } = all;
    wasPending = !!done;
    if (!done) return all;
    const unrelated = Object.entries(others).filter(([, each]) => !isSameBooking(each, done));
    return { ...Object.fromEntries(unrelated), [paymentId]: { ...done, isCompleted: true } };
  });
  return wasPending;
};
