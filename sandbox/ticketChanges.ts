import { type Booking, move, refund } from './bookings';
import { flightOf } from './flightBasket';
import { type Leg, type Product, productsOf, type RouteLeg, shares, sumUp, type Ticket } from './flightProducts';
import { bookingCode } from './flightReservation';
import type { Trip } from './flights';
import { newId } from './kept';
import { cents, type Money } from './money';

const ticketsOf = (booking: Booking) => flightOf(booking).products.flatMap(({ Tickets }) => Tickets);
const isOver = ({ TicketStatus }: Ticket) => ['Refunded', 'BookingToReissue'].includes(TicketStatus);

/** Takes tickets back for what the airline gives: the booking is then partly refunded, or as a whole. */
export function refundTickets(booking: Booking, ids: readonly number[], money: Money, why?: string) {
  for (const ticket of ticketsOf(booking)) if (ids.includes(ticket.Id)) ticket.TicketStatus = 'Refunded';
  for (const product of flightOf(booking).products) {
    if (product.Tickets.some(({ TicketStatus }) => TicketStatus === 'Refunded'))
      product.FlightStatus = product.Tickets.every(isOver) ? 'Refunded' : 'PartialRefunded';
  }
  // A changed ticket's points stand with the first one
  const numbers = ticketsOf(booking).flatMap(({ Id, TicketNumber }) => (ids.includes(Id) ? TicketNumber : []));
  const points = cents(
    ticketsOf(booking).reduce(
      (sum, { TicketNumber, PriceSummary }) =>
        numbers.includes(TicketNumber) ? sum + PriceSummary.LoyaltyPoints : sum,
      0,
    ),
  );
  return refund(booking, { ...money, points }, ticketsOf(booking).every(isOver) ? 'refunded' : 'partlyRefunded', why);
}

interface Change {
  readonly product: Product;
  /** By the product's ways; a way without a trip stays as it was. */
  readonly trips: readonly (Trip | undefined)[];
  /** All of the product's when absent. */
  readonly tickets?: readonly Ticket[];
  /** What it costs them together. */
  readonly price?: Money;
}
/** A new ticket is written for both ways, also when only one of them has changed. */
function newLeg(booking: Booking, { product, trips }: Change, at: number): Leg {
  const trip = trips[at];
  const old = product.Legs[at]!;
  if (!trip) return old;
  const form = { Legs: [], Paxes: [{ Type: '0', Count: 1 }], Preferences: { CabinClass: 0 }, TripType: 0 };
  const [first] = productsOf(booking.key, { trips: [trip], form }).products;
  return { ...first!.Legs[0]!, FlightPackageDetails: [] };
}
/** Travellers fly on other trips: those stand beside the old flights, as a product of their own. */
export function changeFlights(booking: Booking, change: Change) {
  const { product, tickets = product.Tickets, price } = change;
  const flight = flightOf(booking);
  const last = Math.max(...flight.routeLegs.map(({ Id }) => Id));
  const prices = shares(price?.amount ?? 0, tickets.length);
  const Legs = product.Legs.map((_, at) => {
    const leg = newLeg(booking, change, at);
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
    BookingCode: bookingCode(),
    FlightStatus: 'Reissue',
    IsFirstOperationReissue: true,
    Legs,
    Tickets: tickets.map((ticket, at) => {
      // The old tickets keep their price: here stands what the change costs
      const own = { BaseFare: prices[at]!, Tax: 0, ServiceCharge: 0, SaleDiscount: 0, TotalFare: prices[at]! };
      const PriceSummary = { ...ticket.PriceSummary, ...own, LoyaltyPoints: 0 };
      return { ...ticket, Id: newId(booking.key), TicketStatus: 'Reissue', PriceSummary };
    }),
  };
  sumUp(next);
  next.PriceSummary.RefundInsurancePrice = 0;
  for (const ticket of tickets) ticket.TicketStatus = 'BookingToReissue';
  flight.products = [...flight.products, next];
  // The flights that count now come first
  flight.routeLegs = [
    ...routeLegs,
    ...flight.routeLegs.map((leg) => ({ ...leg, SequenceNo: routeLegs.length + leg.SequenceNo })),
  ];
  move(booking, 'changed', undefined, { codes: [...booking.codes, next.BookingCode] });
}
