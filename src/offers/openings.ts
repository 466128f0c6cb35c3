import { AutomatedOfferStatus, AutomatedOfferType } from '@/basket/automatedOffers';
import { type BasketSearch, getBooked } from '@/basket/calls';
import type { BasketModel } from '@/basket/flightBasket';
import { isOfferable } from '@/basket/statuses';
import { handleBookingError } from '@/core/asMember';
import { busily } from '@/core/busy';
import { handleApiError } from '@/core/errors';
import { untilSignOut } from '@/core/latest';
import type { OfferedBooking } from '@/core/links';
import { navigate, now } from '@/core/navigation';
import { showMessage } from '@/core/popups';
import type { Reply, SecurityHeaderModel } from '@/core/requests';
import { close } from '@/core/screens';
import { ask } from '@/core/session';
import type { Step } from '@/core/state';
import { PaxTypes } from '@/criteria/passengers';
import { getOffers, isActive, type Offer, type OffersReply, updateOfferStatus, updateOffersStatus } from './offer';
import {
  type BoughtBasket,
  SET_RECENT_BASKETS_PRODUCTS,
  SET_REFUND_OFFER_HISTORY,
  SET_REFUND_OPERATION_ACTIVE_BASKET,
  SET_REISSUE_OFFER_HISTORY,
  SET_REISSUE_OPERATION_ACTIVE_BASKET,
} from './slice';

/** Ten hours, and a minute for the way. */
const OFFER_TIMEOUT_MINUTES = 601;
const isTimedOut = (offer: Offer) =>
  isActive(offer) && Date.now() - Date.parse(offer.LastModifiedDate) >= OFFER_TIMEOUT_MINUTES * 60_000;

/** Ends the offers that nobody answered in time; true when there were any. */
export const checkTimeout =
  (offers: readonly Offer[] = []): Step<Promise<boolean>> =>
  async (dispatch) => {
    const late = offers.filter(isTimedOut);
    const { id: status } = AutomatedOfferStatus.PreparedUserTimeout;
    await Promise.all(
      late.map(({ Id: offerId, OfferType: offerType, Reference, BasketId }) =>
        offerType === AutomatedOfferType.REISSUE.id
          ? dispatch(ask(updateOffersStatus, { Reference, BasketId, status }))
          : dispatch(ask(updateOfferStatus, { offerId, offerType, status })),
      ),
    );
    return late.length > 0;
  };

const kinds = {
  refund: { offerType: AutomatedOfferType.REFUND.id, store: SET_REFUND_OFFER_HISTORY },
  reissue: { offerType: AutomatedOfferType.REISSUE.id, store: SET_REISSUE_OFFER_HISTORY },
} as const;
/** The offers of a booking as they stand now; undefined, and said unless `silent`, when they can't be asked for. */
export const fillOfferHistory =
  (
    kind: keyof typeof kinds,
    basketId: BasketSearch['basketId'],
    silent = false,
  ): Step<Promise<readonly Offer[] | undefined>> =>
  async (dispatch) => {
    const { offerType, store } = kinds[kind];
    const now = (): Promise<Reply<OffersReply>> =>
      dispatch(ask(getOffers, { basketId: basketId ?? undefined, offerType }));
    const isOurs = untilSignOut();
    let reply = await now();
    if (reply.data && (await dispatch(checkTimeout(reply.data.Offers)))) reply = await now();
    if (!isOurs()) return;
    if (reply.failure) return void dispatch(handleApiError(reply.failure, 'fillOfferHistory', undefined, silent));
    dispatch(store(reply.data));
    return reply.data.Offers ?? [];
  };

const fetchBasket =
  <Basket extends BoughtBasket>(
    call: (search: BasketSearch, header: SecurityHeaderModel) => Promise<Reply<Basket>>,
    { basketId, pnr, lastName }: OfferedBooking,
    again: Step<unknown>,
  ): Step<Promise<Basket | undefined>> =>
  async (dispatch) => {
    const isOurs = untilSignOut();
    const { data, failure } = await dispatch(ask(call, { basketId, bookingCode: pnr, lastName }));
    if (!isOurs()) return;
    if (failure) return void dispatch(handleBookingError(failure, 'fetchBasket', again));
    return data;
  };

const hasOfferable = ({ products }: BasketModel) => products.some(({ Tickets }) => Tickets.some(isOfferable));
/** An infant among several adults: the agency has to ask whose lap it sits on. */
function needsCall({ passengers }: BasketModel) {
  const count = (...types: readonly number[]) => passengers.filter(({ Type }) => types.includes(Type ?? -1)).length;
  return count(PaxTypes.INFANT.id) > 0 && count(PaxTypes.ADULT.id, PaxTypes.SENIOR.id) > 1;
}

