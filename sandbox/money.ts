import type { CurrencyCode } from '../src/core/user';
import { refuse } from './api';

/** Lira for one unit. Every amount the sandbox converts uses these. */
export const rates: Readonly<Record<CurrencyCode, number>> = { TRY: 1, USD: 41.85, EUR: 48.62, SAR: 11.16 };

export interface Money {
  readonly amount: number;
  readonly currency: string;
}
const rateOf = (currency: string) =>
  rates[currency as CurrencyCode] ?? refuse('ErrorCodeAll', 'InputInvalidError', `There is no rate for "${currency}"`);
export const cents = (amount: number) => Math.round(amount * 100) / 100;
/** Turns an amount in lira into another currency, to the cent. */
export const fromLira = (amount: number, currency: string) => cents(amount / rateOf(currency));
/** Over lira, as clients reckon with the rates they are given. */
export function convert({ amount, currency }: Money, to: string): Money {
  const rate = currency === to ? 1 : rateOf(currency) * (1 / rateOf(to));
  // A payment of half a cent weighs as much as the price of half a cent
  return { amount: amount < 0 ? 0 - cents(-rate * amount) : cents(rate * amount), currency: to };
}
/** Each part converted and rounded, then added. */
export const totalIn = (currency: string, parts: readonly Money[]): Money => ({
  amount: cents(parts.reduce((sum, part) => sum + convert(part, currency).amount, 0)),
  currency,
});
