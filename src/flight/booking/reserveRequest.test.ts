import { FarePackage } from '@/basket/farePackage';
import type { FlightProduct } from '@/basket/flightBasket';
import { createSampleLeg } from '@/basket/sampleReply';
import { ContactModel, IdentityModel } from '@/basket/travellers/traveller';
import { createTestApi, startClient } from '@/core/testBed';
import type { Money } from '@/refdata/money';
import { TravelInsuranceRequest } from './insurance';
import { type Booking, FlightReserveRequest } from './reserveRequest';

jest.mock('@/core/navigation', () => ({ resetRoute: () => () => undefined }));

const api = createTestApi();

const ayse = IdentityModel({
  name: 'Ayşe',
  surname: 'Yılmaz',
  identity: '10000000146',
  nationality: 'TR',
  gender: 1,
  birthDate: '1990-05-17',
  mileNumber: 'TK123456789',
  tickets: [
    { productId: 1, ticketId: 11, paxType: 0 },
    { productId: 2, ticketId: 21, paxType: 0 },
  ],
});
const emil = IdentityModel({
  paxType: 1,
  name: 'Emil',
  surname: 'Weber',
  // Typed before the nationality was changed
  identity: '10000000146',
  nationality: 'DE',
  gender: 0,
  birthDate: '2019-02-03',
  passportNo: 'C01X',
  passportDate: '2030-01-31',
  isPassportDateNoLimit: true,
  tickets: [{ productId: 1, ticketId: 12, paxType: 1 }],
});
const createPackage = (PackageId: number, PackageCode: string, BasePrice: number) => {
  const option = { Id: PackageId * 10, Price: 5, BasePrice: 5, CurrencyCode: 'EUR', Allowances: [] };
  const options = [{ PaxType: 0, Options: [option, { ...option, Id: PackageId * 10 + 1 }] }];
  const priced = { BasePrice, CurrencyCode: 'EUR', PaxBaggageAllowances: [], BaggageOptions: options };
  return FarePackage({ PackageId, PackageCode, PackageName: PackageCode, ...priced })!;
};
const createPackages = (first: number) => [createPackage(first, 'ECO', 0), createPackage(first + 1, 'FLEX', 20)];
const booking: Booking = {
  basketId: 7,
  travellers: [ayse, emil],
  contact: ContactModel({ email: ' ayse@example.com ', phone: '5321234567' }),
  isMailingAccepted: false,
  offers: {
    packageLists: [
      { company: 'TK', packages: createPackages(31) },
      { company: 'AJ', packages: createPackages(41) },
    ],
    coversBothWays: false,
    hasReturn: true,
  },
  choices: { packages: [1, 0], baggage: [{ direction: 1, kind: 'BaggageOptions', traveller: 0, option: 1 }] },
  mileAirline: 'AJ',
  isRefundInsuranceSelected: true,
  isTravelInsuranceSelected: false,
  sendNotification: true,
};
const context = {
  text: (key: string) => key,
  convert: ({ amount }: Money) => ({ amount: amount * 50, currency: 'TRY' }),
  callingCode: (country: string) => (country === 'TR' ? '+90' : '+49'),
  langCode: 'tr',
  currency: 'TRY',
  isModification: true,
};

test('sends the contact and each traveller with their documents, packages and baggage', () => {
  const always = {
    DestinationAddress: '',
    MiddleName: '',
    IsRefundInsuranceSelected: true,
    SelectedFlightPackage: expect.objectContaining({ packageId: 32, packageCode: 'FLEX', packagePrice: 1000 }),
    SelectedReturnFlightPackage: expect.objectContaining({ packageId: 41, packageCode: 'ECO', packagePrice: 0 }),
    SelectedBaggageOptionId: null,
    SelectedReturnBaggageOptionId: null,
    SelectedHandBaggageOptionId: null,
    SelectedReturnHandBaggageOptionId: null,
    HesCode: '1111111111',
  };
  expect(FlightReserveRequest(booking, context)).toEqual({
    BasketId: 7,
    Language: 'tr',
    Currency: 'TRY',
    SendNotification: true,
    IncludeCIPService: false,
    InsuranceSelected: false,
    IsMailingAllowed: false,
    IsModification: true,
    Passengers: [
      {
        ...always,
        IsContact: true,
        Email: 'ayse@example.com',
        Phone: '+90-5321234567',
        FirstName: 'Ayşe',
        LastName: 'Yılmaz',
        Gender: 1,
        Type: 0,
        BirthDate: '1990-05-17T00:00:00.000Z',
        Nationality: 'TR',
        Citizenship: { CitizenNo: '10000000146', CitizenType: 1 },
        PassportNo: '',
        PassportExpireDate: undefined,
        HasIndefinitePassport: false,
        SelectedReturnBaggageOptionId: 411,
        PassengerTickets: [
          { ProductId: 1, TicketId: 11, WheelChairAssistance: '' },
          { ProductId: 2, TicketId: 21, WheelChairAssistance: '' },
        ],
        PassengerFlightCards: [
          { AirlineCode: 'AJ', FlightCardNo: 'TK123456789', MaxLength: 0, MinLength: 0, Prefix: 'TK' },
        ],
      },
      {
        ...always,
        FirstName: 'Emil',
        LastName: 'Weber',
        Gender: 0,
        Type: 1,
        BirthDate: '2019-02-03T00:00:00.000Z',
        Nationality: 'DE',
        Citizenship: { CitizenNo: '00000000000', CitizenType: 0 },
        PassportNo: 'C01X',
        PassportExpireDate: '2030-01-31T00:00:00.000Z',
        HasIndefinitePassport: true,
        PassengerTickets: [{ ProductId: 1, TicketId: 12, WheelChairAssistance: '' }],
        PassengerFlightCards: [],
      },
    ],
  });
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
  const flight = (SegmentNo: number, day: number, route: readonly [string, string], CoverCountry: string) => ({
    SegmentNo,
    AirlineCode: 'TK',
    FlightNumber: `${day}`,
    OriginAirportCode: route[0],
    DestinationAirportCode: route[1],
    StartDate: `2027-03-0${day}T10:00:00`,
    EndDate: `2027-03-0${day}T12:00:00`,
    CoverCountry,
  });
  expect(request.FlightInformation).toEqual([
    flight(0, 1, ['SAW', 'ESB'], ''),
    flight(1, 2, ['ESB', 'BER'], 'DE'),
    flight(2, 8, ['BER', 'SAW'], 'TR'),
  ]);
});

