import { counted } from '@/core/dictionary';
import { type Money, minus, round, showMoney, total } from '@/refdata/money';
import type { BusProduct } from '../bus/busBasket';
import { isGivenBack } from '../flown';
import type { TravelInsuranceInfoModel } from '../insurance/policy';
import {
  earnedRow,
  type Insurances,
  insurancePrices,
  insuranceRows,
  type Means,
  type PriceInfo,
  type PriceRow,
  pointsRow,
  priceText,
  totals,
} from './price';

/** What seats cost. A code lowers the fare alone: taxes come on top of its total. */
export function busFare(products: readonly BusProduct[], convert: Means['convert'], codeTotal?: Money) {
  const sum = (part: 'TotalFare' | 'Tax' | 'ServiceCharge'): Money => ({
    amount: products.reduce((all, { PriceSummary }) => all + (PriceSummary[part] ?? 0), 0),
    currency: products[0]?.PriceSummary.Currency ?? '',
  });
  const whole = codeTotal ? total([codeTotal, sum('Tax'), sum('ServiceCharge')]) : sum('TotalFare');
  return whole && convert(whole);
}

interface Given {
  readonly products: readonly BusProduct[];
  /** On the form they are offered. */
  readonly insurances?: Insurances;
  /** After it those are told that were bought. */
  readonly bought?: { readonly refund?: Insurances['refund']; readonly travel?: TravelInsuranceInfoModel };
  /** What a campaign code leaves of the fare, as told. */
  readonly codeTotal?: Money;
}
export function busPrice({ products, insurances = {}, bought, codeTotal }: Given, means: Means): PriceInfo {
  const { text, convert, currency } = means;
  const lowered = codeTotal && busFare(products, convert, codeTotal);
  const tickets = products.flatMap(({ Tickets }) => Tickets);
  const source = tickets[0]?.PriceSummary.Currency ?? '';
  const sum = (name: 'TotalFare' | 'Discount') =>
    tickets.reduce((all, { PriceSummary }) => all + (PriceSummary[name] ?? 0), 0);
  // Seats that were given back earn none
  const points = tickets.reduce(
    (all, ticket) => all + (isGivenBack(ticket) ? 0 : (ticket.PriceSummary.LoyaltyPoints ?? 0)),
    0,
  );
  const fare = convert({ amount: sum('TotalFare'), currency: source });
  const none: Money = { amount: 0, currency };
  const row = (key: string, money?: Money): PriceRow => ({ label: text(key) ?? '', value: priceText(money) });

  const refund = bought?.refund?.offer.isActive && bought.refund.isSelected ? bought.refund.offer : undefined;
  const refundPrice = refund ? convert(refund.price) : none;
  const policy = bought?.travel?.isValid ? bought.travel.price : undefined;
  const told = [
    ...(refund ? [row('FlightCancellationFee', refundPrice)] : []),
    ...(policy ? [{ label: text('ShoppingTravelInsurance') ?? '', value: showMoney(policy) }] : []),
  ];
  // A fare that was lowered before is told as it had been
  const discount = convert({ amount: sum('Discount'), currency: source });
  const saved = lowered ? minus(fare, lowered) : discount?.amount ? discount : undefined;
  const usual = lowered ? fare : total([fare, discount]);
  return {
    rows: [
      {
        label: text('BusPassengerCount') ?? '',
        value: counted(text, products[0]?.Tickets.length ?? 0, 'FlightPassenger'),
      },
      ...(bought ? told : insuranceRows(insurances, means)),
    ],
    details: [
      { label: text('BusPrice') ?? '', value: usual ? showMoney(usual) : '' },
      {
        label: text('PaymentPaymentSummaryDiscount') ?? '',
        value: saved ? showMoney(saved) : priceText(none),
      },
    ],
    points: (bought ? earnedRow : pointsRow)('FlightEarnings', round(points), means),
    ...totals(
      fare,
      lowered,
      bought ? [refundPrice, policy ? convert(policy) : none] : insurancePrices(insurances, means),
    ),
  };
}
