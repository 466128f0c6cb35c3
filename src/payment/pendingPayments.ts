import { removeStoredBookings, storeOpenedBookings } from '@/core/openedBookings';
import { isSameId } from '@/core/reply';
import type { Failure } from '@/core/requests';
import { read, write } from '@/core/storage';
import { withLock } from '@/platform/lock';
import type { ApprovalStage } from './completionOutcome';
import type { Purchase, StoredRequest } from './purchase';

/** Data for the "payment succeeded" message. */
export interface PaymentSummary extends Pick<Purchase, 'basketId' | 'product' | 'memberId' | 'subject'> {
  /** Text key of the message. */
  readonly found?: string;
}
export const PaymentSummary = (purchase: Purchase): PaymentSummary => {
  const { basketId, product, memberId, subject, texts } = purchase;
  return { basketId, product, memberId, subject, found: texts.found };
};
/** A payment that may have succeeded, and the call to complete it. */
export interface PendingPayment extends StoredRequest, PaymentSummary {
  /** Deadline for the bank's approval; absent once approved. */
  readonly until?: number;
  readonly approvedAt?: number;
  /** The traveller left the bank's page, or was told that the payment failed. */
  readonly isLeft?: boolean;
  /**
   * The server's latest refusal. It may concern a basket that the traveller has opened meanwhile, so only the next one is
   * final.
   */
  readonly refusal?: Failure;
  /** The purchase is complete, but the traveller hasn't seen that yet. */
  readonly isCompleted?: boolean;
  /** The traveller knows that the approved payment is still without a booking. */
  readonly isReported?: boolean;
}
/** Keyed by payment, since a basket may be paid again, also in another tab. */
type PendingPayments = { readonly [payment: string]: PendingPayment };

/** The payments that couldn't be stored, such as on a full phone. They replace the stored ones. */
let unstoredPayments: PendingPayments | undefined;
const readPayments = async () => unstoredPayments ?? (await read<PendingPayments>('UNFINISHED_PAYMENTS')) ?? {};
/** Waits for earlier changes. */
export const loadPendingPayments = () => withLock('unfinished payments', readPayments);
const updatePendingPayments = (next: (all: PendingPayments) => PendingPayments) =>
  withLock('unfinished payments', async () => {
    const all = next(await readPayments());
    unstoredPayments = all;
    if (await write(all, 'UNFINISHED_PAYMENTS')) unstoredPayments = undefined;
    await (Object.keys(all).length ? storeOpenedBookings() : removeStoredBookings());
  });

const hour = 60 * 60 * 1000;
/** `bankPaymentId`: absent until the bank has approved the payment. */
export const savePendingPayment = async (paymentId: string, purchase: Purchase, bankPaymentId?: string | 0) => {
  const pending: PendingPayment = {
    ...purchase.complete(bankPaymentId ?? 0),
    ...PaymentSummary(purchase),
    ...(bankPaymentId === undefined ? { until: Date.now() + hour } : { approvedAt: Date.now() }),
  };
  await updatePendingPayments((all) => ({ ...all, [paymentId]: pending }));
  return pending;
};
export const getApprovalStage = ({ until }: PendingPayment): ApprovalStage =>
  until === undefined ? 'approved' : Date.now() < until ? 'open' : 'expired';
/** Whether the outcome has been unknown for a day. */
export const isOverdue = ({ until, approvedAt = until ?? 0 }: PendingPayment) => Date.now() > approvedAt + 24 * hour;
export const removePendingPayment = (paymentId: string) =>
  updatePendingPayments(({ [paymentId]: _, ...others }) => others);
export const updatePendingPayment = (
  paymentId: string,
  change: Pick<PendingPayment, 'isLeft' | 'isReported' | 'refusal'>,
) => updatePendingPayments((all) => (all[paymentId] ? { ...all, [paymentId]: { ...all[paymentId], ...change } } : all));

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
