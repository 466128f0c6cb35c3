import { type Answer, createErrorResponse, createTestApi } from './testBed';

const api = createTestApi();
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
  ['an empty success response', { status: 200, body: '' }, { data: undefined }],
  ['a null success response', { status: 200, body: 'null' }, { data: undefined }],
  ['a refusal', { status: 300, body: { Name: 'No' } }, { failure: { name: 'No' } }],
  ['a gateway error page', { status: 502, body: '<h1>Bad gateway</h1>' }, { failure: 'noResponse' }],
  ['HTML instead of JSON', { status: 200, body: '<html>' }, { failure: 'noResponse' }],
  ['the JSON of a rate limit', { status: 429, body: { message: 'Too many requests' } }, { failure: 'noResponse' }],
  ['an empty error response', { status: 500, body: '' }, { failure: 'noResponse' }],
  ['a null error response', { status: 500, body: 'null' }, { failure: 'noResponse' }],
])('reads %s without a retry', async (_, answer, result) => {
  api.answers.search = answer;
  expect(await search()).toMatchObject(result);
  expect(api.calls).toHaveLength(1);
});

test('treats null as absent in lists and records', async () => {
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
  ['a string instead of a list', { Tickets: 'none' }, undefined],
  ['an object instead of a string', { BookingCode: { code: 'AB12CD' } }, undefined],
  ['a currency in an amount', { PriceSummary: { TotalFare: '1139.99 TL' } }, undefined],
  ['a string instead of a boolean', { IsRefundable: 'no' }, undefined],
  ['an object instead of an airport code', { Segments: [{ Origin: { AirportCode: 'IST' } }] }, undefined],
  ['a number as a string', { PriceSummary: { TotalFare: '1139.99' } }, product],
  ['a price as a string', { Price: '1250.00' }, { ...product, Price: 1250 }],
  [
    'a percentage as a campaign price',
    { Campaigns: [{ Price: '%15' }] },
    { ...product, Campaigns: [{ Price: '%15' }] },
  ],
  ['a negative ticket fare after a discount', { Tickets: [lowered] }, { ...product, Tickets: [lowered] }],
  ['a free infant fare', { PaxPrices: [adult, baby] }, { ...product, PaxPrices: [adult, baby] }],
  ['a string as a number', { BookingCode: 123456 }, { ...product, BookingCode: '123456' }],
  ['an id as a string', { Id: '48210370' }, { ...product, Id: 48210370 }],
  ['an id with leading zeros', { Id: '007' }, { ...product, Id: '007' }],
  ['HTML in a name', { HotelName: '<b>Mavi &amp; Co</b>' }, { ...product, HotelName: 'Mavi & Co' }],
  ['a rounding error in a total', { PriceSummary: { TotalFare: 1139.9900000000002 } }, product],
  ['a negative total', { PriceSummary: { TotalFare: -1139.99 } }, undefined],
  ['a list instead of an object', { PriceSummary: [{ TotalFare: 1139.99 }] }, undefined],
  ['null in a list of tickets', { Tickets: [null] }, undefined],
  ['a flight without a date', { Segments: [{ Origin: 'IST', Destination: 'ESB', DepartureDate: '' }] }, undefined],
  ['an unknown field', { Unheard: { of: [1] } }, { ...product, Unheard: { of: [1] } }],
])('parses or rejects a reply with %s', async (_, spoiled, read) => {
  api.answers.search = { body: { Products: [{ ...product, ...spoiled }] } };
  expect(await search()).toEqual(read ? { data: { Products: [read] } } : { failure: 'noResponse' });
});

test.each([
  ['2026-12-25 07:40', '2026-12-25T07:40'],
  ['25.12.2026 07:40:00', '2026-12-25T07:40:00'],
  ['keeps the hour of a local time', '2026-12-25T07:40:00.0000000+03:00', '2026-12-25T07:40:00'],
  ['drops the empty date', '0001-01-01T00:00:00', undefined],
])('%s', async (...given) => {
  const [sent, read] = given.slice(-2);
  api.answers.search = { body: { DepartureDate: sent } };
  expect((await search()).data).toEqual({ DepartureDate: read });
});
test("keeps an instant's zone", async () => {
  api.answers.search = { body: { EntryDate: '2026-12-25T07:40:00.1234567Z' } };
  expect((await search()).data).toEqual({ EntryDate: '2026-12-25T07:40:00.123Z' });
});

