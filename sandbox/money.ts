import type { CurrencyCode } from '../src/core/user';
import { throwApiError } from './api';

/** Lira per unit, used for all conversions. */
export const rates: Readonly<Record<CurrencyCode, number>> = { TRY: 1, USD: 41.85, EUR: 48.62, SAR: 11.16 };

export interface Money {
  readonly amount: number;
  readonly currency: string;
}
const getRate = (currency: string) =>
  rates[currency as CurrencyCode] ??
  throwApiError('ErrorCodeAll', 'InputInvalidError', `There is no rate for "${currency}"`);
/** Returns a currency code from a request if it is known, or else throws. */
export const checkCurrency = (currency: string) => {
  getRate(currency);
  return currency;
};
export const roundToCents = (amount: number) => Math.round(amount * 100) / 100;
/** Rounds to the cent. */
export const convertFromLira = (amount: number, currency: string) => roundToCents(amount / getRate(currency));
/** Converts via lira, like the clients. */
export function convert({ amount, currency }: Money, to: string): Money {
  const rate = currency === to ? 1 : getRate(currency) * (1 / getRate(to));
  // Rounds negative amounts like positive ones, to match prices
  return { amount: amount < 0 ? 0 - roundToCents(-rate * amount) : roundToCents(rate * amount), currency: to };
}
/** Converts and rounds each part before adding. */
export const sumInCurrency = (currency: string, parts: readonly Money[]): Money => ({
  amount: roundToCents(parts.reduce((sum, part) => sum + convert(part, currency).amount, 0)),
  currency,
});
