import { type Answer, refusal, testApi } from './testBed';

const api = testApi();
let client: typeof import('./requests');
let waits: number[] = [];
beforeAll(() => {
  client = require('./requests');
  const later = setTimeout;
  jest.spyOn(globalThis, 'setTimeout').mockImplementation(((run: () => void, ms = 0) => {
    if (ms !== 3000) return later(run, ms);
    waits = [...waits, ms];
    return setImmediate(run);
  }) as typeof setTimeout);
});
beforeEach(() => {
  waits = [];
  delete api.answers.search;
});

const search = (body = {}) => client.post('/v1/search', undefined, body, (reply?: object) => reply);

test.each<[string, Answer, object]>([
  ['data', { status: 299, body: { A: 1 } }, { data: { A: 1 } }],
  ['an empty success', { status: 200, body: '' }, { data: undefined }],
  ['a success without data', { status: 200, body: 'null' }, { data: undefined }],
  ['a refusal', { status: 300, body: { Name: 'No' } }, { failure: { name: 'No' } }],
  ["a gateway's page", { status: 502, body: '<h1>Bad gateway</h1>' }, { failure: 'silence' }],
  ['a page in place of data', { status: 200, body: '<html>' }, { failure: 'silence' }],
  ['an empty failure', { status: 500, body: '' }, { failure: 'silence' }],
  ['a failure that says nothing', { status: 500, body: 'null' }, { failure: 'silence' }],
])('%s is told apart, at once', async (_, answer, result) => {
  api.answers.search = answer;
  expect(await search()).toMatchObject(result);
  expect(api.calls).toHaveLength(1);
});

test('"none" may come as null, wherever a list or a record is expected', async () => {
  api.answers.search = { body: { Cards: null, Trip: { Legs: null, Price: 0, Stops: [{ Notes: null }] } } };
  type Body = { Cards?: number[]; Trip?: { Legs?: number[]; Price?: number; Stops?: { Notes?: string[] }[] } };
  const read = ({ Cards = [1], Trip: { Legs = [2], Price, Stops = [] } = {} }: Body = {}) => [
    ...[Cards, Legs, Price],
    ...Stops.map(({ Notes = ['none'] }) => Notes),
  ];
  expect(await client.post('/v1/search', undefined, {}, read)).toEqual({ data: [[1], [2], 0, ['none']] });
});

const lowered = { PriceSummary: { TotalFare: -8.95 } };
const [adult, baby] = [850, 0].map((Total) => ({ Total, Currency: 'TRY' }));
const product = { BookingCode: 'AB12CD', IsRefundable: false, PriceSummary: { TotalFare: 1139.99 } };
test.each<[string, object, object | undefined]>([
  ['a text in place of a list', { Tickets: 'none' }, undefined],
  ['a record in place of a text', { BookingCode: { code: 'AB12CD' } }, undefined],
  ['a price with its currency', { PriceSummary: { TotalFare: '1139.99 TL' } }, undefined],
  ['a text in place of a flag', { IsRefundable: 'no' }, undefined],
  ['a record in place of an airport', { Segments: [{ Origin: { AirportCode: 'IST' } }] }, undefined],
  ['a number as a text', { PriceSummary: { TotalFare: '1139.99' } }, product],
  ['a price as a text', { Price: '1250.00' }, { ...product, Price: 1250 }],
  ['an advertised price', { Campaigns: [{ Price: '%15' }] }, { ...product, Campaigns: [{ Price: '%15' }] }],
  ['a ticket below its part of a discount', { Tickets: [lowered] }, { ...product, Tickets: [lowered] }],
  ['a baby that travels free', { PaxPrices: [adult, baby] }, { ...product, PaxPrices: [adult, baby] }],
  ['a text as a number', { BookingCode: 123456 }, { ...product, BookingCode: '123456' }],
  ['an id as a text', { Id: '48210370' }, { ...product, Id: 48210370 }],
  ['an id that only looks like a number', { Id: '007' }, { ...product, Id: '007' }],
  ['a name with markup', { HotelName: '<b>Mavi &amp; Co</b>' }, { ...product, HotelName: 'Mavi & Co' }],
  ['a sum with crumbs', { PriceSummary: { TotalFare: 1139.9900000000002 } }, product],
  ['a sum below 0', { PriceSummary: { TotalFare: -1139.99 } }, undefined],
  ['a record in a list', { PriceSummary: [{ TotalFare: 1139.99 }] }, undefined],
  ['a gap among tickets', { Tickets: [null] }, undefined],
  ['a flight without its day', { Segments: [{ Origin: 'IST', Destination: 'ESB', DepartureDate: '' }] }, undefined],
  ['what nobody reads', { Unheard: { of: [1] } }, { ...product, Unheard: { of: [1] } }],
])('%s: a reply says what its names promise, or nothing', async (_, spoiled, read) => {
  api.answers.search = { body: { Products: [{ ...product, ...spoiled }] } };
  expect(await search()).toEqual(read ? { data: { Products: [read] } } : { failure: 'silence' });
});

