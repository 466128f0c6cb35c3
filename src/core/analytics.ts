import { analytics } from '@/platform/analytics';
import type { Id } from './reply';
import type { Thunk } from './state';

// Events of the sales funnels. Logging never throws: events with incomplete data are skipped.

interface WithSegments {
  readonly Segments: readonly { readonly Origin?: string; readonly Destination?: string }[];
}
interface WithPrice {
  readonly PriceSummary: { readonly TotalFare?: number; readonly Currency?: string };
}
interface FlightPurchase {
  readonly products: readonly (WithPrice & { readonly Legs: readonly WithSegments[] })[];
}
interface BusPurchase {
  readonly products: readonly (WithPrice & WithSegments)[];
}
interface Route<Place> {
  readonly origin: Place;
  readonly destination: Place;
}
interface EventDefinition {
  readonly name: string;
  readonly desc: string;
}
type Report = readonly [action: string, value: string | number];

const createEventLogger =
  <Args extends readonly unknown[]>({ name, desc }: EventDefinition, report: (...args: Args) => Report) =>
  (...args: Args): Thunk =>
  (_, getState) => {
    try {
      const [action, value] = report(...args);
      const { userId: label } = getState().SessionTracer.user.authData;
      analytics.event(name, { action, label, value, description: desc });
    } catch {
      // Incomplete data: no event
    }
  };
const funnel = (name: string): EventDefinition => ({ name, desc: '' });

const formatRoute = ({ Segments }: WithSegments) => `${Segments[0]!.Origin}-${Segments.at(-1)!.Destination}`;
const formatFare = (products: readonly WithPrice[], total = products[0]!.PriceSummary.TotalFare ?? 0) =>
  `${total} ${products[0]!.PriceSummary.Currency}`;
/** Summed in cents to avoid rounding errors. */
const formatTotalFare = (products: readonly WithPrice[]) =>
  formatFare(
    products,
    products.reduce((sum, { PriceSummary }) => sum + Math.round(100 * (PriceSummary.TotalFare ?? 0)), 0) / 100,
  );

type Airports = Route<{ readonly code: string }>;
const formatAirports = ({ origin, destination }: Airports) => `${origin.code}-${destination.code}`;
const flightPurchase = ({ products }: FlightPurchase): Report => [
  formatRoute(products[0]!.Legs[0]!),
  formatTotalFare(products),
];
export const FirebaseLogFlights = createEventLogger(funnel('TicketFunnelFlights'), (searched: Airports) => [
  formatAirports(searched),
  1,
]);
export const FirebaseLogReservation = createEventLogger(
  funnel('TicketFunnelReservation'),
  (searched: Airports, { products }: FlightPurchase) => [formatAirports(searched), formatTotalFare(products)],
);
export const FirebaseLogPayment = createEventLogger(funnel('TicketFunnelPayment'), flightPurchase);
export const FirebaseLogCheckout = createEventLogger(funnel('TicketFunnelCompleted'), flightPurchase);

/** Bus events report only the first fare. */
const busPurchase = ({ products }: BusPurchase): Report => [formatRoute(products[0]!), formatFare(products)];
export const FirebaseLogBusSearch = createEventLogger(
  funnel('BusTicketFunnelSearch'),
  ({ origin, destination }: Route<{ readonly id: Id }>) => [`${origin.id}-${destination.id}`, 1],
);
export const FirebaseLogBusAllocate = createEventLogger(funnel('BusTicketFunnelAllocate'), busPurchase);
export const FirebaseLogBusPrebooking = createEventLogger(funnel('BusTicketFunnelPrebooking'), busPurchase);
export const FirebaseLogBusBooking = createEventLogger(funnel('BusTicketFunnelBooking'), () => ['', '']);
export const FirebaseLogBusCheckout = createEventLogger(funnel('BusTicketFunnelCheckout'), busPurchase);

// Card points
interface BankPoints {
  readonly bank?: string;
  readonly amount?: string | number;
}
const cardPoints = ({ bank = '', amount }: BankPoints = {}): Report => [bank, amount || 1];
export const FirebaseLogLPMainPage = createEventLogger(
  { name: 'LPFunnelMainPage', desc: 'Kredi-karti-puanlari pageview' },
  cardPoints,
);
export const FirebaseLogLPInquiry = createEventLogger(
  { name: 'LPFunnelInquiry', desc: 'A customer queries credit card points' },
  cardPoints,
);
export const FirebaseLogLPConvert = createEventLogger(
  { name: 'LPFunnelConvert', desc: 'A customer converts credit card points to Lormo loyalty points' },
  cardPoints,
);

export const Events = {
  SearchAction: { name: 'WeeklyOpportunitySearch', desc: '' },
  ChangeTimeAction: { name: 'WeeklyOpportunityChangeTime', desc: '' },
  ChangeDayAction: { name: 'WeeklyOpportunityChangeDay', desc: '' },
  ChangeMonthAction: { name: 'WeeklyOpportunityChangeMonth', desc: '' },
  ChangeLocationAction: { name: 'WeeklyOpportunityChangeLocation', desc: '' },
} as const satisfies Record<string, EventDefinition>;
interface Visitor {
  readonly userId: Id;
  readonly sessionId: string;
}
const createOpportunityEvent =
  ({ name }: EventDefinition) =>
  async ({ userId, sessionId }: Visitor) => {
    analytics.setUser(`${userId}`);
    analytics.setProperty('sessionId', `${sessionId}`);
    analytics.screen('WeeklyOpportunity');
    analytics.event(name, { label: sessionId, value: new Date().toISOString() });
  };
export const FirebaseWeeklyOpportunity = {
  SearchAction: createOpportunityEvent(Events.SearchAction),
  ChangeTimeAction: createOpportunityEvent(Events.ChangeTimeAction),
  ChangeDayAction: createOpportunityEvent(Events.ChangeDayAction),
  ChangeMonthAction: createOpportunityEvent(Events.ChangeMonthAction),
  ChangeLocationAction: createOpportunityEvent(Events.ChangeLocationAction),
};
