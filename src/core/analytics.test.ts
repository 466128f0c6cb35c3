import type * as Loggers from './analytics';
import type { Thunk } from './state';
import { createTestApi, waitUntil } from './testBed';

interface Sent {
  readonly event_type: string;
  readonly event_properties: object;
}
const createProduct = (TotalFare: number, Currency: string, ...stops: string[]) => {
  const Segments = stops.slice(1).map((Destination, i) => ({ Origin: stops[i], Destination }));
  return { PriceSummary: { TotalFare, Currency }, Legs: [{ Segments }], Segments };
};
const products = [createProduct(100.1, 'TRY', 'IST', 'ESB', 'ADB'), createProduct(80.2, 'TRY', 'ADB', 'IST')];
const airports = { origin: { code: 'IST' }, destination: { code: 'ADB' } };
const terminals = { origin: { id: 'istanbul' }, destination: { id: 'izmir' } };
const user = { authData: { userId: 12 }, password: 'gizli', email: 'a@b.example' };
const log = (step: Thunk) => step((() => {}) as never, (() => ({ SessionTracer: { user } })) as never, undefined);

const api = createTestApi();
let loggers: typeof Loggers;
beforeAll(() => {
  const { analytics }: typeof import('@/platform/analytics') = require('@/platform/analytics');
  analytics.start(`${location.origin}/events`, 'key', 'android');
  loggers = require('./analytics');
});

const getSentEvents = async () => {
  const before = api.calls.length;
  await waitUntil(() => api.calls.length > before);
  const { events } = JSON.parse(api.calls.at(-1)!.text);
  return (events as Sent[]).map(({ event_type, event_properties }) => [event_type, event_properties]);
};

test('logs every sales step with its parameters', async () => {
  const points = { bank: 'Bonus', amount: 0 };
  const [, last] = products;
  log(loggers.FirebaseLogFlights(airports));
  log(loggers.FirebaseLogReservation(airports, { products }));
  log(loggers.FirebaseLogPayment({ products }));
  log(loggers.FirebaseLogCheckout({ products: [last!] }));
  log(loggers.FirebaseLogBusSearch(terminals));
  log(loggers.FirebaseLogBusAllocate({ products }));
  log(loggers.FirebaseLogBusPrebooking({ products }));
  log(loggers.FirebaseLogBusBooking());
  log(loggers.FirebaseLogBusCheckout({ products: [last!] }));
  log(loggers.FirebaseLogLPMainPage());
  log(loggers.FirebaseLogLPInquiry(points));
  log(loggers.FirebaseLogLPConvert({ ...points, amount: '25 TRY' }));
  const event = (name: string, action: string, value: unknown, description = '') => [
    name,
    { action, label: 12, value, description },
  ];
  expect(await getSentEvents()).toEqual([
    event('TicketFunnelFlights', 'IST-ADB', 1),
    event('TicketFunnelReservation', 'IST-ADB', '180.3 TRY'),
    event('TicketFunnelPayment', 'IST-ADB', '180.3 TRY'),
    event('TicketFunnelCompleted', 'ADB-IST', '80.2 TRY'),
    event('BusTicketFunnelSearch', 'istanbul-izmir', 1),
    event('BusTicketFunnelAllocate', 'IST-ADB', '100.1 TRY'),
    event('BusTicketFunnelPrebooking', 'IST-ADB', '100.1 TRY'),
    event('BusTicketFunnelBooking', '', ''),
    event('BusTicketFunnelCheckout', 'ADB-IST', '80.2 TRY'),
    event('LPFunnelMainPage', '', 1, 'Kredi-karti-puanlari pageview'),
    event('LPFunnelInquiry', 'Bonus', 1, 'A customer queries credit card points'),
    event('LPFunnelConvert', 'Bonus', '25 TRY', 'A customer converts credit card points to Lormo loyalty points'),
  ]);
});

test('skips events whose data is incomplete', async () => {
  log(loggers.FirebaseLogPayment({ products: [] }));
  log(loggers.FirebaseLogCheckout({ products: [{ ...products[0]!, Legs: [] }] }));
  log(loggers.FirebaseLogBusCheckout({} as never));
  log(loggers.FirebaseLogBusBooking());
  expect(await getSentEvents()).toEqual([['BusTicketFunnelBooking', expect.anything()]]);
});

test('weekly opportunity events identify the visitor first', async () => {
  await loggers.FirebaseWeeklyOpportunity.ChangeDayAction({ userId: 12, sessionId: 'abc' });
  const events = await getSentEvents();
  expect(events.map(([name]) => name)).toEqual(['$identify', 'screen_view', 'WeeklyOpportunityChangeDay']);
  expect(events[2]![1]).toEqual({ label: 'abc', value: expect.stringMatching(/^\d{4}-.*T.*\.\d{3}Z$/) });
  expect(JSON.parse(api.calls.at(-1)!.text).events[0]).toMatchObject({
    user_id: '12',
    user_properties: { $set: { sessionId: 'abc' } },
  });
});
