import { type Area, type Call, refuse } from './api';
import { carriers } from './carriers';
import { chance } from './chance';
import { type InLanguages, inLanguage } from './content/language';
import { priceMessages } from './content/notices';
import { dayOf, type Flight, type Trip, tripsBetween } from './flights';
import { placeWithSlug } from './places';
import { fromLira } from './reference';
import { type Airport, airportsOf, clockOffset, distance } from './world';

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
}

/** Airports whose agency system is out of order, and those without flights at the moment. */
export const refused = ['NKT'];
export const closed = ['YEI'];

const cents = (amount: number) => Math.round(amount * 100) / 100;
const paxShares: Record<string, number> = { 0: 1, 1: 0.75, 2: 0.1, 3: 0.94, 5: 0.88 };
const paxNames: Record<string, string> = { 0: 'ADT', 1: 'CHD', 2: 'INF', 3: 'STD', 5: 'SRC' };
const isDomestic = ({ from, to }: Pick<Flight, 'from' | 'to'>) => from.country === to.country;
const endsOf = ({ flights }: Trip) => ({ from: flights[0]!.from, to: flights.at(-1)!.to });
const isPromo = ({ carrier, number, out }: Flight) => carrier.isLow && chance('promo', number, dayOf(out))() < 0.2;

/** A trip is sold in the money of the place where it begins. */
const currencyAt = ({ country, zone }: Airport) =>
  country === 'TR' ? 'TRY' : zone.startsWith('Europe/') ? 'EUR' : 'USD';

/** What a trip costs all of them, and each, in a currency. `fare` is in lira, for one adult in economy. */
export function priceOf(trip: Trip, { Paxes, Preferences }: SearchForm, currency: string, fare = trip.fare) {
  const home = isDomestic(endsOf(trip));
  const total = fromLira(Preferences.CabinClass === 2 ? fare * 2.6 : fare, currency);
  const [tax, fee] = [fromLira(home ? 260 : 1350, currency), fromLira(home ? 110 : 340, currency)];
  const paxes = Paxes.map(({ Type, Count }) => {
    const share = paxShares[Type] ?? 1;
    const whole = cents(total * share);
    const [Tax, ServiceCharge] = [cents(tax * share), cents(fee * share)];
    return {
      Type: Number(Type),
      Count,
      TotalFare: whole,
      BaseFare: cents(whole - Tax - ServiceCharge),
      Tax,
      ServiceCharge,
    };
  });
  const sum = (part: 'TotalFare' | 'BaseFare' | 'Tax' | 'ServiceCharge') =>
    cents(paxes.reduce((all, pax) => all + pax[part] * pax.Count, 0));
  const TotalFare = sum('TotalFare');
  const isReduced = chance('reduced', trip.id)() < 0.15;
  return {
    paxes,
    summary: {
      BaseFare: sum('BaseFare'),
      Tax: sum('Tax'),
      ServiceCharge: sum('ServiceCharge'),
      TotalFare,
      Discount: isReduced ? cents(TotalFare * 0.04) : 0,
      // Points are worth a lira each.
      LoyaltyPoints: cents(fare * 0.012 * Paxes.reduce((all, { Count }) => all + Count, 0)),
      ScDiscountMultiplier: 0.5,
    },
  };
}

const clock = (minutes: number) =>
  `${String(Math.floor(minutes / 60)).padStart(2, '0')}:${String(minutes % 60).padStart(2, '0')}`;
const written = (time: number) => new Date(time).toISOString().slice(0, 19);

