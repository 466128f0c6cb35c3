import type { Page } from '@playwright/test';
import { type Money, roundToCents, sumInCurrency } from '../../sandbox/money';
import { expect, type Sandbox } from '../fixtures';
import { parsePrice } from './context';
import { isPaidButNotBooked } from './isPaidButNotBooked';
import { expectSame } from './sums';

export interface WalkFixtures {
  readonly page: Page;
  readonly sandbox: Sandbox;
}
interface Entry extends Money {
  readonly why: string;
}
const sum = (list: readonly Money[]) => roundToCents(list.reduce((all, { amount }) => all + amount, 0));

/** Checks that every charge is booked or refunded, and shown. `paid`: the total in the form, if it was booked. */
export const checkSettlement = async ({ page, sandbox }: WalkFixtures, paid?: Money) => {
  const { entries, faults } = await sandbox.ledger();
  expect(faults, 'no double, low or unjustified payment').toEqual([]);
  const getEntries = (...why: readonly string[]) =>
    (entries as readonly Entry[])
      .filter((one) => why.includes(one.why))
      .map(({ amount, currency }) => ({ amount, currency }));
  const charged = getEntries('charge');
  if (paid) expectSame(charged, paid, 'the charge equals the form’s total');
  else expect(0 - sum(getEntries('refund')), 'everything was refunded').toBe(sum(charged));

  expect((await sandbox.bookings()).filter(isPaidButNotBooked), 'every payment has a booking').toEqual([]);

  const rows = page.getByText(/^Ödenen tutar: /).filter({ visible: true });
  const shownAmounts = (await rows.allTextContents()).map((text) => parsePrice(text.replace(/^.*: /, '')));
  if (shownAmounts.length && paid)
    expectSame(
      shownAmounts,
      sumInCurrency(paid.currency, getEntries('charge', 'spend')),
      'the ticket shows the paid amount',
    );
};
