import { carriers } from './carriers';
import { type Flight, type Trip, toDay, toIsoTime } from './flights';
import { convertFromLira, roundToCents } from './money';
import { seededRandom } from './seededRandom';
import { type Airport, getDistance } from './world';

export interface SearchForm {
  readonly Legs: readonly {
    readonly Origin: string;
    readonly OriginIsCity?: boolean;
    readonly Destination: string;
    readonly DestinationIsCity?: boolean;
    /** "2026.12.23" */
    readonly DepartureDay: string;
  }[];
  readonly Paxes: readonly { readonly Type: string; readonly Count: number }[];
  readonly Preferences: {
    readonly CabinClass: number;
    readonly OnlyDirects?: boolean;
    readonly OnlyRefundables?: boolean;
    readonly IncludedAirlines?: readonly string[];
  };
  readonly TripType: number;
  readonly IncludeZelviFlights?: boolean;
  readonly CampaignCode?: string;
}
export interface PricedForm extends SearchForm {
  /** Discount of the campaign code in percent. */
  readonly off?: number;
  /** Seats sold in the sandbox, by flight. */
  readonly sold?: Readonly<Record<string, number>>;
}

const paxShares: Record<string, number> = { 0: 1, 1: 0.75, 2: 0.1, 3: 0.94, 5: 0.88 };
const paxNames: Record<string, string> = { 0: 'ADT', 1: 'CHD', 2: 'INF', 3: 'STD', 5: 'SRC' };
export const isDomestic = ({ from, to }: Pick<Flight, 'from' | 'to'>) => from.country === to.country;
export const getEndpoints = ({ flights }: Trip) => ({ from: flights[0]!.from, to: flights.at(-1)!.to });
export const isPromo = ({ carrier, number, out }: Flight) =>
  carrier.isLow && seededRandom('promo', number, toDay(out))() < 0.2;

/** Trips are priced in the currency of the place of departure. */
export const getLocalCurrency = ({ country, zone }: Airport) =>
  country === 'TR' ? 'TRY' : zone.startsWith('Europe/') ? 'EUR' : 'USD';

/** The total price and the price per passenger type. `fare`: in lira, for one adult in economy. */
export function calculatePrice(
  trip: Trip,
  { Paxes, Preferences, off = 0 }: PricedForm,
  currency: string,
  fare = trip.fare,
) {
  const isHome = isDomestic(getEndpoints(trip));
  const total = convertFromLira(Preferences.CabinClass === 2 ? fare * 2.6 : fare, currency);
  const [tax, fee] = [convertFromLira(isHome ? 260 : 1350, currency), convertFromLira(isHome ? 110 : 340, currency)];
  const isReduced = seededRandom('reduced', trip.id)() < 0.15;
  const paxes = Paxes.map(({ Type, Count }) => {
    const share = paxShares[Type] ?? 1;
    const saved = roundToCents((total * share * off) / 100);
    const whole = roundToCents(total * share - saved);
    const [Tax, ServiceCharge] = [roundToCents(tax * share), roundToCents(fee * share)];
    return {
      Type: Number(Type),
      Count,
      TotalFare: whole,
      BaseFare: roundToCents(whole - Tax - ServiceCharge),
      Tax,
      ServiceCharge,
      Discount: roundToCents(saved + (isReduced ? whole * 0.04 : 0)),
    };
  });
  const sum = (part: 'TotalFare' | 'BaseFare' | 'Tax' | 'ServiceCharge' | 'Discount') =>
    roundToCents(paxes.reduce((all, pax) => all + pax[part] * pax.Count, 0));
  return {
    paxes,
    summary: {
      BaseFare: sum('BaseFare'),
      Tax: sum('Tax'),
      ServiceCharge: sum('ServiceCharge'),
      TotalFare: sum('TotalFare'),
      Discount: sum('Discount'),
      // A point is worth one lira.
      LoyaltyPoints: roundToCents(fare * 0.012 * Paxes.reduce((all, { Count }) => all + Count, 0)),
      ScDiscountMultiplier: bundleDiscount,
    },
  };
}

/** Discount on the service charges of round trips with one airline. */
const bundleDiscount = 0.5;
export function getBundleSaving([outbound, inbound]: readonly Trip[], form: PricedForm, currency: string): number {
  const carriers = inbound?.flights.map(({ carrier }) => carrier) ?? [];
  if (carriers[0] !== outbound!.flights[0]!.carrier) return 0;
  if (!outbound!.flights.every(({ carrier }) => carriers.includes(carrier))) return 0;
  const charge = (trip: Trip) => calculatePrice(trip, form, currency).summary.ServiceCharge;
  return roundToCents((charge(outbound!) + charge(inbound!)) * bundleDiscount);
}

const formatDuration = (minutes: number) =>
  `${String(Math.floor(minutes / 60)).padStart(2, '0')}:${String(minutes % 60).padStart(2, '0')}`;

