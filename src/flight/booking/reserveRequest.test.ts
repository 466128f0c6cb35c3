import type { FlightProduct } from '@/basket/flightBasket';
import { ContactModel, IdentityModel } from '@/basket/travellers/traveller';
import { noChoices } from './choices';
import { TravelInsuranceRequest } from './insurance';
import { type Booking, FlightReserveRequest } from './reserveRequest';

const tickets = [{ productId: 1, ticketId: 11, paxType: 0 }];
const ayse = IdentityModel({
  name: 'Ayşe',
  surname: 'Yılmaz',
  identity: '10000000146',
  nationality: 'TR',
  gender: 1,
  birthDate: '1990-05-17',
  mileNumber: 'TK123456789',
  tickets,
});
const anna = IdentityModel({
  ...ayse,
  nationality: 'DE',
  mileNumber: 'TK',
  passportNo: 'C01X',
  passportDate: '2030-01-31',
  isPassportDateNoLimit: true,
});
const booking: Booking = {
  basketId: 7,
  travellers: [ayse, anna],
  contact: ContactModel({ email: ' ayse@example.com ', phone: '5321234567' }),
  isMailingAccepted: true,
  offers: { packageLists: [], coversBothWays: false, hasReturn: false },
  choices: noChoices,
  mileAirline: 'AJ',
  isRefundInsuranceSelected: true,
  isTravelInsuranceSelected: null,
  sendNotification: false,
};
const context = {
  text: (key: string) => key,
  convert: (money: { amount: number; currency: string }) => money,
  callingCode: (country: string) => (country === 'TR' ? '+90' : '+49'),
  langCode: 'tr',
  currency: 'TRY',
  isModification: false,
};

test('sends the contact, Turkish citizen numbers and complete mile cards', () => {
  const { Passengers: passengers, ...rest } = FlightReserveRequest(booking, context);
  expect(rest).toEqual({
    BasketId: 7,
    Language: 'tr',
    Currency: 'TRY',
    SendNotification: false,
    IncludeCIPService: false,
    InsuranceSelected: null,
    IsMailingAllowed: true,
    IsModification: false,
  });
  expect(passengers[0]).toMatchObject({
    IsContact: true,
    Email: 'ayse@example.com',
    Phone: '+90-5321234567',
    BirthDate: '1990-05-17T00:00:00.000Z',
    Citizenship: { CitizenNo: '10000000146', CitizenType: 1 },
    IsRefundInsuranceSelected: true,
    PassengerTickets: [{ ProductId: 1, TicketId: 11, WheelChairAssistance: '' }],
    PassengerFlightCards: [{ AirlineCode: 'AJ', FlightCardNo: 'TK123456789', Prefix: 'TK' }],
  });
  expect(passengers[1]).toMatchObject({
    Citizenship: { CitizenNo: '00000000000', CitizenType: 0 },
    PassportExpireDate: '2030-01-31T00:00:00.000Z',
    HasIndefinitePassport: true,
    PassengerFlightCards: [],
  });
  expect(passengers[1]).not.toHaveProperty('IsContact');
});

const segment = (Origin: string, Destination: string, day: number, RouteLegId: number) => ({
  Origin,
  Destination,
  MarketingAirline: 'TK',
  FlightNo: `${day}`,
  DepartureDate: `2027-03-0${day}T10:00:00`,
  ArrivalDate: `2027-03-0${day}T12:00:00`,
  RouteLegId,
});
test('requests insurance with sorted flights, city codes and the total price', () => {
  const product = (TotalFare: number, Segments: readonly object[]) =>
    ({
      PriceSummary: { TotalFare, Currency: 'TRY' },
      IsTurkishDomestic: false,
      Legs: [{ Segments }],
    }) as unknown as FlightProduct;
  const leg = (Id: number, SearchTripType: string) => ({
    Id,
    SequenceNo: Id,
    SearchTripType,
    OriginAirport: '',
    DestinationAirport: '',
  });
  const request = TravelInsuranceRequest({
    products: [
      product(0.1, [segment('BER', 'SAW', 8, 2)]),
      product(0.2, [segment('SAW', 'ESB', 1, 1), segment('ESB', 'BER', 2, 1)]),
    ],
    routeLegs: [leg(2, 'RT'), leg(1, 'RT')],
    airports: { SAW: { CityCode: 'IST', CountryCode: 'TR' }, BER: { CityCode: 'BER', CountryCode: 'DE' } } as never,
    langCode: 'de',
    insured: [],
  });
  expect(request).toMatchObject({
    BeginDate: '2027-03-01T10:00:00',
    EndDate: '2027-03-08T12:00:00',
    OriginCityCode: 'IST',
    DestinationCityCode: 'BER',
    BookingValue: 0.3,
    Currency: 'TRY',
    InsuredPassengers: [],
  });
  expect(request.FlightInformation.map(({ SegmentNo, CoverCountry }) => [SegmentNo, CoverCountry])).toEqual([
    [0, ''],
    [1, 'DE'],
    [2, 'TR'],
  ]);
});