test('drops all packages if one is invalid, since the first one is the default', async () => {
  const [first, second] = [{ PackageName: ['LIGHT'] }, { PackageName: 'FLEX' }];
  api.answers.search = { body: { FlightPackageDetails: [first, second], HotelAmenities: [{}] } };
  expect(await search()).toEqual({ data: { FlightPackageDetails: [], HotelAmenities: [] } });
});

test('skips invalid hotels, and fails if all are invalid', async () => {
  const [good, bad] = [{ HotelName: 'Mavi' }, { HotelName: ['Mavi'] }];
  api.answers.search = [{ body: { HotelList: [bad, good] } }, { body: { HotelList: [bad] } }];
  expect(await search()).toEqual({ data: { HotelList: [good] } });
  expect(await search()).toEqual({ failure: 'noResponse' });
});

test('treats an invalid reply as no reply, and reports it', async () => {
  const unread: string[] = [];
  client.onUnreadableReply((path, why) => unread.push(`${path}: ${why}`));
  const read = ({ Cards }: { Cards: readonly number[] }) => Cards.map((card) => card);
  const ask = () => client.post('/v1/search', undefined, {}, read, { needsBody: true });
  api.answers.search = { body: { Cards: 'none' } };
  expect(await ask()).toEqual({ failure: 'noResponse' });
  expect(unread).toEqual([expect.stringMatching(/^\/v1\/search: TypeError/)]);
  // An empty success is a failure here, but not a parsing error
  api.answers.search = { body: '' };
  expect(await ask()).toEqual({ failure: 'noResponse' });
  expect(unread).toHaveLength(1);
  api.answers.search = createErrorResponse('ErrorCodeAll', 'Bad');
  expect((await ask()).failure).toMatchObject({ name: 'Bad' });
});

test.each<[string, number, object, boolean]>([
  ['an error with a reason is final', 400, { Type: 'ErrorCodePayment', Name: 'InsufficientBalanceError' }, false],
  ['an error without a reason leaves the outcome open', 400, { Message: 'Object reference not set' }, true],
  ['an unknown error leaves the outcome open', 400, { Type: 'ErrorCodeAll', Name: 'UnknownError' }, true],
  ['a status of 500 leaves the outcome open', 500, { Type: 'ErrorCodePayment', Name: 'ProcessingError' }, true],
])('%s', async (_, status, body, isOpen) => {
  const { mayHaveSucceeded }: typeof import('./serverError') = require('./serverError');
  api.answers.search = { status, body };
  expect(mayHaveSucceeded((await search()).failure)).toBe(isOpen);
});

test('retries for a minute without a network', async () => {
  const began = Date.now();
  const clock = jest.spyOn(Date, 'now').mockImplementation(() => began + 3000 * waits.length);
  api.answers.search = ['cut', 'cut', { body: { A: 1 } }];
  expect(await search()).toEqual({ data: { A: 1 } });
  expect(waits.filter((ms) => ms === 3000)).toHaveLength(2);

  waits = [];
  api.answers.search = 'cut';
  expect(await search()).toEqual({ failure: 'noResponse' });
  expect(api.calls).toHaveLength(3 + 20);
  clock.mockRestore();
});

test('excludes suspended time from the timeout', async () => {
  const began = Date.now();
  const clock = jest.spyOn(Date, 'now').mockImplementation(() => began + 300_000 * Math.min(1, waits.length));
  api.answers.search = ['cut', { body: { A: 1 } }];
  expect(await search()).toEqual({ data: { A: 1 } });
  clock.mockRestore();
});

test('a request without a response times out', async () => {
  api.answers.search = () => new Promise(() => undefined);
  const began = Date.now();
  // Skips the pauses between retries
  const clock = jest.spyOn(Date, 'now').mockImplementation(() => began + 3000 * waits.length);
  expect(await client.post('/v1/search', undefined, {}, undefined, { timeout: 80 })).toEqual({ failure: 'noResponse' });
  // Calls may time out before they reach the server, so count pauses
  expect(waits).toHaveLength(20);
  clock.mockRestore();
});

test('sends the version first in the body, the session in headers, and no undefined fields', async () => {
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

test('returns an empty country if the lookup service fails', async () => {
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

test("an unreachable third-party service doesn't count as a lost network", async () => {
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

test('keeps version 9.10, and fails at once without an API URL', async () => {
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
  expect(await fresh().post('/v1/search', undefined, {})).toEqual({ failure: 'noResponse' });
  Object.assign(process.env, { EXPO_PUBLIC_VERSION: version, EXPO_PUBLIC_API_URL: address });
});
