import { basketRequest } from '@/basket/api';
import { AutomatedOfferStatus, AutomatedOfferType } from '@/basket/automatedOffers';
import { fillUserDetails } from '@/core/memberDetails';
import { type Id, list, number, record, withDefault } from '@/core/reply';
import { type Failure, post, type Reply, type SecurityHeaderModel } from '@/core/requests';
import { Error as ServerError } from '@/core/serverError';
import { API_CALL, queryApi } from '@/core/session';
import { URL_CONFIRM_CONVERT_CC_POINTS, URL_GET_OFFERS, URL_OFFER_CHECKOUT } from '@/core/settings';
import type { Thunk } from '@/core/state';
import { wait } from '@/core/wait';
import { withActiveBasket } from './activeBasket';
import { type CompletionOutcome, getCompletionOutcome } from './completionOutcome';
import { getApprovalStage, type PendingPayment } from './pendingPayments';

/** `data` is undefined if the purchase is complete, but the reply doesn't describe it. */
export interface CompletionResult<Data = unknown> {
  readonly outcome: CompletionOutcome;
  readonly data?: Data;
  readonly failure?: Failure;
}

const { id: changeType } = AutomatedOfferType.REISSUE;
const createOffersRequest = (basketId: Id) => ({
  path: URL_GET_OFFERS,
  body: { BasketId: basketId, OfferType: changeType },
});
/** The API completes the purchase of the basket or change that the session has loaded last. */
const getBasketRequest = ({ path, product, basketId }: PendingPayment) =>
  path === URL_OFFER_CHECKOUT ? createOffersRequest(basketId) : product && basketRequest[product](basketId);

const sendCompletion =
  <Data>(
    pending: PendingPayment,
    parse?: (reply: unknown) => Data | undefined,
  ): Thunk<Promise<Reply<Data | undefined>>> =>
  async (dispatch) => {
    // Errors of signing in or loading the basket say nothing about the payment
    let reply: Reply<Data | undefined> = { failure: 'noResponse' };
    const send = API_CALL(async (_: unknown, header: SecurityHeaderModel) => {
      reply = await post<Data | undefined>(pending.path, header, pending.body, parse);
      return reply;
    }, {});
    const basket = getBasketRequest(pending);
    await dispatch(basket ? withActiveBasket(basket, send) : send);
    return reply;
  };

/** Retries until the outcome is final, or until the timeout in milliseconds. */
export const completeWithRetry =
  <Data = object>(
    pending: PendingPayment,
    parse?: (reply: unknown) => Data | undefined,
    timeout = 20_000,
  ): Thunk<Promise<CompletionResult<Data>>> =>
  async (dispatch) => {
    const startedAt = Date.now();
    let isBooked = false;
    for (;;) {
      const { data, failure } = await dispatch(sendCompletion(pending, parse));
      const outcome = await dispatch(getCompletionOutcome(failure, getApprovalStage(pending)));
      // After a success, a refusal only says that there is nothing left to complete
      if (isBooked && outcome !== 'unknown') return { outcome: 'booked', data };
      if (outcome === 'refused' || outcome === 'unpaid' || data !== undefined) return { outcome, data, failure };
      // Repeat the request once to get the booking
      if (outcome === 'booked') isBooked = true;
      if (Date.now() - startedAt >= timeout) return isBooked ? { outcome: 'booked' } : { outcome, failure };
      await wait(3000);
    }
  };

const noPayment = ServerError({ Type: 'ErrorCodePayment', Name: 'NoPaymentsInBasketError' });

const OffersResponse = record({
  Offers: withDefault(list(record({ LastStatus: number, OfferType: withDefault(number, changeType) })), []),
});
const acceptedStatuses: readonly unknown[] = [
  AutomatedOfferStatus.Accepted.id,
  AutomatedOfferStatus.AcceptedAdoptedByCallCenter.id,
];
/** Whether a change of tickets is paid, but not completed. */
const getIsChangePaid = ({ basketId }: PendingPayment, header: SecurityHeaderModel) => {
  const { path, body } = createOffersRequest(basketId);
  return post(path, header, body, (reply) =>
    OffersResponse(reply)?.Offers.some(
      ({ LastStatus, OfferType }) => OfferType === changeType && acceptedStatuses.includes(LastStatus),
    ),
  );
};

/** Undefined if the balance couldn't be loaded. */
const fetchPoints: Thunk<Promise<number | undefined>> = async (dispatch) => {
  const points = { IsUserPointTotalRequired: true, IsUserDetailRequired: false, IsUserAddressRequired: false };
  const reply = await dispatch(fillUserDetails(points, true));
  return reply?.data?.user?.UserPointTotal?.TotalUsablePoint;
};

/** Completes a purchase that the traveller or the app has left. Without the bank's approval, it may be unpaid. */
export const completeIfPaid =
  (pending: PendingPayment): Thunk<Promise<CompletionResult>> =>
  async (dispatch) => {
    const complete = completeWithRetry(pending, undefined, 0);
    const fail = async (failure: Failure): Promise<CompletionResult> => ({
      outcome: await dispatch(getCompletionOutcome(failure, getApprovalStage(pending))),
      failure,
    });
    if (getApprovalStage(pending) === 'approved') return dispatch(complete);
    // Completing an unpaid change would charge points
    if (pending.path === URL_OFFER_CHECKOUT) {
      // Loading the offers replaces the active basket, so it waits until no other call needs that
      const { data: isPaid, failure } = await dispatch(withActiveBasket(undefined, queryApi(getIsChangePaid, pending)));
      return isPaid ? dispatch(complete) : fail(failure ?? noPayment);
    }
    // Without a payment id, the reply may describe an earlier point conversion
    if (pending.path === URL_CONFIRM_CONVERT_CC_POINTS) {
      const points = await dispatch(fetchPoints);
      if (points === undefined) return fail('noResponse');
      const result = await dispatch(complete);
      return result.failure || ((await dispatch(fetchPoints)) ?? 0) > points ? result : fail(noPayment);
    }
    return dispatch(complete);
  };
