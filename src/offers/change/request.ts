import dayjs from 'dayjs';
import utc from 'dayjs/plugin/utc';
import type { BasketModel } from '@/basket/flightBasket';
import type { FlightSegment } from '@/basket/segment';
import { post, type SecurityHeaderModel } from '@/core/requests';
import { URL_REISSUE_INSERT_OFFER } from '@/core/settings';
import { AutomatedOfferSegmentType } from '../flights';
import type { ChosenFlight } from '../slice';
import { type NewFlights, type NewLeg, newLegs, type OldLeg, oldLegs } from './legs';

dayjs.extend(utc);

/** A way, flight by flight. Times without a zone stay as they are written. */
export function getReissueFields(segments: readonly FlightSegment[]) {
  const times = (name: 'DepartureDate' | 'ArrivalDate', format: string) =>
    segments.map((segment) => dayjs.utc(segment[name]).format(format));
  return {
    DepartureDates: times('DepartureDate', 'YYYY-MM-DD'),
    DepartureTimes: times('DepartureDate', 'HH:mm'),
    ArrivalDates: times('ArrivalDate', 'YYYY-MM-DD'),
    ArrivalTimes: times('ArrivalDate', 'HH:mm'),
    Origins: segments.map(({ Origin }) => Origin),
    Destinations: segments.map(({ Destination }) => Destination),
    FlightCodes: segments.map(({ MarketingAirline }) => MarketingAirline),
    FlightNos: segments.map(({ FlightNo }) => FlightNo),
    FlightClasses: segments.map(({ BookingClass }) => BookingClass),
  };
}
export type ReissueFields = Partial<ReturnType<typeof getReissueFields>>;

export interface ChangeDemand {
  readonly basket: BasketModel;
  readonly passengers: readonly number[];
  readonly oldFlights: readonly ChosenFlight[];
  readonly chosenFlights: NewFlights;
}
interface Pair {
  readonly old: OldLeg;
  readonly next: NewLeg;
}
const { DEPARTURE, RETURN, ALL } = AutomatedOfferSegmentType;

/** What changes for each ticket: both ways of one ticket together, those of two apart. */
export function getFieldsByPassenger({ basket, passengers, oldFlights, chosenFlights }: ChangeDemand) {
  const next = newLegs(chosenFlights);
  const pairs = oldLegs(basket, oldFlights).flatMap((old, index) => {
    const leg = next[index];
    return leg ? { old, next: leg } : [];
  });
  const [first, second] = pairs;
  const isOneTicket = !!second && first!.old.product.Id === second.old.product.Id;
  const entries = isOneTicket ? [pairs] : pairs.map((pair) => [pair]);
  const fields = (own: readonly Pair[], passenger: number) => {
    const { product, isDeparture } = own[0]!.old;
    const type = isOneTicket ? ALL : isDeparture ? DEPARTURE : RETURN;
    return {
      TicketId: product.Tickets.find(({ PassengerId }) => PassengerId === passenger)?.Id,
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
export const insertReissueOffer = (demand: ChangeDemand, header: SecurityHeaderModel) =>
  post(URL_REISSUE_INSERT_OFFER, header, {
    BasketId: demand.basket.basketId,
    FieldsByTicketId: getFieldsByPassenger(demand),
  });
