import { throwApiError } from './api';
import { type Booking, getPaymentRows, type PriceLine } from './bookings';
import { inLanguage } from './content/language';
import { flightNotes } from './content/notices';
import {
  applyDiscount,
  type ChosenFlights,
  createProducts,
  type Product,
  type RouteLeg,
  updateTotals,
} from './flightProducts';
import { toIsoTime } from './flights';
import { convert, type Money, roundToCents } from './money';
import type { BaggageAllowance } from './offers';
import { getInsurances } from './travelInsurance';

export type Packages = Pick<Record<string, object | null>, 'SelectedFlightPackage' | 'SelectedReturnFlightPackage'>;
export interface FlightPart {
  products: Product[];
  routeLegs: readonly RouteLeg[];
  readonly isPassportMandatory: boolean;
  readonly isZelvi: boolean;
  /** Fare package and extra baggage, by traveller id. */
  packages: Readonly<Record<number, Packages>>;
  /** Baggage included in the basic fare, by leg and flight. */
  readonly baggage: readonly (readonly BaggageAllowance[])[][];
  /** Surcharge for packages and baggage, by ticket id. */
  extras: Readonly<Record<number, number>>;
}
declare module './bookings' {
  interface Booking {
    flight?: FlightPart;
  }
}
export const getFlight = ({ flight }: Booking): FlightPart =>
  flight ?? throwApiError('ErrorCodeAll', 'BasketDoesNotExist');

/** Turkish citizens need no passport there. */
const withoutPassport = ['TR', 'CY', 'GE', 'AZ', 'MD', 'UA', 'BA', 'RS'];

export const createFareLines = ({ products }: FlightPart): PriceLine[] =>
  products
    .filter(({ FlightStatus }) => FlightStatus !== 'ReservationCanceled')
    .map(({ PriceSummary }) => ({ label: 'fare', amount: PriceSummary.TotalFare, currency: PriceSummary.Currency }));
/** Covers all tickets or none. */
export function getRefundInsurance({ products }: FlightPart): Money | undefined {
  const prices = products.map(({ PriceSummary }) => PriceSummary);
  if (prices.some(({ RefundInsurancePrice }) => !RefundInsurancePrice)) return undefined;
  const amount = roundToCents(prices.reduce((sum, { RefundInsurancePrice }) => sum + RefundInsurancePrice, 0));
  return { amount, currency: prices[0]!.Currency };
}

export function FlightPart(key: string, chosen: ChosenFlights): FlightPart {
  const flights = chosen.trips.flatMap((trip) => trip.flights);
  const own = createProducts(key, chosen);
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

/** Status of unpaid bookings; after the payment, each product has its own. */
const unpaidStatuses: Partial<Record<Booking['state'], string>> = {
  held: 'Allocated',
  reserved: 'Reservation',
  expired: 'ReservationExpired',
};
export const getStatus = ({ state }: Booking, { FlightStatus }: Product) =>
  FlightStatus === 'ReservationCanceled' ? FlightStatus : (unpaidStatuses[state] ?? FlightStatus);

const isNight = (date?: string) => !!date && Number(date.slice(11, 13)) < 5;
/** Shows a reopened reservation at its discounted price. */
function getDiscountedProducts({ state, lines }: Booking, { products }: FlightPart): readonly Product[] {
  const code = lines.find(({ label }) => label === 'code');
  if (!code || state !== 'reserved') return products;
  const lowered = structuredClone(products);
  const own = lowered.filter(({ FlightStatus }) => FlightStatus !== 'ReservationCanceled');
  applyDiscount(
    own.flatMap(({ Tickets }) => Tickets),
    -code.amount,
  );
  own.forEach(updateTotals);
  return lowered;
}
export function createFlightBasket(booking: Booking, language: string) {
  const { id, state, currency, travellers, lines, expires } = booking;
  const flight = getFlight(booking);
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
    Products: getDiscountedProducts(booking, flight).map((product) => ({
      ...product,
      FlightStatus: getStatus(booking, product),
      ReservationExpireDate: state === 'reserved' && expires ? toIsoTime(expires) : undefined,
      Tickets: product.Tickets.map((ticket) => ({
        ...ticket,
        TicketStatus: unpaidStatuses[state] ?? ticket.TicketStatus,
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
    RouteLegs: flight.routeLegs.map((leg) => ({ ...leg, RouteLegStatus: unpaidStatuses[state] ?? 'Booking' })),
    Passengers: travellers.map((traveller, SequenceNo) => ({
      ...traveller,
      BasketId: id,
      SequenceNo,
      ...flight.packages[traveller.Id],
    })),
    ...getPaymentRows(booking),
    InsuranceProducts: getInsurances(booking),
    FlightProductNotices: {
      ShowCancellationAssuranceIsNotOfferedNotice: !getRefundInsurance(flight),
      ShowDepartureMidnightFlightNotice: isNight(firstOn(1)),
      ShowReturnMidnightFlightNotice: isNight(firstOn(2)),
      ShowVisaNotice: isAbroad && segments.length > flight.routeLegs.length,
    },
    FlightSpecialNotes: [
      { GroupId: 1, Notes: notes.map(({ title, content }) => ({ Title: title, Content: content })) },
    ],
  };
}
