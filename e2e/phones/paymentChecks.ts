import type { Booking } from '../../sandbox/bookings';
import { isPaidButNotBooked } from '../walk/isPaidButNotBooked';

interface Ledger {
  readonly entries: readonly { readonly why: string; readonly booking?: number }[];
  readonly faults: readonly string[];
}

export const checkPayments = async (api: string, key: string) => {
  const ask = async (path: string) => (await fetch(`${api}/sandbox/${path}?key=${key}`)).json();
  const { entries, faults }: Ledger = await ask('ledger');
  const paid = new Set(entries.filter(({ why }) => why === 'charge').map(({ booking }) => booking));
  const bookings: readonly Booking[] = await ask('bookings');
  const chargedWithoutBooking = bookings.filter((booking) => paid.has(booking.id) && isPaidButNotBooked(booking));
  return {
    isPaid: paid.size > 0,
    /** Paid twice, too little or for nothing. */
    faults: [
      ...faults,
      ...(paid.size > 1 ? [`${paid.size} bookings were paid`] : []),
      ...chargedWithoutBooking.map(({ state }) => `a paid booking is ${state}`),
    ],
  };
};
