import { type Money, total } from '@/refdata/money';

interface Prices {
  readonly RefundInsurancePrice?: number;
  readonly IsRefundInsuranceSelected?: boolean;
  readonly Currency?: string;
}
interface Product {
  readonly PriceSummary: Prices;
  readonly Tickets: readonly { readonly PriceSummary: Prices }[];
  readonly Segments?: readonly { readonly BusCompany?: { readonly LogoUrl?: string } | null }[];
}
/** A guarantee to get the fare back, for all tickets or none. */
export interface RefundInsuranceModel {
  /** It can be had: it has a price, and one on every ticket. */
  readonly isActive: boolean;
  /** The basket has it. */
  readonly isSelected: boolean;
  /** For all travellers together, in the products' currency. */
  readonly price: Money;
  readonly passengerCount: number;
}

/** Whether the logo's address names a company; logos are all that tells buses apart here. */
export const hasLogo = (products: readonly Product[], name: string) =>
  products.some(({ Segments }) =>
    Segments?.some(({ BusCompany }) => BusCompany?.LogoUrl?.toLowerCase().includes(name)),
  );
export function RefundInsuranceModel(products: readonly Product[]): RefundInsuranceModel {
  const prices = products.flatMap(({ Tickets }) => Tickets.map(({ PriceSummary }) => PriceSummary));
  const currency = products[0]?.PriceSummary.Currency ?? '';
  const of = ({ PriceSummary: { RefundInsurancePrice: amount = 0 } }: Product) => ({ amount, currency });
  const price = total(products.map(of)) ?? { amount: 0, currency };
  return {
    isActive:
      prices.length > 0 &&
      price.amount > 0 &&
      prices.every(({ RefundInsurancePrice = 0 }) => RefundInsurancePrice > 0) &&
      !hasLogo(products, 'metro-turizm'),
    isSelected: prices.length > 0 && prices.every(({ IsRefundInsuranceSelected }) => IsRefundInsuranceSelected),
    price,
    passengerCount: products[0]?.Tickets.length ?? 0,
  };
}
