import { filterTrips, rules } from '@/bus/search/filters';
import type { BusFilters } from '@/bus/search/slice';
import { sortTrips } from '@/bus/search/sort';
import { BusSearchResult } from '@/bus/search/trip';
import { type Measurement, measureMedian } from './flights';

const companies = ['Anka', 'Çınar', 'Deniz', 'Ege', 'Fırat', 'Kartal', 'Martı', 'Toros'];
const amenities = [16, 32, 64, 128, 256, 512].map((Id) => ({ Id, Text: `Amenity ${Id}` }));

function createTrip(at: number) {
  const company = companies[at % companies.length]!;
  const minute = (at * 7) % 1440;
  const clock = [Math.floor(minute / 60), minute % 60].map((part) => `${part}`.padStart(2, '0')).join(':');
  const stop = (Id: number) => ({ Id, Name: `Stop ${Id}`, City: 'İstanbul' });
  const Total = 400 + ((at * 7919) % 60_000) / 100;
  const price = { PaxType: 0, Count: 1, Base: Total, Service: 0, Total, Currency: 'TRY', LoyaltyPoint: Total / 50 };
  return {
    Reference: `istanbul-anadolu>ankara>2026-12-24>${company}>${at}`,
    DepartureTime: `2026-12-24T${clock}:00`,
    PickupLocation: stop(at % 4),
    DropOffLocation: stop(10 + (at % 3)),
    TripDuration: { MinDuration: 300 + (at % 90), MaxDuration: 400 },
    BusCompany: { Id: company, Name: company, LogoUrl: `https://images.example/buses/${company}.png` },
    Vehicle: {
      SeatingType: at % 3 ? '2+1' : '2+2',
      SeatAmenitiesList: amenities.slice(at % 3, 3 + (at % 4)),
      GeneralAmenitiesList: amenities.slice(0, 2),
    },
    Stopovers: ['Kocaeli', 'Sakarya', 'Bolu'].map((Name) => ({ Name, Time: '2026-12-24T12:00:00' })),
    PaxPrices: [price],
    CancellationPolicy: { IsAllowed: at % 2 === 0 },
    IsNextNight: false,
    IsZelviTrip: false,
    SubBusTrips: [],
  };
}

/** Filters that exclude some of the trips. */
function createFilter(trips: BusSearchResult['Trips']): BusFilters {
  const names = Object.entries(rules).map(([name, { build }]) => [
    name,
    build(trips, { origin: 'A', destination: 'B' }),
  ]);
  const built: BusFilters = Object.fromEntries(names);
  const butLast = <Item extends object>(items: readonly Item[] = []) =>
    items.map((item, at) => ({ ...item, isSelected: at < items.length - 1 }));
  const { filterPrice, filterTime, filterOriginDestination } = built;
  return {
    filterAmenity: { departures: butLast(built.filterAmenity.departures) },
    filterCompany: { items: butLast(built.filterCompany.items) },
    filterSeat: built.filterSeat,
    filterOriginDestination: { ...filterOriginDestination, origins: butLast(filterOriginDestination.origins) },
    filterPrice: { departure: { ...filterPrice.departure!, selectedMax: 900 } },
    filterTime: {
      departure: {
        ...filterTime.departure!,
        takeOff: { ...filterTime.departure!.takeOff, minSelected: 100 },
      },
    },
  };
}

export function measureBuses(): readonly Measurement[] {
  const text = JSON.stringify({ Reference: 'S', Legs: [Array.from({ length: 500 }, (_, at) => createTrip(at))] });
  const parse = () => JSON.parse(text);
  const parsing = measureMedian(() => undefined, parse);
  const filter = createFilter(BusSearchResult(parse())!.Trips);
  const reading = measureMedian(parse, (reply) => sortTrips(filterTrips(BusSearchResult(reply)!.Trips, filter), 11));
  return [{ name: 'Read, filter and sort 500 buses', value: reading, baseline: parsing, limit: 4 * parsing }];
}
