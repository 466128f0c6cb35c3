import { now } from './clock';
import { type FarePackage, packagesOf } from './farePackages';
import { dayOf, type Trip } from './flights';
import { newId } from './kept';
import { cents } from './money';
import {
  currencyAt,
  endsOf,
  isDomestic,
  isPromo,
  legOf,
  type PricedForm,
  priceOf,
  type SearchForm,
  savingOf,
} from './offers';
import { clockOffset } from './world';

interface Prices {
  BaseFare: number;
  Tax: number;
  ServiceCharge: number;
  SaleDiscount: number;
  /** Once it is paid with its refund insurance. */
  TotalFare: number;
  LoyaltyPoints: number;
  RefundInsurancePrice: number;
  IsRefundInsuranceSelected: boolean;
  Currency: string;
}
export interface Ticket {
  readonly Id: number;
  readonly PaxType: number;
  PassengerId?: number;
  TicketNumber?: string;
  /** A name such as "Booking" or "Refunded". */
  TicketStatus: string;
  PriceSummary: Prices;
}
export interface Leg {
  Segments: (ReturnType<typeof legOf>['Segments'][number] & { readonly FlightAdditionalInfos?: readonly object[] })[];
  FlightPackageDetails: FarePackage[];
  IsPackageForBothLeg: boolean;
}
/** What one airline sells under one booking code; it goes out as it stands. */
export interface Product {
  readonly Id: number;
  BookingCode: string;
  readonly GroupId: number;
  /** A name such as "Booking", "PartialRefunded", "Reissue". */
  FlightStatus: string;
  readonly IsTurkishDomestic: boolean;
  readonly IsReservable: boolean;
  readonly IsRefundable: boolean;
  readonly IsBookable: boolean;
  HasPriceChanged: boolean;
  IsFirstOperationReissue: boolean;
  ReservationExpireDate?: string;
  Tickets: Ticket[];
  Legs: Leg[];
  PriceSummary: Prices & { Discount: number };
}
export interface RouteLeg {
  readonly Id: number;
  readonly GroupId: number;
  readonly SequenceNo: number;
  readonly OriginAirport: string;
  readonly DestinationAirport: string;
  readonly RouteType: string;
  readonly SearchTripType: string;
}

/** A product costs what its tickets cost. */
export function sumUp(product: Product) {
  const sum = (part: 'BaseFare' | 'Tax' | 'ServiceCharge' | 'SaleDiscount' | 'TotalFare' | 'LoyaltyPoints') =>
    cents(product.Tickets.reduce((all, { PriceSummary }) => all + PriceSummary[part], 0));
  const insurance = product.Tickets.map(({ PriceSummary }) => PriceSummary.RefundInsurancePrice);
  product.PriceSummary = {
    BaseFare: sum('BaseFare'),
    Tax: sum('Tax'),
    ServiceCharge: sum('ServiceCharge'),
    SaleDiscount: sum('SaleDiscount'),
    Discount: sum('SaleDiscount'),
    TotalFare: sum('TotalFare'),
    LoyaltyPoints: sum('LoyaltyPoints'),
    RefundInsurancePrice: insurance.includes(0) ? 0 : cents(insurance.reduce((all, each) => all + each, 0)),
    IsRefundInsuranceSelected: product.Tickets.every(({ PriceSummary }) => PriceSummary.IsRefundInsuranceSelected),
    Currency: product.Tickets[0]!.PriceSummary.Currency,
  };
}
/** Puts an amount on a ticket's price, or takes it off. */
export function addToTicket({ PriceSummary }: Ticket, amount: number) {
  PriceSummary.BaseFare = cents(PriceSummary.BaseFare + amount);
  PriceSummary.TotalFare = cents(PriceSummary.TotalFare + amount);
}
/** Cuts an amount into parts that add up to it. */
export const shares = (amount: number, count: number): readonly number[] => {
  const part = Math.floor((100 * amount) / count) / 100;
  return Array.from({ length: count }, (_, at) => (at ? part : cents(amount - part * (count - 1))));
};
/** The same by weights. */
const sharesBy = (amount: number, weights: readonly number[]): readonly number[] => {
  const all = weights.reduce((sum, weight) => sum + weight, 0) || 1;
  let [weighed, given] = [0, 0];
  return weights.map((weight) => {
    weighed += weight;
    const part = cents(cents((amount * weighed) / all) - given);
    given = cents(given + part);
    return part;
  });
};

