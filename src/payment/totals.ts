import { compareMoney, isLess, Money, subtract, total } from '@/refdata/money';
import type { Purchase } from './purchase';

/**
 * The value of the points, capped at the limit. Rounds up if less than 5 cents are missing, since points don't convert
 * to exact cents.
 */
export const capPointsWorth = (worth: Money, limit: Money): Money =>
  compareMoney(Money(worth.amount + 0.05, worth.currency), limit) > 0 ? limit : worth;

interface Parts {
  readonly worth: Money;
  readonly interest?: Money;
  readonly discount?: Money;
}
/** The card's charge; undefined while a part is unknown. */
export function calculateCharge({ due }: Pick<Purchase, 'due'>, { worth, interest, discount }: Parts) {
  const isByPoints = !!due && !isLess(worth, due);
  // No plans or campaigns with points alone
  if (isByPoints) return { isByPoints, toPay: Money(0, due.currency), interest: Money(0, due.currency) };
  return { isByPoints, toPay: subtract(subtract(total([due, interest]), worth), discount), interest };
}
