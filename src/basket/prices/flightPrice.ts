import { counted, type Word } from '@/core/dictionary';
import { getPaxTypeWithId } from '@/criteria/passengers';
import { type Money, round, showMoney } from '@/refdata/money';
import type { FlightProduct, FlightTicketPriceSummary } from '../flightBasket';
import { isGivenBack } from '../flown';
import { RefundInsuranceModel } from '../insurance/refund';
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

interface Given {
  /** Before the reservation, with it, or once it is paid. */
  readonly page: 'form' | 'reserve' | 'paid';
  readonly products: readonly FlightProduct[];
  readonly hasZelviFlight?: boolean;
  /** The rows of the free baggage, where it is told. */
  readonly baggage?: readonly PriceRow[];
  /** Of chosen packages and extra baggage. */
  readonly extras?: { readonly rows: readonly PriceRow[]; readonly price?: Money };
  /** Offered ones. Once it is paid, the products tell what was bought. */
  readonly insurances?: Insurances;
  /** The total after a campaign code: it stands in the row of each type of traveller too. */
  readonly codeTotal?: Money;
}

/** Each type of traveller with its share. Other products have tickets for the same people. */
function shares(products: Given['products']) {
  const byType = new Map<number, { readonly count: number; readonly amount: number }>();
  products.forEach(({ Tickets }, index) => {
    for (const { PaxType, PriceSummary } of Tickets) {
      const { BaseFare = 0, Tax = 0, ServiceCharge = 0, TotalFare } = PriceSummary;
      const { count, amount } = byType.get(PaxType) ?? { count: 0, amount: 0 };
      // A part may not have been told
      const fare = TotalFare ?? BaseFare + Tax + ServiceCharge;
      byType.set(PaxType, { count: count + (index ? 0 : 1), amount: amount + fare });
    }
  });
  return [...byType].sort(([a], [b]) => a - b);
}

/** Tickets that were given back earn no points, nor do those that they were changed from, under the same number. */
function earned(products: Given['products']) {
  const all = products.flatMap(({ Tickets }) => Tickets.filter(isGivenBack));
  const numbers = all.flatMap(({ TicketNumber }) => TicketNumber || []);
  const left = products.map(({ Tickets, PriceSummary: { LoyaltyPoints = 0 } }) => {
    const back = Tickets.filter((ticket) => isGivenBack(ticket) || numbers.includes(ticket.TicketNumber ?? ''));
    if (back.length === Tickets.length) return 0;
    return back.reduce((rest, { PriceSummary }) => rest - (PriceSummary.LoyaltyPoints ?? 0), LoyaltyPoints);
  });
  return round(left.reduce((sum, points) => sum + points, 0));
}

export function flightPrice(given: Given, means: Means): PriceInfo {
  const { page, products, baggage = [], extras, insurances = {}, codeTotal } = given;
  const { text, convert } = means;
  // All amounts of a basket are told in the currency of its first product
  const currency = products[0]?.PriceSummary.Currency ?? '';
  const inUse = (amount: number) => convert({ amount, currency });
  const tickets = products.flatMap(({ Tickets }) => Tickets);
  const sum = (part: (prices: FlightTicketPriceSummary) => number | undefined) =>
    tickets.reduce((all, { PriceSummary }) => all + (part(PriceSummary) ?? 0), 0);
  const detail = (key: string, amount: number): PriceRow => {
    const money = inUse(amount);
    return { label: text(key) ?? '', value: money ? showMoney(money) : '' };
  };
  const discount = sum(({ SaleDiscount }) => SaleDiscount);
  const fare = inUse(products.reduce((all, { PriceSummary }) => all + (PriceSummary.TotalFare ?? 0), 0));
  const { isActive, isSelected, price: refundPrice } = RefundInsuranceModel(products);
  const bought =
    isActive && isSelected
      ? [{ label: text('FlightCancellationFee') ?? '', value: priceText(convert(refundPrice)) }]
      : [];
  const isPaid = page === 'paid';
  return {
    rows: [
      ...shares(products).map(([type, { count, amount }]) => ({
        label: counted(text, count, (getPaxTypeWithId(type)?.base ?? 'FlightAdult') as Word),
        value: priceText(codeTotal ?? inUse(amount)),
      })),
      ...baggage,
      ...(extras?.rows ?? []),
      ...(isPaid ? bought : insuranceRows(insurances, means)),
    ],
    details: [
      detail('FlightPrice', sum(({ BaseFare }) => BaseFare) + discount),
      detail(
        'FlightTax',
        sum(({ Tax }) => Tax),
      ),
      detail(
        given.hasZelviFlight ? 'FlightZelviFlightScText' : 'FlightService',
        sum(({ ServiceCharge }) => ServiceCharge),
      ),
      ...(discount > 0 ? [detail('FlightDiscount', discount)] : []),
    ],
    points: (isPaid ? earnedRow : pointsRow)('FlightTotalLormoPointYouWillEarnMobile', earned(products), means),
    ...(isPaid
      ? { total: fare }
      : totals(fare, codeTotal, [...(extras ? [extras.price] : []), ...insurancePrices(insurances, means)])),
  };
}
