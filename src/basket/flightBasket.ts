import type { Lookup } from '@/core/dictionary';
import type { FlightProductNotice } from './notices';
import type { RouteLeg } from './routeLegs';
import { FlightSegment, type RawSegment } from './segment';
import { type SpecialNoteGroup, SpecialNotes } from './specialNotes';
import type { InsuranceProductEntityModel } from './travelInsurance';

// Fields keep the names of the API.

interface Prices {
  readonly BaseFare?: number;
  readonly Tax?: number;
  readonly ServiceCharge?: number;
  readonly TotalFare?: number;
  readonly LoyaltyPoints?: number;
  readonly Currency?: string;
  readonly RefundInsurancePrice?: number;
  readonly IsRefundInsuranceSelected?: boolean;
  readonly SaleDiscount?: number;
  readonly SaleBaseFare?: number;
  readonly SaleTax?: number;
  readonly SaleServiceCharge?: number;
  readonly SaleTotalFixFare?: number;
}
export interface FlightTicketPriceSummary extends Prices {
  readonly Id?: number;
  readonly TotalChargeAmount?: number;
  readonly ChargeCurrency?: string;
  readonly SaleRefundInsurancePrice?: number;
}
export interface FlightProductPriceSummary extends Prices {
  readonly Discount?: number;
  readonly RefundFare?: number;
}

/** One passenger's ticket on one product. */
export interface FlightTicket {
  readonly Id: number;
  /** The id of a passenger type. */
  readonly PaxType: number;
  readonly PassengerId?: number;
  readonly TicketNumber?: string;
  readonly PriceSummary: FlightTicketPriceSummary;
  readonly WheelChairAssistance?: number;
  readonly InvoiceUrl?: string;
  readonly ETicketUrl?: string;
  /** A value of `TicketStatus`. */
  readonly TicketStatus?: string;
  readonly CampaignId?: number;
}

export interface FlightPackage {
  readonly PackageName?: string;
  readonly IsSelected?: boolean;
  readonly [detail: string]: unknown;
}
/** One direction of a product. */
export interface FlightProductLeg {
  /** Earliest first. */
  readonly Segments: readonly FlightSegment[];
  readonly FlightPackageDetails?: readonly FlightPackage[] | null;
  readonly IsPackageForBothLeg?: boolean;
}
export interface FlightProduct {
  readonly Id: number;
  readonly BookingCode?: string;
  readonly IsTurkishDomestic?: boolean;
  readonly IsReservable?: boolean;
  readonly IsRefundable?: boolean;
  readonly IsBookable?: boolean;
  readonly HasPriceChanged?: boolean;
  readonly ReservationExpireDate?: string;
  readonly Legs: readonly FlightProductLeg[];
  readonly Tickets: readonly FlightTicket[];
  readonly PriceSummary: FlightProductPriceSummary;
  /** A value of `FlightStatus`. */
  readonly FlightStatus?: string;
  /** Treated like status "Reissue". */
  readonly IsFirstOperationReissue?: boolean;
  /** Links products and their notes. */
  readonly GroupId?: number;
  readonly FlightProductType?: unknown;
}

/** A passenger of a flight or bus. */
export interface BasketPassenger {
  readonly Id?: number | null;
  /** Position in the basket; 100 marks the first passenger of the next product group. */
  readonly SequenceNo?: number | null;
  readonly BasketId?: number | string | null;
  readonly FirstName?: string | null;
  readonly LastName?: string | null;
  readonly MiddleName?: string | null;
  /** The id of a passenger type. */
  readonly Type?: number | null;
  readonly CitizenNo?: string | null;
  readonly Nationality?: string | null;
  readonly Gender?: number | null;
  readonly Email?: string | null;
  /** May begin with "00". */
  readonly MobilePhoneNumber?: string | null;
  readonly Citizenship?: unknown;
  readonly PassportNo?: string | null;
  readonly PassportValidDate?: string | null;
  readonly BirthDate?: string | null;
  readonly IsContact?: boolean | null;
  readonly IdentityNo?: string | null;
  readonly SelectedFlightPackage?: FlightPackage | null;
  readonly SelectedReturnFlightPackage?: FlightPackage | null;
  readonly SelectedBaggageOptionId?: number | string | null;
  readonly SelectedHandBaggageOptionId?: number | string | null;
  readonly SelectedReturnBaggageOptionId?: number | string | null;
  readonly SelectedReturnHandBaggageOptionId?: number | string | null;
}

interface Payment {
  readonly PaymentType: number;
  /** The id of a `PaymentCommand`. */
  readonly LastSucceededCommand: number;
  readonly EntryDate: string;
  readonly ChargeCurrency: string;
}
export interface CreditCardPayment extends Payment {
  readonly CardHolder: string;
  readonly CardNumberMask: string;
  /** 0 or absent: a single payment. */
  readonly InstallmentCount?: number | null;
  readonly BonusInstallmentCount?: number | null;
  readonly TotalChargeAmount: number;
}
export interface LoyaltyPointPayment extends Payment {
  readonly PointAmount: number;
  readonly ChargeAmount: number;
}

