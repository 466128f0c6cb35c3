import type { Area, Call } from './api';
import { type Booking, bookingsOf, isOwn } from './bookings';
import { flightOf, statusOf } from './flightBasket';
import type { Product, Ticket } from './flightProducts';
import { cents, convert } from './money';

/** Ids of what members' lists tell. */
export const statusIds: Readonly<Record<string, number>> = {
  Reservation: 3,
  ReservationCanceled: 4,
  ReservationExpired: 5,
  Booking: 6,
  Refunded: 7,
  PartialRefunded: 8,
  Void: 10,
  Reissue: 11,
};
/** Old flights of a changed ticket are no trip of anybody any more. */
const isFlown = ({ TicketStatus }: Ticket) => TicketStatus !== 'BookingToReissue';
const isTravelled = ({ Tickets }: Product) => Tickets.some(isFlown);

/** What its tickets cost. A changed one cost what the old one did, and the change. */
function priceOf(booking: Booking, { Tickets }: Product): number {
  const numbers = Tickets.filter(isFlown).map(({ TicketNumber }) => TicketNumber);
  if (!numbers[0]) return cents(Tickets.reduce((sum, { PriceSummary }) => sum + PriceSummary.TotalFare, 0));
  const own = flightOf(booking).products.flatMap((product) =>
    product.Tickets.filter((ticket) => numbers.includes(ticket.TicketNumber)),
  );
  return cents(own.reduce((sum, { PriceSummary }) => sum + PriceSummary.TotalFare, 0));
}

/** The products of bookings as members' lists tell them, with all their flights. */
function listOf(bookings: readonly Booking[]) {
  const all = bookings.flatMap((booking) =>
    flightOf(booking)
      .products.filter(isTravelled)
      .map((product) => ({ booking, product, status: statusIds[statusOf(booking, product)] ?? 9 })),
  );
  return {
    TotalNumberOfProducts: all.length,
    UserReservationProducts: all.map(({ booking, product, status }) => {
      const { id, travellers, expires = 0 } = booking;
      const flying = product.Tickets.filter(isFlown).map(({ PassengerId }) => PassengerId);
      const own = travellers.filter(({ Id }) => flying.includes(Id));
      const contact = own.find(({ IsContact }) => IsContact) ?? own[0];
      const amount = priceOf(booking, product);
      // In the currency that was paid
      const sold = convert({ amount, currency: product.PriceSummary.Currency }, booking.currency);
      return {
        ProductId: product.Id,
        BasketId: id,
        ProductStatus: status,
        BookingCode: product.BookingCode,
        FirstName: contact?.FirstName,
        LastName: contact?.LastName,
        TotalAmount: sold.amount,
        Currency: sold.currency,
        TripType: product.Legs.length > 1 ? 1 : 0,
        ...(status === 3 && { ReservationExpireDate: new Date(expires).toISOString().slice(0, 19) }),
      };
    }),
    UserReservationSegments: all.flatMap(({ booking, product }) =>
      product.Legs.flatMap(({ Segments }, leg) =>
        Segments.map((segment, at) => ({
          ProductId: product.Id,
          BasketId: booking.id,
          FlightSequenceNo: leg + 1,
          SegmentSequenceNo: at + 1,
          DepartureDay: segment.DepartureDate,
          DepartureTime: segment.DepartureDate.slice(11),
          MarketingAirline: segment.MarketingAirline,
          SegmentOrigin: segment.Origin,
          SegmentDestination: segment.Destination,
        })),
      ),
    ),
  };
}

/** Only airlines that wait for their money keep a reservation for later. */
const isHeld = (booking: Booking) =>
  booking.state === 'reserved' && flightOf(booking).products.every(({ IsReservable }) => IsReservable);
const isBought = ({ state }: Booking) => ['paid', 'changed', 'partlyRefunded', 'refunded'].includes(state);
/** Told as what became of it. */
const wasHeld = ({ state, codes, flight }: Booking) =>
  ['expired', 'cancelled'].includes(state) &&
  !!codes.length &&
  flight!.products.every(({ IsReservable }) => IsReservable);
const flightsOf = (call: Call<unknown>) =>
  bookingsOf(call.key).filter((one) => one.kind === 'flight' && one.owner === call.traveller.id && isOwn(call, one));

const flightTrips: Area = {
  'POST /v1/accounts/user/bookings': (call) => ({
    body: { FlightBookings: listOf(flightsOf(call).filter((one) => isHeld(one) || isBought(one) || wasHeld(one))) },
  }),
  'POST /v1/accounts/user/reservations': (call) => ({
    body: { FlightReservations: listOf(flightsOf(call).filter(isHeld)) },
  }),
};
export default flightTrips;
