import { type Carrier, carriers } from './carriers';
import { seededRandom } from './seededRandom';
import { type Airport, airports, getDistance, getUtcOffset } from './world';

/** A flight on one day. `out` and `in` are local times, in milliseconds as if they were UTC. */
export interface Flight {
  readonly carrier: Carrier;
  readonly number: string;
  readonly from: Airport;
  readonly to: Airport;
  readonly out: number;
  readonly in: number;
  readonly minutes: number;
}
/** The flights of one direction. The same id always yields the same trip and fare. */
export interface Trip {
  readonly id: string;
  readonly flights: readonly Flight[];
  readonly minutes: number;
  /** Separate tickets: a self transfer whose connection the agency guarantees. */
  readonly isZelvi: boolean;
  /** In lira for one adult in economy, all included. */
  readonly fare: number;
}

const minute = 60_000;
const hour = 60 * minute;
const day = 24 * hour;
export const toDay = (time: number) => new Date(time).toISOString().slice(0, 10);
export const toIsoTime = (time: number) => new Date(time).toISOString().slice(0, 19);

const carriersByBase = new Map<string, Carrier[]>();
for (const carrier of carriers)
  for (const base of carrier.bases) carriersByBase.set(base, [...(carriersByBase.get(base) ?? []), carrier]);
const hubs = [...carriersByBase.keys()].flatMap((code) => airports.get(code) ?? []);
const longHaul = carriers.filter(({ isLow, reach }) => !isLow && reach >= 9000);
const gateways = new Set(longHaul.map(({ bases }) => bases[0]));
const isDomestic = (from: Airport, to: Airport) => from.country === to.country;

function memoize<Result>(compute: (from: Airport, to: Airport) => Result) {
  const cache = new Map<string, Result>();
  return (from: Airport, to: Airport): Result => {
    const name = `${from.code}${to.code}`;
    if (!cache.has(name)) cache.set(name, compute(from, to));
    return cache.get(name)!;
  };
}

/** The gateway that always serves an airport, so that every airport can be reached. */
const findGateway = memoize((airport, _) => {
  const getCost = (hub: Airport) => getDistance(hub, airport) + (hub.country === airport.country ? 0 : 5000);
  return hubs
    .filter((hub) => gateways.has(hub.code) && getDistance(hub, airport) > 100)
    .sort((a, b) => getCost(a) - getCost(b))[0];
});

function servesRoute(carrier: Carrier, base: Airport, other: Airport): boolean {
  const km = getDistance(base, other);
  if (km < 100) return false;
  if (findGateway(other, other) === base && carriersByBase.get(base.code)?.[0] === carrier) return true;
  if (km > 8000 && !gateways.has(other.code)) return false;
  if (km > carrier.reach) return false;
  if (carrier.bases.includes(other.code)) return true;
  // Carriers based at one airport of a city don't fly to its others.
  if (carrier.bases.some((code) => getDistance(airports.get(code) ?? base, other) < 100)) return false;
  const isHome = carrier.bases[0] === base.code;
  if (isDomestic(base, other)) {
    if (isHome && !carrier.isLow) return true;
  } else if (other.size < (km > 5000 ? 0.7 : 0.4))
    // Small airports abroad have international flights only from Istanbul.
    return base.code === 'IST' && seededRandom(carrier.code, other.code)() < 0.4;
  const probability =
    other.size + (isHome ? (carrier.isLow ? 0.15 : 0.3) : -0.1) + (isDomestic(base, other) ? 0.35 : 0);
  return seededRandom(carrier.code, base.code, other.code)() < probability;
}
const carriersBetween = memoize((from, to) => [
  ...new Set([
    ...(carriersByBase.get(from.code) ?? []).filter((carrier) => servesRoute(carrier, from, to)),
    ...(carriersByBase.get(to.code) ?? []).filter((carrier) => servesRoute(carrier, to, from)),
  ]),
]);

