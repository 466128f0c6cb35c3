import { tick } from '@/criteria/filter/options';
import { isInRange, PriceRange } from '@/criteria/filter/priceRange';
import { isWithin, TimeWindow } from '@/criteria/filter/timeWindow';
import type { BusFilters, FilterItem, FilterName } from './slice';
import type { BusTrip } from './trip';

type Value = Omit<FilterItem, 'key' | 'isSelected'>;
type Items = readonly FilterItem[];
type Trips = readonly BusTrip[];

/** The buses of a trip: its two, or itself. */
const busesOf = (trip: BusTrip): Trips => (trip.SubBusTrips.length > 1 ? trip.SubBusTrips.slice(0, 2) : [trip]);

/** An option for each value, all ticked. Numbers come first, the lowest first; then texts, as they were met. */
function itemsOf(trips: Trips, valuesOf: (trip: BusTrip) => readonly Value[]): Items {
  const values = new Map<Value['id'], Value>();
  for (const trip of trips) for (const value of valuesOf(trip)) if (!values.has(value.id)) values.set(value.id, value);
  const isNumber = ({ id }: Value) => typeof id === 'number' && id >= 0;
  const all = [...values.values()];
  const numbers = all.filter(isNumber).sort((a, b) => Number(a.id) - Number(b.id));
  return [...numbers, ...all.filter((value) => !isNumber(value))].map((value, key) => ({
    ...value,
    key,
    isSelected: true,
  }));
}
const amenities = (trip: BusTrip) =>
  (trip.Vehicle.SeatAmenitiesList ?? []).map(({ Id, Text = '' }) => ({ id: Id, text: Text }));
const companies = ({ BusCompany }: BusTrip) =>
  BusCompany?.Id ? [{ id: BusCompany.Id, text: BusCompany.Name ?? '', imageSource: BusCompany.LogoUrl }] : [];
const seatings = ({ Vehicle: { SeatingType } }: BusTrip) =>
  SeatingType ? [{ id: SeatingType, text: SeatingType }] : [];
const stops = (place: 'PickupLocation' | 'DropOffLocation') => (trip: BusTrip) => {
  const { Id, Name = '' } = trip[place] ?? {};
  return Id === undefined ? [] : [{ id: Id, text: Name }];
};
const [origins, destinations] = [stops('PickupLocation'), stops('DropOffLocation')];

/** What was unticked. */
const outOf = (items: Items | undefined) =>
  new Set((items ?? []).flatMap(({ isSelected, id }) => (isSelected ? [] : id)));
/** The trips of which at least one bus has nothing that was unticked. */
function keep(trips: Trips, items: Items | undefined, valuesOf: (trip: BusTrip) => readonly Value[]): Trips {
  const out = outOf(items);
  if (!out.size) return trips;
  return trips.filter((trip) => busesOf(trip).some((bus) => !valuesOf(bus).some(({ id }) => out.has(id))));
}
const keepStops = (trips: Trips, items: Items | undefined, stopOf: (trip: BusTrip) => readonly Value[]) => {
  const out = outOf(items);
  return out.size ? trips.filter((trip) => !stopOf(trip).some(({ id }) => out.has(id))) : trips;
};

export interface Route {
  readonly origin: string;
  readonly destination: string;
}
interface Rule<Model> {
  /** As it is when its tab is first opened: it hides nothing. */
  readonly build: (trips: Trips, route: Route) => Model;
  readonly apply: (trips: Trips, model: Model) => Trips;
  /** The stored one with what was changed in its tab. */
  readonly take: (stored: Model, held: Model) => Model;
}
/** In the order in which they are applied. */
export const rules: { readonly [Name in FilterName]: Rule<BusFilters[Name]> } = {
  filterAmenity: {
    build: (trips) => ({ departures: itemsOf(trips, (trip) => [...trip.SubBusTrips, trip].flatMap(amenities)) }),
    apply: (trips, { departures }) => keep(trips, departures, amenities),
    take: ({ departures = [] }, held) => ({ departures: tick(departures, held.departures) }),
  },
  filterCompany: {
    build: (trips) => ({ items: itemsOf(trips, (trip) => [...trip.SubBusTrips, trip].flatMap(companies)) }),
    apply: (trips, { items }) => keep(trips, items, companies),
    take: ({ items = [] }, held) => ({ items: tick(items, held.items) }),
  },
  filterPrice: {
    build: (trips) => ({
      departure: PriceRange(
        'FlightDeparture',
        trips.map(({ Price }) => Price),
      ),
    }),
    apply: (trips, { departure }) => (departure ? trips.filter(({ Price }) => isInRange(departure, Price)) : trips),
    take: (_, held) => held,
  },
  filterSeat: {
    build: (trips) => ({ departures: itemsOf(trips, (trip) => [...trip.SubBusTrips, trip].flatMap(seatings)) }),
    apply: (trips, { departures }) => keep(trips, departures, seatings),
    take: ({ departures = [] }, held) => ({ departures: tick(departures, held.departures) }),
  },
  filterOriginDestination: {
    build: (trips) => ({ origins: itemsOf(trips, origins), destinations: itemsOf(trips, destinations) }),
    apply: (trips, model) => keepStops(keepStops(trips, model.origins, origins), model.destinations, destinations),
    take: (stored, held) => ({
      origins: tick(stored.origins ?? [], held.origins),
      destinations: tick(stored.destinations ?? [], held.destinations),
    }),
  },
  filterTime: {
    build: (trips, route) => ({
      departure: { ...route, takeOff: TimeWindow(trips.map(({ DepartureDateCal }) => DepartureDateCal)) },
    }),
    apply: (trips, { departure }) =>
      departure ? trips.filter(({ DepartureDateCal }) => isWithin(DepartureDateCal, departure.takeOff)) : trips,
    take: (_, held) => held,
  },
};

export const filterTrips = (trips: Trips, filter: BusFilters): Trips =>
  (Object.keys(rules) as readonly FilterName[]).reduce(
    (left, name) => (rules[name] as Rule<object>).apply(left, filter[name]),
    trips,
  );
