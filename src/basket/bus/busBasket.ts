import type {
  BasketPassenger,
  CreditCardPayment,
  FlightProductPriceSummary,
  FlightTicketPriceSummary,
  LoyaltyPointPayment,
} from '../flightBasket';
import { type SpecialNoteGroup, SpecialNotes } from '../specialNotes';
import type { InsuranceProductEntityModel } from '../travelInsurance';

// Fields keep the names of the API.

export interface BusCompany {
  readonly Id?: number | string;
  readonly Name?: string;
  readonly LogoUrl?: string;
}
/** One bus ride; times are local to each stop. */
export interface BusSegment {
  readonly Id?: number;
  readonly Origin?: string;
  readonly OriginCity?: string;
  readonly OriginCityCode?: string;
  readonly Destination?: string;
  readonly DestinationCity?: string;
  readonly DestinationCityCode?: string;
  /** In minutes. */
  readonly Duration?: number | string | null;
  readonly DepartureTime: string;
  readonly ArrivalTime: string;
  readonly BusNo?: string | number | null;
  readonly BusCompany?: BusCompany | null;
  readonly Currency?: string;
}
export interface BusTicket {
  readonly Id: number;
  /** The id of a passenger type. */
  readonly PaxType: number;
  readonly PassengerId?: number;
  readonly TicketNumber?: string;
  readonly PriceSummary: FlightTicketPriceSummary & { readonly Discount?: number };
  readonly InvoiceUrl?: string;
  readonly ETicketUrl?: string;
  /** A value of `TicketStatus`. */
  readonly TicketStatus?: string;
  readonly PassengerSeat?: number | string | null;
  /** 1: male */
  readonly SeatGender?: number | null;
  readonly SeatReference?: string | null;
}
export interface BusProduct {
  readonly Id: number;
  readonly BookingCode?: string;
  readonly IsReservable?: boolean;
  readonly IsRefundable?: boolean;
  /** As ordered by the server. */
  readonly Segments: readonly BusSegment[];
  readonly Tickets: readonly BusTicket[];
  readonly PriceSummary: FlightProductPriceSummary;
  /** Suffix of the status's text key. */
  readonly BusStatus?: string;
  readonly GroupId?: number;
}

/** A bus basket. Trips with a guaranteed connection have two products. */
export interface CheckoutModel {
  readonly basketId: number | string;
  readonly chargeCurrency?: string;
  readonly customerCurrency?: string;
  readonly products: readonly BusProduct[];
  readonly passengers: readonly BasketPassenger[];
  readonly loyaltyPointPayments: readonly LoyaltyPointPayment[];
  readonly creditCardPayments: readonly CreditCardPayment[];
  readonly totalFare: number;
  readonly insuranceProducts: readonly InsuranceProductEntityModel[] | null;
  /** Always set: identifies bus baskets. */
  readonly busSpecialNotes: readonly SpecialNoteGroup[];
  readonly showUpdatePassportSections?: boolean;
}

type Maybe<Value> = Value | null | undefined;
export interface CheckoutResponse {
  readonly BasketId?: number | string;
  readonly ChargeCurrency?: string;
  /** camelCase in this reply. */
  readonly customerCurrency?: string;
  readonly Products?: Maybe<readonly BusProduct[]>;
  readonly Passengers?: Maybe<readonly BasketPassenger[]>;
  readonly LoyaltyPointPayments?: Maybe<readonly LoyaltyPointPayment[]>;
  readonly CreditCardPayments?: Maybe<readonly CreditCardPayment[]>;
  readonly InsuranceProducts?: Maybe<readonly InsuranceProductEntityModel[]>;
  readonly BusSpecialNotes?: Maybe<readonly SpecialNoteGroup[]>;
  readonly ShowUpdatePassportSections?: boolean;
}
export const BusProducts = (products?: Maybe<readonly BusProduct[]>): readonly BusProduct[] =>
  (products ?? []).map(({ Segments = [], Tickets = [], ...product }) => ({ ...product, Segments, Tickets }));
export function CheckoutModel(reply: CheckoutResponse): CheckoutModel {
  const products = BusProducts(reply.Products);
  return {
    basketId: reply.BasketId ?? 0,
    chargeCurrency: reply.ChargeCurrency,
    customerCurrency: reply.customerCurrency,
    products,
    passengers: reply.Passengers ?? [],
    loyaltyPointPayments: reply.LoyaltyPointPayments ?? [],
    creditCardPayments: reply.CreditCardPayments ?? [],
    totalFare: products.reduce((sum, { PriceSummary }) => sum + (PriceSummary.TotalFare ?? 0), 0),
    insuranceProducts: reply.InsuranceProducts ?? null,
    busSpecialNotes: SpecialNotes(reply.BusSpecialNotes),
    showUpdatePassportSections: reply.ShowUpdatePassportSections,
  };
}
