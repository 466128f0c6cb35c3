import { busily } from '@/core/busy';
import type { Day } from '@/core/day';
import { handleApiError } from '@/core/errors';
import { navigate } from '@/core/navigation';
import { confirm } from '@/core/popups';
import { refuse } from '@/core/refuse';
import { ask } from '@/core/session';
import type { Step } from '@/core/state';
import { type FlightSearchCriteria, SET_FLIGHT_SEARCH_CRITERIA } from '@/criteria/flightSearch';
import { PaxTypes } from '@/criteria/passengers';
import type { AirportAutoCompleteItem } from '@/criteria/places';
import { CabinClass, TripType } from '@/criteria/trip';
import type { BookedLeg } from '../flights';
import { areOnSameProducts, type OfferPassenger } from '../passengers';
import { reissuedFlights, SET_REISSUE_NEW_OFFER_FLIGHTS, SET_REISSUE_NEW_OFFER_PASSENGERS } from '../slice';
import { isBackTooEarly, isSameFlights } from './legs';
import { insertReissueOffer } from './request';

/** Whose tickets change. An infant needs a lap. */
export const choosePassengers =
  (chosen: readonly OfferPassenger[]): Step =>
  (dispatch) => {
    const count = (...types: readonly number[]) => chosen.filter(({ paxType }) => types.includes(paxType)).length;
    const hasLaps = count(PaxTypes.INFANT.id) <= count(PaxTypes.ADULT.id, PaxTypes.SENIOR.id);
    const refused = dispatch(
      refuse([
        ['passengers', !chosen.length, 'AutomatedOfferValidatePassengersNewOffer'],
        ['passengers', !hasLaps, 'ErrorCodeAutomatedOfferInfantCountExceedsAdultCount'],
        ['passengers', !areOnSameProducts(chosen), 'AutomatedOfferSelectedPassengersNotOperatableTogether'],
      ]),
    );
    if (refused) return;
    dispatch(SET_REISSUE_NEW_OFFER_PASSENGERS(chosen.map(({ id }) => id)));
    dispatch(navigate('ReissueSearchForm'));
  };

/** These sell each other's flights. */
const partners = [
  ['AJ', 'TK'],
  ['XG', 'XQ'],
];
/** The airlines to which a ticket can change: its own, and their partners. */
export function airlinesOf({ product }: BookedLeg): readonly string[] {
  const own = product.Legs.flatMap(({ Segments }) => Segments.map(({ MarketingAirline }) => MarketingAirline));
  const more = partners.filter((both) => both.some((code) => own.includes(code))).flat();
  return [...new Set([...own, ...more])];
}

export interface ChangeSearch {
  /** The ways that change, the way there first. */
  readonly legs: readonly BookedLeg[];
  readonly origin: AirportAutoCompleteItem;
  readonly destination: AirportAutoCompleteItem;
  readonly departure: Day;
  readonly return: Day;
}
/** Looks for new flights of the same airline. */
export const searchFlights =
  ({ legs, origin, destination, ...date }: ChangeSearch): Step =>
  (dispatch, getState) => {
    const refused = dispatch(refuse([['flights', !legs.length, 'AutomatedOfferValidateSegmentsNewReissueOffer']]));
    if (refused) return;
    const { passengers } = getState().Shared.reissueOperations.newOffer.choosePassenger;
    const paxes: { [type: number]: number } = {};
    for (const { Id, Type } of reissuedFlights(getState())?.passengers ?? [])
      if (passengers.includes(Id ?? 0)) paxes[Type ?? 0] = (paxes[Type ?? 0] ?? 0) + 1;
    const [first, second] = legs;
    const criteria: FlightSearchCriteria = {
      tripType: {
        oneWay: { type: TripType.OneWay, isSelected: !second },
        roundTrip: { type: TripType.RoundTrip, isSelected: !!second },
      },
      originDestination: { origin, destination, history: [] },
      date,
      preferences: {
        passengerAndClass: { paxes, cabin: CabinClass.Economy.desc },
        refundable: false,
        nonStop: false,
        includedAirlines: { departure: airlinesOf(first!), return: second && airlinesOf(second) },
      },
      campaign: { code: '' },
      isReissue: true,
    };
    const flights = legs.map(({ product, isDeparture }) => ({ productId: product.Id, isDeparture }));
    dispatch(SET_REISSUE_NEW_OFFER_FLIGHTS(flights));
    dispatch(SET_FLIGHT_SEARCH_CRITERIA(criteria));
    dispatch(navigate('ReissueFlightSearch'));
  };

const sendDemand =
  (demand: Parameters<typeof insertReissueOffer>[0]): Step<Promise<void>> =>
  async (dispatch) => {
    const reply = await dispatch(busily(ask(insertReissueOffer, demand), 'sendOffer'));
    if (!reply) return;
    if (reply.failure) return dispatch(handleApiError(reply.failure, 'sendOffer'));
    dispatch(navigate('ReissueSendOfferSuccess'));
  };

/** Asks the agency what the change costs. */
export const sendOffer = (): Step => (dispatch, getState) => {
  const { Shared, Flight } = getState();
  const basket = reissuedFlights(getState());
  if (!basket) return;
  const { choosePassenger, chooseFlights } = Shared.reissueOperations.newOffer;
  const { passengers } = choosePassenger;
  const { flights: oldFlights } = chooseFlights;
  const { chosenFlights } = Flight.search.base;
  const isSame = isSameFlights(basket, oldFlights, chosenFlights);
  if (dispatch(refuse([['flights', isSame, 'AutomatedOfferReissueDemandOfferNotice']]))) return;
  const send = () => dispatch(sendDemand({ basket, passengers, oldFlights, chosenFlights }));
  if (!isBackTooEarly(basket, passengers, oldFlights, chosenFlights)) void send();
  else dispatch(confirm('OffersBackTooEarly', 'MasterNo', 'MasterYes', send));
};
