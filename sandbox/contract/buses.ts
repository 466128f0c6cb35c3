/*
 * Describes the replies of the bus services, from the search through seats and booking to the
 * basket and campaign codes. Small shapes are built up into larger ones: a ride becomes a trip, a
 * trip goes into a seat plan, and tickets go into products and products into baskets. The map at
 * the end ties them to their paths. As these are constants read on loading, each has to be defined
 * before the shape that uses it.
 */
import {
  cardPayment,
  insurancePolicy,
  insuranceQuote,
  passenger,
  pointPayment,
  priceSummary,
  specialNotes,
} from './baskets';
import { type Fields, type Replies, sometimes } from './fields';

const busCompany: Fields = { Id: 'id', Name: 'string', LogoUrl: 'string' };
/**
 * The price is written out here because a ticket has fewer parts than the shared priceSummary,
 * with no base fare or tax, for example. The product around it uses the shared one.
 */
const busTicket: Fields = {
  Id: 'id',
  PaxType: 'number',
  'PassengerId?': 'id',
  'TicketNumber?': 'string',
  TicketStatus: 'string',
  PassengerSeat: 'string',
  SeatGender: 'number',
  'SeatReference?': 'id',
  PriceSummary: {
    Currency: 'string',
    TotalFare: 'number',
    LoyaltyPoints: 'fee',
    'Discount?': 'fee',
    RefundInsurancePrice: 'fee',
    IsRefundInsuranceSelected: 'boolean',
  },
};
const busProduct: Fields = {
  Id: 'id',
  BookingCode: 'string',
  BusStatus: 'string',
  GroupId: sometimes('id'),
  IsReservable: sometimes('boolean'),
  PriceSummary: priceSummary,
  Tickets: [busTicket],
  Segments: [
    {
      Origin: 'string',
      OriginCity: 'string',
      OriginCityCode: 'string',
      Destination: 'string',
      DestinationCity: 'string',
      DestinationCityCode: 'string',
      Duration: 'number',
      DepartureTime: 'localTime',
      ArrivalTime: 'localTime',
      BusCompany: busCompany,
      Currency: sometimes('string'),
    },
  ],
};
/**
 * customerCurrency and CustomerCurrency are two different keys, as case counts in JavaScript.
 * Merging them would drop one from the description.
 */
const busBasket: Fields = {
  'BasketId?': 'id',
  ChargeCurrency: 'string',
  customerCurrency: 'string',
  CustomerCurrency: sometimes('string'),
  ShowUpdatePassportSections: 'boolean',
  Products: [busProduct],
  Passengers: [passenger],
  BusSpecialNotes: [specialNotes],
  CreditCardPayments: [cardPayment],
  LoyaltyPointPayments: [pointPayment],
  AllPayments: [{ ChargeCurrency: 'string' }],
  InsuranceProducts: [insurancePolicy],
  ZelviBusDuration: sometimes('string'),
};
const busRide: Fields = {
  Reference: 'id',
  DepartureTime: 'localTime',
  PickupLocation: { Id: 'id', Name: 'string', City: 'string' },
  DropOffLocation: { Id: 'id', Name: 'string', City: 'string' },
  TripDuration: { MinDuration: 'number', MaxDuration: 'number' },
  BusCompany: busCompany,
  Vehicle: {
    'SeatingType?': 'string',
    SeatAmenitiesList: [{ Id: 'id', Text: 'string' }],
    GeneralAmenitiesList: [{ Id: 'id', Text: 'string' }],
  },
  Stopovers: [{ Name: 'string', Time: 'string' }],
  PaxPrices: [{ Total: 'number', Currency: 'string', LoyaltyPoint: 'number' }],
  CancellationPolicy: { IsAllowed: 'boolean', MinutesBeforeTrip: 'number' },
  IsNextNight: 'boolean',
  IsZelviTrip: 'boolean',
  AvailableSeats: sometimes('number'),
};
/**
 * A trip is a ride plus its partial rides. These are built from busRide, not busTrip, so the
 * nesting ends after one level, and only the partial rides add Currency.
 */
const busTrip: Fields = { ...busRide, SubBusTrips: [{ ...busRide, Currency: 'string' }] };
const seatPlan: Fields = {
  TripDetails: {
    Reference: 'id',
    Details: busTrip,
    SeatBlocksList: [
      { Number: 'id', BlockType: 'number', GenderAvailable: 'number', Reference: 'id', Price: 'number' },
    ],
  },
};

/**
 * Legs is a list of lists: the outer one holds legs, the inner one the trips of a leg. Seat
 * details come as one plan or, for BusTripDetailsZelviTrip, as a list of plans, so the two replies
 * need different handling. makebook and getbasket share busBasket, so a field added for one
 * applies to both.
 */
export const buses: Replies = {
  '/v1/bus/sales/search': { Reference: 'id', Legs: [[busTrip]] },
  '/v1/bus/sales/BusTripDetails': seatPlan,
  '/v1/bus/sales/BusTripDetailsZelviTrip': [seatPlan],
  '/v1/bus/sales/BusTripSeatAvailability': { IsAllowed: 'boolean', NotAvailableSeats: 'seatNumbers' },
  '/v1/bus/sales/allocate': {
    BasketId: 'id',
    Products: [busProduct],
    BusSpecialNotes: [specialNotes],
    IsHesCodeRequired: 'boolean',
    IsPrePaymentEnabled: 'boolean',
  },
  '/v1/bus/sales/QueryInsurance': insuranceQuote,
  '/v1/bus/sales/MakePrebook': {
    'BasketId?': 'id',
    Products: [busProduct],
    Passengers: [passenger],
    InsuranceProducts: [{ IsSelected: 'boolean' }],
    BusSpecialNotes: [specialNotes],
  },
  '/v1/bus/sales/makebook': busBasket,
  '/v1/bus/sales/getbasket': busBasket,
  '/v1/bus/busCampaign/validatecampaigncode': {},
  '/v1/bus/busCampaign/applydiscountwithcampaigncode': { UpdatedTotalFare: 'number' },
  '/v1/bus/busCampaign/removediscountwithcampaigncode': {},
};
