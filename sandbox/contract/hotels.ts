/*
 * Describes the replies of the hotel calls as data, from the search through allocating, quoting
 * and reserving to the booking and the loading of a basket. Records that recur, such as prices,
 * cancellation terms, guests and the stay itself, are constants that several calls nest, so a
 * change to one changes the contract of each call that uses it. The payments of `book` and
 * `getBasket` take their shape from `./baskets`. The finished table is merged into `replies`, and
 * `findMismatches` can walk its entries because they consist of type names, records and
 * one-element lists.
 */
import { cardPayment, pointPayment } from './baskets';
import { type Fields, type Replies, sometimes } from './fields';

/**
 * Shared by search, allocate and quote. The check goes by the JSON type, so an amount of 0 passes,
 * while "120.50" as a text gives "GrossPrice is no number" after the path.
 */
const roomPrice: Fields = { NetPrice: 'number', GrossPrice: 'number', Currency: 'string' };
/**
 * `CancellationPenalties` has no "?", so a room without penalties still needs the record, with a
 * numeric price (0 passes) and a currency; only the deadline may be missing or null. A deadline
 * that is sent must be readable by `Date.parse`. The search doesn't use this record: it asks for
 * `IsRefundable` alone.
 */
const cancellationPolicy: Fields = {
  IsRefundable: 'boolean',
  CancellationPenalties: { CancellationPrice: 'number', 'Deadline?': 'timestamp', Currency: 'string' },
};
/**
 * Used by `reserve`, `book` and `getBasket`. An age may be missing or null, but "34" as a text is
 * reported. `IfContact` must be sent for each guest: `true`, `false`, 1 and 0 pass, while leaving
 * it out is a mismatch, since only a `fee` may be absent without a mark.
 */
const guest: Fields = {
  FullName: 'string',
  LastName: 'string',
  Type: 'string',
  'Age?': 'number',
  IfContact: 'flag',
  'Email?': 'string',
  'MobilePhoneNumber?': 'string',
};
/**
 * The stay as `quote` returns it; `reserve` takes over all of it but `SelectedRoomTypes`. Lists
 * without a mark must be sent even if they are empty: for a stay without children, `ChildrenAges:
 * []` passes, while null gives "ChildrenAges is missing". `AccommodationTax` is a `fee` and may be
 * left out, but `IsTaxIncluded` beside it may not.
 */
const hotelStay: Fields = {
  Reference: 'id',
  NormalSearchReference: 'id',
  HotelDetails: { HotelName: 'string', Address: 'string', 'HotelRestrictions?': ['string'] },
  CheckinDate: 'localTime',
  CheckoutDate: 'localTime',
  TotalNight: 'number',
  AdultCount: 'number',
  ChildCount: 'number',
  ChildrenAges: ['number'],
  SelectedRoomTypes: [
    {
      RoomName: 'string',
      RoomPrices: [
        {
          PriceKey: 'id',
          RoomPricing: roomPrice,
          CancellationPolicy: cancellationPolicy,
          AccommodationTax: 'fee',
          IsTaxIncluded: 'boolean',
          PensionLabel: 'string',
        },
      ],
    },
  ],
  RoomTypes: [{ RoomId: 'id', BedOptions: [{ Description: 'string', Label: 'string' }] }],
};

/** Clients need neither key nor amounts of a room that they have reserved. */
const reservedRoom: Fields = {
  RoomName: 'string',
  RoomPrices: [
    {
      PriceKey: sometimes('id'),
      RoomPricing: { NetPrice: sometimes('number'), GrossPrice: sometimes('number'), Currency: 'string' },
      CancellationPolicy: cancellationPolicy,
      AccommodationTax: 'fee',
      IsTaxIncluded: 'boolean',
    },
  ],
};

/**
 * In `reserve`, `SelectedRoomTypes` has to follow the spread of `hotelStay`, because the later key
 * wins; the other order would demand the price key and both amounts of a reserved room again.
 * `'BasketId?'` and `sometimes('id')` have the same effect in `findMismatches`. Check-in and
 * check-out times may come without a date, so "14:00" passes as `localTime`. `TotalFare` must be a
 * number even if it is 0, whereas the fees beside it may be missing.
 */
