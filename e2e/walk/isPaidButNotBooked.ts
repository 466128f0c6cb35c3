/*
 * Tells whether a held, reserved, expired or cancelled booking keeps unrefunded money.
 */
import type { Booking } from '../../sandbox/bookings';

export const isPaidButNotBooked = ({ state, payments }: Booking) =>
  ['held', 'reserved', 'expired', 'cancelled'].includes(state) &&
  payments.some(({ amount, refunded }) => amount > refunded);
