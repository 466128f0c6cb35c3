import type { Call } from './api';
import { getBookings, isReleased } from './bookings';
import { getFlightKey } from './offers';
import { findActiveBooking } from './sessionBookings';

/** Seats sold in the sandbox by flight, except those this session holds unpaid. */
export function countSoldSeats(call: Call<unknown>): Readonly<Record<string, number>> {
  const own = findActiveBooking(call);
  const sold: Record<string, number> = {};
  for (const booking of getBookings(call.key)) {
    if (isReleased(booking) || (booking === own && !booking.payments.length)) continue;
    for (const { Tickets, Legs } of booking.flight?.products ?? []) {
      const taken = Tickets.filter(
        ({ PaxType, TicketStatus }) => PaxType !== 2 && !['Refunded', 'BookingToReissue'].includes(TicketStatus),
      );
      for (const { FlightNo, DepartureDate } of Legs.flatMap(({ Segments }) => Segments)) {
        const name = getFlightKey(FlightNo, DepartureDate);
        sold[name] = (sold[name] ?? 0) + taken.length;
      }
    }
  }
  return sold;
}
