import { CheckoutModel } from '../bus/busBasket';

/** Two travellers on one bus. */
export const busBasket = CheckoutModel({
  BasketId: 9002,
  Products: [
    {
      Id: 5,
      BookingCode: '8841203',
      BusStatus: 'Booking',
      PriceSummary: { TotalFare: 1500, LoyaltyPoints: 15, Currency: 'TRY', RefundInsurancePrice: 90 },
      Segments: [
        {
          Origin: 'Esenler Otogarı',
          OriginCity: 'İstanbul',
          Destination: 'AŞTİ',
          DestinationCity: 'Ankara',
          Duration: 390,
          DepartureTime: '2027-03-01T22:30:00',
          ArrivalTime: '2027-03-02T05:00:00',
          BusCompany: { Name: 'Kamil Koç', LogoUrl: '' },
        },
      ],
      Tickets: [12, 13].map((seat, at) => ({
        Id: 50 + at,
        PaxType: 0,
        PassengerId: at + 1,
        TicketNumber: `70${seat}5521`,
        PassengerSeat: seat,
        SeatGender: at ? 1 : 2,
        PriceSummary: { TotalFare: 750, LoyaltyPoints: 7.5, Currency: 'TRY', RefundInsurancePrice: 45 },
      })),
    },
  ],
  Passengers: [
    {
      Id: 1,
      FirstName: 'Ayşe',
      LastName: 'Yılmaz',
      Type: 0,
      Gender: 1,
      CitizenNo: '10000000146',
      Nationality: 'TR',
      IsContact: true,
      Email: 'ayse.yilmaz@example.com',
      MobilePhoneNumber: '0090-5321234567',
    },
    { Id: 2, FirstName: 'Mehmet', LastName: 'Demir', Type: 0, Gender: 0, Nationality: 'TR' },
  ],
})!;