/** What a code takes off is a part of each ticket's price. */
export function lower(tickets: readonly Ticket[], discount: number) {
  // An equal part may be more than an infant's ticket costs
  const parts = sharesBy(
    discount,
    tickets.map((ticket) => ticket.PriceSummary.TotalFare),
  );
  tickets.forEach((ticket, at) => {
    addToTicket(ticket, -parts[at]!);
    ticket.PriceSummary.SaleDiscount = cents(ticket.PriceSummary.SaleDiscount + parts[at]!);
  });
}

export const paxTypesOf = ({ Paxes }: SearchForm) =>
  Paxes.flatMap(({ Type, Count }) => Array.from({ length: Count }, () => Number(Type)));

export interface Chosen {
  /** The way there, and back. */
  readonly trips: readonly Trip[];
  readonly form: PricedForm;
  /** What both ways cost together, for one adult in economy, where they are sold so. */
  readonly bundle?: number;
}
interface Part {
  readonly legs: readonly { readonly trip: Trip; readonly at: number; readonly only?: number }[];
  readonly fares: readonly (readonly [trip: Trip, fare: number])[];
  /** Products that are sold at one price: how much of it each takes, and which of them this is. */
  readonly cut?: { readonly weights: readonly number[]; readonly at: number };
}
/** One airline sells both ways together; separate tickets are a product for each flight. */
function partsOf({ trips, bundle }: Chosen): readonly Part[] {
  const [there, back] = trips;
  const whole = trips.map((trip, at) => ({ trip, at }));
  const hasZelvi = trips.some(({ isZelvi }) => isZelvi);
  if (!hasZelvi && bundle !== undefined) return [{ legs: whole, fares: [[there!, bundle]] }];
  const isOne = back && !hasZelvi && carrierOf(there!) === carrierOf(back);
  if (isOne) return [{ legs: whole, fares: trips.map((trip) => [trip, trip.fare]) }];
  const ways = whole.map(({ trip, at }) =>
    trip.isZelvi ? trip.flights.map((_, only) => ({ trip, at, only })) : [{ trip, at }],
  );
  const weightsOf = (legs: (typeof ways)[number]) => legs.map(({ trip }) => trip.fare / legs.length);
  const parts = (legs: (typeof ways)[number], weights: readonly number[], fare: Part['fares'][number]) =>
    legs.map((leg, at): Part => ({ legs: [leg], fares: [fare], cut: { weights, at } }));
  return bundle === undefined
    ? ways.flatMap((legs) => parts(legs, weightsOf(legs), [legs[0]!.trip, legs[0]!.trip.fare]))
    : parts(ways.flat(), ways.flatMap(weightsOf), [there!, bundle]);
}
const carrierOf = ({ flights }: Trip) => flights[0]!.carrier;

