import { analytics } from '@/platform/analytics';
import type { RootState } from './state';

// What the sales funnels report. A sender never fails the step that calls it: without the records that it reads
// through, it sends nothing.

interface Flown {
  readonly Segments: readonly { readonly Origin: string; readonly Destination: string }[];
}
interface Priced {
  readonly PriceSummary: { readonly TotalFare?: number; readonly Currency?: string };
}
interface FlightPurchase {
  readonly products: readonly (Priced & { readonly Legs: readonly Flown[] })[];
}
interface BusPurchase {
  readonly products: readonly (Priced & Flown)[];
}
interface Search<Place> {
  readonly searchCriteria: { readonly originDestination: { readonly origin: Place; readonly destination: Place } };
}
/** The places in the state where the areas keep them. Any record on the way may be absent. */
interface Records {
  readonly Flight: {
    readonly search: Search<{ readonly code: string }>;
    readonly allocate: { readonly results: FlightPurchase };
  };
  readonly Payment: { readonly reservation: { readonly results: FlightPurchase } };
  readonly Bus: {
    readonly search: Search<{ readonly id: string }> & { readonly base: { readonly allocateResponse: BusPurchase } };
    readonly booking: { readonly passengers: { readonly prebooking: { readonly results: BusPurchase } } };
  };
}
type GetState = () => RootState;

interface EventDefinition {
  readonly name: string;
  readonly desc: string;
}
type Report = readonly [action: string, value: string | number];

const send = ({ name, desc }: EventDefinition, getState: GetState, report: (records: Records) => Report) => {
  try {
    const state = getState();
    const [action, value] = report(state as unknown as Records);
    const { userId: label } = state.SessionTracer.user.authData;
    analytics.event(name, { action, label, value, description: desc });
  } catch {
    // A record is absent
  }
};
const sender = (name: string, report: (records: Records) => Report) => (getState: GetState) =>
  send({ name, desc: '' }, getState, report);
const purchaseSender =
  <Purchase>(name: string, report: (purchase: Purchase) => Report) =>
  (getState: GetState, purchase: Purchase) =>
    send({ name, desc: '' }, getState, () => report(purchase));

const route = ({ Segments }: Flown) => `${Segments[0]!.Origin}-${Segments.at(-1)!.Destination}`;
const fare = (products: readonly Priced[], total = products[0]!.PriceSummary.TotalFare ?? 0) =>
  `${total} ${products[0]!.PriceSummary.Currency}`;
/** In whole cents: 100.1 + 200.2 is no round sum. */
const sumOf = (products: readonly Priced[]) =>
  fare(
    products,
    products.reduce((sum, { PriceSummary }) => sum + Math.round(100 * (PriceSummary.TotalFare ?? 0)), 0) / 100,
  );

const flightRoute = ({ Flight }: Records) => {
  const { origin, destination } = Flight.search.searchCriteria.originDestination;
  return `${origin.code}-${destination.code}`;
};
const flightPurchase = ({ products }: FlightPurchase): Report => [route(products[0]!.Legs[0]!), sumOf(products)];
export const FirebaseLogFlights = sender('TicketFunnelFlights', (records) => [flightRoute(records), 1]);
export const FirebaseLogReservation = sender('TicketFunnelReservation', (records) => [
  flightRoute(records),
  sumOf(records.Flight.allocate.results.products),
]);
export const FirebaseLogPayment = sender('TicketFunnelPayment', ({ Payment }) =>
  flightPurchase(Payment.reservation.results),
);
export const FirebaseLogCheckout = purchaseSender('TicketFunnelCompleted', flightPurchase);

/** A bus reports the first product's fare alone. */
const busPurchase = ({ products }: BusPurchase): Report => [route(products[0]!), fare(products)];
export const FirebaseLogBusSearch = sender('BusTicketFunnelSearch', ({ Bus }) => {
  const { origin, destination } = Bus.search.searchCriteria.originDestination;
  return [`${origin.id}-${destination.id}`, 1];
});
export const FirebaseLogBusAllocate = sender('BusTicketFunnelAllocate', ({ Bus }) =>
  busPurchase(Bus.search.base.allocateResponse),
);
export const FirebaseLogBusPrebooking = sender('BusTicketFunnelPrebooking', ({ Bus }) =>
  busPurchase(Bus.booking.passengers.prebooking.results),
);
export const FirebaseLogBusBooking = sender('BusTicketFunnelBooking', () => ['', '']);
export const FirebaseLogBusCheckout = purchaseSender('BusTicketFunnelCheckout', busPurchase);

// Card points
interface BankPoints {
  readonly bank?: string;
  readonly amount?: string | number;
}
const mainPage = { name: 'LPFunnelMainPage', desc: 'Kredi-karti-puanlari pageview' };
const inquiry = { name: 'LPFunnelInquiry', desc: 'A customer queries credit card points' };
const convert = {
  name: 'LPFunnelConvert',
  desc: 'A customer converts credit card points to Lormo loyalty points',
};
export const FirebaseLogLPMainPage = (
  getState: GetState,
  event: EventDefinition = mainPage,
  { bank = '', amount }: BankPoints = {},
) => send(event, getState, () => [bank, amount || 1]);
export const FirebaseLogLPInquiry = (getState: GetState, points: BankPoints) =>
  FirebaseLogLPMainPage(getState, inquiry, points);
export const FirebaseLogLPConvert = (getState: GetState, points: BankPoints) =>
  FirebaseLogLPMainPage(getState, convert, points);

export const Events = {
  SearchAction: { name: 'WeeklyOpportunitySearch', desc: '' },
  ChangeTimeAction: { name: 'WeeklyOpportunityChangeTime', desc: '' },
  ChangeDayAction: { name: 'WeeklyOpportunityChangeDay', desc: '' },
  ChangeMonthAction: { name: 'WeeklyOpportunityChangeMonth', desc: '' },
  ChangeLocationAction: { name: 'WeeklyOpportunityChangeLocation', desc: '' },
} as const satisfies Record<string, EventDefinition>;
interface Visitor {
  readonly userId: number | string;
  readonly sessionId: string;
}
const opportunity =
  ({ name }: EventDefinition) =>
  async ({ userId, sessionId }: Visitor) => {
    analytics.setUser(`${userId}`);
    analytics.setProperty('sessionId', `${sessionId}`);
    analytics.screen('WeeklyOpportunity');
    analytics.event(name, { label: sessionId, value: new Date().toISOString() });
  };
export const FirebaseWeeklyOpportunity = {
  SearchAction: opportunity(Events.SearchAction),
  ChangeTimeAction: opportunity(Events.ChangeTimeAction),
  ChangeDayAction: opportunity(Events.ChangeDayAction),
  ChangeMonthAction: opportunity(Events.ChangeMonthAction),
  ChangeLocationAction: opportunity(Events.ChangeLocationAction),
};