export interface BaggageAllowance {
  readonly PaxType: string;
  readonly Unit: 'HandLuggage' | 'Kilograms' | 'Pieces';
  readonly Amount: number;
  readonly PieceCount: number;
  readonly Dimension?: object;
}
function createBaggageAllowances(flight: Flight, { Paxes, Preferences }: SearchForm): readonly BaggageAllowance[] {
  const long = getDistance(flight.from, flight.to) > 6000;
  const light = flight.carrier.isLow && (isPromo(flight) || seededRandom('bag', flight.number)() < 0.3);
  const kilos = (isDomestic(flight) ? 15 : flight.carrier.isLow ? 20 : 23) + (Preferences.CabinClass === 2 ? 10 : 0);
  const Dimension = { MaxHeight: 55, MaxWidth: 40, MaxLength: 23, MeasurementType: 0 };
  return Paxes.map(({ Type }) => {
    const PaxType = paxNames[Type] ?? 'ADT';
    if (light) return { PaxType, Unit: 'HandLuggage', Amount: 0, PieceCount: 0, Dimension };
    if (Type === '2') return { PaxType, Unit: 'Kilograms', Amount: 10, PieceCount: 1, Dimension };
    return long
      ? { PaxType, Unit: 'Pieces', Amount: 23, PieceCount: 2, Dimension }
      : { PaxType, Unit: 'Kilograms', Amount: kilos, PieceCount: 1, Dimension };
  });
}
/** "TK1794 2026-12-25" */
export const getFlightKey = (number: string, date: string) => `${number} ${date.slice(0, 10)}`;
/** 9 means 9 or more. */
function countSeatsLeft({ number, out }: Flight, { sold }: PricedForm): number {
  const next = seededRandom('seats left', number, toDay(out));
  const seats = next() < 0.15 ? 1 + Math.floor(next() * 4) : 9;
  return seats < 9 ? seats - (sold?.[getFlightKey(number, toDay(out))] ?? 0) : seats;
}
/** Infants need no seat. */
export const hasSeats = ({ flights }: Trip, form: PricedForm) => {
  const people = form.Paxes.reduce((sum, { Type, Count }) => (Number(Type) === 2 ? sum : sum + Count), 0);
  return flights.every((flight) => countSeatsLeft(flight, form) >= people);
};
function createSegment(flight: Flight, at: number, trip: Trip, form: PricedForm, routeLeg: number) {
  const { carrier, number, from, to } = flight;
  const isBusiness = form.Preferences.CabinClass === 2;
  const km = getDistance(from, to);
  return {
    FlightNo: number,
    MarketingAirline: carrier.code,
    OperatingAirline: carrier.code,
    Origin: from.code,
    Destination: to.code,
    DepartureDate: toIsoTime(flight.out),
    ArrivalDate: toIsoTime(flight.in),
    BookingClass: isBusiness ? 'C' : 'YMKVLQ'[Math.floor(seededRandom('seats', number, toDay(flight.out))() * 6)],
    IsPromo: isPromo(flight),
    AvailableSeats: countSeatsLeft(flight, form),
    IsSelfTransfer: trip.isZelvi && at > 0,
    RouteLegId: routeLeg,
    Details: {
      CabinClass: form.Preferences.CabinClass,
      Class: isBusiness ? 'Business' : 'Economy',
      Duration: formatDuration(flight.minutes),
      IsMealServed: !carrier.isLow,
      Aircraft:
        km > 5000 ? { Name: 'Boeing 777-300ER', BodyType: 'Wide' } : { Name: 'Airbus A321neo', BodyType: 'Narrow' },
      BaggageAllowance: createBaggageAllowances(flight, form),
    },
  };
}
/** One direction in the format of the search and the booking. `at`: 0 outbound, 1 return. */
export function createLeg(trip: Trip, form: PricedForm, currency: string, at = 0) {
  const { from, to } = getEndpoints(trip);
  const { summary, paxes } = calculatePrice(trip, form, currency);
  const [first] = trip.flights;
  return {
    Id: trip.id,
    ReferenceId: `${at + 1}-${Math.floor(seededRandom(trip.id)() * 1e9)}`,
    TripType: form.TripType === 1 ? 'RT' : 'OW',
    Origin: from.code,
    Destination: to.code,
    Currency: currency,
    Duration: formatDuration(trip.minutes),
    DepartureDate: toIsoTime(first!.out),
    ArrivalDate: toIsoTime(trip.flights.at(-1)!.in),
    ProviderId: 10 + carriers.indexOf(first!.carrier),
    IsZelviLeg: trip.isZelvi,
    PriceSummary: summary,
    ...(form.Paxes.length > 1 && { Paxes: paxes }),
    Segments: trip.flights.map((flight, index) => createSegment(flight, index, trip, form, at + 1)),
  };
}

/** A round trip with one airline costs less than two single trips. */
export const getBundleFare = (outbound: Trip, inbound: Trip) =>
  10 * Math.round((outbound.fare + inbound.fare) * 0.092) - 0.01;
