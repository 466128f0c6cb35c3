import { type Money, roundToCents } from '../../sandbox/money';
import { expect, type Sandbox } from '../fixtures';
import { type BookedPurchase, readLedger } from './charges';
import { isPaidButNotBooked } from './isPaidButNotBooked';
import { expectSame } from './sums';

const sum = (list: readonly Money[]) => roundToCents(list.reduce((all, { amount }) => all + amount, 0));

/** Checks that every charge is for one of these purchases, or was refunded. */
export const checkSettlement = async (sandbox: Sandbox, purchases: readonly BookedPurchase[]) => {
  expect((await sandbox.ledger()).faults, 'no double, low or unjustified payment').toEqual([]);
  expect((await sandbox.bookings()).filter(isPaidButNotBooked), 'every payment has a booking').toEqual([]);
  const entries = await readLedger(sandbox);
  const booked = purchases.flatMap(({ booking }) => booking ?? []);
  for (const booking of new Set([...booked, ...entries.flatMap((entry) => entry.booking ?? [])])) {
    const getEntries = (reason: string) => entries.filter((one) => one.booking === booking && one.why === reason);
    const purchase = purchases.find((one) => one.booking === booking);
    if (purchase) expectSame(getEntries('charge'), purchase.sum, 'the charge equals the form’s total');
    else expect(0 - sum(getEntries('refund')), 'everything was refunded').toBe(sum(getEntries('charge')));
  }
  const converted = entries.flatMap(({ why, points = 0 }) => (why === 'convert' ? -points : []));
  const conversions = purchases.flatMap(({ booking, sum: { amount } }) => (booking ? [] : amount));
  expect(converted.sort(), 'card points are added once').toEqual(conversions.sort());
};
