import { getLanguage, waitForTexts } from '@/core/dictionary';
import { handleApiError } from '@/core/errors';
import { openReissueOperations } from '@/core/links';
import { refreshPoints } from '@/core/memberDetails';
import { navigate } from '@/core/navigation';
import { type PopupModel, showMessage } from '@/core/popups';
import { type Failure, post, type Reply, type SecurityHeaderModel } from '@/core/requests';
import { isError, mayHaveSucceeded } from '@/core/serverError';
import { isSessionExpired, queryApi } from '@/core/session';
import type { Thunk } from '@/core/state';
import { userIsMember } from '@/core/user';
import { wait } from '@/core/wait';
import { withLock } from '@/platform/lock';
import { getBookingLinkKey, openBooking } from './openBooking';
import {
  loadPendingPayments,
  markAbandoned,
  PaymentSummary,
  removePendingPayment,
  settlePayment,
} from './pendingPayments';
import type { Purchase, StoredRequest } from './purchase';
import { markPaid } from './recentlyPaid';

/** Only the payer can query a payment; they may sign in again. */
const belongsToOtherUser = (failure?: Failure) => isError(failure, 'BasketBelongsToOtherUserError', 'UserLoginNeeded');
const isUndecided = (failure?: Failure) =>
  mayHaveSucceeded(failure) || isSessionExpired(failure) || belongsToOtherUser(failure);

/**
 * Completes a purchase. Only a success or a refusal with a reason is final; anything else is retried until the timeout.
 */
export const completeWithRetry =
  <Data = object>(
    { path, body }: StoredRequest,
    parse?: (reply?: object) => Data,
    timeout = 20_000,
  ): Thunk<Promise<Reply<Data>>> =>
  async (dispatch) => {
    const startedAt = Date.now();
    for (;;) {
      let directReply: Reply<Data> | undefined;
      const send = async (_: unknown, header: SecurityHeaderModel) => {
        directReply = await post(path, header, body, parse);
        return directReply;
      };
      const reply = await dispatch(queryApi(send, {}));
      // A failed sign-in or an empty reply says nothing about the payment
      if (reply === directReply && !isUndecided(reply.failure) && (reply.failure || reply.data !== undefined))
        return reply;
      if (Date.now() - startedAt >= timeout) return { failure: 'noResponse' };
      await wait(3000);
    }
  };

/** Shown if the app was closed on the bank's page. */
const showInterrupted =
  ({ basketId }: PaymentSummary): Thunk<Promise<void>> =>
  async (dispatch) => {
    await dispatch(waitForTexts());
    const button = (key: string, onPress?: () => unknown) => ({ text: dispatch(getLanguage(key)) ?? '', onPress });
    const openChanges = () => dispatch(openReissueOperations({ basketId }));
    const buttons = [button('MasterOkayTamamFirstLetterUppercase'), button('PaymentSeeChange', openChanges)];
    dispatch(showMessage('PaymentChangeInterrupted', { buttons }));
  };

/** Reports a payment that succeeded later, and refreshes the points. */
const showPaymentFound =
  ({ basketId, product, isGuests, found = 'PaymentFoundPaid' }: PaymentSummary): Thunk<Promise<void>> =>
  async (dispatch, getState) => {
    await dispatch(waitForTexts());
    const isMember = !isGuests && userIsMember(getState());
    const text = (key: string) => dispatch(getLanguage(key)) ?? '';
    const open = () => product && dispatch(openBooking({ product, basketId }, isMember));
    const bookingLink = { text: text(getBookingLinkKey(isMember)), onPress: open };
    const okay = { text: text('MasterOkayTamamFirstLetterUppercase') };
    // Guests have no other link to the booking
    const popup = { buttons: isMember ? [okay, bookingLink] : [bookingLink], options: { cancelable: isMember } };
    dispatch(showMessage(found, product && popup));
    dispatch(refreshPoints());
  };

/** For a purchase that completed after its page was closed. */
export const showPaymentSucceeded = (purchase: Purchase) => showPaymentFound(PaymentSummary(purchase));

/** Offers to pay again for flights, which stay reserved for a while: nothing else leads back to the payment. */
const getPayAgainPopup =
  ({ basketId, product }: PaymentSummary): Thunk<Partial<PopupModel>> =>
  (dispatch) => {
    if (product !== 'flight') return {};
    const button = (key: string, onPress?: () => unknown) => ({ text: dispatch(getLanguage(key)) ?? '', onPress });
    const pay = () => dispatch(navigate('Payment', { basketId }));
    return { buttons: [button('MasterOkayTamamFirstLetterUppercase'), button('FlightPayment', pay)] };
  };

const resuming = new Set<string>();
const resumePayment =
  (paymentId: string, timeout?: number): Thunk<Promise<void>> =>
  async (dispatch) => {
    const pending = (await loadPendingPayments())[paymentId];
    if (!pending) return;
    if (pending.isOnlyTold) {
      await removePendingPayment(paymentId);
      return dispatch(showInterrupted(pending));
    }
    // Without confirmation, the reply may describe another point conversion
    const isConclusive = !pending.until || !!pending.product;
    // No parser: an unreadable booking counts as paid, too
    const { failure } = await dispatch(completeWithRetry(pending, undefined, timeout));
    if (failure === 'noResponse') return;
    if (!failure) {
      if (!(await settlePayment(paymentId))) return;
      markPaid(pending.basketId);
      return dispatch(isConclusive ? showPaymentFound(pending) : refreshPoints());
    }
    const mayStillSucceed = Date.now() < (pending.until ?? 0) && isError(failure, 'NoPaymentsInBasketError');
    await (mayStillSucceed ? markAbandoned(paymentId) : removePendingPayment(paymentId));
    if (pending.isLeft || !isConclusive) return;
    void dispatch(
      handleApiError(failure, 'takeUpPayments', mayStillSucceed ? dispatch(getPayAgainPopup(pending)) : undefined),
    );
  };
/**
 * Completes payments that a crash, a reload or a lost connection interrupted. Waits for those still running, also in
 * other tabs.
 */
export const resumePayments =
  (timeout?: number): Thunk<Promise<void>> =>
  async (dispatch) => {
    const open = Object.keys(await loadPendingPayments()).filter((payment) => !resuming.has(payment));
    await Promise.all(
      open.map(async (payment) => {
        resuming.add(payment);
        await withLock(payment, () => dispatch(resumePayment(payment, timeout)));
        resuming.delete(payment);
      }),
    );
  };
