import { type Money, totalIn } from '../../sandbox/money';
import { expect } from '../journey';

/** To the cent; where another currency is charged than shown, each conversion may round by half a cent. */
export const expectSame = (parts: readonly Money[], shown: Money, what: string) => {
  const isConverted = parts.some(({ currency }) => currency !== shown.currency);
  const { amount } = totalIn(shown.currency, parts);
  if (isConverted && Math.abs(amount - shown.amount) < 0.011) return;
  expect({ ...shown, amount }, what).toEqual(shown);
};
