import { type Money, sumInCurrency } from '../../sandbox/money';
import { expect } from '../fixtures';

/** Compares to the cent. If the currencies differ, each conversion may round by half a cent. */
export const expectSame = (parts: readonly Money[], shown: Money, what: string) => {
  const isConverted = parts.some(({ currency }) => currency !== shown.currency);
  const { amount } = sumInCurrency(shown.currency, parts);
  if (isConverted && Math.abs(amount - shown.amount) < 0.011) return;
  expect({ ...shown, amount }, what).toEqual(shown);
};
