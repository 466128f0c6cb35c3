/*
 * Builds the flight basket that the gallery and its tests start from: two products with three
 * tickets each, for the same three travellers. The parts are joined by Ids: segments to route legs
 * through RouteLegId, tickets to travellers through PassengerId. The basket is built once, when
 * the module loads.
 */
import { BasketModel } from '../flightBasket';
import { createSampleLeg } from '../sampleReply';

/**
 * Creates the segments of one direction and marks each with its route leg. That Id must be one of
 * the RouteLegs below, or the segment refers to a leg that does not exist.
 */
const leg = (flights: string, RouteLegId: number, baggage: number) => {
  const { Segments } = createSampleLeg(flights, 0, { baggage });
  return { Segments: Segments.map((segment) => ({ ...segment, RouteLegId })) };
};
/** Passenger type of each ticket. */
const types = [0, 0, 1] as const;
/**
 * Ticket prices add up to the product's: for 5400, each ticket has 1800 - 250 = 1550 as base fare,
 * and 200 tax and 50 service charge bring it back to 1800. Insurance does the same, 3 x 60 = 180.
 * The fares of both products, 5400 + 4980 = 10380, equal the payments below, 9880 by card and 500
 * in points, so change them together.
 */
const product = (Id: number, BookingCode: string, TotalFare: number, flights: string, routeLeg: number) => ({
  Id,
  BookingCode,
  IsTurkishDomestic: true,
  IsReservable: true,
  FlightStatus: 'Booking',
  PriceSummary: { TotalFare, LoyaltyPoints: 12.5, Currency: 'TRY', RefundInsurancePrice: 180 },
  Legs: [leg(flights, routeLeg, 20)],
  Tickets: types.map((PaxType, at) => ({
    Id: Id * 10 + at,
    PaxType,
    PassengerId: at + 1,
    TicketNumber: `2352400${Id}${at}871`,
    TicketStatus: 'Booking',
    PriceSummary: {
      BaseFare: TotalFare / 3 - 250,
      Tax: 200,
      ServiceCharge: 50,
      RefundInsurancePrice: 60,
      IsRefundInsuranceSelected: true,
      Currency: 'TRY',
    },
  })),
});
/**
 * The Id also serves as the sequence number, so the outbound leg has the lower one. The return
 * ends at SAW and not at IST, which makes the sample a round trip between different airports.
 */
const routeLeg = (Id: number, OriginAirport: string, DestinationAirport: string) => ({
  Id,
  SequenceNo: Id,
  OriginAirport,
  DestinationAirport,
  RouteLegStatus: 'Booking',
  SearchTripType: 'RT',
});

/** A round trip for two adults and a child. */
export const flightBasket = BasketModel({
  BasketId: 9001,
  Products: [
    product(1, 'K7PQ2M', 5400, 'TK IST 08:00 ADB 09:10', 1),
    product(2, 'PX41ZA', 4980, 'PC ADB 31:00 ESB 32:15, PC ESB 33:30 SAW 34:35', 2),
  ],
  RouteLegs: [routeLeg(1, 'IST', 'ADB'), routeLeg(2, 'ADB', 'SAW')],
  Passengers: [
    {
      Id: 1,
      FirstName: 'Ayşe',
      LastName: 'Yılmaz',
      Type: 0,
      Gender: 1,
      CitizenNo: '10000000146',
      Nationality: 'TR',
      BirthDate: '1988-04-12T00:00:00',
      IsContact: true,
      Email: 'ayse.yilmaz@example.com',
      MobilePhoneNumber: '0090-5321234567',
      PassportNo: 'U12345678',
      PassportValidDate: '2026-03-31T00:00:00',
    },
    {
      Id: 2,
      FirstName: 'Jan',
      LastName: 'Schneider-Wohlgemuth',
      Type: 0,
      Gender: 0,
      CitizenNo: '00000000000',
      Nationality: 'DE',
      BirthDate: '1985-11-03T00:00:00',
      PassportNo: 'C01X0006H',
      PassportValidDate: '2036-12-31T00:00:00',
    },
    { Id: 3, FirstName: 'Deniz', LastName: 'Yılmaz', Type: 1, Gender: 0, Nationality: 'TR', BirthDate: '2019-06-01' },
  ],
  ShowUpdatePassportSections: true,
  CreditCardPayments: [
    {
      PaymentType: 0,
      LastSucceededCommand: 3,
      EntryDate: '2026-12-01T14:05:00',
      ChargeCurrency: 'TRY',
      CardHolder: 'Ayşe Yılmaz',
      CardNumberMask: '552879******0008',
      InstallmentCount: 3,
      TotalChargeAmount: 9880,
    },
  ],
  LoyaltyPointPayments: [
    {
      PaymentType: 2,
      LastSucceededCommand: 3,
      EntryDate: '2026-12-01T14:05:00',
      ChargeCurrency: 'TRY',
      PointAmount: 500,
      ChargeAmount: 500,
    },
  ],
  InsuranceProducts: [
    {
      Id: 77_012,
      PolicyStatus: 4,
      ChargeAmount: 12.5,
      ChargeCurrency: 'EUR',
      IsSelected: true,
      Passengers: [
        { PassengerId: 1, IsValid: true },
        { PassengerId: 3, IsValid: true },
      ],
    },
  ],
  FlightProductNotices: { ShowCancellationAssuranceIsNotOfferedNotice: true },
})!;
