import { daysBetween } from '@/core/day';
import { counted } from '@/core/dictionary';
import { dayText } from '@/ui/dayText';
import { durationText } from '@/ui/durationText';
import type { BasketPassenger } from '../flightBasket';
import { statusNow, travellersWith } from '../flown';
import { type FlightFact, flightFacts, promotionOf } from './facts';
import { type Direction, directionsOf, type FlightPage, type FlightPurchase, flightsOf } from './groups';
import { type DetailInputs, logoOf, minutesOf, type SegmentCard, type Stop, segmentItems } from './legs';

/** One direction of a journey that is being booked, or was. */
export interface FlightCardItem {
  /** The same for the same flights, whatever else arrives. */
  readonly id: string;
  readonly header: {
    readonly flightType: string;
    readonly isDeparture: boolean;
    readonly departureDate: string;
    readonly airlines: readonly { readonly code: string; readonly name: string; readonly logoUrl: string }[];
  };
  /** From where to where, in one line. */
  readonly line: {
    readonly departureHour: string;
    readonly departureCity: string;
    readonly departureAirportCode: string;
    readonly arrivalHour: string;
    readonly arrivalCity: string;
    readonly arrivalAirportCode: string;
    readonly duration: string;
    readonly stopText: string;
    readonly transferCount: number;
    readonly dayDiff: number;
  };
  readonly segments: readonly { readonly card: SegmentCard; readonly stop?: Stop }[];
  readonly facts: readonly FlightFact[];
  readonly promotion?: FlightFact;
  readonly isZelviFlight: boolean;
  /** The tickets were changed to these flights. */
  readonly isChanged: boolean;
  /** Nobody flies here any more. */
  readonly isOver: boolean;
  /** Where it isn't everyone who flies: who does, and what became of the tickets. */
  readonly only?: {
    readonly passengers: string;
    readonly status: string;
    readonly ticketNumber: string;
    readonly code: string;
  };
}

/** What a direction is called: "Outbound flight". */
export const directionKey = ({ isReturn, isChanged }: Direction, page: FlightPage) => {
  if (isChanged) return 'FlightReissueFlight';
  const way = isReturn ? 'FlightReturn' : 'FlightDeparture';
  return page === 'ticket' ? `${way}Flight` : `${way}SearchResult`;
};

function headerOf(direction: Direction, page: FlightPage, { text, langCode, names }: DetailInputs) {
  const { group, isReturn, isChanged } = direction;
  const codes = [...new Set(group.map(({ segment }) => segment.MarketingAirline))];
  return {
    flightType: text(directionKey(direction, page)) ?? '',
    isDeparture: isChanged || !isReturn,
    departureDate: dayText(group[0]?.segment.DepartureDate ?? '', langCode, { isShort: true, hasYear: true }),
    airlines: codes.map((code) => ({ code, name: names.airline(code), logoUrl: logoOf(code) })),
  };
}

function lineOf({ group }: Direction, { text, langCode, names }: DetailInputs): FlightCardItem['line'] {
  const segments = group.map(({ segment }) => segment);
  const { Origin = '', DepartureDate = '' } = segments[0] ?? {};
  const { Destination = '', ArrivalDate = DepartureDate } = segments.at(-1) ?? {};
  const transferCount = segments.length - 1;
  return {
    departureHour: DepartureDate.slice(11, 16),
    departureCity: names.city(Origin) ?? Origin,
    departureAirportCode: Origin.toUpperCase(),
    arrivalHour: ArrivalDate.slice(11, 16),
    arrivalCity: names.city(Destination) ?? Destination,
    arrivalAirportCode: Destination.toUpperCase(),
    duration: durationText(minutesOf(segments), langCode),
    stopText: transferCount
      ? counted(text, transferCount, 'FlightWithTransferLowercase')
      : (text('FlightNonStopLowercase') ?? ''),
    transferCount,
    dayDiff: daysBetween(DepartureDate.slice(0, 10), ArrivalDate.slice(0, 10)),
  };
}

function onlyOf(
  { product, isChanged, isOver }: Direction,
  all: readonly BasketPassenger[],
  text: DetailInputs['text'],
) {
  if (!product) return;
  const travellers = travellersWith(product, all);
  if (!isChanged && !isOver && travellers.length === all.length) return;
  const tickets = product.Tickets.filter(({ PassengerId }) => travellers.some(({ Id }) => Id === PassengerId));
  // Somebody else's refund is none of theirs
  const [status, other] = new Set(isOver ? [] : tickets.map(({ TicketStatus }) => TicketStatus));
  return {
    passengers: travellers.map(({ FirstName, LastName }) => `${FirstName ?? ''} ${LastName ?? ''}`).join(', '),
    status: text(`FlightFlightType${(!other && status) || statusNow(product, product.FlightStatus)}`) ?? '',
    ticketNumber: tickets.map(({ TicketNumber = '' }) => TicketNumber).join(', '),
    code: product.BookingCode ?? '',
  };
}

/** The flights of a page, a card for each direction; changed ones come first, and last what nobody flies any more. */
export function flightCards(
  purchase: FlightPurchase,
  page: FlightPage,
  inputs: DetailInputs,
  isCancelled = false,
): readonly FlightCardItem[] {
  const { passengers = [] } = purchase;
  const place = ({ isChanged, isOver }: Direction) => (isOver ? 2 : isChanged ? 0 : 1);
  return [...directionsOf(purchase, page)]
    .sort((a, b) => place(a) - place(b))
    .map((direction) => {
      const { product, isChanged, isOver } = direction;
      const [first] = direction.group;
      const isTicket = page === 'ticket' && !!product;
      const own = isTicket ? { ...purchase, passengers: travellersWith(product, passengers) } : purchase;
      return {
        id: `${first?.productId}-${first?.segment.RouteLegId}`,
        header: headerOf(direction, page, inputs),
        line: lineOf(direction, inputs),
        segments: segmentItems(flightsOf(direction), inputs),
        facts: flightFacts({ direction, purchase: own, page, isCancelled }, inputs),
        promotion: page === 'ticket' ? undefined : promotionOf(direction, inputs.text),
        isZelviFlight: first?.routeType === 'ZelviFlight',
        isChanged,
        isOver,
        only: isTicket ? onlyOf(direction, passengers, inputs.text) : undefined,
      };
    });
}
