import { formatCount } from '@/core/dictionary';
import { type Money, round, subtract, sumAndConvert, total } from '@/refdata/money';
import type { BusProduct } from '../bus/busBasket';
import { getFullFare, type TicketPrice } from '../flightBasket';
import type { TravelInsuranceInfoModel } from '../insurance/policy';
import { isReturned } from '../ticketState';
import { getFare } from './fare';
import {
  convertFare,
  createEarnedRow,
  createInsuranceRows,
  createPointsRow,
  formatPrice,
  getInsurancePrices,
  getTotals,
  type Insurances,
  type PriceContext,
  type PriceInfo,
  type PriceRow,
} from './price';

/** The amount to pay. Campaign codes only lower the base fare. */
export function getBusFare(products: readonly BusProduct[], convert: PriceContext['convert'], codeTotal?: Money) {
  const fare = getFare(products);
  const sum = (part: 'Tax' | 'ServiceCharge'): Money => ({
    amount: products.reduce((all, { PriceSummary }) => all + (PriceSummary[part] ?? 0), 0),
    currency: fare.currency,
  });
  // The code's total may have another currency
  return sumAndConvert(codeTotal ? [codeTotal, sum('Tax'), sum('ServiceCharge')] : [fare], convert);
}

interface BusPriceArgs {
  readonly products: readonly BusProduct[];
  /** Offers on the form. */
  readonly insurances?: Insurances;
  /** Purchased insurances, after booking. */
  readonly purchased?: { readonly refund?: Insurances['refund']; readonly travel?: TravelInsuranceInfoModel };
  /** The fare after a campaign code, unconverted. */
  readonly codeTotal?: Money;
}
export function getBusPrice(
  { products, insurances = {}, purchased, codeTotal }: BusPriceArgs,
  context: PriceContext,
): PriceInfo {
  const { text, convert, currency } = context;
  const discountedFare = codeTotal && getBusFare(products, convert, codeTotal);
  const tickets = products.flatMap(({ Tickets }) => Tickets);
  const source = tickets[0]?.PriceSummary.Currency ?? '';
  const sum = (getAmount: (price: TicketPrice) => number) =>
    tickets.reduce((all, { PriceSummary }) => all + getAmount(PriceSummary), 0);
  // Returned seats earn no points
  const points = tickets.reduce(
    (all, ticket) => all + (isReturned(ticket) ? 0 : (ticket.PriceSummary.LoyaltyPoints ?? 0)),
    0,
  );
  const fare = purchased
    ? convertFare({ amount: sum(getFullFare), currency: source }, context)
    : getBusFare(products, convert);
  const zero: Money = { amount: 0, currency };
  const row = (key: string, money?: Money): PriceRow => ({ label: text(key) ?? '', value: formatPrice(money) });

  const refund = purchased?.refund?.offer.isActive && purchased.refund.isSelected ? purchased.refund.offer : undefined;
  const refundPrice = refund ? convert(refund.price) : zero;
  const policy = purchased?.travel?.isValid ? purchased.travel.price : undefined;
  const insuranceRows = [
    ...(refund ? [row('FlightCancellationFee', refundPrice)] : []),
    ...(policy ? [row('ShoppingTravelInsurance', policy)] : []),
  ];
  // Show the original price of discounted fares
  const discount = convert({ amount: sum(({ Discount = 0 }) => Discount), currency: source });
  const saved = discountedFare ? subtract(fare, discountedFare) : discount?.amount ? discount : undefined;
  const originalFare = discountedFare ? fare : total([fare, discount]);
  return {
    rows: [
      ...(tickets.length
        ? [
            {
              label: text('BusPassengerCount') ?? '',
              value: formatCount(text, products[0]?.Tickets.length ?? 0, 'FlightPassenger'),
            },
          ]
        : []),
      ...(purchased ? insuranceRows : createInsuranceRows(insurances, context)),
    ],
    details: [row('BusPrice', originalFare), row('PaymentPaymentSummaryDiscount', saved ?? zero)],
    points: (purchased ? createEarnedRow : createPointsRow)('FlightEarnings', round(points), context),
    ...getTotals(
      fare,
      discountedFare,
      purchased ? [refundPrice, policy ? convert(policy) : zero] : getInsurancePrices(insurances, context),
    ),
  };
}
