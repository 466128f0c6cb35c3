import { itemReply, legReply } from '@/basket/sampleReply';
import type { FlightSearchCriteria } from '@/criteria/flightSearch';
import { getDayDiff, getHourText, getReturns, getStopText, SearchResults } from './searchResults';

const read = (items: readonly object[], preferences: object = {}) =>
  SearchResults({ CombinableLegsList: items as never }, {
    preferences: { passengerAndClass: { paxes: { 0: 1 } }, ...preferences },
  } as unknown as FlightSearchCriteria);
const there = legReply('TK IST 08:00 ESB 10:00', 300);

test('of equal flights the cheapest stays, the first of those at one price, and all are numbered anew', () => {
  const other = legReply('PC IST 09:00 ESB 10:00', 200);
  const results = read([
    itemReply([there, other], undefined, { Id: 'dear' }),
    itemReply([legReply('TK IST 08:00 ESB 10:00', 250)], undefined, { Id: 'cheap' }),
    itemReply([legReply('TK IST 08:00 ESB 10:00', 250)], undefined, { Id: 'late' }),
    itemReply([legReply('TK IST 08:00 ESB 10:00', 400, { baggage: 20 })], undefined, { Id: 'with baggage' }),
  ]);
  expect(results?.departures.map(({ id, price, order }) => [id, price, order])).toEqual([
    ['dear', 200, 0],
    ['cheap', 250, 1],
    ['with baggage', 400, 2],
  ]);
});

test('returns leave two hours after the arrival and cost less beside a flight of the same airline', () => {
  const results = read(
    [
      itemReply(
        [legReply('TK IST 08:00 ESB 10:00', 300, { charge: 10 })],
        [
          legReply('TK ESB 11:59 IST 13:00', 90),
          legReply('TK ESB 12:00 IST 13:00', 300, { charge: 20 }),
          legReply('PC ESB 12:00 IST 13:00', 100, { charge: 20 }),
          legReply('TK ESB 18:00 IST 19:00', 100, { charge: 20, provider: 2 }),
        ],
      ),
    ],
    { passengerAndClass: { paxes: { 0: 2 } } },
  )!;
  const returns = getReturns(results, results.departures[0]!);
  expect(
    returns.map(({ order, price, discount, singleAdultPrice }) => [order, price, discount, singleAdultPrice]),
  ).toEqual([
    [1, 285, 15, 142.5],
    [2, 100, 0, 50],
    [3, 100, 0, 50],
  ]);
  expect(results.returns[1]?.price).toBe(300);
});

test('one item with a price of its own makes all results combined offers', () => {
  const back = [legReply('TK ESB 11:00 IST 12:00', 100), legReply('TK ESB 20:00 IST 21:00', 100, { charge: 20 })];
  const results = read([
    itemReply([there], back, { Id: 'one price', PriceSummary: { TotalFare: 350, BaseFare: 300, Tax: 40 } }),
    itemReply([legReply('TK IST 07:00 ESB 08:00', 300)], back.slice(1), { Id: 'two prices' }),
  ])!;
  expect(results).toMatchObject({ isBundle: true, isRoundTrip: true, departures: [], returns: [] });
  expect(
    results.bundles.map(({ id, price, singleAdultPrice, bundledReturnLeg }) => [
      id,
      price,
      singleAdultPrice,
      bundledReturnLeg?.DepartureDate,
    ]),
  ).toEqual([
    ['one price', 350, 350, '2026-12-24T20:00:00'],
    ['two prices', 390, 390, '2026-12-24T20:00:00'],
  ]);
});

test('a ticket change shows only flights of the allowed airlines, and no combined offer that lost its way back', () => {
  const PriceSummary = { TotalFare: 500 };
  const items = [
    itemReply([there], [legReply('PC ESB 20:00 IST 21:00', 100)], { PriceSummary }),
    itemReply([there], [legReply('TK ESB 21:00 IST 22:00', 100)], { PriceSummary }),
  ];
  expect(read(items)?.bundles).toHaveLength(2);
  expect(read(items, { includedAirlines: { departure: ['TK'] } })?.bundles).toHaveLength(1);
  expect(read(items, { includedAirlines: { departure: ['TK'], return: ['PC'] } })?.bundles).toHaveLength(1);
  expect(read(items, { includedAirlines: { departure: ['AJ'] } })).toBeNull();
});

test('the price of one passenger comes from the prices by type, else from the total', () => {
  const Paxes = [
    { Type: '1', TotalFare: 80, BaseFare: 60, Tax: 10 },
    { Type: '0', TotalFare: 110, BaseFare: 80, Tax: 20 },
  ];
  const singleOf = (item: object, paxes: object) => {
    const offer = read([item], { passengerAndClass: { paxes } })?.departures[0];
    return [offer?.singleAdultPrice, offer?.singleAdultPriceNetFare];
  };
  expect(singleOf(itemReply([there], undefined, { Paxes }), { 0: 2, 1: 1 })).toEqual([110, 100]);
  expect(singleOf(itemReply([{ ...there, Paxes } as never]), { 0: 2, 1: 1 })).toEqual([110, 100]);
  expect(singleOf(itemReply([there]), { 0: 0, 3: 2 })).toEqual([150, 150]);
});

test('a sponsored flight tells no arrival, so no return connects to it', () => {
  const back = [legReply('TK ESB 20:00 IST 21:00', 100)];
  const results = read([itemReply([there], back, { AllocateUrl: 'https://sponsor.example' })])!;
  const [sponsored] = results.departures;
  expect(sponsored).toMatchObject({ allocateUrl: 'https://sponsor.example', leg: { ArrivalDate: undefined } });
  expect(getReturns(results, sponsored!)).toEqual([]);
});

test('nothing to choose is no result', () => {
  expect(read([])).toBeNull();
  expect(SearchResults(undefined, {} as FlightSearchCriteria)).toBeNull();
  expect(read([itemReply([there], [])])).toBeNull();
});

test('texts of a leg', () => {
  const leg = read([
    itemReply([legReply('TK IST 22:00 ESB 23:00, TK ESB 25:00 ASR 26:05, TK ASR 27:00 VAN 48:10', 1)]),
  ])!.departures[0]!.leg;
  expect([getHourText(leg), getDayDiff(leg), leg.DurationInMin]).toEqual(['22:00 - 00:10', 2, 1570]);
  expect(getHourText({ ...leg, ArrivalDate: undefined })).toBe('22:00');
  expect(getStopText(leg, (key) => key)).toBe('2 flightIndirect');
  expect(getStopText({ ...leg, Segments: leg.Segments.slice(1) }, (key) => key)).toBe('1 flightWithTransferLowercase');
});
