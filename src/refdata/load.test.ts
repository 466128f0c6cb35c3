import { createServer, type IncomingMessage } from 'node:http';
import type { AddressInfo } from 'node:net';
import { configureStore } from '@reduxjs/toolkit';
import type { Dispatch, RootState } from '@/core/state';
import { waitUntil } from '@/core/testBed';
import { UserModel } from '@/core/user';
import { StaticData } from './slice';

const mockStored = new Map<string, unknown>();
jest.mock('@/platform/storage', () => ({
  get: async (key: string) => mockStored.get(key),
  set: async (key: string, value: unknown) => mockStored.set(key, JSON.parse(JSON.stringify(value))),
}));

const requests: { readonly path: string; readonly body: string; readonly session?: unknown }[] = [];
const replies = {
  rates: [{ Rates: [] }, { Rates: [{ From: 'USD', To: 'TRY', BuyingRate: 30 }] }],
  staticdataupdates: [
    {
      Languages: [{ Key: 'Yestr', Value: 'Evet', OperationType: 1 }],
      LocalizedAirports: [{ AirportCode: 'ADA', LanguageCode: 'TR', AirportName: 'Yeni', OperationType: 2 }],
      Airlines: [{ AirLineCode: 'TK', OperationType: 3 }],
    },
  ],
  getintegrationtaxoffices: [[{ Id: 1, Code: '35', Name: 'Konak', City: 'İzmir', UyumSoftId: 7 }]],
  getintegrationcities: [[{ Id: 1, Code: '35', Name: 'İzmir', UyumSoftId: 7 }]],
};
const read = async (request: IncomingMessage) => {
  let body = '';
  for await (const part of request) body += part;
  return body;
};
const server = createServer(async (request, response) => {
  const path = new URL(request.url!, 'http://x').pathname.split('/').pop() as keyof typeof replies;
  requests.push({ path, body: await read(request), session: request.headers['lormo-session-id'] });
  const list = replies[path];
  response.end(JSON.stringify(list.length > 1 ? list.shift() : list[0]));
});
beforeAll(async () => {
  await new Promise<void>((done) => server.listen(0, done));
  // Requests go to the page's own origin
  Object.assign(globalThis, { location: { origin: `http://127.0.0.1:${(server.address() as AddressInfo).port}` } });
});
afterAll(() => server.close());

const start = () => {
  const header = { sessionId: 'S', sessionToken: 'T', lastUpdateTime: new Date().toISOString() };
  const store = configureStore({
    reducer: { StaticData, SessionTracer: (state = { user: UserModel(), securityHeader: header }) => state },
    middleware: (all) => all({ immutableCheck: false, serializableCheck: false }),
  });
  return {
    dispatch: store.dispatch as unknown as Dispatch,
    lists: () => (store.getState() as unknown as RootState).StaticData,
  };
};

test("loads all lists, applies the server's changes and retries missing rates", async () => {
  const { load }: typeof import('./load') = require('./load');
  const { dispatch, lists } = start();
  const realSetTimeout = setTimeout;
  let runRetry = () => {};
  jest.spyOn(globalThis, 'setTimeout').mockImplementation(((run: () => void, delay?: number) => {
    if (delay !== 10_000) return realSetTimeout(run, delay);
    runRetry = run;
  }) as typeof setTimeout);
  const afterDictionary = jest.fn(() =>
    expect([lists().languages, lists().airports].map(({ isFilled }) => isFilled)).toEqual([true, false]),
  );
  await dispatch(load(afterDictionary));
  expect(afterDictionary).toHaveBeenCalledTimes(1);

  await waitUntil(
    () => lists().extras.lastUpdateDate !== '' && 35 in lists().taxOffices.values && 35 in lists().cities.values,
  );
  expect(lists().extras.lastUpdateDate).toMatch(/^\d{8}T0000Z$/);
  expect(lists().languages.values).toEqual({ Yestr: 'Evet' });
  const { ADAtr, ADAen } = lists().localizedAirports.values;
  expect([ADAtr, ADAen]).toEqual(['Yeni', 'Şakirpaşa']);
  expect(lists().airlines.values).not.toHaveProperty('TK');
  expect(lists().airlines.values).toHaveProperty('PC');

  expect(lists().currencyRates.values).toEqual([]);
  runRetry();
  await waitUntil(() => lists().currencyRates.values.length > 0);

  expect(requests.find(({ path }) => path === 'staticdataupdates')).toEqual({
    path: 'staticdataupdates',
    body: '{"lastUpdateDate":"20220603T1110Z"}',
    session: '',
  });
  expect(requests.map(({ path, session }) => `${path} ${session}`).sort()).toEqual([
    'getintegrationcities S',
    'getintegrationtaxoffices ',
    'rates ',
    'rates ',
    'staticdataupdates ',
  ]);
});

test('reloads exchange rates when they are outdated', async () => {
  const { refreshExchangeRates }: typeof import('./currency') = require('./currency');
  const { dispatch } = start();
  const countRequests = () => requests.filter(({ path }) => path === 'rates').length;
  const before = countRequests();
  await dispatch(refreshExchangeRates());
  expect(countRequests()).toBe(before);
  const now = Date.now();
  const clock = jest.spyOn(Date, 'now').mockReturnValue(now + 5 * 60_000);
  await dispatch(refreshExchangeRates());
  clock.mockRestore();
  expect(countRequests()).toBe(before + 1);
});
