import { type Money, round } from '@/refdata/money';
import type { FlightProduct } from '../flightBasket';

type PricedProduct = Pick<FlightProduct, 'PriceSummary'>;
/** Adds the parts, since `TotalFare` may lack the service charge. If a part is missing, the total may be higher. */
function getAmount({ PriceSummary: { BaseFare, Tax, ServiceCharge, TotalFare = 0 } }: PricedProduct) {
  if (!BaseFare) return TotalFare;
  const sum = BaseFare + (Tax ?? 0) + (ServiceCharge ?? 0);
  return Tax === undefined || ServiceCharge === undefined ? Math.max(sum, TotalFare) : sum;
}
/** The amount to pay for products, without extras. */
export const getFare = (products: readonly PricedProduct[]): Money => ({
  amount: round(products.reduce((sum, product) => sum + getAmount(product), 0)),
  currency: products[0]?.PriceSummary.Currency ?? '',
});