test.each([
  ['2026-12-25 07:40', '2026-12-25T07:40'],
  ['25.12.2026 07:40:00', '2026-12-25T07:40:00'],
  ["a place's own time keeps its hour", '2026-12-25T07:40:00.0000000+03:00', '2026-12-25T07:40:00'],
  ['no time at all', '0001-01-01T00:00:00', undefined],
])('%s', async (...given) => {
  const [sent, read] = given.slice(-2);
  api.answers.search = { body: { DepartureDate: sent } };
  expect((await search()).data).toEqual({ DepartureDate: read });
});
test('a moment keeps its zone', async () => {
  api.answers.search = { body: { EntryDate: '2026-12-25T07:40:00.1234567Z' } };
  expect((await search()).data).toEqual({ EntryDate: '2026-12-25T07:40:00.123Z' });
});

test('packages of which one cannot be read are none: the first is what one gets without a choice', async () => {
  const [first, second] = [{ PackageName: ['LIGHT'] }, { PackageName: 'FLEX' }];
  api.answers.search = { body: { FlightPackageDetails: [first, second], HotelAmenities: [{}] } };
  expect(await search()).toEqual({ data: { FlightPackageDetails: [], HotelAmenities: [] } });
});

test('a hotel that cannot be read is left out, unless none can', async () => {
  const [good, bad] = [{ HotelName: 'Mavi' }, { HotelName: ['Mavi'] }];
  api.answers.search = [{ body: { HotelList: [bad, good] } }, { body: { HotelList: [bad] } }];
  expect(await search()).toEqual({ data: { HotelList: [good] } });
  expect(await search()).toEqual({ failure: 'silence' });
});

test('a reply that cannot be read counts as one that did not come, and the log hears of it', async () => {
  const unread: string[] = [];
  client.onUnread((path, why) => unread.push(`${path}: ${why}`));
  const read = ({ Cards }: { Cards: readonly number[] }) => Cards.map((card) => card);
  const ask = () => client.post('/v1/search', undefined, {}, read, { needsBody: true });
  api.answers.search = { body: { Cards: 'none' } };
  expect(await ask()).toEqual({ failure: 'silence' });
  expect(unread).toEqual([expect.stringMatching(/^\/v1\/search: TypeError/)]);
  // An empty success lacks what was asked for; nothing is wrong with reading it
  api.answers.search = { body: '' };
  expect(await ask()).toEqual({ failure: 'silence' });
  expect(unread).toHaveLength(1);
  api.answers.search = refusal('ErrorCodeAll', 'Bad');
  expect((await ask()).failure).toMatchObject({ name: 'Bad' });
});

test.each<[string, number, object, boolean]>([
  ['a named refusal is final', 400, { Type: 'ErrorCodePayment', Name: 'InsufficientBalanceError' }, false],
  ['one without a reason is not', 400, { Message: 'Object reference not set' }, true],
  ['nor is an unknown error', 400, { Type: 'ErrorCodeAll', Name: 'UnknownError' }, true],
  ["nor is the server's own fault", 500, { Type: 'ErrorCodePayment', Name: 'ProcessingError' }, true],
])('%s', async (_, status, body, isOpen) => {
  const { isOutcomeOpen }: typeof import('./serverError') = require('./serverError');
  api.answers.search = { status, body };
  expect(isOutcomeOpen((await search()).failure)).toBe(isOpen);
});

test('a lost network is waited out for a minute', async () => {
  const began = Date.now();
  const clock = jest.spyOn(Date, 'now').mockImplementation(() => began + 3000 * waits.length);
  api.answers.search = ['cut', 'cut', { body: { A: 1 } }];
  expect(await search()).toEqual({ data: { A: 1 } });
  expect(waits.filter((ms) => ms === 3000)).toHaveLength(2);

  waits = [];
  api.answers.search = 'cut';
  expect(await search()).toEqual({ failure: 'silence' });
  expect(api.calls).toHaveLength(3 + 20);
  clock.mockRestore();
});

