import { carriers } from './carriers';
import { chance } from './chance';
import { dayOf, type Flight, type Trip } from './flights';
import { cents, fromLira } from './money';
import { type Airport, distance } from './world';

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
/** A form as the agency sees it. */
export interface PricedForm extends SearchForm {
  /** Percent that the campaign code takes off. */
  readonly off?: number;
  /** Seats that were sold here, by their flight. */
  readonly sold?: Readonly<Record<string, number>>;
}

const paxShares: Record<string, number> = { 0: 1, 1: 0.75, 2: 0.1, 3: 0.94, 5: 0.88 };
const paxNames: Record<string, string> = { 0: 'ADT', 1: 'CHD', 2: 'INF', 3: 'STD', 5: 'SRC' };
export const isDomestic = ({ from, to }: Pick<Flight, 'from' | 'to'>) => from.country === to.country;
export const endsOf = ({ flights }: Trip) => ({ from: flights[0]!.from, to: flights.at(-1)!.to });
export const isPromo = ({ carrier, number, out }: Flight) =>
  carrier.isLow && chance('promo', number, dayOf(out))() < 0.2;

/** A trip is sold in the money of the place where it begins. */
export const currencyAt = ({ country, zone }: Airport) =>
  country === 'TR' ? 'TRY' : zone.startsWith('Europe/') ? 'EUR' : 'USD';

/** What a trip costs all of them, and each, in a currency. `fare` is in lira, for one adult in economy. */
export function priceOf(trip: Trip, { Paxes, Preferences, off = 0 }: PricedForm, currency: string, fare = trip.fare) {
  const home = isDomestic(endsOf(trip));
  const total = fromLira(Preferences.CabinClass === 2 ? fare * 2.6 : fare, currency);
  const [tax, fee] = [fromLira(home ? 260 : 1350, currency), fromLira(home ? 110 : 340, currency)];
  const isReduced = chance('reduced', trip.id)() < 0.15;
  const paxes = Paxes.map(({ Type, Count }) => {
    const share = paxShares[Type] ?? 1;
    const saved = cents((total * share * off) / 100);
    const whole = cents(total * share - saved);
    const [Tax, ServiceCharge] = [cents(tax * share), cents(fee * share)];
    return {
      Type: Number(Type),
      Count,
      TotalFare: whole,
      BaseFare: cents(whole - Tax - ServiceCharge),
      Tax,
      ServiceCharge,
      Discount: cents(saved + (isReduced ? whole * 0.04 : 0)),
    };
  });
  const sum = (part: 'TotalFare' | 'BaseFare' | 'Tax' | 'ServiceCharge' | 'Discount') =>
    cents(paxes.reduce((all, pax) => all + pax[part] * pax.Count, 0));
  return {
    paxes,
    summary: {
      BaseFare: sum('BaseFare'),
      Tax: sum('Tax'),
      ServiceCharge: sum('ServiceCharge'),
      TotalFare: sum('TotalFare'),
      Discount: sum('Discount'),
      // Points are worth a lira each.
      LoyaltyPoints: cents(fare * 0.012 * Paxes.reduce((all, { Count }) => all + Count, 0)),
      ScDiscountMultiplier: savedTogether,
    },
  };
}

/** Who buys both ways from one airline saves this share of their service charges. */
const savedTogether = 0.5;
export function savingOf([there, back]: readonly Trip[], form: PricedForm, currency: string): number {
  const carriers = back?.flights.map(({ carrier }) => carrier) ?? [];
  if (carriers[0] !== there!.flights[0]!.carrier) return 0;
  if (!there!.flights.every(({ carrier }) => carriers.includes(carrier))) return 0;
  const charge = (trip: Trip) => priceOf(trip, form, currency).summary.ServiceCharge;
  return cents((charge(there!) + charge(back!)) * savedTogether);
}

const clock = (minutes: number) =>
  `${String(Math.floor(minutes / 60)).padStart(2, '0')}:${String(minutes % 60).padStart(2, '0')}`;
