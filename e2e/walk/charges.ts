import type { Money } from '../../sandbox/money';
import type { Sandbox } from '../fixtures';
import type { Product } from './purchases';

interface Entry extends Money {
  readonly points?: number;
  readonly why: string;
  readonly booking?: number;
}
/** A purchase that was booked, with the total in its form. Conversions of card points have no booking. */
export interface BookedPurchase {
  readonly booking?: number;
  readonly sum: Money;
}
export const readLedger = async (sandbox: Sandbox) => (await sandbox.ledger()).entries as readonly Entry[];

const kinds = { flight: 'flight', 'round trip': 'flight', bus: 'bus', hotel: 'hotel' } as const;
/** The id of the booking that is being paid. */
export const findBookingId = async (sandbox: Sandbox, product: Product): Promise<number> => {
  if (product === 'change')
    return Number((await sandbox.calls('/v1/flight/offer/InsertReissueOffers')).at(-1)!.body.BasketId);
  // Only reserved bookings have travellers
  return (await sandbox.bookings()).findLast(({ kind, travellers }) => kind === kinds[product] && travellers.length)!
    .id;
};

/** What the cards were charged for a booking, minus refunds. Undefined if they never were. */
export const readBalance = async (sandbox: Sandbox, booking?: number): Promise<number | undefined> => {
  const isPayment = (one: Entry) => one.booking === booking && (one.why === 'charge' || one.why === 'refund');
  const entries = (await readLedger(sandbox)).filter(isPayment);
  return entries.length ? Math.round(entries.reduce((sum, { amount }) => sum + 100 * amount, 0)) / 100 : undefined;
};
