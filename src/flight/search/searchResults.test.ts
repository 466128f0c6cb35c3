import { createSampleItem, createSampleLeg } from '@/basket/sampleReply';
import type { FlightSearchCriteria } from '@/criteria/flightSearch';
import { getDayDiff, getHourText, getReturns, getStopText, isUnreadable, SearchResults } from './searchResults';

const read = (items: readonly object[], preferences: object = {}) =>
  SearchResults({ CombinableLegsList: items as never }, {
    preferences: { passengerAndClass: { paxes: { 0: 1 } }, ...preferences },
  } as unknown as FlightSearchCriteria);
const outbound = createSampleLeg('TK IST 08:00 ESB 10:00', 300);

test('unreadable flights are an error, not an empty result', () => {
  const item = createSampleItem([outbound]);
  expect(isUnreadable({ CombinableLegsList: [{ ...item, Id: {} }] })).toBe(true);
  for (const CombinableLegsList of [null, [], [{ ...item, LegOptionsList: null }], [{ ...item, Id: {} }, item]])
    expect(isUnreadable({ CombinableLegsList })).toBe(false);
});

test('removes duplicate flights, keeping the cheapest, and renumbers the rest', () => {
  const other = createSampleLeg('PC IST 09:00 ESB 10:00', 200);
  const results = read([
    createSampleItem([outbound, other], undefined, { Id: 'cheapest' }),
    createSampleItem([createSampleLeg('TK IST 08:00 ESB 10:00', 250)], undefined, { Id: 'cheap' }),
    createSampleItem([createSampleLeg('TK IST 08:00 ESB 10:00', 250)], undefined, { Id: 'duplicate' }),
    createSampleItem([createSampleLeg('TK IST 08:00 ESB 10:00', 400, { baggage: 20 })], undefined, {
      Id: 'with baggage',
    }),
  ]);
  expect(results?.departures.map(({ id, price, order }) => [id, price, order])).toEqual([
    ['cheapest', 200, 0],
    ['cheap', 250, 1],
    ['with baggage', 400, 2],
  ]);
});