test('the time that a phone sleeps does not count', async () => {
  const began = Date.now();
  const clock = jest.spyOn(Date, 'now').mockImplementation(() => began + 300_000 * Math.min(1, waits.length));
  api.answers.search = ['cut', { body: { A: 1 } }];
  expect(await search()).toEqual({ data: { A: 1 } });
  clock.mockRestore();
});

test('a request that is never answered ends after its time', async () => {
  api.answers.search = () => new Promise(() => undefined);
  const began = Date.now();
  // The pauses of the minute go by at once
  const clock = jest.spyOn(Date, 'now').mockImplementation(() => began + 3000 * waits.length);
  expect(await client.post('/v1/search', undefined, {}, undefined, { patience: 80 })).toEqual({ failure: 'silence' });
  // Not the calls that came: on a busy machine one may end on its way
  expect(waits).toHaveLength(20);
  clock.mockRestore();
});

test('the version leads the body, the session goes in the headers; absent members stay out', async () => {
  const body = { City: 'İzmir', none: undefined, nothing: null, no: false };
  await client.post('/v1/search', { sessionId: 'S', sessionToken: 'T' }, body);
  const [{ headers, text }] = api.calls as [(typeof api.calls)[0]];
  expect(text).toBe('{"AppVersion":9.2,"City":"İzmir","nothing":null,"no":false}');
  expect(headers).toMatchObject({
    'content-type': 'application/json; charset=UTF-8',
    'content-length': `${Buffer.byteLength(text)}`,
    'lormo-session-id': 'S',
    'lormo-session-token': 'T',
    'lormo-user-agent': '9.2 - android',
  });

  await client.get('/v1/search', undefined, () => ({}), 'term=a%26b');
  const [, asked] = api.calls;
  expect(asked!.url).toBe('/v1/search?term=a%26b');
  expect(asked!.headers).toMatchObject({ 'lormo-session-id': '', 'lormo-session-token': '' });
});

test('without the lookup service the country of the phone number is empty', async () => {
  const unknown = { country_code: null, country_calling_code: 49 };
  api.answers.json = [
    { body: { country_code: 'DE', country_calling_code: '+49' } },
    { status: 500, body: 'no' },
    { body: unknown },
  ];
  expect(await client.getCountryFromIp()).toEqual({ countryCode: 'DE', zipCode: '+49' });
  expect(await client.getCountryFromIp()).toEqual({ countryCode: '', zipCode: '' });
  expect(await client.getCountryFromIp()).toEqual({ countryCode: '', zipCode: '' });
});

test('another service that is out of reach does not mean that there is no network', async () => {
  jest.resetModules();
  process.env.EXPO_PUBLIC_IP_LOOKUP = 'http://127.0.0.1:9/json/';
  const fresh: typeof client = require('./requests');
  delete process.env.EXPO_PUBLIC_IP_LOOKUP;
  const began = Date.now();
  const isLost: boolean[] = [];
  const clock = jest.spyOn(Date, 'now').mockImplementation(() => {
    isLost.push(fresh.isNetworkLost());
    return began + 3000 * waits.length;
  });
  expect(await fresh.getCountryFromIp()).toEqual({ countryCode: '', zipCode: '' });
  clock.mockRestore();
  expect(waits.length).toBeGreaterThan(1);
  expect(isLost).not.toContain(true);
});

test('9.10 is not 9.1, and a call without an address ends at once', async () => {
  const { EXPO_PUBLIC_VERSION: version, EXPO_PUBLIC_API_URL: address } = process.env;
  const fresh = (): typeof client => {
    jest.resetModules();
    return require('./requests');
  };
  process.env.EXPO_PUBLIC_VERSION = '9.10.3';
  await fresh().post('/v1/search', undefined, {});
  expect(api.calls[0]).toMatchObject({
    text: '{"AppVersion":9.10}',
    headers: { 'lormo-user-agent': '9.10 - android' },
  });
  process.env.EXPO_PUBLIC_API_URL = '';
  expect(await fresh().post('/v1/search', undefined, {})).toEqual({ failure: 'silence' });
  Object.assign(process.env, { EXPO_PUBLIC_VERSION: version, EXPO_PUBLIC_API_URL: address });
});
