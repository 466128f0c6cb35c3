import { Money } from '@/refdata/money';

interface Prices {
  readonly RefundInsurancePrice?: number;
  readonly IsRefundInsuranceSelected?: boolean;
  readonly Currency?: string;
}
interface Product {
  readonly PriceSummary: Prices;
  readonly Tickets: readonly { readonly PriceSummary: Prices }[];
  readonly Segments?: readonly { readonly BusCompany?: { readonly LogoUrl?: string } }[];
}
/** The refund guarantee, for all tickets or none. */
export interface RefundInsuranceModel {
  /** Available: every ticket has a price for it. */
  readonly isActive: boolean;
  /** In the basket. */
  readonly isSelected: boolean;
  /** Total for all travellers, in the products' currency. */
  readonly price: Money;
  readonly passengerCount: number;
}

/** Identifies a bus company by its logo URL. */
export const hasLogo = (products: readonly Product[], name: string) =>
  products.some(({ Segments }) =>
    Segments?.some(({ BusCompany }) => BusCompany?.LogoUrl?.toLowerCase().includes(name)),
  );
export function RefundInsuranceModel(products: readonly Product[]): RefundInsuranceModel {
  const prices = products.flatMap(({ Tickets }) => Tickets.map(({ PriceSummary }) => PriceSummary));
  const currency = products[0]?.PriceSummary.Currency ?? '';
  const amount = products.reduce((sum, { PriceSummary }) => sum + (PriceSummary.RefundInsurancePrice ?? 0), 0);
  return {
    isActive:
      prices.length > 0 &&
      amount > 0 &&
      prices.every(({ RefundInsurancePrice = 0 }) => RefundInsurancePrice > 0) &&
      !hasLogo(products, 'metro-turizm'),
    isSelected: prices.length > 0 && prices.every(({ IsRefundInsuranceSelected }) => IsRefundInsuranceSelected),
    price: Money(amount, currency),
    passengerCount: products[0]?.Tickets.length ?? 0,
  };
}
