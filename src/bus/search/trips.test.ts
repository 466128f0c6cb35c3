/*
 * Tests how replies of the bus search are parsed, sorted and filtered, and when a trip can be
 * cancelled. Short trip descriptions are expanded into raw API objects and mostly go through the
 * real parser, so the sort and filter tests work on the same shape as the app. Results are
 * compared as joined references, which show both the order and which trips are left.
 */
import type { Id } from '@/core/reply';
import { isCancellable } from './cancellation';
import { filterTrips, rules } from './filters';
import type { BusFilters, FilterItem, FilterName } from './slice';
import { SortTypes, sortTrips } from './sort';
import { BusSearchResult, formatStops, getHourText, getTransferMinutes } from './trip';

interface TripData {
  /**
   * Either a time such as "08:00", which is put on the common day, or a longer text with its own
   * date.
   */
  readonly at: string;
  readonly price: number;
  readonly company?: string;
  readonly minutes?: number;
  readonly seats?: string;
  readonly has?: readonly number[];
  readonly from?: number;
  /**
   * Raw buses of a connection. With them the trip gets no vehicle of its own and a company id of
   * 0, so filters have to look at the buses.
   */
  readonly legs?: readonly object[];
}
const day = '2026-12-24';
const trip = ({ at, price, company = 'Anka', minutes = 300, seats = '2+1', has = [], from = 1, legs }: TripData) => ({
  Reference: `${company} ${at}`,
  DepartureTime: `${at.length > 5 ? at : `${day}T${at}`}:00`,
  TripDuration: { MinDuration: minutes, MaxDuration: minutes + 30 },
  PickupLocation: { Id: from, Name: `Stop ${from}` },
  DropOffLocation: { Id: 9, Name: 'End' },
  BusCompany: legs ? { Id: 0, Name: company } : { Id: company, Name: company },
  Vehicle: legs ? {} : { SeatingType: seats, SeatAmenitiesList: has.map((Id) => ({ Id, Text: `${Id}` })) },
  PaxPrices: [{ Total: price, Currency: 'TRY', LoyaltyPoint: 4 }],
  SubBusTrips: legs,
  IsZelviTrip: !!legs,
});
/**
 * The assertion holds only if at least one trip is readable or none is given; otherwise the parser
 * returns undefined.
 */
const parseTrips = (...trips: readonly object[]) => BusSearchResult({ Reference: 'S', Legs: [trips] })!.Trips;
const read = (...trips: readonly TripData[]) => parseTrips(...trips.map(trip));
const getReferences = (trips: readonly { readonly Reference: Id }[]) =>
  trips.map(({ Reference }) => Reference).join(', ');

test('a night bus arrives the next day', () => {
  const [night] = read({ at: '23:10', price: 500, minutes: 150 });
  expect(getHourText(night!)).toBe('23:10');
  // 23:10 plus 150 minutes is 01:40 on the next day. The ISO text shows local time, because the
  // parser stores it as if it were UTC.
  expect(new Date(night!.ArrivalDateCal).toISOString()).toBe('2026-12-25T01:40:00.000Z');
});

