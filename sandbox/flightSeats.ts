import type { Call } from './api';
import { bookingsOf, openBooking } from './bookings';
import { flightName } from './offers';

/** Seats that were sold here, by their flight. What the session itself holds unpaid is free for it. */
export function soldSeats(call: Call<unknown>): Readonly<Record<string, number>> {
  const own = openBooking(call);
  const sold: Record<string, number> = {};
  for (const booking of bookingsOf(call.key)) {
    if (['expired', 'cancelled'].includes(booking.state) || (booking === own && !booking.payments.length)) continue;
    for (const { Tickets, Legs } of booking.flight?.products ?? []) {
      const taken = Tickets.filter(
        ({ PaxType, TicketStatus }) => PaxType !== 2 && !['Refunded', 'BookingToReissue'].includes(TicketStatus),
      );
      for (const { FlightNo, DepartureDate } of Legs.flatMap(({ Segments }) => Segments)) {
        const name = flightName(FlightNo, DepartureDate);
        sold[name] = (sold[name] ?? 0) + taken.length;
      }
    }
  }
  return sold;
}
