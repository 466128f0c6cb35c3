import { now } from './clock';
import { createPackages, type FarePackage } from './farePackages';
import { type Trip, toDay } from './flights';
import { newId } from './keyedStore';
import { roundToCents } from './money';
import {
  calculatePrice,
  createLeg,
  getBundleSaving,
  getEndpoints,
  getLocalCurrency,
  isDomestic,
  isPromo,
  type PricedForm,
  type SearchForm,
} from './offers';
import { getUtcOffset } from './world';

interface Prices {
  BaseFare: number;
  Tax: number;
  ServiceCharge: number;
  SaleDiscount: number;
  /** Includes the refund insurance once paid. */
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
  /** Such as "Booking" or "Refunded". */
  TicketStatus: string;
  PriceSummary: Prices;
}
export interface Leg {
  Segments: (ReturnType<typeof createLeg>['Segments'][number] & {
    readonly FlightAdditionalInfos?: readonly object[];
  })[];
  FlightPackageDetails: FarePackage[];
  IsPackageForBothLeg: boolean;
}
/** Tickets of one airline under one booking code, in the API's format. */
export interface Product {
  readonly Id: number;
  BookingCode: string;
  readonly GroupId: number;
  /** Such as "Booking", "PartialRefunded", "Reissue". */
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

/** Sums the prices of the tickets. */
export function updateTotals(product: Product) {
  const sum = (part: 'BaseFare' | 'Tax' | 'ServiceCharge' | 'SaleDiscount' | 'TotalFare' | 'LoyaltyPoints') =>
    roundToCents(product.Tickets.reduce((all, { PriceSummary }) => all + PriceSummary[part], 0));
  const insurance = product.Tickets.map(({ PriceSummary }) => PriceSummary.RefundInsurancePrice);
  product.PriceSummary = {
    BaseFare: sum('BaseFare'),
    Tax: sum('Tax'),
    ServiceCharge: sum('ServiceCharge'),
    SaleDiscount: sum('SaleDiscount'),
    Discount: sum('SaleDiscount'),
    TotalFare: sum('TotalFare'),
    LoyaltyPoints: sum('LoyaltyPoints'),
    RefundInsurancePrice: insurance.includes(0) ? 0 : roundToCents(insurance.reduce((all, each) => all + each, 0)),
    IsRefundInsuranceSelected: product.Tickets.every(({ PriceSummary }) => PriceSummary.IsRefundInsuranceSelected),
    Currency: product.Tickets[0]!.PriceSummary.Currency,
  };
}
/** The amount may be negative. */
export function addToTicket({ PriceSummary }: Ticket, amount: number) {
  PriceSummary.BaseFare = roundToCents(PriceSummary.BaseFare + amount);
  PriceSummary.TotalFare = roundToCents(PriceSummary.TotalFare + amount);
}
/** The parts add up to the amount. */
export const splitEvenly = (amount: number, count: number): readonly number[] => {
  const part = Math.floor((100 * amount) / count) / 100;
  return Array.from({ length: count }, (_, at) => (at ? part : roundToCents(amount - part * (count - 1))));
};
const splitByWeight = (amount: number, weights: readonly number[]): readonly number[] => {
  const all = weights.reduce((sum, weight) => sum + weight, 0) || 1;
  let [weighed, given] = [0, 0];
  return weights.map((weight) => {
    weighed += weight;
    const part = roundToCents(roundToCents((amount * weighed) / all) - given);
    given = roundToCents(given + part);
    return part;
  });
};

export function applyDiscount(tickets: readonly Ticket[], discount: number) {
  // Equal parts could exceed the price of an infant's ticket
  const parts = splitByWeight(
    discount,
    tickets.map((ticket) => ticket.PriceSummary.TotalFare),
  );
  tickets.forEach((ticket, at) => {
    addToTicket(ticket, -parts[at]!);
    ticket.PriceSummary.SaleDiscount = roundToCents(ticket.PriceSummary.SaleDiscount + parts[at]!);
  });
}

const getPaxTypes = ({ Paxes }: SearchForm) =>
  Paxes.flatMap(({ Type, Count }) => Array.from({ length: Count }, () => Number(Type)));

export interface ChosenFlights {
  /** Outbound and return. */
  readonly trips: readonly Trip[];
  readonly form: PricedForm;
  /** Combined price of a round trip for one adult in economy, if sold together. */
  readonly bundle?: number;
}
interface Part {
  readonly legs: readonly { readonly trip: Trip; readonly at: number; readonly onlyFlight?: number }[];
  readonly fares: readonly (readonly [trip: Trip, fare: number])[];
  /** For products with a combined price: the weight of each, and the index of this one. */
  readonly share?: { readonly weights: readonly number[]; readonly at: number };
}
/** Splits the trips into products: one per airline, or one per flight for separate tickets. */
function createProductParts({ trips, bundle }: ChosenFlights): readonly Part[] {
  const [outbound, inbound] = trips;
  const whole = trips.map((trip, at) => ({ trip, at }));
  const hasZelvi = trips.some(({ isZelvi }) => isZelvi);
  if (!hasZelvi && bundle !== undefined) return [{ legs: whole, fares: [[outbound!, bundle]] }];
  const isOne = inbound && !hasZelvi && getCarrier(outbound!) === getCarrier(inbound);
  if (isOne) return [{ legs: whole, fares: trips.map((trip) => [trip, trip.fare]) }];
  const ways = whole.map(({ trip, at }) =>
    trip.isZelvi ? trip.flights.map((_, onlyFlight) => ({ trip, at, onlyFlight })) : [{ trip, at }],
  );
  const getWeights = (legs: (typeof ways)[number]) => legs.map(({ trip }) => trip.fare / legs.length);
  const parts = (legs: (typeof ways)[number], weights: readonly number[], fare: Part['fares'][number]) =>
    legs.map((leg, at): Part => ({ legs: [leg], fares: [fare], share: { weights, at } }));
  return bundle === undefined
    ? ways.flatMap((legs) => parts(legs, getWeights(legs), [legs[0]!.trip, legs[0]!.trip.fare]))
    : parts(ways.flat(), ways.flatMap(getWeights), [outbound!, bundle]);
}
const getCarrier = ({ flights }: Trip) => flights[0]!.carrier;

function createProduct(key: string, { legs, fares, share }: Part, chosen: ChosenFlights): Product {
  const { form, bundle, trips } = chosen;
  const paxTypes = getPaxTypes(form);
  const currency = getLocalCurrency(getEndpoints(trips[0]!).from);
  const flights = legs.flatMap(({ trip }) => trip.flights);
  const priced = fares.map(([trip, fare]) => calculatePrice(trip, form, currency, fare));
  const getOwnShare = (amount: number) => (share ? splitByWeight(amount, share.weights)[share.at]! : amount);
  const { from, out } = flights[0]!;
  const start = out - getUtcOffset(from.zone, toDay(out)) * 60_000;
  // Refund insurance ends two hours before departure
  const isInsurable = !flights.some(isPromo) && start > now(key) + 2 * 3_600_000;
  const points = priced.reduce((all, { summary }) => all + summary.LoyaltyPoints, 0);
  const Tickets = paxTypes.map((PaxType): Ticket => {
    const prices = priced.map(({ paxes }) => paxes.find(({ Type }) => Type === PaxType)!);
    const sum = (part: 'BaseFare' | 'Tax' | 'ServiceCharge' | 'Discount') =>
      getOwnShare(roundToCents(prices.reduce((all, pax) => all + pax[part], 0)));
    const [BaseFare, Tax, ServiceCharge] = [sum('BaseFare'), sum('Tax'), sum('ServiceCharge')];
    const TotalFare = roundToCents(BaseFare + Tax + ServiceCharge);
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
        LoyaltyPoints: getOwnShare(roundToCents(points / paxTypes.length)),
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
    // Low-cost airlines require immediate payment
    IsReservable: !flights.some(({ carrier }) => carrier.isLow),
    IsRefundable: isInsurable,
    IsBookable: true,
    HasPriceChanged: false,
    IsFirstOperationReissue: false,
    Tickets,
    Legs: legs.map(({ trip, at, onlyFlight }) => {
      const { Segments } = createLeg(trip, form, currency, at);
      const [allowance] = Segments[0]!.Details.BaggageAllowance;
      const kilos = allowance?.Unit === 'HandLuggage' ? 0 : (allowance?.Amount ?? 0);
      return {
        Segments: onlyFlight === undefined ? Segments : [Segments[onlyFlight]!],
        FlightPackageDetails: createPackages(key, trip, paxTypes, kilos, currency),
        IsPackageForBothLeg: bundle !== undefined && legs.length > 1,
      };
    }),
    PriceSummary: { ...Tickets[0]!.PriceSummary, Discount: 0 },
  };
  updateTotals(product);
  return product;
}

/** Deducts the saving of a round trip from the service charges. */
function applyBundleSaving(products: readonly Product[], { trips, form }: ChosenFlights) {
  const tickets = products.flatMap(({ Tickets }) => Tickets);
  const saving = getBundleSaving(trips, form, tickets[0]!.PriceSummary.Currency);
  if (!saving) return;
  const parts = splitByWeight(
    saving,
    tickets.map(({ PriceSummary }) => PriceSummary.ServiceCharge),
  );
  tickets.forEach(({ PriceSummary }, at) => {
    PriceSummary.ServiceCharge = roundToCents(PriceSummary.ServiceCharge - parts[at]!);
    PriceSummary.TotalFare = roundToCents(PriceSummary.TotalFare - parts[at]!);
  });
  products.forEach(updateTotals);
}

/** Creates products with a ticket for each traveller, and the directions of the flights. */
export function createProducts(key: string, chosen: ChosenFlights) {
  const RouteLegs = chosen.trips.map((trip, at): RouteLeg => {
    const { from, to } = getEndpoints(trip);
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
  const products = createProductParts(chosen).map((part) => createProduct(key, part, chosen));
  if (chosen.bundle === undefined) applyBundleSaving(products, chosen);
  return { products, routeLegs: RouteLegs };
}