test('offers returns two hours after arrival, discounted for the same airline', () => {
  const results = read(
    [
      createSampleItem(
        [createSampleLeg('TK IST 08:00 ESB 10:00', 300, { charge: 10 })],
        [
          createSampleLeg('TK ESB 11:59 IST 13:00', 90),
          createSampleLeg('TK ESB 12:00 IST 13:00', 300, { charge: 20 }),
          createSampleLeg('PC ESB 12:00 IST 13:00', 100, { charge: 20 }),
          createSampleLeg('TK ESB 18:00 IST 19:00', 100, { charge: 20, provider: 2 }),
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

test('treats all results as combined offers if one has a total price', () => {
  const back = [
    createSampleLeg('TK ESB 11:00 IST 12:00', 100),
    createSampleLeg('TK ESB 20:00 IST 21:00', 100, { charge: 20 }),
  ];
  const results = read([
    createSampleItem([outbound], back, { Id: 'one price', PriceSummary: { TotalFare: 350, BaseFare: 300, Tax: 40 } }),
    createSampleItem([createSampleLeg('TK IST 07:00 ESB 08:00', 300)], back.slice(1), { Id: 'two prices' }),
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

test('one-way flights with one price may have an empty list of returns', () => {
  const fields = { TripType: 'OW', PriceSummary: { TotalFare: 350 } };
  expect(read([createSampleItem([outbound], [], fields)])?.bundles).toMatchObject([{ price: 350 }]);
  expect(read([createSampleItem([outbound], [], { ...fields, TripType: 'RT' })])).toBeNull();
});

test('ticket changes keep only offers whose flights are all of allowed airlines', () => {
  const PriceSummary = { TotalFare: 500 };
  const items = [
    createSampleItem([outbound], [createSampleLeg('PC ESB 20:00 IST 21:00', 100)], { PriceSummary }),
    createSampleItem([outbound], [createSampleLeg('TK ESB 21:00 IST 22:00', 100)], { PriceSummary }),
  ];
  expect(read(items)?.bundles).toHaveLength(2);
  expect(read(items, { includedAirlines: { departure: ['TK'] } })?.bundles).toHaveLength(1);
  expect(read(items, { includedAirlines: { departure: ['TK'], return: ['PC'] } })?.bundles).toHaveLength(1);
  expect(read(items, { includedAirlines: { departure: ['AJ'] } })).toBeNull();
});

test('takes the price per passenger from the type prices or the total', () => {
  const Paxes = [
    { Type: '1', TotalFare: 80, BaseFare: 60, Tax: 10 },
    { Type: null, TotalFare: 110, BaseFare: 80, Tax: 20 },
  ];
  const singleOf = (item: object, paxes: object) => {
    const offer = read([item], { passengerAndClass: { paxes } })?.departures[0];
    return [offer?.singleAdultPrice, offer?.singleAdultPriceNetFare];
  };
  expect(singleOf(createSampleItem([outbound], undefined, { Paxes }), { 0: 2, 1: 1 })).toEqual([110, 100]);
  expect(singleOf(createSampleItem([{ ...outbound, Paxes } as never]), { 0: 2, 1: 1 })).toEqual([110, 100]);
  expect(singleOf(createSampleItem([outbound]), { 0: 0, 3: 2 })).toEqual([150, 150]);
});

test('combines no returns with sponsored flights', () => {
  const back = [createSampleLeg('TK ESB 20:00 IST 21:00', 100)];
  const results = read([createSampleItem([outbound], back, { AllocateUrl: 'https://sponsor.example' })])!;
  const [sponsored] = results.departures;
  expect(sponsored).toMatchObject({ allocateUrl: 'https://sponsor.example', leg: { ArrivalDate: undefined } });
  expect(getReturns(results, sponsored!)).toEqual([]);
});

test.each<[string, object, object]>([
  ['ids as numbers', { ReferenceId: 7 }, { Id: 8, ProviderId: '1' }],
  ['amounts as strings', {}, { PriceSummary: { TotalFare: '300.00', ServiceCharge: null } }],
  ['no prices by passenger type', { Paxes: null }, { Paxes: [{ Type: '0', TotalFare: 'unknown' }] }],
  ['times with a zone', {}, { DepartureDate: '2026-12-24T08:00:00.000+03:00', Duration: null }],
  ['values of an unexpected type', { AllocateUrl: {}, Promotion: [] }, { IsZelviLeg: 'maybe', Origin: {} }],
])('reads a flight with %s', (_, itemFields, legFields) => {
  const [offer, ...others] = read([
    createSampleItem([{ ...outbound, ...legFields }], undefined, itemFields),
  ])!.departures;
  expect(others).toEqual([]);
  expect(offer).toMatchObject({
    price: 300,
    singleAdultPrice: 300,
    leg: { DepartureDate: '2026-12-24T08:00:00', DurationInMin: 120 },
  });
});

test('skips only flights without a price, a day or readable segments', () => {
  const unusable = [
    { PriceSummary: { BaseFare: 100 } },
    { PriceSummary: { TotalFare: 0 } },
    { DepartureDate: '0001-01-01T00:00:00' },
    { Segments: [outbound.Segments[0], null] },
  ].map((fields) => ({ ...outbound, ...fields }) as typeof outbound);
  expect(read([createSampleItem([...unusable, outbound])])?.departures).toHaveLength(1);
});

test('returns null for an empty result', () => {
  expect(read([])).toBeNull();
  expect(SearchResults(undefined, {} as FlightSearchCriteria)).toBeNull();
  expect(read([createSampleItem([outbound], [])])).toBeNull();
});

test('formats the texts of a leg', () => {
  const leg = read([
    createSampleItem([createSampleLeg('TK IST 22:00 ESB 23:00, TK ESB 25:00 ASR 26:05, TK ASR 27:00 VAN 48:10', 1)]),
  ])!.departures[0]!.leg;
  expect([getHourText(leg), getDayDiff(leg), leg.DurationInMin]).toEqual(['22:00 - 00:10', 2, 1570]);
  expect(getHourText({ ...leg, ArrivalDate: undefined })).toBe('22:00');
  expect(getStopText(leg, (key) => key)).toBe('2 flightIndirect');
  expect(getStopText({ ...leg, Segments: leg.Segments.slice(1) }, (key) => key)).toBe('1 flightWithTransferLowercase');
});
