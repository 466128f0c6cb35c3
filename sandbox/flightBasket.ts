import { refuse } from './api';
import { type Booking, type PriceLine, paymentsOf } from './bookings';
import { inLanguage } from './content/language';
import { flightNotes } from './content/notices';
import { type Chosen, lower, type Product, productsOf, type RouteLeg, sumUp } from './flightProducts';
import { cents, convert, type Money } from './money';
import type { BaggageAllowance } from './offers';
import { insurancesOf } from './travelInsurance';

export type Packages = Pick<Record<string, object | null>, 'SelectedFlightPackage' | 'SelectedReturnFlightPackage'>;
export interface FlightPart {
  products: Product[];
  routeLegs: readonly RouteLeg[];
  readonly isPassportMandatory: boolean;
  readonly isZelvi: boolean;
  /** The fare package of each traveller, by his id, with the baggage that he added. */
  packages: Readonly<Record<number, Packages>>;
  /** What each flight of each leg carries with the fare alone. */
  readonly baggage: readonly (readonly BaggageAllowance[])[][];
  /** What the chosen packages and baggage put on each ticket's price. */
  extras: Readonly<Record<number, number>>;
}
declare module './bookings' {
  interface Booking {
    flight?: FlightPart;
  }
}
export const flightOf = ({ flight }: Booking): FlightPart => flight ?? refuse('ErrorCodeAll', 'BasketDoesNotExist');

/** Turkish travellers go there with an identity card. */
const withoutPassport = ['TR', 'CY', 'GE', 'AZ', 'MD', 'UA', 'BA', 'RS'];
export const written = (time: number) => new Date(time).toISOString().slice(0, 19);

export const fareLines = ({ products }: FlightPart): PriceLine[] =>
  products
    .filter(({ FlightStatus }) => FlightStatus !== 'ReservationCanceled')
    .map(({ PriceSummary }) => ({ label: 'fare', amount: PriceSummary.TotalFare, currency: PriceSummary.Currency }));
/** For all tickets or none. */
export function refundInsurance({ products }: FlightPart): Money | undefined {
  const prices = products.map(({ PriceSummary }) => PriceSummary);
  if (prices.some(({ RefundInsurancePrice }) => !RefundInsurancePrice)) return undefined;
  const amount = cents(prices.reduce((sum, { RefundInsurancePrice }) => sum + RefundInsurancePrice, 0));
  return { amount, currency: prices[0]!.Currency };
}

export function FlightPart(key: string, chosen: Chosen): FlightPart {
  const flights = chosen.trips.flatMap((trip) => trip.flights);
  const own = productsOf(key, chosen);
  return {
    ...own,
    baggage: own.products.flatMap(({ Legs }) =>
      Legs.map(({ Segments }) => Segments.map(({ Details }) => Details.BaggageAllowance)),
    ),
    isPassportMandatory: flights.some(
      ({ from, to }) => !withoutPassport.includes(from.country) || !withoutPassport.includes(to.country),
    ),
    isZelvi: chosen.trips.some(({ isZelvi }) => isZelvi),
    packages: {},
    extras: {},
  };
}

/** Before the payment the booking's state counts, afterwards that of each product. */
const early: Partial<Record<Booking['state'], string>> = {
  held: 'Allocated',
  reserved: 'Reservation',
  expired: 'ReservationExpired',
};
export const statusOf = ({ state }: Booking, { FlightStatus }: Product) =>
  FlightStatus === 'ReservationCanceled' ? FlightStatus : (early[state] ?? FlightStatus);

const isNight = (date?: string) => !!date && Number(date.slice(11, 13)) < 5;
/** Who opens a reservation again sees the price that its code has left. */
function productsNow({ state, lines }: Booking, { products }: FlightPart): readonly Product[] {
  const code = lines.find(({ label }) => label === 'code');
  if (!code || state !== 'reserved') return products;
  const lowered = structuredClone(products);
  const own = lowered.filter(({ FlightStatus }) => FlightStatus !== 'ReservationCanceled');
  lower(
    own.flatMap(({ Tickets }) => Tickets),
    -code.amount,
  );
  own.forEach(sumUp);
  return lowered;
}
/** The basket as every call tells it. */
export function flightBasket(booking: Booking, language: string) {
  const { id, state, currency, travellers, lines, expires } = booking;
  const flight = flightOf(booking);
  const isInsured = lines.some(({ label }) => label === 'refundInsurance');
  const segments = flight.products.flatMap(({ Legs }) => Legs.flatMap(({ Segments }) => Segments));
  const firstOn = (direction: number) =>
    segments
      .filter(({ RouteLegId }) => RouteLegId === direction)
      .map(({ DepartureDate }) => DepartureDate)
      .sort()[0];
  const isAbroad = flight.products.some(({ IsTurkishDomestic }) => !IsTurkishDomestic);
  const isLow = flight.products.some(({ IsReservable }) => !IsReservable);
  const notes = [
    flightNotes.checkin,
    ...(isLow ? [flightNotes.lowCost] : []),
    ...(isAbroad ? [flightNotes.passport] : []),
  ].map((note) => inLanguage<{ readonly title: string; readonly content: string }>(note, language));
  return {
    BasketId: id,
    ChargeCurrency: currency,
    CustomerCurrency: currency,
    customerCurrency: currency,
    HasZelviFlight: flight.isZelvi,
    ShowUpdatePassportSections: isAbroad,
    IsPassportMandatory: flight.isPassportMandatory,
    IsInternationalHesCodeRequired: false,
    Products: productsNow(booking, flight).map((product) => ({
      ...product,
      FlightStatus: statusOf(booking, product),
      ReservationExpireDate: state === 'reserved' && expires ? written(expires) : undefined,
      Tickets: product.Tickets.map((ticket) => ({
        ...ticket,
        TicketStatus: early[state] ?? ticket.TicketStatus,
        PriceSummary: {
          ...ticket.PriceSummary,
          IsRefundInsuranceSelected: isInsured,
          TotalChargeAmount: convert(
            { amount: ticket.PriceSummary.TotalFare, currency: ticket.PriceSummary.Currency },
            currency,
          ).amount,
          ChargeCurrency: currency,
        },
      })),
      PriceSummary: { ...product.PriceSummary, IsRefundInsuranceSelected: isInsured },
      PackageDetails: product.Legs.flatMap((leg) =>
        leg.FlightPackageDetails.flatMap(({ PackageName, IsSelected }) => (IsSelected ? { PackageName } : [])),
      ),
    })),
    RouteLegs: flight.routeLegs.map((leg) => ({ ...leg, RouteLegStatus: early[state] ?? 'Booking' })),
    Passengers: travellers.map((traveller, SequenceNo) => ({
      ...traveller,
      BasketId: id,
      SequenceNo,
      ...flight.packages[traveller.Id],
    })),
    ...paymentsOf(booking),
    InsuranceProducts: insurancesOf(booking),
    FlightProductNotices: {
      ShowCancellationAssuranceIsNotOfferedNotice: !refundInsurance(flight),
      ShowDepartureMidnightFlightNotice: isNight(firstOn(1)),
      ShowReturnMidnightFlightNotice: isNight(firstOn(2)),
      ShowVisaNotice: isAbroad && segments.length > flight.routeLegs.length,
    },
    FlightSpecialNotes: [
      { GroupId: 1, Notes: notes.map(({ title, content }) => ({ Title: title, Content: content })) },
    ],
  };
}
