import type { CurrencyCode } from '../src/core/user';
import { rates } from './money';
import { isRecord, type JsonRecord, type ReplyForm } from './replyForms';

const isAmount = (name: string) => /(Fare|Tax|ServiceCharge|Discount|Price)$/.test(name);

/** Converts all prices that name their currency. Not rounded, or their sum would differ from the charge. */
function convertPrices(value: unknown, to: string): unknown {
  if (Array.isArray(value)) return value.map((entry) => convertPrices(entry, to));
  if (!isRecord(value)) return value;
  const { Currency } = value;
  const entries = Object.entries(value).map(([name, member]) => {
    if (typeof Currency !== 'string') return [name, convertPrices(member, to)];
    if (typeof member === 'number' && isAmount(name))
      return [name, (member * rates[Currency as CurrencyCode]) / rates[to as CurrencyCode]];
    return [name, name === 'Currency' ? to : convertPrices(member, to)];
  });
  return Object.fromEntries(entries);
}
/** Keeps only the currency of the first product. */
const removeCurrencies = (products: readonly JsonRecord[]) =>
  products.map((product, index) => {
    if (!index || !isRecord(product.PriceSummary)) return product;
    const { Currency, ...PriceSummary } = product.PriceSummary;
    return { ...product, PriceSummary };
  });

/** Returns the reply to a request with the prices of a basket in the given form. */
export function formatPrices(reply: unknown, request: unknown, { priceCurrency }: ReplyForm): unknown {
  if (!isRecord(reply) || !Array.isArray(reply.Products)) return reply;
  if (priceCurrency === 'first') return { ...reply, Products: removeCurrencies(reply.Products) };
  const to = isRecord(request) && request.Currency;
  return priceCurrency === 'requested' && typeof to === 'string' ? convertPrices(reply, to) : reply;
}
