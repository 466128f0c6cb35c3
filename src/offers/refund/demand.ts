import { busily } from '@/core/busy';
import { handleApiError } from '@/core/errors';
import { navigate } from '@/core/navigation';
import { refuse } from '@/core/refuse';
import { post, type SecurityHeaderModel } from '@/core/requests';
import { ask } from '@/core/session';
import { URL_REFUND_INSERT_OFFER } from '@/core/settings';
import type { Step } from '@/core/state';
import { AutomatedOfferSegmentType, type OfferFlight, type OfferFlights } from '../flights';
import { areOnSameProducts, type OfferPassenger } from '../passengers';
import { refundedFlights, SET_REFUND_NEW_OFFER_FLIGHTS, SET_REFUND_NEW_OFFER_PASSENGERS } from '../slice';

/** Who gives tickets back. */
export const choosePassengers =
  (chosen: readonly OfferPassenger[]): Step =>
  (dispatch) => {
    const refused = dispatch(
      refuse([
        ['passengers', !chosen.length, 'AutomatedOfferValidatePassengersNewOffer'],
        ['passengers', !areOnSameProducts(chosen), 'AutomatedOfferSelectedPassengersNotOperatableTogether'],
      ]),
    );
    if (refused) return;
    dispatch(SET_REFUND_NEW_OFFER_PASSENGERS(chosen.map(({ id }) => id)));
    dispatch(navigate('RefundChooseFlight'));
  };

/** Which flights they give back. */
export const chooseFlights =
  (chosen: readonly OfferFlight[]): Step =>
  (dispatch, getState) => {
    const { passengers } = getState().Shared.refundOperations.newOffer.choosePassenger;
    const isForAll = chosen.every((flight) => passengers.every((id) => flight.passengers.includes(id)));
    const refused = dispatch(
      refuse([
        ['flights', !chosen.length, 'AutomatedOfferValidateSegmentsNewRefundOffer'],
        ['flights', !isForAll, 'OffersCheckPassengersAndFlights'],
      ]),
    );
    if (refused) return;
    const flights = chosen.map(({ productId, isDeparture }) => ({ productId, isDeparture }));
    dispatch(SET_REFUND_NEW_OFFER_FLIGHTS(flights));
    dispatch(navigate('RefundSendOffer'));
  };

const { ALL, DEPARTURE, RETURN } = AutomatedOfferSegmentType;
interface Demand {
  readonly basketId: number | string;
  readonly passengers: readonly number[];
  readonly flights: OfferFlights;
}
export const getSegmentOffers = ({ passengers: PassengerIds, flights }: Omit<Demand, 'basketId'>) => {
  const { id: SegmentType } = flights.return ? ALL : flights.departure.isDeparture ? DEPARTURE : RETURN;
  return [{ SegmentType, PassengerIds }];
};
const insertRefundOffer = ({ basketId, ...demand }: Demand, header: SecurityHeaderModel) =>
  post(URL_REFUND_INSERT_OFFER, header, {
    BasketId: basketId,
    SegmentOffersByPassengers: getSegmentOffers(demand),
  });

/** Asks the agency what the tickets are worth. */
export const sendOffer =
  (flights: OfferFlights): Step<Promise<void>> =>
  async (dispatch, getState) => {
    const basket = refundedFlights(getState());
    if (!basket) return;
    const { passengers } = getState().Shared.refundOperations.newOffer.choosePassenger;
    const call = ask(insertRefundOffer, { basketId: basket.basketId, passengers, flights });
    const reply = await dispatch(busily(call, 'sendOffer'));
    if (!reply) return;
    if (reply.failure) return dispatch(handleApiError(reply.failure, 'sendOffer'));
    dispatch(navigate('RefundSendOfferSuccess'));
  };
