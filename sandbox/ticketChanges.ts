import { type Booking, move, refund } from './bookings';
import { flightOf } from './flightBasket';
import { type Product, productsOf, shares, sumUp, type Ticket } from './flightProducts';
import { bookingCode } from './flightReservation';
import type { Trip } from './flights';
import type { Money } from './money';

const ticketsOf = (booking: Booking) => flightOf(booking).products.flatMap(({ Tickets }) => Tickets);
const isOver = ({ TicketStatus }: Ticket) => ['Refunded', 'BookingToReissue'].includes(TicketStatus);

/** Takes tickets back for what the airline gives: the booking is then partly refunded, or as a whole. */
export function refundTickets(booking: Booking, ids: readonly number[], money: Money, why?: string) {
  for (const ticket of ticketsOf(booking)) if (ids.includes(ticket.Id)) ticket.TicketStatus = 'Refunded';
  for (const product of flightOf(booking).products) {
    const returned = product.Tickets.filter(({ TicketStatus }) => TicketStatus === 'Refunded').length;
    if (returned) product.FlightStatus = returned < product.Tickets.length ? 'PartialRefunded' : 'Refunded';
  }
  return refund(booking, money, ticketsOf(booking).every(isOver) ? 'refunded' : 'partlyRefunded', why);
}

/**
 * The travellers of a product fly on other trips: those stand beside the old flights, as a product of their own. What they
 * cost more is paid already, or nothing.
 */
export function changeFlights(booking: Booking, product: Product, trips: readonly Trip[], more?: Money) {
  const flight = flightOf(booking);
  const count = (type: number) => product.Tickets.filter(({ PaxType }) => PaxType === type).length;
  const types = [...new Set(product.Tickets.map(({ PaxType }) => PaxType))];
  const Paxes = types.map((type) => ({ Type: `${type}`, Count: count(type) }));
  const form = { Legs: [], Paxes, Preferences: { CabinClass: 0 }, TripType: trips.length - 1 };
  const { products, routeLegs } = productsOf(booking.key, { trips, form });
  const last = Math.max(...flight.routeLegs.map(({ Id }) => Id));
  const prices = shares(more?.amount ?? 0, product.Tickets.length);
  const changed = products.map((one, way): Product => {
    const Tickets = one.Tickets.map((ticket, at): Ticket => {
      const { PassengerId, TicketNumber, PriceSummary } = product.Tickets[at]!;
      // The old tickets keep their price: here stands what the change costs
      const price = way ? 0 : prices[at]!;
      const own = { BaseFare: price, Tax: 0, ServiceCharge: 0, SaleDiscount: 0, TotalFare: price, LoyaltyPoints: 0 };
      return {
        ...ticket,
        PassengerId,
        TicketNumber,
        TicketStatus: 'Reissue',
        PriceSummary: { ...PriceSummary, ...own },
      };
    });
    const next: Product = {
      ...one,
      Tickets,
      BookingCode: bookingCode(),
      FlightStatus: 'Reissue',
      Legs: one.Legs.map((leg) => ({
        ...leg,
        FlightPackageDetails: [],
        Segments: leg.Segments.map((segment) => ({ ...segment, RouteLegId: last + segment.RouteLegId })),
      })),
    };
    sumUp(next);
    next.PriceSummary.RefundInsurancePrice = 0;
    return next;
  });
  for (const ticket of product.Tickets) ticket.TicketStatus = 'BookingToReissue';
  flight.products = [...flight.products, ...changed];
  // The flights that count now come first
  flight.routeLegs = [
    ...routeLegs.map((leg) => ({ ...leg, Id: last + leg.Id })),
    ...flight.routeLegs.map((leg) => ({ ...leg, SequenceNo: routeLegs.length + leg.SequenceNo })),
  ];
  const codes = [...booking.codes, ...changed.map(({ BookingCode }) => BookingCode)];
  const lines = more ? [...booking.lines, { label: 'change', ...more }] : booking.lines;
  move(booking, 'changed', undefined, { codes, lines });
}
