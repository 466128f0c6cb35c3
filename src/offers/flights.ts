import type { BasketModel, FlightProduct, FlightProductLeg, FlightTicket } from '@/basket/flightBasket';
import { isOfferable, TicketStatus } from '@/basket/statuses';
import { daysBetween } from '@/core/day';
import type { Lookup } from '@/core/dictionary';
import { URL_CLOUD_AIRLINE_BASE } from '@/core/settings';
import type { Names } from '@/refdata/names';
import { dayText } from '@/ui/dayText';

/** The part of a booking that an offer is about. */
export const AutomatedOfferSegmentType = {
  DEPARTURE: { id: 1, value: 'Departure' },
  RETURN: { id: 2, value: 'Return' },
  ALL: { id: 3, value: 'All' },
  NONE: { id: 4, value: 'None' },
} as const;

/** One direction as the offers' screens show it, ready to be read. */
export interface OfferFlight {
  readonly isDeparture: boolean;
  readonly productId: number;
  /** Those of the chosen travellers who can give it back or change it. */
  readonly passengers: readonly number[];
  readonly pnr?: string;
  readonly pnrTag: string;
  readonly tripType: string;
  readonly date: string;
  readonly takeOffHour: string;
  readonly takeOffAirport: string;
  readonly landOnHour: string;
  /** So many days after the take-off; absent where nobody tells. */
  readonly landOnLater?: number;
  readonly landOnAirport: string;
  readonly airline: string;
  readonly airlineCode: string;
  readonly logoUrl: string;
}
/** The way there, and back when there is one. */
export interface OfferFlights {
  readonly departure: OfferFlight;
  readonly return?: OfferFlight;
  /** Both are under one booking code. */
  readonly isSinglePnr: boolean;
}

export interface FlightInputs {
  readonly text: Lookup;
  readonly names: Names;
}
/** "İstanbul - Sabiha Gökçen (SAW)"; an unknown airport shows its code. */
export function airportText(code: string, { airport, city }: Names) {
  const [name, place] = [airport(code), city(code)];
  if (name === code) return code;
  return `${place ? `${place} - ` : ''}${name} (${code})`;
}
/** Offers name the year, too: changes lead far ahead. */
export const offerDay = (date: string, languageCode?: string) =>
  dayText(date, languageCode, { isShort: true, hasYear: true });

/** A direction of a booked product. */
export interface LegEntry {
  readonly product: Pick<FlightProduct, 'Id' | 'BookingCode'>;
  readonly leg: Pick<FlightProductLeg, 'Segments'>;
  readonly isDeparture: boolean;
  readonly passengers?: readonly number[];
}
/** With its whole product. */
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
    pnrTag: `${text('UserYourPnr') ?? ''}: `,
    tripType: text(tripTypeKey ?? (isDeparture ? 'FlightDeparture2' : 'FlightReturn')) ?? '',
    date: offerDay(DepartureDate),
    takeOffHour: DepartureDate.slice(11, 16),
    takeOffAirport: airportText(first.Origin, names),
    landOnHour: (last.ArrivalDate ?? '').slice(11, 16),
    landOnLater: daysBetween(DepartureDate.slice(0, 10), (last.ArrivalDate ?? DepartureDate).slice(0, 10)),
    landOnAirport: airportText(last.Destination, names),
    airline: names.airline(airlineCode),
    airlineCode,
    logoUrl: URL_CLOUD_AIRLINE_BASE + airlineCode,
  };
}

const startOf = ({ leg }: LegEntry) => leg.Segments[0]!.DepartureDate;
/** Flights that a change has replaced aren't flown any more. */
const isFlown = ({ TicketStatus: status }: FlightTicket) => status !== TicketStatus.BookingToReissue.value;

/**
 * The directions on which some of the chosen travellers hold tickets that can be given back or changed: two at most, the
 * earlier first. When the way there was given back before, the way back stays what it is.
 */
export function offerableLegs({ products }: BasketModel, chosen: readonly number[]): readonly BookedLeg[] {
  const legs = products
    .filter(({ Tickets }) => Tickets.some((one) => isFlown(one) && chosen.includes(one.PassengerId ?? 0)))
    .flatMap((product) => {
      const holders = product.Tickets.filter(isOfferable).map(({ PassengerId = 0 }) => PassengerId);
      const passengers = holders.filter((id) => chosen.includes(id));
      return product.Legs.map((leg) => ({ product, leg, passengers, isDeparture: true }));
    })
    .sort((a, b) => startOf(a).localeCompare(startOf(b)));
  const own = legs.filter(({ passengers }) => passengers.length).slice(0, 2);
  const isWayThere = (entry: LegEntry, index: number) => !index && entry.leg === legs[0]!.leg;
  return own.map((entry, index) => ({ ...entry, isDeparture: isWayThere(entry, index) }));
}

/** What one screen shows of them; nothing without a leg. */
export function flightsOf(entries: readonly LegEntry[], inputs: FlightInputs): OfferFlights | undefined {
  const [departure, back] = entries;
  if (!departure) return;
  return {
    departure: OfferFlight(departure, inputs),
    return: back && OfferFlight({ ...back, isDeparture: false }, inputs),
    isSinglePnr: !back || departure.product.BookingCode === back.product.BookingCode,
  };
}

interface Chosen {
  readonly productId: number;
  readonly isDeparture: boolean;
}
/** All directions of the chosen products: those chosen as the way there first. */
export function chosenLegs({ products }: BasketModel, chosen: readonly Chosen[]): readonly LegEntry[] {
  const entries = products.flatMap((product) => {
    const found = chosen.find(({ productId }) => productId === product.Id);
    return found ? product.Legs.map((leg) => ({ product, leg, isDeparture: found.isDeparture })) : [];
  });
  return [...entries.filter(({ isDeparture }) => isDeparture), ...entries.filter(({ isDeparture }) => !isDeparture)];
}