/** A carrier's flights on a day. Numbers and times are fixed; a few don't run daily. */
function createTimetable(carrier: Carrier, from: Airport, to: Airport, date: string): Flight[] {
  const km = getDistance(from, to);
  const start = Date.parse(date);
  const weekday = new Date(start).getUTCDay();
  const isMain = [from.code, to.code].includes(carrier.bases[0]!);
  const flightsPerDay = ((isMain ? 14 : 7) * from.size * to.size) / (1 + km / 2000);
  const next = seededRandom(carrier.code, from.code, to.code);
  const first = 100 + 2 * Math.floor(next() * 4400);
  const eastward = Math.sin(((to.longitude - from.longitude) * Math.PI) / 180) * Math.min(1, km / 4000);
  const minutes = 5 * Math.round((40 + (km / 13.2) * (1 - 0.05 * eastward)) / 5);
  const timeDifference = (getUtcOffset(to.zone, date) - getUtcOffset(from.zone, date)) * minute;
  const count = Math.max(1, Math.round(flightsPerDay));
  return Array.from({ length: count }, (_, at) => {
    const out = start + 5 * minute * Math.round((5.6 * 60 + ((at + next()) * 17.6 * 60) / count) / 5);
    return {
      carrier,
      number: `${carrier.code}${first + 2 * at}`,
      from,
      to,
      out,
      in: out + minutes * minute + timeDifference,
      minutes,
    };
  }).filter((_, at) => at === 0 || seededRandom(first, at, weekday)() > 0.08);
}
const findFlights = (from: Airport, to: Airport, date: string, only = carriersBetween(from, to)) =>
  only.flatMap((carrier) => createTimetable(carrier, from, to, date));

const weekdayFactors = [1.18, 1.04, 0.92, 0.9, 1, 1.16, 1.02];
const monthFactors = [0.86, 0.84, 0.92, 1, 1.02, 1.16, 1.34, 1.36, 1.12, 0.96, 0.88, 1.02];
const getHourFactor = (hour: number) => (hour < 7 ? 0.84 : hour < 11 ? 1.14 : hour < 16 ? 1 : hour < 20 ? 1.16 : 0.88);

function calculateFare({ carrier, number, from, to, out }: Flight): number {
  const km = getDistance(from, to);
  const basePrice = isDomestic(from, to) ? 980 + 1.5 * km : 2300 + 2.2 * km;
  const time = new Date(out);
  const demand =
    weekdayFactors[time.getUTCDay()]! * monthFactors[time.getUTCMonth()]! * getHourFactor(time.getUTCHours());
  return basePrice * (carrier.isLow ? 0.8 : 1) * demand * (0.82 + 0.5 * seededRandom(number, toDay(out))() ** 2);
}
const roundFare = (amount: number) => 10 * Math.round(amount / 10) - 0.01;

function createTrip(flights: readonly Flight[], isZelvi = false): Trip {
  const first = flights[0]!;
  const waits = flights.slice(1).map((flight, at) => (flight.out - flights[at]!.in) / minute);
  const sum = flights.reduce((total, flight) => total + calculateFare(flight), 0);
  return {
    id: flights
      .map(({ number, from, to, out }) => [number, from.code, to.code, toDay(out)].join('.'))
      .join(isZelvi ? '+' : '_'),
    flights,
    minutes: flights.reduce((total, { minutes }) => total + minutes, 0) + waits.reduce((a, b) => a + b, 0),
    isZelvi,
    fare: roundFare(
      sum * (flights.length === 1 ? 1 : (isZelvi ? 0.7 : 0.78) + 0.1 * seededRandom(first.number, first.out)()),
    ),
  };
}
export function findTrip(id: string): Trip | undefined {
  const flights = id.split(/[_+]/).flatMap((name) => {
    const [number, from, to, date] = name.split('.');
    const [start, end] = [airports.get(from ?? ''), airports.get(to ?? '')];
    if (!start || !end || !/^\d{4}-\d\d-\d\d$/.test(date ?? '')) return [];
    return findFlights(start, end, date!).find((flight) => flight.number === number) ?? [];
  });
  return flights.length && flights.length === id.split(/[_+]/).length
    ? createTrip(flights, id.includes('+'))
    : undefined;
}

/** Adds the next connecting flight; of trips that share it, only the latest. */
function findConnections(
  trips: readonly Flight[][],
  onward: readonly Flight[],
  minMinutes: number,
  maxMinutes: number,
): Flight[][] {
  const found = new Map<Flight, Flight[]>();
  const later = [...onward].sort((a, b) => a.out - b.out);
  for (const trip of trips) {
    const arrival = trip.at(-1)!.in;
    const next = later.find(({ out }) => out >= arrival + minMinutes * minute);
    if (next && next.out <= arrival + maxMinutes * minute) found.set(next, [...trip, next]);
  }
  return [...found.values()];
}
const compareDeparture = (a: Flight, b: Flight) => a.out - b.out;
const sampleEvenly = <Item>(items: readonly Item[], most: number) =>
  items.filter((_, at) => Math.floor((at * most) / items.length) !== Math.floor(((at - 1) * most) / items.length));