export const hotels: Replies = {
  '/v1/hotel/reservation/search': {
    Reference: 'id',
    MaximumScrollIndexLength: 'number',
    ScrollIndex: sometimes('number'),
    Hotels: [
      {
        CheckIn: 'localTime',
        CheckOut: 'localTime',
        MobileImageRoot: 'string',
        HotelList: [
          {
            HotelId: 'id',
            Reference: 'id',
            HotelName: 'string',
            StarNumber: 'number',
            SurveyScore: 'number',
            LocationName: 'string',
            ImageUrl: 'string',
            Amenities: [{ AmenityName: 'string' }],
            Opportunities: [{ Name: 'string' }],
            RoomQuota: 'number',
            CancellationPolicies: { IsRefundable: 'boolean' },
            Room: { RoomItems: [{ RoomPrice: { Pricing: roomPrice } }] },
          },
        ],
      },
    ],
  },
  '/v1/hotel/reservation/allocate': {
    BasketId: sometimes('id'),
    shellBasket: sometimes('unknown'),
    Products: [
      {
        Reference: 'id',
        MobileImageRoot: 'string',
        CheckinDate: 'localTime',
        CheckoutDate: 'localTime',
        District: 'string',
        City: 'string',
        HotelDetails: {
          HotelName: 'string',
          Address: 'string',
          SurveyScore: 'number',
          Description: 'string',
          HotelImages: ['string'],
          HotelRule: {
            CheckinTime: 'localTime',
            'CheckoutTime?': 'localTime',
            IsPetAllowed: 'boolean',
            IsSmokingAllowed: 'boolean',
            MaxBabyAge: 'number',
            MaxFreeAge: 'number',
            FreeChildCount: 'number',
          },
        },
        HotelAmenities: [{ AmenityName: 'string' }],
        RoomTypes: [
          {
            RoomId: 'id',
            RoomName: 'string',
            Image: 'string',
            Photos: ['string'],
            Description: 'string',
            AmenityGroups: [{ Amenities: [{ AmenityName: 'string' }] }],
            RoomPrices: [
              {
                PriceKey: 'id',
                PensionLabel: 'string',
                RoomPricing: roomPrice,
                CancellationPolicy: cancellationPolicy,
              },
            ],
          },
        ],
      },
    ],
  },
  '/v1/hotel/reservation/quote': {
    BasketId: sometimes('id'),
    shellBasket: sometimes('unknown'),
    Products: [hotelStay],
  },
  '/v1/hotel/reservation/reserve': {
    BasketId: 'id',
    shellBasket: sometimes('unknown'),
    Guests: [guest],
    Products: [
      {
        ...hotelStay,
        SelectedRoomTypes: [reservedRoom],
        Rooms: [{ ReservedRoom: { PensionName: 'string' } }],
        PriceSummary: { TotalFare: 'number', ServiceCharge: 'fee', Discount: 'fee', Currency: 'string' },
      },
    ],
  },
  '/v1/hotel/reservation/book': {
    'BasketId?': 'id',
    shellBasket: sometimes('unknown'),
    Guests: [guest],
    CreditCardPayments: [cardPayment],
    LoyaltyPointPayments: [pointPayment],
    AllPayments: sometimes([{ ChargeCurrency: 'string' }]),
    Products: [
      {
        Reservation: {
          ReservationNumber: 'string',
          Hotel: { HotelName: 'string', CheckinTime: 'localTime', CheckoutTime: 'localTime' },
        },
        HotelName: 'string',
        ReservationCode: 'string',
        CheckinDate: 'localTime',
        CheckoutDate: 'localTime',
        District: 'string',
        City: 'string',
        AdultCount: 'number',
        ChildCount: 'number',
        PriceSummary: { TotalFare: 'number', ServiceCharge: 'fee', LoyaltyPoints: 'fee', Currency: 'string' },
        Rooms: [
          {
            CancellationPolicy: cancellationPolicy,
            ReservedRoom: { CancellationPolicy: { Description: 'string' } },
            PriceSummary: { AccommodationTax: 'fee', IsTaxIncluded: 'boolean' },
          },
        ],
      },
    ],
  },
  '/v1/hotel/reservation/getBasket': {
    'BasketId?': 'id',
    CustomerCurrency: 'string',
    ChargeCurrency: 'string',
    Guests: [guest],
    CreditCardPayments: [cardPayment],
    LoyaltyPointPayments: [pointPayment],
    Products: [
      {
        HotelName: 'string',
        'ReservationCode?': 'string',
        District: 'string',
        City: 'string',
        ProductStatus: 'number',
        ProviderId: 'id',
        ReservationGuid: 'id',
        Rooms: [
          {
            Checkin: 'localTime',
            CheckinTime: 'localTime',
            Checkout: 'localTime',
            CheckoutTime: 'localTime',
            AdultCount: 'number',
            ChildCount: 'number',
            CancellationPolicy: cancellationPolicy,
            ReservedRoom: { CancellationPolicy: { Description: 'string' } },
            PriceSummary: {
              Currency: 'string',
              TotalFare: 'number',
              ServiceCharge: 'fee',
              LoyaltyPoints: 'fee',
              AccommodationTax: 'fee',
              IsTaxIncluded: 'boolean',
            },
          },
        ],
      },
    ],
  },
};
