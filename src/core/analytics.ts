import { analytics } from '@/platform/analytics';
import type { Step } from './state';

// What the sales funnels report. A sender never fails the step that calls it: where a part of the record is absent, it
// sends nothing.

interface Flown {
  readonly Segments: readonly { readonly Origin?: string; readonly Destination?: string }[];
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
/** The places of a search form. */
interface Route<Place> {
  readonly origin: Place;
  readonly destination: Place;
}
interface EventDefinition {
  readonly name: string;
  readonly desc: string;
}
type Report = readonly [action: string, value: string | number];

const sender =
  <Given extends readonly unknown[]>({ name, desc }: EventDefinition, report: (...given: Given) => Report) =>
  (...given: Given): Step =>
  (_, getState) => {
    try {
      const [action, value] = report(...given);
      const { userId: label } = getState().SessionTracer.user.authData;
      analytics.event(name, { action, label, value, description: desc });
    } catch {
      // A part of the record is absent
    }
  };
const funnel = (name: string): EventDefinition => ({ name, desc: '' });

const route = ({ Segments }: Flown) => `${Segments[0]!.Origin}-${Segments.at(-1)!.Destination}`;
const fare = (products: readonly Priced[], total = products[0]!.PriceSummary.TotalFare ?? 0) =>
  `${total} ${products[0]!.PriceSummary.Currency}`;
/** In whole cents: 100.1 + 200.2 is no round sum. */
const sumOf = (products: readonly Priced[]) =>
  fare(
    products,
    products.reduce((sum, { PriceSummary }) => sum + Math.round(100 * (PriceSummary.TotalFare ?? 0)), 0) / 100,
  );

type Airports = Route<{ readonly code: string }>;
const airports = ({ origin, destination }: Airports) => `${origin.code}-${destination.code}`;
const flightPurchase = ({ products }: FlightPurchase): Report => [route(products[0]!.Legs[0]!), sumOf(products)];
export const FirebaseLogFlights = sender(funnel('TicketFunnelFlights'), (searched: Airports) => [
  airports(searched),
  1,
]);
export const FirebaseLogReservation = sender(
  funnel('TicketFunnelReservation'),
  (searched: Airports, { products }: FlightPurchase) => [airports(searched), sumOf(products)],
);
export const FirebaseLogPayment = sender(funnel('TicketFunnelPayment'), flightPurchase);
export const FirebaseLogCheckout = sender(funnel('TicketFunnelCompleted'), flightPurchase);

/** A bus reports the first product's fare alone. */
const busPurchase = ({ products }: BusPurchase): Report => [route(products[0]!), fare(products)];
export const FirebaseLogBusSearch = sender(
  funnel('BusTicketFunnelSearch'),
  ({ origin, destination }: Route<{ readonly id: string }>) => [`${origin.id}-${destination.id}`, 1],
);
export const FirebaseLogBusAllocate = sender(funnel('BusTicketFunnelAllocate'), busPurchase);
export const FirebaseLogBusPrebooking = sender(funnel('BusTicketFunnelPrebooking'), busPurchase);
export const FirebaseLogBusBooking = sender(funnel('BusTicketFunnelBooking'), () => ['', '']);
export const FirebaseLogBusCheckout = sender(funnel('BusTicketFunnelCheckout'), busPurchase);

// Card points
interface BankPoints {
  readonly bank?: string;
  readonly amount?: string | number;
}
const cardPoints = ({ bank = '', amount }: BankPoints = {}): Report => [bank, amount || 1];
export const FirebaseLogLPMainPage = sender(
  { name: 'LPFunnelMainPage', desc: 'Kredi-karti-puanlari pageview' },
  cardPoints,
);
export const FirebaseLogLPInquiry = sender(
  { name: 'LPFunnelInquiry', desc: 'A customer queries credit card points' },
  cardPoints,
);
export const FirebaseLogLPConvert = sender(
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