function findOneStopTrips(from: Airport, to: Airport, date: string): Trip[] {
  const direct = getDistance(from, to);
  const nextDay = toDay(Date.parse(date) + day);
  const routes = hubs.flatMap((hub) => {
    if (hub === from || hub === to || (isDomestic(from, to) && !isDomestic(from, hub))) return [];
    const km = getDistance(from, hub) + getDistance(hub, to);
    if (km > 1.4 * direct + 700) return [];
    const [firstCarriers, nextCarriers] = [carriersBetween(from, hub), carriersBetween(hub, to)];
    const through = firstCarriers
      .filter((carrier) => nextCarriers.includes(carrier))
      .map((carrier) => ({ hub, km, firstCarrier: carrier, nextCarrier: carrier }));
    const selfTransfers = firstCarriers
      .flatMap((first) => nextCarriers.map((second) => ({ hub, km, firstCarrier: first, nextCarrier: second })))
      .filter(
        (route) => route.firstCarrier !== route.nextCarrier && (route.firstCarrier.isLow || route.nextCarrier.isLow),
      );
    return [...through, ...selfTransfers.slice(0, 1)];
  });
  routes.sort((a, b) => a.km - b.km);
  const isThrough = (route: (typeof routes)[number]) => route.firstCarrier === route.nextCarrier;
  return [...routes.filter(isThrough).slice(0, 12), ...routes.filter((route) => !isThrough(route)).slice(0, 4)].flatMap(
    (route) => {
      const first = findFlights(from, route.hub, date, [route.firstCarrier])
        .sort(compareDeparture)
        .map((flight) => [flight]);
      const onward = [date, nextDay].flatMap((each) => findFlights(route.hub, to, each, [route.nextCarrier]));
      const trips = findConnections(
        first,
        onward,
        isThrough(route) ? 60 : 150,
        direct > 3000 ? 720 : direct > 1200 ? 420 : 300,
      );
      return sampleEvenly(trips, 4).map((flights) => createTrip(flights, !isThrough(route)));
    },
  );
}
/** Finds the shortest route via hubs, for remote airports. */
function findMultiStopTrips(from: Airport, to: Airport, date: string): Trip[] {
  const routes = new Map([[from, { km: 0, stops: [from] }]]);
  const unvisited = new Set([from, to, ...hubs]);
  const kmTo = (airport: Airport) => routes.get(airport)?.km ?? Number.POSITIVE_INFINITY;
  while (unvisited.has(to)) {
    const nearest = [...unvisited].reduce((a, b) => (kmTo(b) < kmTo(a) ? b : a));
    const route = routes.get(nearest);
    if (!route) return [];
    unvisited.delete(nearest);
    for (const next of unvisited) {
      const km = route.km + 1000 + getDistance(nearest, next);
      if (km < kmTo(next) && carriersBetween(nearest, next).length)
        routes.set(next, { km, stops: [...route.stops, next] });
    }
  }
  const days = [0, 1, 2, 3, 4, 5].map((after) => toDay(Date.parse(date) + after * day));
  const [, first, ...others] = routes.get(to)!.stops;
  let trips = days
    .slice(0, 1)
    .flatMap((each) => findFlights(from, first!, each))
    .map((flight) => [flight]);
  let last = first!;
  for (const stop of others) {
    trips = findConnections(
      trips.sort((a, b) => a.at(-1)!.in - b.at(-1)!.in),
      days.flatMap((each) => findFlights(last, stop, each)),
      75,
      2880,
    );
    last = stop;
  }
  return sampleEvenly(trips, 6).map((flights) => createTrip(flights));
}

export function findTrips(from: Airport, to: Airport, date: string): Trip[] {
  const direct = findFlights(from, to, date).map((flight) => createTrip([flight]));
  if (direct.length && getDistance(from, to) < 420) return direct;
  const trips = [...direct, ...findOneStopTrips(from, to, date)];
  return trips.length ? trips : findMultiStopTrips(from, to, date);
}
