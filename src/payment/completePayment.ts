import { AutomatedOfferStatus, AutomatedOfferType } from '@/basket/automatedOffers';
import { fillUserDetails } from '@/core/memberDetails';
import { list, number, record, withDefault } from '@/core/reply';
import { type Failure, post, type Reply, type SecurityHeaderModel } from '@/core/requests';
import { isError, mayHaveSucceeded, Error as ServerError } from '@/core/serverError';
import { isSessionExpired, queryApi } from '@/core/session';
import { URL_CONFIRM_CONVERT_CC_POINTS, URL_GET_OFFERS, URL_OFFER_CHECKOUT } from '@/core/settings';
import type { Thunk } from '@/core/state';
import { wait } from '@/core/wait';
import { withActiveBasket } from './activeBasket';
import type { PendingPayment } from './pendingPayments';
import type { StoredRequest } from './purchase';

/** Only the payer can query a payment; they may sign in again. */
export const belongsToOtherUser = (failure?: Failure) =>
  isError(failure, 'BasketBelongsToOtherUserError', 'UserLoginNeeded');
const isUndecided = (failure?: Failure) =>
  mayHaveSucceeded(failure) || isSessionExpired(failure) || belongsToOtherUser(failure);
const toUnknownOutcome = (failure?: Failure) => (failure && belongsToOtherUser(failure) ? failure : 'noResponse');

/**
 * Completes a purchase. Only a success or a refusal with a reason is final; anything else is retried until the timeout.
 * After that, it fails with 'noResponse', or with the server's error if the payment belongs to another user.
 * `data` is undefined if the purchase is complete, but the reply doesn't describe it.
 */
export const completeWithRetry =
  <Data = object>(
    { path, body }: StoredRequest,
    parse?: (reply: unknown) => Data | undefined,
    timeout = 20_000,
  ): Thunk<Promise<Reply<Data | undefined>>> =>
  async (dispatch) => {
    const startedAt = Date.now();
    let isComplete = false;
    for (;;) {
      let directReply: Reply<Data | undefined> | undefined;
      const send = async (_: unknown, header: SecurityHeaderModel) => {
        directReply = await post<Data | undefined>(path, header, body, parse);
        return directReply;
      };
      const reply = await dispatch(queryApi(send, {}));
      // A failed sign-in says nothing about the payment
      const isFinal = reply === directReply && !isUndecided(reply.failure);
      // After a success, a refusal only says that there is nothing left to complete
      if (isFinal && isComplete) return { data: reply.data };
      if (isFinal && (reply.failure || reply.data !== undefined)) return reply;
      // Repeat the request once to get the booking
      if (isFinal) isComplete = true;
      if (Date.now() - startedAt >= timeout)
        return isComplete ? { data: undefined } : { failure: toUnknownOutcome(reply.failure) };
      await wait(3000);
    }
  };

const notPaid = ServerError({ Type: 'ErrorCodePayment', Name: 'NoPaymentsInBasketError' });
/** Whether the server has no payment for the purchase, at least not yet. */
export const isNotPaid = (failure?: Failure) => isError(failure, notPaid.name);

const { id: changeType } = AutomatedOfferType.REISSUE;
const OffersResponse = record({
  Offers: withDefault(list(record({ LastStatus: number, OfferType: withDefault(number, changeType) })), []),
});
const acceptedStatuses: readonly unknown[] = [
  AutomatedOfferStatus.Accepted.id,
  AutomatedOfferStatus.AcceptedAdoptedByCallCenter.id,
];
/** Whether a change of tickets is paid, but not completed. */
const getIsChangePaid = ({ basketId }: PendingPayment, header: SecurityHeaderModel) =>
  post(URL_GET_OFFERS, header, { BasketId: basketId, OfferType: changeType }, (body) =>
    OffersResponse(body)?.Offers.some(
      ({ LastStatus, OfferType }) => OfferType === changeType && acceptedStatuses.includes(LastStatus),
    ),
  );

/** Undefined if the balance couldn't be loaded. */
const fetchPoints: Thunk<Promise<number | undefined>> = async (dispatch) => {
  const points = { IsUserPointTotalRequired: true, IsUserDetailRequired: false, IsUserAddressRequired: false };
  const reply = await dispatch(fillUserDetails(points, true));
  return reply?.data?.user?.UserPointTotal?.TotalUsablePoint;
};

/** Completes a purchase without the bank's confirmation. Fails with `isNotPaid` if there is no payment. */
export const completeIfPaid =
  (pending: PendingPayment): Thunk<Promise<Reply<unknown>>> =>
  async (dispatch) => {
    const complete = completeWithRetry(pending, undefined, 0);
    if (!pending.until) return dispatch(complete);
    // Completing an unpaid change would charge points
    if (pending.path === URL_OFFER_CHECKOUT) {
      const { data: isPaid, failure } = await dispatch(withActiveBasket(undefined, queryApi(getIsChangePaid, pending)));
      if (failure) return { failure: toUnknownOutcome(failure) };
      return isPaid ? dispatch(complete) : { failure: notPaid };
    }
    // Without a payment id, the reply may describe an earlier point conversion
    if (pending.path === URL_CONFIRM_CONVERT_CC_POINTS) {
      const points = await dispatch(fetchPoints);
      if (points === undefined) return { failure: 'noResponse' };
      const reply = await dispatch(complete);
      return reply.failure || ((await dispatch(fetchPoints)) ?? 0) > points ? reply : { failure: notPaid };
    }
    return dispatch(complete);
  };
