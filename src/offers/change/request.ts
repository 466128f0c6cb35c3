import dayjs from 'dayjs';
import utc from 'dayjs/plugin/utc';
import type { BasketModel } from '@/basket/flightBasket';
import type { FlightSegment } from '@/basket/segment';
import { type Id, isSameId } from '@/core/reply';
import { post, type SecurityHeaderModel } from '@/core/requests';
import { URL_REISSUE_INSERT_OFFER } from '@/core/settings';
import { AutomatedOfferSegmentType } from '../flights';
import type { ChosenFlight } from '../slice';
import { getNewLegs, getOldLegs, type NewFlights, type NewLeg, type OldLeg } from './legs';

dayjs.extend(utc);

/** The segments of a route as API fields. Keeps local times. */
export function getReissueFields(segments: readonly FlightSegment[]) {
  const formatTimes = (name: 'DepartureDate' | 'ArrivalDate', format: string) =>
    // Without a time, dayjs would use the current one
    segments.map(({ [name]: time }) => (time ? dayjs.utc(time).format(format) : ''));
  return {
    DepartureDates: formatTimes('DepartureDate', 'YYYY-MM-DD'),
    DepartureTimes: formatTimes('DepartureDate', 'HH:mm'),
    ArrivalDates: formatTimes('ArrivalDate', 'YYYY-MM-DD'),
    ArrivalTimes: formatTimes('ArrivalDate', 'HH:mm'),
    Origins: segments.map(({ Origin }) => Origin),
    Destinations: segments.map(({ Destination }) => Destination),
    FlightCodes: segments.map(({ MarketingAirline }) => MarketingAirline),
    FlightNos: segments.map(({ FlightNo }) => FlightNo),
    FlightClasses: segments.map(({ BookingClass }) => BookingClass),
  };
}

export interface ChangeOfferRequest {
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
