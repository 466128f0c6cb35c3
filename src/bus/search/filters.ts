import { restoreSelection } from '@/criteria/filter/options';
import { isInRange, PriceRange } from '@/criteria/filter/priceRange';
import { isInWindow, TimeWindow } from '@/criteria/filter/timeWindow';
import type { BusFilters, FilterItem, FilterName } from './slice';
import { type Bus, type BusTrip, getBuses } from './trip';

type Value = Omit<FilterItem, 'key' | 'isSelected'>;
type Items = readonly FilterItem[];
type Trips = readonly BusTrip[];

/** An option for each value, all selected: sorted numbers, then texts in order of appearance. */
function createFilterItems(trips: Trips, getValues: (trip: BusTrip) => readonly Value[]): Items {
  const values = new Map<string, Value>();
  for (const trip of trips)
    for (const value of getValues(trip)) if (!values.has(`${value.id}`)) values.set(`${value.id}`, value);
  const isNumber = ({ id }: Value) => typeof id === 'number' && id >= 0;
  const all = [...values.values()];
  const numbers = all.filter(isNumber).sort((a, b) => Number(a.id) - Number(b.id));
  return [...numbers, ...all.filter((value) => !isNumber(value))].map((value, key) => ({
    ...value,
    key,
    isSelected: true,
  }));
}
const getSeatAmenities = ({ Vehicle }: Bus) =>
  Vehicle.SeatAmenitiesList.map(({ Id, Text = '' }) => ({ id: Id, text: Text }));
const getCompanies = ({ BusCompany }: Bus) =>
  BusCompany?.Id ? [{ id: BusCompany.Id, text: BusCompany.Name ?? '', imageSource: BusCompany.LogoUrl }] : [];
const getSeatingTypes = ({ Vehicle: { SeatingType } }: Bus) =>
  SeatingType ? [{ id: SeatingType, text: SeatingType }] : [];
const createStopGetter = (place: 'PickupLocation' | 'DropOffLocation') => (trip: BusTrip) => {
  const { Id, Name = '' } = trip[place] ?? {};
  return Id === undefined ? [] : [{ id: Id, text: Name }];
};
const [getOrigins, getDestinations] = [createStopGetter('PickupLocation'), createStopGetter('DropOffLocation')];

const getExcludedIds = (items: Items | undefined) =>
  new Set((items ?? []).flatMap(({ isSelected, id }) => (isSelected ? [] : `${id}`)));
/** Keeps trips with at least one bus that has no excluded value. */
function filterByValues(trips: Trips, items: Items | undefined, getValues: (bus: Bus) => readonly Value[]): Trips {
  const excludedIds = getExcludedIds(items);
  if (!excludedIds.size) return trips;
  return trips.filter((trip) =>
    getBuses(trip).some((bus) => !getValues(bus).some(({ id }) => excludedIds.has(`${id}`))),
  );
}
const filterByStop = (trips: Trips, items: Items | undefined, getStop: (trip: BusTrip) => readonly Value[]) => {
  const excludedIds = getExcludedIds(items);
  return excludedIds.size ? trips.filter((trip) => !getStop(trip).some(({ id }) => excludedIds.has(`${id}`))) : trips;
};

export interface Route {
  readonly origin: string;
  readonly destination: string;
}
interface FilterDefinition<Model> {
  /** The initial filter, which includes everything. */
  readonly build: (trips: Trips, route: Route) => Model;
  readonly apply: (trips: Trips, model: Model) => Trips;
  /** Merges the draft into the stored filter. */
  readonly mergeDraft: (stored: Model, draft: Model) => Model;
}
/** In the order in which they are applied. */
export const rules: { readonly [Name in FilterName]: FilterDefinition<BusFilters[Name]> } = {
  filterAmenity: {
    build: (trips) => ({
      departures: createFilterItems(trips, (trip) => [...trip.SubBusTrips, trip].flatMap(getSeatAmenities)),
    }),
    apply: (trips, { departures }) => filterByValues(trips, departures, getSeatAmenities),
    mergeDraft: ({ departures = [] }, draft) => ({ departures: restoreSelection(departures, draft.departures) }),
  },
  filterCompany: {
    build: (trips) => ({
      items: createFilterItems(trips, (trip) => [...trip.SubBusTrips, trip].flatMap(getCompanies)),
    }),
    apply: (trips, { items }) => filterByValues(trips, items, getCompanies),
    mergeDraft: ({ items = [] }, draft) => ({ items: restoreSelection(items, draft.items) }),
  },
  filterPrice: {
    build: (trips) => ({
      departure: PriceRange(
        'BusDeparture',
        trips.map(({ Price }) => Price),
      ),
    }),
    apply: (trips, { departure }) => (departure ? trips.filter(({ Price }) => isInRange(departure, Price)) : trips),
    mergeDraft: (_, draft) => draft,
  },
  filterSeat: {
    build: (trips) => ({
      departures: createFilterItems(trips, (trip) => [...trip.SubBusTrips, trip].flatMap(getSeatingTypes)),
    }),
    apply: (trips, { departures }) => filterByValues(trips, departures, getSeatingTypes),
    mergeDraft: ({ departures = [] }, draft) => ({ departures: restoreSelection(departures, draft.departures) }),
  },
  filterOriginDestination: {
    build: (trips) => ({
      origins: createFilterItems(trips, getOrigins),
      destinations: createFilterItems(trips, getDestinations),
    }),
    apply: (trips, model) =>
      filterByStop(filterByStop(trips, model.origins, getOrigins), model.destinations, getDestinations),
    mergeDraft: (stored, draft) => ({
      origins: restoreSelection(stored.origins ?? [], draft.origins),
      destinations: restoreSelection(stored.destinations ?? [], draft.destinations),
    }),
  },
  filterTime: {
    build: (trips, route) => ({
      departure: { ...route, takeOff: TimeWindow(trips.map(({ DepartureDateCal }) => DepartureDateCal)) },
    }),
    apply: (trips, { departure }) =>
      departure ? trips.filter(({ DepartureDateCal }) => isInWindow(DepartureDateCal, departure.takeOff)) : trips,
    mergeDraft: (_, draft) => draft,
  },
};

export const filterTrips = (trips: Trips, filter: BusFilters): Trips =>
  (Object.keys(rules) as readonly FilterName[]).reduce(
    (remaining, name) => (rules[name] as FilterDefinition<object>).apply(remaining, filter[name]),
    trips,
  );
