interface Ledger {
  readonly entries: readonly { readonly why: string; readonly booking?: number }[];
  readonly faults: readonly string[];
}
interface Booking {
  readonly id: number;
  readonly state: string;
  readonly payments: readonly { readonly amount: number; readonly refunded: number }[];
}
const unsold = ['held', 'reserved', 'expired', 'cancelled'];

export const checkPayments = async (api: string, key: string) => {
  const ask = async (path: string) => (await fetch(`${api}/sandbox/${path}?key=${key}`)).json();
  const { entries, faults }: Ledger = await ask('ledger');
  const paid = new Set(entries.filter(({ why }) => why === 'charge').map(({ booking }) => booking));
  const bookings: readonly Booking[] = await ask('bookings');
  const chargedWithoutBooking = bookings.filter(
    ({ id, state, payments }) =>
      paid.has(id) && unsold.includes(state) && payments.some(({ amount, refunded }) => amount > refunded),
  );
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
