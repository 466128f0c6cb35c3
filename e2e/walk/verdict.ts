import type { APIRequestContext, Page } from '@playwright/test';
import { cents, type Money, totalIn } from '../../sandbox/money';
import { expect, type Sandbox } from '../journey';
import { readSum } from './ground';
import { expectSame } from './sums';

export interface World {
  readonly page: Page;
  readonly sandbox: Sandbox;
  readonly request: APIRequestContext;
}
interface Entry extends Money {
  readonly why: string;
}
interface Booking {
  readonly state: string;
  readonly payments: readonly { readonly amount: number; readonly refunded: number }[];
}
const sum = (list: readonly Money[]) => cents(list.reduce((all, { amount }) => all + amount, 0));

/** Whatever was charged is booked or paid back, and told so. `paid`: what the form had shown, if it could be booked. */
export const settleUp = async ({ page, sandbox, request }: World, paid?: Money) => {
  const { entries, faults } = await sandbox.ledger();
  expect(faults, 'nobody paid twice, too little, or for nothing').toEqual([]);
  const of = (...why: readonly string[]) =>
    (entries as readonly Entry[])
      .filter((one) => why.includes(one.why))
      .map(({ amount, currency }) => ({ amount, currency }));
  const charged = of('charge');
  if (paid) expectSame(charged, paid, 'the ledger has what the form showed');
  else expect(0 - sum(of('refund')), 'everything was paid back').toBe(sum(charged));

  const bookings: readonly Booking[] = await (await request.get('/sandbox/bookings')).json();
  const forNothing = bookings.filter(
    ({ state, payments }) =>
      ['held', 'reserved', 'expired', 'cancelled'].includes(state) &&
      payments.some(({ amount, refunded }) => amount > refunded),
  );
  expect(forNothing, 'what was paid is booked').toEqual([]);

  const rows = page.getByText(/^Ödenen tutar: /).filter({ visible: true });
  const told = (await rows.allTextContents()).map((text) => readSum(text.replace(/^.*: /, '')));
  if (told.length && paid)
    expectSame(told, totalIn(paid.currency, of('charge', 'spend')), 'the ticket tells what was paid');
};
