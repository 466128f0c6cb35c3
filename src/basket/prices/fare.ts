import type { Money } from '@/refdata/money';
import { type FlightProduct, getTotalFare } from '../flightBasket';

/** The amount to pay for products, without extras. */
export const getFare = (products: readonly Pick<FlightProduct, 'PriceSummary'>[]): Money => ({
  amount: getTotalFare(products),
  currency: products[0]?.PriceSummary.Currency ?? '',
});