const bus = trip({ at: '09:00', price: 500 });
test.each([
  ['the latest arrival', { MinDuration: 120, MaxDuration: 150 }, 30],
  ['the usual arrival if no later one is known', { MinDuration: 120, MaxDuration: null }, 60],
  ['0 after a late bus', { MinDuration: 120, MaxDuration: 240 }, 0],
])('the transfer between two buses: %s', (_, TripDuration, minutes) => {
  // The buses leave 180 minutes apart. Less 150 that leaves 30, less the minimum of 120 it leaves
  // 60, and less 240 it would be negative, so 0 is expected.
  const [first, next] = parseTrips({ ...bus, TripDuration }, trip({ at: '12:00', price: 500 }));
  expect(getTransferMinutes(first!, next!)).toBe(minutes);
});
test('omits missing names of stops', () => {
  const stops = [{}, { PickupLocation: { Id: 1, Name: null } }, { PickupLocation: null, DropOffLocation: null }];
  expect(parseTrips(...stops.map((missing) => ({ ...bus, ...missing }))).map(formatStops)).toEqual([
    'Stop 1 - End',
    'End',
    '',
  ]);
});
test.each([
  ['without a price', { PaxPrices: [] }, false],
  ['for free', { PaxPrices: [{ Total: 0, Currency: 'TRY' }] }, false],
  ['without a departure time', { DepartureTime: null }, false],
  [
    'without a vehicle, a company and stops',
    { Vehicle: null, BusCompany: 7, Stopovers: [null], PickupLocation: '' },
    true,
  ],
  ['with ids and numbers as strings', { Reference: 7, PaxPrices: [{ Total: '500.00', Currency: 'TRY' }] }, true],
])('a trip %s', (_, fields, isShown) => {
  // The unchanged bus comes first so that a dropped trip leaves a count of 1. Alone, an unreadable
  // trip would make the whole result undefined.
  expect(parseTrips(bus, { ...bus, ...fields })).toHaveLength(isShown ? 2 : 1);
});
test('unreadable trips are an error, not an empty result', () => {
  // This trip lacks the required departure time and prices, so one entry is received and none is
  // left.
  expect(BusSearchResult({ Legs: [[{ Reference: 'A' }]] })).toBeUndefined();
  // No list at all, no legs and an empty first leg are all valid answers without trips.
  for (const Legs of [null, [], [[]]]) expect(BusSearchResult({ Legs })?.Trips).toEqual([]);
});

test('sorts equal trips by price, then by company; descending order reverses all of it', () => {
  // Three trips leave at 08:00 and three cost 300, so both tie-breakers are needed. The arrivals
  // are 12:20 for çınar, 13:00 for Deniz and Anka, and 14:40 for Zelvi.
  const trips = read(
    { at: '09:00', price: 300, company: 'çınar', minutes: 200 },
    { at: '08:00', price: 300, company: 'Deniz' },
    { at: '08:00', price: 300, company: 'Anka' },
    { at: '08:00', price: 250, company: 'Zelvi', minutes: 400 },
  );
  // Strips the times, since the company alone tells these four trips apart.
  const order = (id: number) => getReferences(sortTrips(trips, id)).replace(/ \d\d:\d\d/g, '');
  expect(Object.fromEntries(Object.entries(SortTypes).map(([name, { id }]) => [name, order(id)]))).toEqual({
    PRICE_LH: 'Zelvi, Anka, çınar, Deniz',
    PRICE_HL: 'Deniz, çınar, Anka, Zelvi',
    DEPARTURE_DEPART_EL: 'Zelvi, Anka, Deniz, çınar',
    DEPARTURE_DEPART_LE: 'çınar, Deniz, Anka, Zelvi',
    DEPARTURE_ARRIVE_EL: 'çınar, Anka, Deniz, Zelvi',
    DEPARTURE_ARRIVE_LE: 'Zelvi, Deniz, Anka, çınar',
    DURATION: 'çınar, Anka, Deniz, Zelvi',
    BUS_COMPANY: 'Anka, çınar, Deniz, Zelvi',
  });
  // No sort type has the id 7, so the order of id 0 applies.
  expect(order(7)).toBe(order(0));
});

