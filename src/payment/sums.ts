import { compare, isLess, Money, minus, total } from '@/refdata/money';
import type { Purchase } from './purchase';

/**
 * What points pay here: never more than the limit, and all of it when less than 5 cents are missing, since points are
 * worth whole cents only now and then.
 */
export const cappedWorth = (worth: Money, limit: Money): Money =>
  compare(Money(worth.amount + 0.05, worth.currency), limit) > 0 ? limit : worth;

interface Parts {
  readonly worth: Money;
  readonly interest?: Money;
  readonly discount?: Money;
}
/** What the card is charged; unknown while a part of it is. */
export function amounts({ due }: Pick<Purchase, 'due'>, { worth, interest, discount }: Parts) {
  const isByPoints = !!due && !isLess(worth, due);
  // Points alone know neither plans nor campaigns
  if (isByPoints) return { isByPoints, toPay: Money(0, due.currency), interest: Money(0, due.currency) };
  return { isByPoints, toPay: minus(minus(total([due, interest]), worth), discount), interest };
}
