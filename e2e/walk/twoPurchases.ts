import { navigate } from '../fixtures';
import { convertCardPoints } from './cardPoints';
import type { BookedPurchase } from './charges';
import type { WalkContext } from './context';
import { choose } from './form';
import { checkMessages, leavePurchase } from './leftPurchase';
import { payNow } from './payment';
import { type Product, purchases } from './purchases';
import { checkSettlement } from './settlement';
import { checkTicket } from './shownPrices';

const approvals = ['before', 'during', 'at the bank', 'after', 'never'] as const;

/** Leaves the payment of the first purchase and makes the second one. The bank may approve the first at any time. */
export const buyTwo = async (
  context: WalkContext,
  first: Product | 'card points',
  next: WalkContext,
  second: Product | 'card points',
) => {
  const { page, pick } = context;
  if (first !== 'card points') {
    await purchases[first](context);
    await choose(context);
  }
  const left = await leavePurchase(context, first);
  const approval = pick('the bank approves the first payment', approvals);
  const approveIf = async (when: (typeof approvals)[number]) => {
    if (when === approval) await left?.approve();
  };
  await approveIf('before');

  const other = { ...next, earlier: left?.name };
  await navigate(page, 'HomeEntry');
  let paid: BookedPurchase | undefined;
  if (second === 'card points') {
    await approveIf('during');
    paid = { sum: await convertCardPoints(other) };
  } else {
    await purchases[second](other);
    await choose(other);
    await approveIf('during');
    paid = await payNow(other, second, () => approveIf('at the bank'));
    if (paid) await checkTicket(other, paid);
  }
  await approveIf('after');
  await navigate(page, 'HomeEntry');
  const isFirstBooked = !!left && (await checkMessages(other, left));
  await checkSettlement(context.sandbox, [...(isFirstBooked ? [left] : []), ...(paid ? [paid] : [])]);
};
