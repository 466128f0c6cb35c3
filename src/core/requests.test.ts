import { AppState, type AppStateStatus } from 'react-native';
import { list, record, required, string } from './reply';
import { type Answer, createErrorResponse, createTestApi } from './testBed';

const api = createTestApi();
let client: typeof import('./requests');
/** Pauses between retries. */
let waits: number[] = [];
let timeouts: number[] = [];
let abort = () => {};
let setAppState: (state: AppStateStatus) => void;
beforeAll(() => {
  jest.spyOn(AppState, 'addEventListener').mockImplementation((_, listener) => {
    setAppState = listener as typeof setAppState;
    return { remove: () => undefined } as never;
  });
  client = require('./requests');
  const later = setTimeout;
  jest.spyOn(globalThis, 'setTimeout').mockImplementation(((run: () => void, ms = 0) => {
    if (ms >= 60_000) {
      timeouts = [...timeouts, ms];
      abort = run;
      return later(run, ms);
    }
    if (ms !== 3000) return later(run, ms);
    waits = [...waits, ms];
    return setImmediate(run);
  }) as typeof setTimeout);
});
beforeEach(() => {
  waits = [];
  timeouts = [];
  delete api.answers.search;
});

const search = (body = {}) => client.post('/v1/search', undefined, body, (reply) => reply);

test.each<[string, Answer, object]>([
  ['data', { status: 299, body: { A: 1 } }, { data: { A: 1 } }],
  ['an empty success response', { status: 200, body: '' }, { data: undefined }],
  ['a null success response', { status: 200, body: 'null' }, { data: undefined }],
  ['a refusal', { status: 300, body: { Name: 'No' } }, { failure: { name: 'No' } }],
  ['a gateway error page', { status: 502, body: '<h1>Bad gateway</h1>' }, { failure: 'noResponse' }],
  ['a session that a gateway rejects', { status: 401, body: '' }, { failure: { name: 'AuthenticationError' } }],
  ['HTML instead of JSON', { status: 200, body: '<html>' }, { failure: 'noResponse' }],
  ['the JSON of a rate limit', { status: 429, body: { message: 'Too many requests' } }, { failure: 'noResponse' }],
  ['an empty error response', { status: 500, body: '' }, { failure: 'noResponse' }],
  ['a null error response', { status: 500, body: 'null' }, { failure: 'noResponse' }],
])('reads %s without a retry', async (_, answer, result) => {
  api.answers.search = answer;
  expect(await search()).toMatchObject(result);
  expect(api.calls).toHaveLength(1);
});

test('treats a reply that fails to parse as no reply, and reports it', async () => {
  const reports: string[] = [];
  client.onUnreadableReply((path, why) => reports.push(`${path}: ${why}`));
  const Cards = record({ Cards: required(list(string)) });
  const load = () => client.post('/v1/search', undefined, {}, Cards, { needsBody: true });
  api.answers.search = { body: { Cards: 'none' } };
  expect(await load()).toEqual({ failure: 'noResponse' });
  expect(reports).toEqual(['/v1/search: Cards is missing']);
  // An empty success is a failure here, but there is nothing to report
  api.answers.search = { body: '' };
  expect(await load()).toEqual({ failure: 'noResponse' });
  expect(reports).toHaveLength(1);
  api.answers.search = createErrorResponse('ErrorCodeAll', 'Bad');
  expect((await load()).failure).toMatchObject({ name: 'Bad' });

  const fail = () => {
    throw new TypeError('No cards');
  };
  api.answers.search = { body: {} };
  expect(await client.post('/v1/search', undefined, {}, fail)).toEqual({ failure: 'noResponse' });
  expect(reports.at(-1)).toBe('/v1/search: TypeError: No cards');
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

const [query, purchase] = ['/v1/search', '/v1/flight/booking/reserve'];
test.each([
  ['a search', 20, 2, query],
  ['a search', 60, 1, query],
  ['a reservation', 1, 2, purchase],
  // It may have arrived
  ['a reservation', 20, 1, purchase],
  ['a reservation, with the app suspended meanwhile,', 300, 2, purchase],
])('%s that fails after %s seconds is sent %s times', async (_, seconds, times, path) => {
  let time = Date.now();
  const clock = jest.spyOn(Date, 'now').mockImplementation(() => time);
  const fail = () => {
    time += 1000 * seconds;
    return 'cut' as const;
  };
  api.answers[path.split('/').at(-1)!] = [fail, {}];
  const { failure } = await client.post(path, undefined, {});
  clock.mockRestore();
  expect([api.calls.length, failure]).toEqual([times, times === 1 ? 'noResponse' : undefined]);
});

let day = Date.now();
test.each([
  // iOS closes the connections of suspended apps
  ['is sent again if the user was in another app', 2, 5, 15],
  ['is sent again if it fails just before the app is active', 2, 5, 15.5],
  ["isn't sent again by a hidden browser tab", 1, 5, 100],
  ["isn't sent again if the user was away before", 1, -10, -5],
  ["isn't sent again if the user has been back for a while", 1, 5, 7],
])('a reservation that fails after 15 seconds %s', async (_, times, leavesAt, returnsAt) => {
  day += 86_400_000;
  const clock = jest.spyOn(Date, 'now');
  const advanceTo = (second: number) => {
    clock.mockReturnValue(day + 1000 * second);
    setAppState(second >= leavesAt && second < returnsAt ? 'background' : 'active');
  };
  for (const second of [-10, -5, 0]) advanceTo(second);
  const fail = () => {
    for (const second of [5, 7, 15]) advanceTo(second);
    setTimeout(() => advanceTo(15.5), 300);
    return 'cut' as const;
  };
  api.answers.reserve = [fail, {}];
  const { failure } = await client.post(purchase, undefined, {});
  advanceTo(100);
  clock.mockRestore();
  expect([api.calls.length, failure]).toEqual([times, times === 1 ? 'noResponse' : undefined]);
});

test.each([
  [query, 60_000],
  [purchase, 120_000],
  ['/v1/bus/sales/makebook', 120_000],
])('%s is aborted after %s ms', async (path, timeout) => {
  api.answers[path.split('/').at(-1)!] = () => {
    abort();
    return new Promise<never>(() => undefined);
  };
  const clock = jest.spyOn(Date, 'now').mockImplementation(() => timeouts.reduce((sum, ms) => sum + ms, 0));
  expect(await client.post(path, undefined, {})).toEqual({ failure: 'noResponse' });
  clock.mockRestore();
  expect([timeouts, api.calls.length, client.isNetworkLost()]).toEqual([[timeout], 1, false]);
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
