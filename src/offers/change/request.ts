import type { BasketModel } from '@/basket/flightBasket';
import type { FlightSegment } from '@/basket/segment';
import { type Id, isSameId } from '@/core/reply';
import { post, type SecurityHeaderModel } from '@/core/requests';
import { URL_REISSUE_INSERT_OFFER } from '@/core/settings';
import { AutomatedOfferSegmentType } from '../flights';
import type { ChosenFlight } from '../slice';
import { getNewLegs, getOldLegs, type NewFlights, type NewLeg, type OldLeg } from './legs';

/** The segments of a route as API fields. */
function getReissueFields(segments: readonly FlightSegment[]) {
  const getDate = (time = '') => time.slice(0, 10);
  const getClockTime = (time = '') => time.slice(11, 16);
  return {
    DepartureDates: segments.map(({ DepartureDate }) => getDate(DepartureDate)),
    DepartureTimes: segments.map(({ DepartureDate }) => getClockTime(DepartureDate)),
    ArrivalDates: segments.map(({ ArrivalDate }) => getDate(ArrivalDate)),
    ArrivalTimes: segments.map(({ ArrivalDate }) => getClockTime(ArrivalDate)),
    Origins: segments.map(({ Origin }) => Origin),
    Destinations: segments.map(({ Destination }) => Destination),
    FlightCodes: segments.map(({ MarketingAirline }) => MarketingAirline),
    FlightNos: segments.map(({ FlightNo }) => FlightNo),
    FlightClasses: segments.map(({ BookingClass }) => BookingClass),
  };
}

interface ChangeOfferRequest {
  readonly basket: BasketModel;
  readonly passengers: readonly Id[];
  readonly oldFlights: readonly ChosenFlight[];
  readonly chosenFlights: NewFlights;
}
interface Pair {
  readonly old: OldLeg;
  readonly next: NewLeg;
}
const { DEPARTURE, RETURN, ALL } = AutomatedOfferSegmentType;

/** The changes per ticket: one entry for both directions if they share a ticket. */
export function getFieldsByPassenger({ basket, passengers, oldFlights, chosenFlights }: ChangeOfferRequest) {
  const next = getNewLegs(chosenFlights);
  const pairs = getOldLegs(basket, oldFlights).flatMap((old, index) => {
    const leg = next[index];
    return leg ? { old, next: leg } : [];
  });
  const [first, second] = pairs;
  const isOneTicket = !!second && isSameId(first!.old.product.Id, second.old.product.Id);
  const entries = isOneTicket ? [pairs] : pairs.map((pair) => [pair]);
  const fields = (own: readonly Pair[], passenger: Id) => {
    const { product, isDeparture } = own[0]!.old;
    const type = isOneTicket ? ALL : isDeparture ? DEPARTURE : RETURN;
    return {
      TicketId: product.Tickets.find(({ PassengerId }) => isSameId(PassengerId, passenger))?.Id,
      ProductId: product.Id,
      DetailId: own[0]!.next.Id,
      SegmentType: type.id,
      ReissueChanges: own.map((pair) => ({
        Old: getReissueFields(pair.old.leg.Segments),
        New: getReissueFields(pair.next.Segments),
      })),
    };
  };
  return passengers.flatMap((passenger) => entries.map((own) => fields(own, passenger)));
}
export const insertReissueOffer = (request: ChangeOfferRequest, header: SecurityHeaderModel) =>
  post(URL_REISSUE_INSERT_OFFER, header, {
    BasketId: request.basket.basketId,
    FieldsByTicketId: getFieldsByPassenger(request),
  });
