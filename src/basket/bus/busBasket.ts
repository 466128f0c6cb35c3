import type {
  BasketPassenger,
  CreditCardPayment,
  FlightProductPriceSummary,
  FlightTicketPriceSummary,
  LoyaltyPointPayment,
} from '../flightBasket';
import { type SpecialNoteGroup, SpecialNotes } from '../specialNotes';
import type { InsuranceProductEntityModel } from '../travelInsurance';

// Records keep the names of the reply. What needs no change is taken over as it came.

export interface BusCompany {
  readonly Id?: number | string;
  readonly Name?: string;
  readonly LogoUrl?: string;
}
/** One bus journey of a product; times are the stops' own. */
export interface BusSegment {
  readonly Id?: number;
  readonly Origin?: string;
  readonly OriginCity?: string;
  readonly OriginCityCode?: string;
  readonly Destination?: string;
  readonly DestinationCity?: string;
  readonly DestinationCityCode?: string;
  /** Minutes, as a number or a text. */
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
  /** 1: a man's */
  readonly SeatGender?: number | null;
  readonly SeatReference?: string | null;
}
export interface BusProduct {
  readonly Id: number;
  readonly BookingCode?: string;
  readonly IsReservable?: boolean;
  readonly IsRefundable?: boolean;
  /** In the order of the reply. */
  readonly Segments: readonly BusSegment[];
  readonly Tickets: readonly BusTicket[];
  readonly PriceSummary: FlightProductPriceSummary;
  /** Ends the key of the status's text. */
  readonly BusStatus?: string;
  readonly GroupId?: number;
}

/** What a traveller bought of buses at once: two products for a journey with a guaranteed change. */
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
  /** Always a list; by this a bus basket is known. */
  readonly busSpecialNotes: readonly SpecialNoteGroup[];
  readonly showUpdatePassportSections?: boolean;
}

type Maybe<Value> = Value | null | undefined;
export interface CheckoutReply {
  readonly BasketId?: number | string;
  readonly ChargeCurrency?: string;
  /** With a small first letter. */
  readonly customerCurrency?: string;
  readonly Products?: Maybe<readonly BusProduct[]>;
  readonly Passengers?: Maybe<readonly BasketPassenger[]>;
  readonly LoyaltyPointPayments?: Maybe<readonly LoyaltyPointPayment[]>;
  readonly CreditCardPayments?: Maybe<readonly CreditCardPayment[]>;
  readonly InsuranceProducts?: Maybe<readonly InsuranceProductEntityModel[]>;
  readonly BusSpecialNotes?: Maybe<readonly SpecialNoteGroup[]>;
  readonly ShowUpdatePassportSections?: boolean;
}
/** What is sold, each with its lists. */
export const BusProducts = (products?: Maybe<readonly BusProduct[]>): readonly BusProduct[] =>
  (products ?? []).map(({ Segments = [], Tickets = [], ...product }) => ({ ...product, Segments, Tickets }));
export function CheckoutModel(reply: CheckoutReply): CheckoutModel {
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
