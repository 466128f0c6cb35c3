import { type Money, round } from '@/refdata/money';
import type { FlightProduct } from '../flightBasket';

type PricedProduct = Pick<FlightProduct, 'PriceSummary'>;
const getAmount = ({ PriceSummary: { BaseFare, Tax = 0, ServiceCharge = 0, TotalFare = 0 } }: PricedProduct) =>
  BaseFare ? BaseFare + Tax + ServiceCharge : TotalFare;
/** The amount to pay for products, without extras. Adds its parts, since `TotalFare` may lack the service charge. */
export const getFare = (products: readonly PricedProduct[]): Money => ({
  amount: round(products.reduce((sum, product) => sum + getAmount(product), 0)),
  currency: products[0]?.PriceSummary.Currency ?? '',
});