function baggage(flight: Flight, { Paxes, Preferences }: SearchForm) {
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
function segment(flight: Flight, at: number, trip: Trip, form: SearchForm, routeLeg: number) {
  const { carrier, number, from, to } = flight;
  const next = chance('seats', number, dayOf(flight.out));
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
    BookingClass: isBusiness ? 'C' : 'YMKVLQ'[Math.floor(next() * 6)],
    IsPromo: isPromo(flight),
    AvailableSeats: next() < 0.15 ? 1 + Math.floor(next() * 4) : 9,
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
export function legOf(trip: Trip, form: SearchForm, currency: string, at = 0) {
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

const isoDay = (day: string) => day.replaceAll('.', '-');
/** What can still be booked for one direction of a search. */
function tripsOf(form: SearchForm, at: number): Trip[] {
  const { Origin, OriginIsCity, Destination, DestinationIsCity, DepartureDay } = form.Legs[at]!;
  const { CabinClass, OnlyDirects, OnlyRefundables, IncludedAirlines } = form.Preferences;
  const [starts, ends] = [airportsOf(Origin, OriginIsCity), airportsOf(Destination, DestinationIsCity)];
  if (starts.some((start) => ends.some((end) => end.city === start.city)))
    refuse('ErrorCodeFlightSearch', 'OriginAndDestinationSame');
  const day = isoDay(DepartureDay);
  if (Number.isNaN(Date.parse(day))) refuse('ErrorCodeAll', 'InputInvalidError');
  const places = [...starts, ...ends].map(({ code }) => code);
  if (places.some((code) => refused.includes(code))) refuse('ErrorCodeAll', 'ProviderLoadError');
  if (places.some((code) => closed.includes(code))) return [];
  return starts
    .flatMap((start) => {
      const soonest = Date.now() + (60 + clockOffset(start.zone, dayOf(Date.now()))) * 60_000;
      return ends
        .flatMap((end) => tripsBetween(start, end, day))
        .filter(({ flights: [first] }) => first!.out > soonest);
    })
    .filter(
      ({ flights, isZelvi }) =>
        (!OnlyDirects || flights.length === 1) &&
        (!OnlyRefundables || !flights.some(isPromo)) &&
        (CabinClass !== 2 || !flights.some(({ carrier }) => carrier.isLow)) &&
        (!IncludedAirlines || flights.every(({ carrier }) => IncludedAirlines.includes(carrier.code))) &&
        (!isZelvi || form.IncludeZelviFlights !== false),
    );
}

/** Both ways with one airline, sold together: cheaper than apart. */
export const together = (there: Trip, back: Trip) => 10 * Math.round((there.fare + back.fare) * 0.092) - 0.01;
const providerOf = ({ flights }: Trip) => flights[0]!.carrier.code;
const byFare = (a: Trip, b: Trip) => a.fare - b.fare;
function groups(trips: readonly Trip[]): Map<string, Trip[]> {
  const found = new Map<string, Trip[]>();
  for (const trip of trips) found.set(providerOf(trip), [...(found.get(providerOf(trip)) ?? []), trip]);
  return found;
}

function search({ body, headers }: Call<{ SearchForm?: SearchForm }>) {
  const form = body.SearchForm;
  if (!form?.Legs?.length || !form.Paxes?.length) return refuse('ErrorCodeAll', 'InputInvalidError');
  const there = tripsOf(form, 0);
  const back = form.TripType === 1 && form.Legs.length > 1 ? tripsOf(form, 1) : undefined;
  if (!there.length || back?.length === 0) return { body: { CombinableLegsList: [] } };

  const route = endsOf(there[0]!);
  const Currency = currencyAt(route.from);
  const TripType = back ? 'RT' : 'OW';
  const leg = (trip: Trip, at = 0) => legOf(trip, form, Currency, at);
  const item = (Id: string, more: object) => ({
    Id,
    ReferenceId: `S${Math.floor(chance(Id)() * 1e9)}`,
    Currency,
    TripType,
    ...more,
  });
  const returns = groups(back ?? []);

  if (back && !isDomestic(route)) {
    const items = [...groups(there)].flatMap(([provider, trips]) => {
      // Returns of about the same fare go at one price.
      const own = (returns.get(provider) ?? []).sort(byFare);
      const packs = Array.from({ length: Math.min(2, Math.ceil(own.length / 3)) }, (_, at) =>
        own.slice(3 * at, 3 * at + 3),
      );
      return trips
        .sort(byFare)
        .slice(0, 8)
        .flatMap((trip) =>
          packs.map((pack) => {
            const { summary, paxes } = priceOf(trip, form, Currency, together(trip, pack[0]!));
            return item(`${trip.id}*${pack[0]!.id}`, {
              PriceSummary: summary,
              ...(form.Paxes.length > 1 && { Paxes: paxes }),
              LegOptionsList: [{ Legs: [leg(trip)] }, { Legs: pack.map((one) => leg(one, 1)) }],
            });
          }),
        );
    });
    return { body: { CombinableLegsList: items } };
  }

  const outward = groups(there);
  const items: object[] = [...new Set([...outward.keys(), ...returns.keys()])].map((provider) =>
    item(provider, {
      LegOptionsList: [
        { Legs: (outward.get(provider) ?? []).map((trip) => leg(trip)) },
        ...(back ? [{ Legs: (returns.get(provider) ?? []).map((trip) => leg(trip, 1)) }] : []),
      ],
    }),
  );
  if (!back && !isDomestic(route)) {
    const shown = [...there].sort(byFare)[Math.floor(there.length / 2)]!;
    const address = new URLSearchParams({ from: route.from.code, to: route.to.code, day: form.Legs[0]!.DepartureDay });
    items.push(
      item('sponsored', {
        AllocateUrl: `http://${headers.host}/pages/sponsor?${address}`,
        LegOptionsList: [{ Legs: [leg(shown)] }],
      }),
    );
  }
  return { body: { CombinableLegsList: items } };
}

interface Calendar {
  readonly Currency?: string;
  readonly DepartureDay: string;
  readonly ReturnDay?: string;
  readonly Origin: string;
  readonly OriginIsCity?: boolean;
  readonly Destination: string;
  readonly DestinationIsCity?: boolean;
  readonly NumberOfDays?: number;
}
const after = (day: string, days: number) => dayOf(Date.parse(isoDay(day)) + days * 86_400_000);
const oneAdult = { Paxes: [{ Type: '0', Count: 1 }], Preferences: { CabinClass: 0 }, TripType: 0 };
/** The trips of each day of a calendar, the way there or back, as a search would find them. */
const calendarDays = (asked: Calendar, isBack = false) =>
  Array.from({ length: Math.min(asked.NumberOfDays ?? 16, 31) }, (_, at) => {
    const [DepartureDay, from, to] = isBack
      ? ([after(asked.ReturnDay || asked.DepartureDay, at), 'Destination', 'Origin'] as const)
      : ([after(asked.DepartureDay, at), 'Origin', 'Destination'] as const);
    const leg = {
      Origin: asked[from],
      OriginIsCity: asked[`${from}IsCity`],
      Destination: asked[to],
      DestinationIsCity: asked[`${to}IsCity`],
      DepartureDay,
    };
    return tripsOf({ ...oneAdult, Legs: [leg] }, 0);
  });
/** The lowest price of a day; 0 for one without flights. */
const lowest = (fares: readonly number[], currency: string) =>
  fares.length ? fromLira(Math.min(...fares), currency) : 0;
const calendar = (asked: Calendar, isBack = false) => {
  const Currency = asked.Currency ?? 'TRY';
  return {
    Prices: calendarDays(asked, isBack).map((trips) =>
      lowest(
        trips.map(({ fare }) => fare),
        Currency,
      ),
    ),
    Currency,
  };
};
function matrix(asked: Calendar) {
  const Currency = asked.Currency ?? 'TRY';
  const cheapest = (isBack: boolean) =>
    calendarDays(asked, isBack).map(
      (trips) => new Map([...groups(trips)].map(([name, own]) => [name, own.sort(byFare)[0]!])),
    );
  const [there, back] = [cheapest(false), cheapest(true)];
  const pairs = (out: Map<string, Trip>, home: Map<string, Trip>) =>
    [...out].flatMap(([name, trip]) => (home.has(name) ? together(trip, home.get(name)!) : []));
  return { Prices: there.map((out) => back.map((home) => lowest(pairs(out, home), Currency))), Currency };
}

interface Asked {
  /** "12-23-2026" */
  readonly DepartureDay: string;
  readonly LanguageCode?: string;
  readonly Currency?: string;
  readonly OriginSlug: string;
  readonly DestinationSlug: string;
  readonly Difference?: number;
}
/** The cheapest flight of a day, and by how many percent it is below those of the days around it. */
function bargain({ DepartureDay, Currency, OriginSlug, DestinationSlug }: Asked) {
  const [from, to] = [placeWithSlug(OriginSlug), placeWithSlug(DestinationSlug)];
  const [, month, date, year] = /^(\d\d)-(\d\d)-(\d{4})$/.exec(DepartureDay) ?? [];
  if (!from || !to || !year) return { price: 0, percent: 0 };
  const { Prices } = calendar({
    Currency,
    Origin: from.code,
    OriginIsCity: from.isCity,
    Destination: to.code,
    DestinationIsCity: to.isCity,
    DepartureDay: after(`${year}-${month}-${date}`, -3),
    NumberOfDays: 7,
  });
  const price = Prices[3] ?? 0;
  const others = Prices.filter((other, at) => other && at !== 3);
  const usual = others.reduce((a, b) => a + b, 0) / others.length;
  return { price, percent: price && usual ? Math.round(100 * (1 - price / usual)) : 0 };
}
const message = (Type: number, text: InLanguages, asked: Asked, slot: string | number) => ({
  body: { Message: inLanguage(text, asked.LanguageCode).replace('{0}', String(slot)), Priority: Type, Type },
});

const flightSearch: Area = {
  'POST /v1/flight/booking/search': search,
  'POST /v1/analytics/calendar/oneway': ({ body }: Call<Calendar>) => ({ body: calendar(body) }),
  'POST /v1/analytics/calendar/roundtrip': ({ body }: Call<Calendar>) => ({
    body: { DepartureCalendar: calendar(body), ReturnCalendar: calendar(body, true) },
  }),
  'POST /v1/analytics/matrix': ({ body }: Call<Calendar>) => ({ body: matrix(body) }),
  'POST /v1/flight/pricemessage/GetDontMissCheapFlightMessage': ({ body }: Call<Asked>) => {
    const { price, percent } = bargain(body);
    const money = body.Currency === 'TRY' ? 'TL' : body.Currency;
    return percent < 15 ? {} : message(1, priceMessages.dontMiss, body, `${price} ${money}`);
  },
  'POST /v1/flight/pricemessage/GetCheapnessPercentageMessage': ({ body }: Call<Asked>) => {
    const { percent } = bargain(body);
    return percent < 5 ? {} : message(2, priceMessages.cheaper, body, percent);
  },
  'POST /v1/flight/pricemessage/GetCheapestZelviFlightMessage': ({ body }: Call<Asked>) => {
    const percent = Math.round(body.Difference ?? 0);
    return percent < 1 ? {} : message(3, priceMessages.zelvi, body, percent);
  },
};
export default flightSearch;