const written = (time: number) => new Date(time).toISOString().slice(0, 19);

export interface BaggageAllowance {
  readonly PaxType: string;
  readonly Unit: 'HandLuggage' | 'Kilograms' | 'Pieces';
  readonly Amount: number;
  readonly PieceCount: number;
  readonly Dimension?: object;
}
function baggage(flight: Flight, { Paxes, Preferences }: SearchForm): readonly BaggageAllowance[] {
  const long = distance(flight.from, flight.to) > 6000;
  const light = flight.carrier.isLow && (isPromo(flight) || chance('bag', flight.number)() < 0.3);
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
export const flightName = (number: string, date: string) => `${number} ${date.slice(0, 10)}`;
/** Nine are nine or more. */
function seatsLeft({ number, out }: Flight, { sold }: PricedForm): number {
  const next = chance('seats left', number, dayOf(out));
  const seats = next() < 0.15 ? 1 + Math.floor(next() * 4) : 9;
  return seats < 9 ? seats - (sold?.[flightName(number, dayOf(out))] ?? 0) : seats;
}
/** Infants sit on a lap. */
export const hasSeats = ({ flights }: Trip, form: PricedForm) => {
  const people = form.Paxes.reduce((sum, { Type, Count }) => (Number(Type) === 2 ? sum : sum + Count), 0);
  return flights.every((flight) => seatsLeft(flight, form) >= people);
};
function segment(flight: Flight, at: number, trip: Trip, form: PricedForm, routeLeg: number) {
  const { carrier, number, from, to } = flight;
  const isBusiness = form.Preferences.CabinClass === 2;
  const km = distance(from, to);
  return {
    FlightNo: number,
    MarketingAirline: carrier.code,
    OperatingAirline: carrier.code,
    Origin: from.code,
    Destination: to.code,
    DepartureDate: written(flight.out),
    ArrivalDate: written(flight.in),
    BookingClass: isBusiness ? 'C' : 'YMKVLQ'[Math.floor(chance('seats', number, dayOf(flight.out))() * 6)],
    IsPromo: isPromo(flight),
    AvailableSeats: seatsLeft(flight, form),
    IsSelfTransfer: trip.isZelvi && at > 0,
    RouteLegId: routeLeg,
    Details: {
      CabinClass: form.Preferences.CabinClass,
      Class: isBusiness ? 'Business' : 'Economy',
      Duration: clock(flight.minutes),
      IsMealServed: !carrier.isLow,
      Aircraft:
        km > 5000 ? { Name: 'Boeing 777-300ER', BodyType: 'Wide' } : { Name: 'Airbus A321neo', BodyType: 'Narrow' },
      BaggageAllowance: baggage(flight, form),
    },
  };
}
/** One direction as the search and the booking tell it; `at` is 0 for the way there, 1 for the way back. */
export function legOf(trip: Trip, form: PricedForm, currency: string, at = 0) {
  const { from, to } = endsOf(trip);
  const { summary, paxes } = priceOf(trip, form, currency);
  const [first] = trip.flights;
  return {
    Id: trip.id,
    ReferenceId: `${at + 1}-${Math.floor(chance(trip.id)() * 1e9)}`,
    TripType: form.TripType === 1 ? 'RT' : 'OW',
    Origin: from.code,
    Destination: to.code,
    Currency: currency,
    Duration: clock(trip.minutes),
    DepartureDate: written(first!.out),
    ArrivalDate: written(trip.flights.at(-1)!.in),
    ProviderId: 10 + carriers.indexOf(first!.carrier),
    IsZelviLeg: trip.isZelvi,
    PriceSummary: summary,
    ...(form.Paxes.length > 1 && { Paxes: paxes }),
    Segments: trip.flights.map((flight, index) => segment(flight, index, trip, form, at + 1)),
  };
}

/** Both ways with one airline, sold together: cheaper than apart. */
export const together = (there: Trip, back: Trip) => 10 * Math.round((there.fare + back.fare) * 0.092) - 0.01;
