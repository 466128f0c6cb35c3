import { type Answer, startApi } from './testBed';

let api: Awaited<ReturnType<typeof startApi>>;
let client: typeof import('./requests');
let waits: number[] = [];
beforeAll(async () => {
  api = await startApi();
  client = require('./requests');
  const later = setTimeout;
  jest.spyOn(globalThis, 'setTimeout').mockImplementation(((run: () => void, ms = 0) => {
    if (ms < 3000) return later(run, ms);
    waits = [...waits, ms];
    return setImmediate(run);
  }) as typeof setTimeout);
});
afterAll(() => api.close());
beforeEach(() => {
  waits = [];
  api.calls.length = 0;
  delete api.answers.search;
});

test.each<[string, Answer, object]>([
  ['data', { status: 299, body: { A: 1 } }, { body: { A: 1 } }],
  ['an empty success', { status: 200, body: '' }, { header: expect.anything() }],
  ['a success without data', { status: 200, body: 'null' }, { header: expect.anything() }],
  ['a refusal', { status: 300, body: { Name: 'No' } }, { error: { Name: 'No' } }],
  ["a gateway's page", { status: 502, body: '<h1>Bad gateway</h1>' }, { noReply: true }],
  ['a page in place of data', { status: 200, body: '<html>' }, { noReply: true }],
  ['an empty failure', { status: 500, body: '' }, { noReply: true }],
  ['a failure that says nothing', { status: 500, body: 'null' }, { noReply: true }],
])('%s is told apart, at once', async (_, answer, result) => {
  api.answers.search = answer;
  const { header, ...rest } = await client.PostRequest('/v1/search', {});
  expect({ header, ...rest }).toMatchObject(result);
  for (const name of ['body', 'error', 'noReply'] as const) expect(rest[name] === undefined).toBe(!(name in result));
  expect(api.calls).toHaveLength(1);
});

test('a lost network is waited out, up to 21 times', async () => {
  api.answers.search = ['cut', 'cut', { headers: { 'X-Late': 'yes' }, body: { A: 1 } }];
  expect(await client.PostRequest('/v1/search', {})).toMatchObject({ header: { 'x-late': 'yes' }, body: { A: 1 } });
  expect(waits).toEqual([3000, 3000]);

  api.answers.search = 'cut';
  expect(await client.PostRequest('/v1/search', {})).toEqual({ noReply: true });
  expect(api.calls).toHaveLength(3 + 22);
});

test('the session goes in the headers only; members keep their order, absent ones stay out', async () => {
  class Search extends client.BaseRequest {
    readonly City = 'İzmir';
    readonly none = undefined;
    readonly nothing = null;
    readonly no = false;
    readonly inner = { sessionId: 'deep', sessionToken: 'deep', a: '' };
  }
  await client.PostRequest('/v1/search', new Search({ sessionId: 'S', sessionToken: 'T' }));
  const [{ headers, text }] = api.calls as [(typeof api.calls)[0]];
  expect(text).toBe('{"AppVersion":9.2,"City":"İzmir","nothing":null,"no":false,"inner":{"a":""}}');
  expect(headers).toMatchObject({
    'content-type': 'application/json; charset=UTF-8',
    'content-length': `${Buffer.byteLength(text)}`,
    'lormo-session-id': 'S',
    'lormo-session-token': 'T',
    'lormo-user-agent': '9.2 - android',
  });

  await client.GetRequest('/v1/search', 'term=a%26b');
  const [, asked] = api.calls;
  expect(asked!.url).toBe('/v1/search?term=a%26b');
  expect(asked!.headers).toMatchObject({ 'lormo-session-id': '', 'lormo-session-token': '' });
});

test.each([
  [59 * 60 + 59, undefined],
  [60 * 60, 'SessionInvalidAutomaticSearchError'],
])('a session idle for %i seconds: %s', (seconds, name) => {
  const lastUpdateTime = new Date(Date.now() - seconds * 1000).toISOString();
  expect(new client.BaseRequest({ sessionId: 'S', lastUpdateTime }).error?.name).toBe(name);
});

test('without the lookup service the country of the phone number is empty', async () => {
  api.answers.json = [{ body: { country_code: 'DE', country_calling_code: '+49' } }, { status: 500, body: 'no' }];
  expect(await client.getCountryFromIp()).toEqual({ countryCode: 'DE', zipCode: '+49' });
  expect(await client.getCountryFromIp()).toEqual({ countryCode: '', zipCode: '' });
});
