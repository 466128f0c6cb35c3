import type { Call, RouteHandlers } from './api';
import { type Booking, getBookings, isBought, isReleased } from './bookings';
import { getFlight, getStatus } from './flightBasket';
import type { Product, Ticket } from './flightProducts';
import { convert, roundToCents } from './money';
import { canAccess } from './sessionBookings';

/** Status ids in members' trip lists. */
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
/** False for tickets that were replaced by a change. */
const isCurrent = ({ TicketStatus }: Ticket) => TicketStatus !== 'BookingToReissue';
const hasCurrentTicket = ({ Tickets }: Product) => Tickets.some(isCurrent);

/** Changed tickets cost the old price plus that of the change. */
function getPaidPrice(booking: Booking, { Tickets }: Product): number {
  const numbers = Tickets.filter(isCurrent).map(({ TicketNumber }) => TicketNumber);
  if (!numbers[0]) return roundToCents(Tickets.reduce((sum, { PriceSummary }) => sum + PriceSummary.TotalFare, 0));
  const own = getFlight(booking).products.flatMap((product) =>
    product.Tickets.filter((ticket) => numbers.includes(ticket.TicketNumber)),
  );
  return roundToCents(own.reduce((sum, { PriceSummary }) => sum + PriceSummary.TotalFare, 0));
}

function createTripList(bookings: readonly Booking[]) {
  const all = bookings.flatMap((booking) =>
    getFlight(booking)
      .products.filter(hasCurrentTicket)
      .map((product) => ({ booking, product, status: statusIds[getStatus(booking, product)] ?? 9 })),
  );
  return {
    TotalNumberOfProducts: all.length,
    UserReservationProducts: all.map(({ booking, product, status }) => {
      const { id, travellers, expires = 0 } = booking;
      const passengerIds = product.Tickets.filter(isCurrent).map(({ PassengerId }) => PassengerId);
      const own = travellers.filter(({ Id }) => passengerIds.includes(Id));
      const contact = own.find(({ IsContact }) => IsContact) ?? own[0];
      const amount = getPaidPrice(booking, product);
      // In the currency of the payment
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

/** A reservation is only kept if all its airlines allow later payment. */
const isHeld = (booking: Booking) =>
  booking.state === 'reserved' && getFlight(booking).products.every(({ IsReservable }) => IsReservable);
/** Listed with the final status. */
const wasHeld = (booking: Booking) =>
  isReleased(booking) &&
  !!booking.codes.length &&
  getFlight(booking).products.every(({ IsReservable }) => IsReservable);
const getFlightBookings = (call: Call<unknown>) =>
  getBookings(call.key).filter(
    (one) => one.kind === 'flight' && one.owner === call.traveller.id && canAccess(call, one),
  );

const flightTrips: RouteHandlers = {
  'POST /v1/accounts/user/bookings': (call) => ({
    body: {
      FlightBookings: createTripList(
        getFlightBookings(call).filter((one) => isHeld(one) || isBought(one) || wasHeld(one)),
      ),
    },
  }),
  'POST /v1/accounts/user/reservations': (call) => ({
    body: { FlightReservations: createTripList(getFlightBookings(call).filter(isHeld)) },
  }),
};
export default flightTrips;
