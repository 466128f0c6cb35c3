import { type Booking, dueOf } from './bookings';
import { cents, totalIn } from './money';

/** What points have paid for earns no new ones: the promise shrinks by that part. */
export function earnForMoney(booking: Booking) {
  const spent = totalIn(
    'TRY',
    booking.payments.filter(({ points }) => points),
  ).amount;
  if (!spent) return;
  const price = dueOf(
    booking.lines.filter(({ label }) => ['fare', 'code', 'refundInsurance'].includes(label)),
    'TRY',
  ).amount;
  const share = Math.max(0, 1 - spent / price);
  const { flight, bus, hotel } = booking;
  for (const { Tickets, PriceSummary } of [...(flight?.products ?? []), ...(bus?.products ?? [])]) {
    for (const ticket of Tickets) ticket.PriceSummary.LoyaltyPoints = cents(ticket.PriceSummary.LoyaltyPoints * share);
    PriceSummary.LoyaltyPoints = cents(Tickets.reduce((sum, ticket) => sum + ticket.PriceSummary.LoyaltyPoints, 0));
  }
  if (hotel) booking.hotel = { ...hotel, points: cents(hotel.points * share) };
}
