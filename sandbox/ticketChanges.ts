/*
 * Refunds the tickets of a booked flight or moves their travellers to other flights. Both
 * functions work directly on the products held by the booking's flight and then report the outcome
 * to the booking, through `refund` or `changeState`. The ticket statuses are the shared state: a
 * replaced ticket stays in its old product as 'BookingToReissue', while a copy with the same
 * ticket number lives in a new product.
 */
import { type Booking, changeState, refund } from './bookings';
import { getFlight } from './flightBasket';
import {
  createProducts,
  type Leg,
  type Product,
  type RouteLeg,
  splitEvenly,
  type Ticket,
  updateTotals,
} from './flightProducts';
import { createBookingCode } from './flightReservation';
import type { Trip } from './flights';
import { newId } from './keyedStore';
import { type Money, roundToCents } from './money';

const getTickets = (booking: Booking) => getFlight(booking).products.flatMap(({ Tickets }) => Tickets);
/**
 * Replaced tickets count as inactive, so a booking is completely refunded once its new tickets
 * are, although the old ones were never marked 'Refunded'.
 */
const isInactive = ({ TicketStatus }: Ticket) => ['Refunded', 'BookingToReissue'].includes(TicketStatus);

/** Refunds tickets; the booking is then refunded in part or completely. */
export function refundTickets(booking: Booking, ids: readonly number[], money: Money, why?: string) {
  // Must run first, because the product statuses and the booking's state below are derived from
  // the ticket statuses.
  for (const ticket of getTickets(booking)) if (ids.includes(ticket.Id)) ticket.TicketStatus = 'Refunded';
  for (const product of getFlight(booking).products) {
    // Products without a refunded ticket keep their status. With one ticket 'Refunded' and one
    // 'Booking' the product becomes 'PartialRefunded'; with 'Refunded' and 'BookingToReissue' it
    // becomes 'Refunded'.
    if (product.Tickets.some(({ TicketStatus }) => TicketStatus === 'Refunded'))
      product.FlightStatus = product.Tickets.every(isInactive) ? 'Refunded' : 'PartialRefunded';
  }
  // A changed ticket's points stay on the original one
  const numbers = getTickets(booking).flatMap(({ Id, TicketNumber }) => (ids.includes(Id) ? TicketNumber : []));
  // Matching by ticket number reaches the original as well as its replacement. If the original has
  // 40 points and the refunded replacement 0, the sum is 40.
  const points = roundToCents(
    getTickets(booking).reduce(
      (sum, { TicketNumber, PriceSummary }) =>
        numbers.includes(TicketNumber) ? sum + PriceSummary.LoyaltyPoints : sum,
      0,
    ),
  );
  return refund(
    booking,
    { ...money, points },
    getTickets(booking).every(isInactive) ? 'refunded' : 'partlyRefunded',
    why,
  );
}

interface Change {
  readonly product: Product;
  /** By direction; undefined: unchanged. */
  readonly trips: readonly (Trip | undefined)[];
  /** Absent: all tickets of the product. */
  readonly tickets?: readonly Ticket[];
  /** Total price for all tickets. */
  readonly price?: Money;
}
/** New tickets cover both directions, even if only one has changed. */
function createChangedLeg(booking: Booking, { product, trips }: Change, at: number): Leg {
  const trip = trips[at];
  const old = product.Legs[at]!;
  // An unchanged direction reuses the old leg as it is, so the new product is complete without a
  // new search.
  if (!trip) return old;
  const form = { Legs: [], Paxes: [{ Type: '0', Count: 1 }], Preferences: { CabinClass: 0 }, TripType: 0 };
  // One trip is passed in, and only the first leg of the first product is used; the prices and
  // tickets created with it are dropped.
  const [first] = createProducts(booking.key, { trips: [trip], form }).products;
  return { ...first!.Legs[0]!, FlightPackageDetails: [] };
}
/** Moves travellers to other flights, which are added as a separate product next to the old ones. */
export function changeFlights(booking: Booking, change: Change) {
  const { product, tickets = product.Tickets, price } = change;
  const flight = getFlight(booking);
  // New route legs are numbered after the highest existing Id: if that is 2, the two directions
  // get 3 and 4.
  const last = Math.max(...flight.routeLegs.map(({ Id }) => Id));
  const prices = splitEvenly(price?.amount ?? 0, tickets.length);
  const Legs = product.Legs.map((_, at) => {
    const leg = createChangedLeg(booking, change, at);
    // Segments are copied before they get the new RouteLegId, since an unchanged leg still belongs
    // to the old product too.
    return { ...leg, Segments: leg.Segments.map((segment) => ({ ...segment, RouteLegId: last + at + 1 })) };
  });
  const routeLegs = Legs.map(({ Segments }, at): RouteLeg => {
    const same = flight.routeLegs.find(({ Id }) => Id === product.Legs[at]!.Segments[0]!.RouteLegId)!;
    const [OriginAirport, DestinationAirport] = [Segments[0]!.Origin, Segments.at(-1)!.Destination];
    return { ...same, Id: last + at + 1, SequenceNo: at + 1, OriginAirport, DestinationAirport };
  });
  const next: Product = {
    ...product,
    Id: newId(booking.key),
    BookingCode: createBookingCode(),
    FlightStatus: 'Reissue',
    IsFirstOperationReissue: true,
    Legs,
    Tickets: tickets.map((ticket, at) => {
      // Only the price of the change: the old tickets keep theirs
      const own = { BaseFare: prices[at]!, Tax: 0, ServiceCharge: 0, SaleDiscount: 0, TotalFare: prices[at]! };
      // The points must be 0 here, as `refundTickets` adds up all tickets with the same number and
      // would otherwise count them twice.
      const PriceSummary = { ...ticket.PriceSummary, ...own, LoyaltyPoints: 0 };
      return { ...ticket, Id: newId(booking.key), TicketStatus: 'Reissue', PriceSummary };
    }),
  };
  // Needs the new ticket prices, so it follows the creation of the product.
  updateTotals(next);
  next.PriceSummary.RefundInsurancePrice = 0;
  // Only the tickets that move are marked; other travellers in the old product keep their status.
  for (const ticket of tickets) ticket.TicketStatus = 'BookingToReissue';
  flight.products = [...flight.products, next];
  // Current flights come first
  flight.routeLegs = [
    ...routeLegs,
    ...flight.routeLegs.map((leg) => ({ ...leg, SequenceNo: routeLegs.length + leg.SequenceNo })),
  ];
  changeState(booking, 'changed', undefined, { codes: [...booking.codes, next.BookingCode] });
}