function productOf(key: string, { legs, fares, cut }: Part, chosen: Chosen): Product {
  const { form, bundle, trips } = chosen;
  const paxTypes = paxTypesOf(form);
  const currency = currencyAt(endsOf(trips[0]!).from);
  const flights = legs.flatMap(({ trip }) => trip.flights);
  const priced = fares.map(([trip, fare]) => priceOf(trip, form, currency, fare));
  const own = (amount: number) => (cut ? sharesBy(amount, cut.weights)[cut.at]! : amount);
  const { from, out } = flights[0]!;
  const start = out - clockOffset(from.zone, dayOf(out)) * 60_000;
  // The guarantee ends two hours before the start: nobody pays for one that is over
  const isInsurable = !flights.some(isPromo) && start > now(key) + 2 * 3_600_000;
  const points = priced.reduce((all, { summary }) => all + summary.LoyaltyPoints, 0);
  const Tickets = paxTypes.map((PaxType): Ticket => {
    const prices = priced.map(({ paxes }) => paxes.find(({ Type }) => Type === PaxType)!);
    const sum = (part: 'BaseFare' | 'Tax' | 'ServiceCharge' | 'Discount') =>
      own(cents(prices.reduce((all, pax) => all + pax[part], 0)));
    const [BaseFare, Tax, ServiceCharge] = [sum('BaseFare'), sum('Tax'), sum('ServiceCharge')];
    const TotalFare = cents(BaseFare + Tax + ServiceCharge);
    return {
      Id: newId(key),
      PaxType,
      TicketStatus: 'Allocated',
      PriceSummary: {
        BaseFare,
        Tax,
        ServiceCharge,
        SaleDiscount: sum('Discount'),
        TotalFare,
        LoyaltyPoints: own(cents(points / paxTypes.length)),
        RefundInsurancePrice: isInsurable ? Math.max(1, Math.round(TotalFare * 0.06)) : 0,
        IsRefundInsuranceSelected: false,
        Currency: currency,
      },
    };
  });
  const isHome = flights.every(isDomestic);
  const product: Product = {
    Id: newId(key),
    BookingCode: '',
    GroupId: 1,
    FlightStatus: 'Allocated',
    IsTurkishDomestic: isHome && flights[0]!.from.country === 'TR',
    // Airlines with low fares want their money at once
    IsReservable: !flights.some(({ carrier }) => carrier.isLow),
    IsRefundable: isInsurable,
    IsBookable: true,
    HasPriceChanged: false,
    IsFirstOperationReissue: false,
    Tickets,
    Legs: legs.map(({ trip, at, only }) => {
      const { Segments } = legOf(trip, form, currency, at);
      const [allowance] = Segments[0]!.Details.BaggageAllowance;
      const kilos = allowance?.Unit === 'HandLuggage' ? 0 : (allowance?.Amount ?? 0);
      return {
        Segments: only === undefined ? Segments : [Segments[only]!],
        FlightPackageDetails: packagesOf(key, trip, paxTypes, kilos, currency),
        IsPackageForBothLeg: bundle !== undefined && legs.length > 1,
      };
    }),
    PriceSummary: { ...Tickets[0]!.PriceSummary, Discount: 0 },
  };
  sumUp(product);
  return product;
}

/** Takes off what both ways cost less together: it is a part of the service charges. */
function saveTogether(products: readonly Product[], { trips, form }: Chosen) {
  const tickets = products.flatMap(({ Tickets }) => Tickets);
  const saving = savingOf(trips, form, tickets[0]!.PriceSummary.Currency);
  if (!saving) return;
  const parts = sharesBy(
    saving,
    tickets.map(({ PriceSummary }) => PriceSummary.ServiceCharge),
  );
  tickets.forEach(({ PriceSummary }, at) => {
    PriceSummary.ServiceCharge = cents(PriceSummary.ServiceCharge - parts[at]!);
    PriceSummary.TotalFare = cents(PriceSummary.TotalFare - parts[at]!);
  });
  products.forEach(sumUp);
}

/** What the traveller has chosen, as products with a ticket for each, and the directions that their flights lie on. */
export function productsOf(key: string, chosen: Chosen) {
  const RouteLegs = chosen.trips.map((trip, at): RouteLeg => {
    const { from, to } = endsOf(trip);
    return {
      Id: at + 1,
      GroupId: 1,
      SequenceNo: at + 1,
      OriginAirport: from.code,
      DestinationAirport: to.code,
      RouteType: trip.isZelvi ? 'ZelviFlight' : 'Normal',
      SearchTripType: chosen.trips.length > 1 ? 'RT' : 'OW',
    };
  });
  const products = partsOf(chosen).map((part) => productOf(key, part, chosen));
  if (chosen.bundle === undefined) saveTogether(products, chosen);
  return { products, routeLegs: RouteLegs };
}
