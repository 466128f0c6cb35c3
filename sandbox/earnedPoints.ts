import { type Booking, getAmountDue } from './bookings';
import { roundToCents, sumInCurrency } from './money';

/** Reduces the points to earn by the share that was paid with points. */
export function reduceEarnedPoints(booking: Booking) {
  const spent = sumInCurrency(
    'TRY',
    booking.payments.filter(({ points }) => points),
  ).amount;
  if (!spent) return;
  const price = getAmountDue(
    booking.lines.filter(({ label }) => ['fare', 'code', 'refundInsurance'].includes(label)),
    'TRY',
  ).amount;
  const share = Math.max(0, 1 - spent / price);
  const { flight, bus, hotel } = booking;
  for (const { Tickets, PriceSummary } of [...(flight?.products ?? []), ...(bus?.products ?? [])]) {
    for (const ticket of Tickets)
      ticket.PriceSummary.LoyaltyPoints = roundToCents(ticket.PriceSummary.LoyaltyPoints * share);
    PriceSummary.LoyaltyPoints = roundToCents(
      Tickets.reduce((sum, ticket) => sum + ticket.PriceSummary.LoyaltyPoints, 0),
    );
  }
  if (hotel) booking.hotel = { ...hotel, points: roundToCents(hotel.points * share) };
}
