import type { BasketModel, FlightProduct, FlightProductLeg, FlightTicket } from '@/basket/flightBasket';
import { canRefundOrChange, TicketStatus } from '@/basket/statuses';
import { daysBetween } from '@/core/day';
import type { Lookup } from '@/core/dictionary';
import { type Id, includesId, isSameId } from '@/core/reply';
import { URL_CLOUD_AIRLINE_BASE } from '@/core/settings';
import type { Names } from '@/refdata/names';
import { formatDay } from '@/ui/formatDay';

/** The directions that an offer covers. */
export const AutomatedOfferSegmentType = {
  DEPARTURE: { id: 1, value: 'Departure' },
  RETURN: { id: 2, value: 'Return' },
  ALL: { id: 3, value: 'All' },
  NONE: { id: 4, value: 'None' },
} as const;

/** The texts of a flight direction. */
export interface FlightTexts {
  readonly pnr?: string;
  readonly tripType: string;
  readonly date: string;
  readonly takeOffHour: string;
  readonly takeOffAirport: string;
  readonly landOnHour: string;
  /** Days between departure and arrival; absent if unknown. */
  readonly landOnLater?: number;
  readonly landOnAirport: string;
  readonly airline: string;
  readonly logoUrl: string;
}
/** A direction of a booked product. */
export interface OfferFlight extends FlightTexts {
  readonly isDeparture: boolean;
  readonly productId: Id;
  /** Ids of the selected passengers who can refund or change it. */
  readonly passengers: readonly Id[];
}
/** Outbound flight and, if any, the return. */
export interface OfferFlights {
  readonly departure: OfferFlight;
  readonly return?: OfferFlight;
  /** Both share one booking code. */
  readonly isSinglePnr: boolean;
}

export interface FlightInputs {
  readonly text: Lookup;
  readonly names: Names;
}
/** "İstanbul - Sabiha Gökçen (SAW)"; an unknown airport shows its code. */
export function formatAirport(code: string, { airport, city }: Names) {
  const [name, place] = [airport(code), city(code)];
  if (name === code) return code;
  return `${place ? `${place} - ` : ''}${name} (${code})`;
}
/** With the year, since changes can be months away. */
export const formatOfferDay = (date: string, languageCode?: string) => formatDay(date, languageCode, { hasYear: true });

interface LegEntry {
  readonly product: Pick<FlightProduct, 'Id' | 'BookingCode'>;
  readonly leg: Pick<FlightProductLeg, 'Segments'>;
  readonly isDeparture: boolean;
  readonly passengers?: readonly Id[];
}
export interface BookedLeg extends LegEntry {
  readonly product: FlightProduct;
}
export function OfferFlight(entry: LegEntry, { text, names }: FlightInputs, tripTypeKey?: string): OfferFlight {
  const { product, leg, isDeparture, passengers = [] } = entry;
  const [first, last] = [leg.Segments[0]!, leg.Segments.at(-1)!];
  const { MarketingAirline: airlineCode, DepartureDate } = first;
  return {
    isDeparture,
    productId: product.Id,
    passengers,
    pnr: product.BookingCode,
    tripType: text(tripTypeKey ?? (isDeparture ? 'FlightDeparture2' : 'FlightReturn')) ?? '',
    date: formatOfferDay(DepartureDate),
    takeOffHour: DepartureDate.slice(11, 16),
    takeOffAirport: formatAirport(first.Origin, names),
    landOnHour: (last.ArrivalDate ?? '').slice(11, 16),
    landOnLater: daysBetween(DepartureDate.slice(0, 10), (last.ArrivalDate ?? DepartureDate).slice(0, 10)),
    landOnAirport: formatAirport(last.Destination, names),
    airline: names.airline(airlineCode),
    logoUrl: URL_CLOUD_AIRLINE_BASE + airlineCode,
  };
}

export const getDepartureDate = ({ leg }: LegEntry) => leg.Segments[0]!.DepartureDate;
/** False for tickets that were replaced by a change. */
const isCurrent = ({ TicketStatus: status }: FlightTicket) => status !== TicketStatus.BookingToReissue.value;

/**
 * Up to two directions for which a selected passenger has a refundable or changeable ticket, by departure. The return
 * stays a return if the outbound flight was refunded.
 */
export function getOfferableLegs({ products }: BasketModel, chosen: readonly Id[]): readonly BookedLeg[] {
  const legs = products
    .filter(({ Tickets }) => Tickets.some((one) => isCurrent(one) && includesId(chosen, one.PassengerId)))
    .flatMap((product) => {
      const holders = product.Tickets.filter(canRefundOrChange).flatMap(({ PassengerId }) => PassengerId ?? []);
      const passengers = holders.filter((id) => includesId(chosen, id));
      return product.Legs.map((leg) => ({ product, leg, passengers, isDeparture: true }));
    })
    .sort((a, b) => getDepartureDate(a).localeCompare(getDepartureDate(b)));
  const own = legs.filter(({ passengers }) => passengers.length).slice(0, 2);
  const isOutbound = (entry: LegEntry, index: number) => !index && entry.leg === legs[0]!.leg;
  return own.map((entry, index) => ({ ...entry, isDeparture: isOutbound(entry, index) }));
}

/** Whether each of the passengers can refund or change all of the flights. */
export const areOfferableForAll = (flights: readonly Pick<LegEntry, 'passengers'>[], chosen: readonly Id[]) =>
  flights.every(({ passengers = [] }) => chosen.every((id) => includesId(passengers, id)));

/** Returns undefined without a leg. */
export function createOfferFlights(entries: readonly LegEntry[], inputs: FlightInputs): OfferFlights | undefined {
  const [departure, back] = entries;
  if (!departure) return;
  return {
    departure: OfferFlight(departure, inputs),
    return: back && OfferFlight({ ...back, isDeparture: false }, inputs),
    isSinglePnr: !back || departure.product.BookingCode === back.product.BookingCode,
  };
}

interface ChosenProduct {
  readonly productId: Id;
  readonly isDeparture: boolean;
}
/** All directions of the chosen products, outbound first. */
export function getChosenLegs({ products }: BasketModel, chosen: readonly ChosenProduct[]): readonly LegEntry[] {
  const entries = products.flatMap((product) => {
    const found = chosen.find(({ productId }) => isSameId(productId, product.Id));
    return found ? product.Legs.map((leg) => ({ product, leg, isDeparture: found.isDeparture })) : [];
  });
  return [...entries.filter(({ isDeparture }) => isDeparture), ...entries.filter(({ isDeparture }) => !isDeparture)];
}