test('allocates the selected flights, with the search that found them', async () => {
  const { dispatch, queryApi } = startClient();
  const { flightAllocate }: typeof import('./api') = require('./api');
  const chosenFlights = {
    departure: { id: 'there', refId: 'A', leg: { Id: 1, ReferenceId: 'B' } },
    return: { id: 'back', refId: 'C', leg: { Id: 2, ReferenceId: 'D' } },
  };
  const searchCriteria = {
    tripType: { oneWay: { isSelected: false }, roundTrip: { type: { id: 1 }, isSelected: true } },
    originDestination: { origin: { code: 'IST', isCity: true }, destination: { code: 'ADB', isCity: false } },
    date: { departure: '2027-01-31', return: '2027-02-07' },
    preferences: { passengerAndClass: { paxes: { 0: 2, 1: 1 }, cabin: 'FlightBusiness' }, refundable: true },
    campaign: { code: 'LORMO10' },
  };
  const Legs = [{ Segments: createSampleLeg('TK IST 08:00 ADB 09:00', 900).Segments }];
  const Products = [{ Id: 1, Legs, Tickets: [{ Id: 11 }], PriceSummary: { TotalFare: 900, Currency: 'TRY' } }];
  api.answers.allocate = { body: { BasketId: 7, IsPassportMandatory: true, Products } };
  const { data } = await dispatch(queryApi(flightAllocate, { chosenFlights, searchCriteria } as never));
  expect(data).toMatchObject({ basketId: 7, isPassportMandatory: true });
  const [there, back] = [
    { Origin: 'IST', OriginIsCity: true, Destination: 'ADB', DestinationIsCity: false, DepartureDay: '2027.01.31' },
    { Origin: 'ADB', OriginIsCity: false, Destination: 'IST', DestinationIsCity: true, DepartureDay: '2027.02.07' },
  ];
  expect(JSON.parse(api.getCallsTo('allocate')[0]!.text)).toMatchObject({
    AllocateForm: {
      Id: 'there',
      ReferenceId: 'A',
      SelectedFlightLegs: [
        { Id: 1, ReferenceId: 'B' },
        { Id: 2, ReferenceId: 'D' },
      ],
    },
    SearchForm: {
      Legs: [there, back],
      Paxes: [
        { Type: '0', Count: 2 },
        { Type: '1', Count: 1 },
      ],
      Preferences: { CabinClass: 2, OnlyRefundables: true },
      TripType: 1,
      CampaignCode: 'LORMO10',
    },
  });
});

test('requests insurance for the Turkish travellers of a form and of a reservation', async () => {
  const client = startClient();
  const { getFormInsurance, getReservationInsurance }: typeof import('./insurance') = require('./insurance');
  const getState = () => ({ ...client.getState(), StaticData: { airports: { values: {} } } });
  const dispatch = (action: unknown): unknown =>
    typeof action === 'function' ? action(dispatch, getState) : client.dispatch(action as never);
  const basket = { products: [], routeLegs: [] };
  await dispatch(getFormInsurance(basket, [ayse, emil]));
  const child = { BirthDate: '2019-02-03T00:00:00', Type: 1, Gender: 0, Nationality: 'TR', IsContact: false };
  const passengers = ['00000000000', '10000000146'].map((CitizenNo) => ({ ...child, CitizenNo }));
  await dispatch(getReservationInsurance({ ...basket, passengers }));
  expect(api.getCallsTo('QueryInsurance').map(({ text }) => JSON.parse(text).InsuredPassengers)).toEqual([
    [{ birthDate: '1990-05-17T00:00:00.000Z', citizenId: '10000000146', residency: 'TR' }],
    [
      {
        BirthDate: '2019-02-03T00:00:00',
        CitizenId: '10000000146',
        PassengerType: 1,
        Residency: 'TR',
        Gender: 0,
        IfContact: false,
      },
    ],
  ]);
});
