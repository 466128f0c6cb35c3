/*
 * Describes the replies about what a member has booked or reserved, the offers to change or refund
 * tickets, and cancellations. Flights and buses share one list shape, while hotel bookings have
 * their own. Calls described by `{}` promise a record without any particular field, so clients can
 * rely only on their success.
 */
import { type Fields, type Replies, sometimes } from './fields';

/**
 * Products and segments are two flat lists, and the entries of both carry `ProductId` and
 * `BasketId`. Airline, places and bus company are optional because the same shape serves flights
 * and buses; a `BusCompany` that is sent needs both name and logo. Day and time are separate
 * fields, and `localTime` accepts "2026-12-24" for one and "10:05" for the other.
 */
const bookingList: Fields = {
  TotalNumberOfProducts: 'number',
  UserReservationProducts: [
    {
      ProductId: 'id',
      BasketId: 'id',
      ProductStatus: 'number',
      BookingCode: 'string',
      FirstName: 'string',
      LastName: 'string',
      TotalAmount: 'number',
      Currency: 'string',
      'TripType?': 'number',
      'ReservationExpireDate?': 'timestamp',
    },
  ],
  UserReservationSegments: [
    {
      ProductId: 'id',
      BasketId: 'id',
      FlightSequenceNo: 'number',
      SegmentSequenceNo: 'number',
      DepartureDay: 'localTime',
      DepartureTime: 'localTime',
      'MarketingAirline?': 'string',
      'SegmentOrigin?': 'string',
      'SegmentDestination?': 'string',
      'Origin?': 'string',
      'Destination?': 'string',
      'BusCompany?': { Name: 'string', LogoUrl: 'string' },
    },
  ],
};

/**
 * `Data` may hold any JSON but must be there: null counts as missing, since `unknown` doesn't make
 * a field optional. `RefundAmount` is a `number`, not a `fee`, so a cancellation without a refund
 * has to send 0. `CancelBookingStatus` may be a number or a text.
 */
export const trips: Replies = {
  '/v1/accounts/user/bookings': { FlightBookings: bookingList },
  '/v1/accounts/user/busbookings': { BusBookings: bookingList },
  '/v1/accounts/user/reservations': { FlightReservations: bookingList },
  '/v1/accounts/user/hotelbookings': {
    HotelBookings: {
      TotalNumberOfProducts: 'number',
      UserHotelReservationProducts: [
        {
          BasketId: 'id',
          ReservationCode: 'string',
          FirstName: 'string',
          LastName: 'string',
          TotalAmount: 'number',
          Currency: 'string',
          ProductStatus: 'number',
          HotelName: 'string',
          District: 'string',
          City: 'string',
          Checkin: 'localTime',
        },
      ],
    },
  },
  '/v1/flight/offer/GetOffersByBasketId': {
    TimeoutInMinutes: 'number',
    Offers: [
      {
        Id: 'id',
        Reference: 'id',
        BasketId: 'id',
        OfferType: 'number',
        LastStatus: 'number',
        LastModifiedDate: 'timestamp',
        EntryDate: 'timestamp',
        ProductId: 'id',
        ProductItemId: 'id',
        Data: 'unknown',
      },
    ],
  },
  '/v1/flight/offer/UpdateOfferStatus': {},
  '/v1/flight/offer/UpdateOffersStatus': {},
  '/v1/flight/offer/InsertRefundOffers': {},
  '/v1/flight/offer/InsertReissueOffers': {},
  '/v1/flight/offer/MakePointPayment': {},
  '/v1/flight/offer/MakeReissueInit3d': { ContinueUrl: 'string' },
  '/v1/flight/offer/ReissueOfferCheckout': {},
  '/v1/accounts/user/getUserRecentBaskets': {
    UserRecentBaskets: [
      {
        BasketId: 'id',
        ProductIds: ['id'],
        TripType: 'number',
        RefundOfferState: 'number',
        ReissueOfferState: 'number',
        LastUpdatedDate: 'timestamp',
        Legs: [
          {
            Pnr: 'string',
            PassengerName: 'string',
            AirlineCode: 'string',
            Segments: [
              {
                DepartureDay: 'localTime',
                DepartureTime: 'localTime',
                ArrivalTime: 'localTime',
                OriginAirportCode: 'string',
                DestinationAirportCode: 'string',
              },
            ],
          },
        ],
      },
    ],
  },
  '/v1/bus/sales/CancelBusBook': { RefundAmount: 'number', FailedTickets: ['id'] },
  '/v1/hotel/reservation/CancelBook': { ReservationGuid: sometimes('id'), CancelBookingStatus: 'code' },
};