const notices = {
  refund: {
    zelvi: 'AutomatedOfferOnlineRefundOfferCannotBeMadedNeedToCallNotice',
    inProgress: 'AutomatedOfferNewRefundOfferCannotBeMadeOfferInProgressNotice',
    nothing: 'AutomatedOfferNoFlightsExistToDemandRefundOfferNotice',
  },
  reissue: {
    zelvi: 'AutomatedOfferOnlineReissueOfferCannotBeMadedNeedToCallNotice',
    inProgress: 'AutomatedOfferNewReissueOfferCannotBeMadeOfferInProgressNotice',
    nothing: 'AutomatedOfferNoFlightsExistToDemandReissueOfferNotice',
  },
} as const;

/** What is still open for another booking ends: the people and flights chosen there aren't those of this one. */
const endOpen =
  (targetName: 'Refund' | 'Reissue' | 'BusRefund'): Step =>
  (dispatch) => {
    const open = now();
    if (open && close(open, targetName)) dispatch(navigate('BACK', { targetName }));
  };

/** Opens what there is to do with a booked flight: to answer an offer, to follow a demand, or to make one. */
const openFlight =
  (kind: 'refund' | 'reissue', booking: OfferedBooking, again: Step<unknown>): Step<Promise<unknown>> =>
  async (dispatch) => {
    const isRefund = kind === 'refund';
    const basket = await dispatch(fetchBasket(getBooked.flight, booking, again));
    if (!basket) return false;
    dispatch(endOpen(isRefund ? 'Refund' : 'Reissue'));
    dispatch((isRefund ? SET_REFUND_OPERATION_ACTIVE_BASKET : SET_REISSUE_OPERATION_ACTIVE_BASKET)(basket));
    const { zelvi, inProgress, nothing } = notices[kind];
    if (basket.hasZelviFlight) return dispatch(showMessage(zelvi));
    const { basketId } = basket;
    const own = await dispatch(fillOfferHistory(kind, basketId));
    const others = own && (await dispatch(fillOfferHistory(isRefund ? 'reissue' : 'refund', basketId)));
    if (!own || !others) return false;
    if (own.some(isActive)) return dispatch(navigate(isRefund ? 'RefundShowOffer' : 'ReissueShowOffer'));
    if (others.some(isActive)) return dispatch(showMessage(inProgress));
    if (!isRefund && needsCall(basket)) return dispatch(showMessage(zelvi));
    if (!hasOfferable(basket)) return dispatch(showMessage(nothing));
    return dispatch(navigate(isRefund ? 'RefundNewOffer' : 'ReissueNewOffer'));
  };

const openBus =
  (booking: OfferedBooking, again: Step<unknown>): Step<Promise<unknown>> =>
  async (dispatch) => {
    const basket = await dispatch(fetchBasket(getBooked.bus, booking, again));
    if (!basket) return;
    dispatch(endOpen('BusRefund'));
    dispatch(SET_REFUND_OPERATION_ACTIVE_BASKET(basket));
    const found = basket.products.find(({ BookingCode }) => BookingCode === booking.pnr);
    dispatch(navigate('BusRefund', { productId: booking.productId ?? found?.Id }));
  };
const openHotel =
  (booking: OfferedBooking, again: Step<unknown>): Step<Promise<unknown>> =>
  async (dispatch) => {
    const basket = await dispatch(fetchBasket(getBooked.hotel, booking, again));
    if (!basket) return;
    dispatch(SET_REFUND_OPERATION_ACTIVE_BASKET(basket));
    dispatch(navigate('HotelRefund'));
  };

type Open = (booking: OfferedBooking, again?: Step<unknown>) => Step<Promise<unknown>>;
/** A guest who signs in for a booking tries the same again, unless he came by more than this step. */
export const openRefundOperations: Open = (booking, again = (dispatch) => dispatch(openRefundOperations(booking))) => {
  const { product } = booking;
  const step = product === 'bus' ? openBus : product === 'hotel' ? openHotel : undefined;
  return busily(step ? step(booking, again) : openFlight('refund', booking, again), 'openOperations');
};
export const openReissueOperations: Open = (booking, again = (dispatch) => dispatch(openReissueOperations(booking))) =>
  busily(openFlight('reissue', booking, again), 'openOperations');

/** From trips, the lookup and links an operation is about the whole booking. */
const ofAll =
  (open: Open): Open =>
  (booking, again) =>
  (dispatch) => {
    dispatch(SET_RECENT_BASKETS_PRODUCTS(null));
    return dispatch(open(booking, again));
  };
export const operations = { refund: ofAll(openRefundOperations), reissue: ofAll(openReissueOperations) };