describe('filters', () => {
  const legs = [
    trip({ at: '10:00', price: 1, company: 'Anka', has: [2] }),
    trip({ at: '15:00', price: 1, company: 'Deniz', seats: '2+2' }),
  ];
  // The third trip is a connection whose reference, "Anka, Deniz 10:00", contains a comma itself.
  // In the expected texts below it is one trip, not two.
  const trips = read(
    { at: '08:00', price: 150, company: 'Anka', has: [128, 2] },
    { at: '21:30', price: 300, company: 'Deniz', seats: '2+2', from: 2 },
    { at: '10:00', price: 100, company: 'Anka, Deniz', legs },
  );
  const route = { origin: 'A', destination: 'B' };
  const built = Object.fromEntries(
    Object.entries(rules).map(([name, { build }]) => [name, build(trips, route)]),
  ) as unknown as BusFilters;
  // Deselects the given ids in one field of one filter, leaves the other filters as built, and
  // returns the references of the trips that remain.
  const without = (name: FilterName, field: string, ...ids: readonly (string | number)[]) => {
    const items = (built[name] as { readonly [field: string]: readonly FilterItem[] })[field]!;
    const held = items.map((item) => ({ ...item, isSelected: !ids.includes(item.id) }));
    const changed = { ...built, [name]: { ...built[name], [field]: held } };
    return getReferences(filterTrips(trips, changed));
  };
  const all = getReferences(trips);

  test('initial filters hide nothing and list the buses of a connection, not its own name', () => {
    expect(getReferences(filterTrips(trips, built))).toBe(all);
    expect(built.filterCompany.items?.map(({ text }) => text)).toEqual(['Anka', 'Deniz']);
    // Sorted by id, although the first trip lists 128 before 2.
    expect(built.filterAmenity.departures?.map(({ id }) => id)).toEqual([2, 128]);
    // Minutes from the first departure at 08:00 to the last at 21:30.
    expect(built.filterTime.departure?.takeOff.max).toBe(810);
  });
  // A connection stays as long as one of its buses passes: without Anka its Deniz bus still
  // counts. For amenities, one deselected id is enough to hide a bus, so Anka 08:00 goes although
  // its 128 is still selected.
  test.each([
    ['filterCompany', 'items', ['Anka'], 'Deniz 21:30, Anka, Deniz 10:00'],
    ['filterCompany', 'items', ['Anka', 'Deniz'], ''],
    ['filterSeat', 'departures', ['2+1'], 'Deniz 21:30, Anka, Deniz 10:00'],
    // The connection's second bus doesn't have this amenity
    ['filterAmenity', 'departures', [2], 'Deniz 21:30, Anka, Deniz 10:00'],
    ['filterOriginDestination', 'origins', [1], 'Deniz 21:30'],
    ['filterOriginDestination', 'destinations', [9], ''],
  ] as const)('%s without %s %j', (name, field, ids, left) => {
    expect(without(name, field, ...ids)).toBe(left);
  });
  test('tolerates prices just outside the range; times count from the first bus', () => {
    // The trips at 150 and 300 lie 1 outside this range and stay, while the connection at 100 is
    // hidden.
    const price = { ...built.filterPrice.departure!, selectedMin: 151, selectedMax: 299 };
    expect(getReferences(filterTrips(trips, { ...built, filterPrice: { departure: price } }))).toBe(
      'Anka 08:00, Deniz 21:30',
    );
    const { departure } = built.filterTime;
    // Counted from 08:00, this is 09:00 to 14:00. The connection leaves at minute 120 and stays,
    // although its second bus leaves at minute 420.
    const takeOff = { ...departure!.takeOff, minSelected: 60, maxSelected: 360 };
    expect(getReferences(filterTrips(trips, { ...built, filterTime: { departure: { ...departure!, takeOff } } }))).toBe(
      'Anka, Deniz 10:00',
    );
  });
});

test.each([
  ['two hours and a minute before departure', true, '2026-12-24T06:29:00Z', true],
  ['two hours before departure', true, '2026-12-24T06:30:00Z', false],
  ['days before, if the company forbids it', false, '2026-12-20T06:29:00Z', false],
])('whether a bus can be cancelled online %s', (_, IsAllowed, now, expected) => {
  // Local time written as if it were UTC. The cases treat 11:30 as 08:30 UTC, so the limit of 120
  // minutes falls on 06:30, and that exact moment is already too late.
  const DepartureDateCal = Date.parse('2026-12-24T11:30:00Z');
  const CancellationPolicy = { IsAllowed, MinutesBeforeTrip: 120 };
  expect(isCancellable({ DepartureDateCal, CancellationPolicy }, Date.parse(now))).toBe(expected);
});
