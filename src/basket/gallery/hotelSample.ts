import type { HotelGuest, HotelProduct } from '../hotel/stay';

const policy = {
  IsRefundable: true,
  CancellationPenalties: { CancellationPrice: 1249.5, Deadline: '2027-03-01T12:00:00', Currency: 'TRY' },
};
/** Two nights for two adults and a child, in every reply format. */
export const stayReply: readonly HotelProduct[] = [
  {
    HotelName: 'Kordon Boutique Hotel & Spa',
    HotelDetails: {
      HotelName: 'Kordon Boutique Hotel & Spa',
      Address: 'Atatürk Caddesi No: 174, Alsancak, İzmir',
      HotelRestrictions: ['MarriageCertificateRequired'],
    },
    District: 'Alsancak',
    City: 'İzmir',
    CheckinDate: '2027-03-04T00:00:00',
    CheckoutDate: '2027-03-06T00:00:00',
    TotalNight: 2,
    AdultCount: 2,
    ChildCount: 1,
    SelectedRoomTypes: [
      {
        RoomName: 'Deniz manzaralı aile odası',
        RoomPrices: [
          {
            PensionLabel: 'Oda ve kahvaltı',
            RoomPricing: { NetPrice: 6480, Currency: 'TRY' },
            CancellationPolicy: policy,
            AccommodationTax: 129.6,
            IsTaxIncluded: false,
          },
        ],
      },
    ],
    PriceSummary: { TotalFare: 6480, LoyaltyPoints: 64.8, Currency: 'TRY' },
    ReservationCode: 'LRM-4471208',
    Reservation: {
      ReservationNumber: 'HB7712094',
      Hotel: { HotelName: 'Kordon Boutique Hotel & Spa', CheckinTime: '14:00', CheckoutTime: '12:00' },
    },
    Rooms: [
      {
        Checkin: '2027-03-04T00:00:00',
        CheckinTime: '14:00',
        Checkout: '2027-03-06T00:00:00',
        CheckoutTime: '12:00',
        AdultCount: 2,
        ChildCount: 1,
        PriceSummary: {
          TotalFare: 6480,
          LoyaltyPoints: 64.8,
          Currency: 'TRY',
          AccommodationTax: 129.6,
          IsTaxIncluded: false,
        },
        CancellationPolicy: policy,
        ReservedRoom: { PensionName: 'Oda ve kahvaltı' },
      },
    ],
  },
];
export const guests: readonly HotelGuest[] = [
  {
    FullName: 'Ayşe Yılmaz',
    Type: 'Adult',
    IfContact: true,
    Email: 'ayse.yilmaz@example.com',
    MobilePhoneNumber: '+90 532 123 45 67',
  },
  { FullName: 'Jan Schneider-Wohlgemuth', Type: 'Adult' },
  { FullName: 'Deniz Yılmaz', Type: 'Child', Age: '7' },
];