/** A flight basket. */
export interface BasketModel {
  readonly basketId: number | string;
  readonly chargeCurrency?: string;
  readonly customerCurrency?: string;
  readonly products: readonly FlightProduct[];
  readonly routeLegs: readonly RouteLeg[];
  readonly passengers: readonly BasketPassenger[];
  readonly allPayments: readonly Payment[];
  readonly loyaltyPointPayments: readonly LoyaltyPointPayment[];
  readonly creditCardPayments: readonly CreditCardPayment[];
  readonly totalFare: number;
  readonly insuranceProducts: readonly InsuranceProductEntityModel[] | null;
  readonly notices: FlightProductNotice;
  readonly hasZelviFlight?: boolean;
  /** Shows the passengers' passports. */
  readonly showUpdatePassportSections?: boolean;
  readonly totalPaymentAmountBeforeBooking?: number;
  readonly totalPaymentAmountAfterBooking?: number;
  /** Absent if missing in the reply; can be empty. */
  readonly flightSpecialNotes?: readonly SpecialNoteGroup[];
  /** `PackageDetails` of each product, or undefined. */
  readonly selectedPackage: readonly unknown[];
}

interface RawLeg extends Omit<FlightProductLeg, 'Segments'> {
  readonly Segments: readonly RawSegment[];
}
export interface RawProduct extends Omit<FlightProduct, 'Legs'> {
  readonly Legs: readonly RawLeg[];
  readonly PackageDetails?: unknown;
}
type Maybe<Value> = Value | null | undefined;
export interface RawBasket {
  readonly BasketId?: number | string;
  readonly ChargeCurrency?: string;
  readonly CustomerCurrency?: string;
  /** `CustomerCurrency` as payment replies spell it. */
  readonly customerCurrency?: string;
  readonly Products?: Maybe<readonly RawProduct[]>;
  readonly RouteLegs?: Maybe<readonly RouteLeg[]>;
  readonly Passengers?: Maybe<readonly BasketPassenger[]>;
  readonly AllPayments?: Maybe<readonly Payment[]>;
  readonly LoyaltyPointPayments?: Maybe<readonly LoyaltyPointPayment[]>;
  readonly CreditCardPayments?: Maybe<readonly CreditCardPayment[]>;
  readonly InsuranceProducts?: Maybe<readonly InsuranceProductEntityModel[]>;
  readonly FlightProductNotices?: Maybe<FlightProductNotice>;
  readonly HasZelviFlight?: boolean;
  readonly ShowUpdatePassportSections?: boolean;
  readonly TotalPaymentAmountBeforeBooking?: number;
  readonly TotalPaymentAmountAfterBooking?: number;
  readonly FlightSpecialNotes?: Maybe<readonly SpecialNoteGroup[]>;
}

const byDeparture = (a: FlightSegment, b: FlightSegment) => Date.parse(a.DepartureDate) - Date.parse(b.DepartureDate);
export const FlightProduct = ({ PackageDetails, ...product }: RawProduct): FlightProduct => ({
  ...product,
  Tickets: product.Tickets ?? [],
  Legs: product.Legs.map((leg) => ({ ...leg, Segments: leg.Segments.map(FlightSegment).sort(byDeparture) })),
});

export function BasketModel(reply: RawBasket): BasketModel {
  const products = reply.Products ?? [];
  return {
    basketId: reply.BasketId ?? 0,
    chargeCurrency: reply.ChargeCurrency,
    customerCurrency: reply.CustomerCurrency ?? reply.customerCurrency,
    products: products.map(FlightProduct),
    routeLegs: reply.RouteLegs ?? [],
    passengers: reply.Passengers ?? [],
    allPayments: reply.AllPayments ?? [],
    loyaltyPointPayments: reply.LoyaltyPointPayments ?? [],
    creditCardPayments: reply.CreditCardPayments ?? [],
    totalFare: products.reduce((sum, { PriceSummary }) => sum + (PriceSummary.TotalFare ?? 0), 0),
    insuranceProducts: reply.InsuranceProducts ?? null,
    notices: reply.FlightProductNotices ?? {},
    hasZelviFlight: reply.HasZelviFlight,
    showUpdatePassportSections: reply.ShowUpdatePassportSections,
    totalPaymentAmountBeforeBooking: reply.TotalPaymentAmountBeforeBooking,
    totalPaymentAmountAfterBooking: reply.TotalPaymentAmountAfterBooking,
    flightSpecialNotes: reply.FlightSpecialNotes ? SpecialNotes(reply.FlightSpecialNotes) : undefined,
    selectedPackage: products.map(({ PackageDetails }) => PackageDetails),
  };
}

export const getStatusText = ({ FlightStatus }: FlightProduct, text: Lookup) => text(`ShoppingStatus${FlightStatus}`);
