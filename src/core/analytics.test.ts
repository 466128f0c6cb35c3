import type * as Senders from './analytics';
import { startApi, until } from './testBed';

interface Sent {
  readonly event_type: string;
  readonly event_properties: object;
}
const product = (TotalFare: number, Currency: string, ...stops: string[]) => {
  const Segments = stops.slice(1).map((Destination, i) => ({ Origin: stops[i], Destination }));
  return { PriceSummary: { TotalFare, Currency }, Legs: [{ Segments }], Segments };
};
const products = [product(100.1, 'TRY', 'IST', 'ESB', 'ADB'), product(80.2, 'TRY', 'ADB', 'IST')];
const places = { origin: { code: 'IST', id: 'istanbul' }, destination: { code: 'ADB', id: 'izmir' } };
const search = { searchCriteria: { originDestination: places }, base: { allocateResponse: { products } } };
const user = { authData: { userId: 12 }, password: 'gizli', email: 'a@b.example' };
const full = {
  SessionTracer: { user },
  Flight: { search, allocate: { results: { products } } },
  Payment: { reservation: { results: { products } }, card: '5400610000000007' },
  Bus: { search, booking: { passengers: { prebooking: { results: { products } } } } },
};

let api: Awaited<ReturnType<typeof startApi>>;
let senders: typeof Senders;
beforeAll(async () => {
  api = await startApi();
  const { analytics }: typeof import('@/platform/analytics') = require('@/platform/analytics');
  analytics.start(`${location.origin}/events`, 'key', 'android');
  senders = require('./analytics');
});
afterAll(() => api.close());

const collect = async () => {
  const before = api.calls.length;
  await until(() => api.calls.length > before);
  const { events } = JSON.parse(api.calls.at(-1)!.text);
  return (events as Sent[]).map(({ event_type, event_properties }) => [event_type, event_properties]);
};

test('each step of a sale reports its parameters from the state', async () => {
  const getState = (() => full) as never;
  const points = { bank: 'Bonus', amount: 0 };
  senders.FirebaseLogFlights(getState);
  senders.FirebaseLogReservation(getState);
  senders.FirebaseLogPayment(getState);
  senders.FirebaseLogCheckout(getState, { products: products.slice(1) } as never);
  senders.FirebaseLogBusSearch(getState);
  senders.FirebaseLogBusAllocate(getState);
  senders.FirebaseLogBusPrebooking(getState);
  senders.FirebaseLogBusBooking(getState);
  senders.FirebaseLogBusCheckout(getState, { products: products.slice(1) } as never);
  senders.FirebaseLogLPMainPage(getState);
  senders.FirebaseLogLPInquiry(getState, points);
  senders.FirebaseLogLPConvert(getState, { ...points, amount: '25 TRY' });
  const event = (name: string, action: string, value: unknown, description = '') => [
    name,
    { action, label: 12, value, description },
  ];
  expect(await collect()).toEqual([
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

test('without its records a step reports nothing and goes on', async () => {
  const bare = {
    SessionTracer: { user },
    Flight: { search: { searchCriteria: null }, allocate: { results: null } },
    Payment: { reservation: { results: { products: [] } } },
    Bus: { search: {} },
  };
  const getState = (() => bare) as never;
  senders.FirebaseLogFlights(getState);
  senders.FirebaseLogReservation(getState);
  senders.FirebaseLogPayment(getState);
  senders.FirebaseLogCheckout(getState, { products: [{ ...products[0]!, Legs: [] }] } as never);
  senders.FirebaseLogBusSearch(getState);
  senders.FirebaseLogBusAllocate(getState);
  senders.FirebaseLogBusPrebooking(getState);
  senders.FirebaseLogBusCheckout(getState, {} as never);
  senders.FirebaseLogBusBooking(getState);
  expect(await collect()).toEqual([['BusTicketFunnelBooking', expect.anything()]]);
});

test('weekly opportunities: the visitor first, then the event', async () => {
  await senders.FirebaseWeeklyOpportunity.ChangeDayAction({ userId: 12, sessionId: 'abc' });
  const events = await collect();
  expect(events.map(([name]) => name)).toEqual(['$identify', 'screen_view', 'WeeklyOpportunityChangeDay']);
  expect(events[2]![1]).toEqual({ label: 'abc', value: expect.stringMatching(/^\d{4}-.*T.*\.\d{3}Z$/) });
  expect(JSON.parse(api.calls.at(-1)!.text).events[0]).toMatchObject({
    user_id: '12',
    user_properties: { $set: { sessionId: 'abc' } },
  });
});
