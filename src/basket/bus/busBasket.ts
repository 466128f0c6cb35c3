import {
  boolean,
  id,
  isoCode,
  list,
  localTime,
  number,
  plainText,
  record,
  required,
  string,
  transform,
  type ValueOf,
  withDefault,
} from '@/core/reply';
import { getTotalWithGuarantee, ProductPrice, ticketFields } from '../flightBasket';
import { BasketPassenger } from '../passenger';
import { CreditCardPayment, LoyaltyPointPayment } from '../payments';
import { SpecialNotes } from '../specialNotes';
import { InsuranceProductEntityModel } from '../travelInsurance';
import { BusCompany } from './company';

// Fields keep the names of the API.

/** One bus ride; times are local to each stop. */
const BusSegment = record({
  Origin: plainText,
  OriginCity: plainText,
  OriginCityCode: string,
  Destination: plainText,
  DestinationCity: plainText,
  DestinationCityCode: string,
  /** In minutes. */
  Duration: number,
  DepartureTime: required(localTime),
  ArrivalTime: localTime,
  BusCompany,
});

const BusTicket = record({
  ...ticketFields,
  /** The seat's number. */
  PassengerSeat: id,
  /** 1: male */
  SeatGender: number,
  SeatReference: id,
});

const BusProduct = record({
  Id: required(id),
  BookingCode: string,
  /** As ordered by the server. */
  Segments: withDefault(list(BusSegment), []),
  Tickets: withDefault(list(BusTicket), []),
  PriceSummary: withDefault(ProductPrice, {}),
  /** Suffix of the status's text key. */
  BusStatus: string,
});
export type BusProduct = ValueOf<typeof BusProduct>;
export const BusProducts = withDefault(list(BusProduct), []);

/** A bus basket. Trips with a guaranteed connection have two products. */
export const CheckoutModel = transform(
  record({
    BasketId: withDefault(id, 0),
    ChargeCurrency: isoCode,
    /** camelCase in this reply. */
    customerCurrency: isoCode,
    Products: BusProducts,
    Passengers: withDefault(list(BasketPassenger), []),
    LoyaltyPointPayments: withDefault(list(LoyaltyPointPayment), []),
    CreditCardPayments: withDefault(list(CreditCardPayment), []),
    InsuranceProducts: list(InsuranceProductEntityModel),
    BusSpecialNotes: withDefault(SpecialNotes, []),
    ShowUpdatePassportSections: boolean,
  }),
  (reply) => ({
    basketId: reply.BasketId,
    chargeCurrency: reply.ChargeCurrency,
    customerCurrency: reply.customerCurrency,
    products: reply.Products,
    passengers: reply.Passengers,
    loyaltyPointPayments: reply.LoyaltyPointPayments,
    creditCardPayments: reply.CreditCardPayments,
    totalFare: getTotalWithGuarantee(reply.Products),
    insuranceProducts: reply.InsuranceProducts ?? null,
    /** Always set: identifies bus baskets. */
    busSpecialNotes: reply.BusSpecialNotes,
    showUpdatePassportSections: reply.ShowUpdatePassportSections,
  }),
);
export type CheckoutModel = ValueOf<typeof CheckoutModel>;
