/*
 * Describes the replies that supply general data: airports, airlines and countries, currency
 * rates, tax offices, suggestions while typing, cheap flights, campaigns and page texts. Not every
 * reply is a record: some are lists at the top level, and one is a plain string. `findMismatches`
 * handles these alike, because it looks at the shape of the description before it looks at the
 * value. The table is spread last into `replies`, so its entry would win if another table had the
 * same path.
 */
import type { Fields, Replies } from './fields';

/**
 * Three lists are nested here, and each must be present, though it may be empty. Because lists add
 * no index, a `Value` of 5 is reported as
 * "reply.ContentParts.ContentGroupKeys.ContentGroupValues.Value is no string", whichever part it
 * is in.
 */
const pageContent: Fields = {
  ContentParts: [
    { PropertyName: 'string', ContentGroupKeys: [{ Key: 'string', ContentGroupValues: [{ Value: 'string' }] }] },
  ],
};

/**
 * Names are compared letter by letter, so `AirLineCode` in `Airlines` and `AirlineCode` in
 * `LocalizedAirlines` are different fields and can't share a record. In `LocalizedAirportCities`,
 * `Countries` and `LocalizedCountries` all fields are optional: an entry `{}` passes there, but a
 * null entry "is no record". `Parameters?` may be missing as a whole; once sent, it needs both
 * city codes. `Price` is a number for cheap flights but a text for campaigns. For
 * `weeklyOpportunities` only the outer string is checked, so mistakes in the JSON inside it go
 * unnoticed.
 */
export const reference: Replies = {
  '/v1/meta/flight/staticdataupdates': {
    Languages: [{ OperationType: 'number', Key: 'string', Value: 'string' }],
    Airports: [
      {
        OperationType: 'number',
        AirportCode: 'string',
        CountryCode: 'string',
        CityCode: 'string',
        'StateCode?': 'string',
        ContinentCode: 'string',
        IsActive: 'boolean',
        Latitude: 'number',
        Longitude: 'number',
        TimeZone: 'string',
      },
    ],
    LocalizedAirports: [
      { OperationType: 'number', AirportCode: 'string', LanguageCode: 'string', AirportName: 'string' },
    ],
    LocalizedAirportCities: [
      { 'OperationType?': 'number', 'CityCode?': 'string', 'LanguageCode?': 'string', 'CityName?': 'string' },
    ],
    Airlines: [
      {
        OperationType: 'number',
        AirLineCode: 'string',
        AirLineName: 'string',
        ProviderType: 'string',
        CountryCode: 'string',
        Active: 'boolean',
      },
    ],
    LocalizedAirlines: [
      { OperationType: 'number', AirlineCode: 'string', LanguageCode: 'string', AirlineName: 'string' },
    ],
    Countries: [
      { 'OperationType?': 'number', 'CountryCode?': 'string', 'PhonePrefix?': 'string', 'ContinentCode?': 'string' },
    ],
    LocalizedCountries: [
      { 'OperationType?': 'number', 'LanguageCode?': 'string', 'CountryCode?': 'string', 'CountryName?': 'string' },
    ],
  },
  '/v1/meta/currency/rates': { Rates: [{ From: 'string', To: 'string', BuyingRate: 'number' }] },
  '/v1/meta/integration/getintegrationtaxoffices': [
    { Id: 'id', Code: 'string', Name: 'string', City: 'string', UyumSoftId: 'number' },
  ],
  '/v1/meta/integration/getintegrationcities': [{ Id: 'id', Code: 'string', Name: 'string', UyumSoftId: 'number' }],
  '/api/ip/json/': { country_code: 'string', country_calling_code: 'string' },
  '/v1/meta/autocomplete/flight': [
    { code: 'string', id: 'id', label: 'string', country: 'string', value: 'string', isCity: 'boolean' },
  ],
  '/v1/meta/autocomplete/bus': [{ id: 'id', label: 'string', value: 'string', rating: 'number' }],
  '/v1/meta/autocomplete/hotel': [
    { label: 'string', value: 'string', rating: 'number', id: 'id', HotelId: 'id', LocationId: 'id', CityId: 'id' },
  ],
  '/api/v1/meta/cheapestflight/getCheapFlights': {
    CheapFlights: [
      {
        OriginCityCode: 'string',
        OriginCityName: 'string',
        DestinationCityCode: 'string',
        DestinationCityName: 'string',
        OutgoingDepartureDate: 'localTime',
        ImageURL: 'string',
        Price: 'number',
        Currency: 'string',
      },
    ],
  },
  // JSON in a string: { FlightItems: [{ OutgoingDepartureDate, IncomingDepartureDate, AdultTotalFare }] }
  '/api/v1/meta/cheapestflight/weeklyOpportunities': 'string',
  '/api/v1/meta/campaign/getCampaigns': {
    Campaigns: [
      {
        ImageUrl: 'string',
        Description: 'string',
        Price: 'string',
        DaysLeft: 'number',
        CampaignType: 'number',
        'Parameters?': { OriginCityCode: 'string', DestinationCityCode: 'string' },
      },
    ],
  },
  '/api/v1/analytics/cheapest/flights_to': [
    {
      Airline: { AirlineCode: 'string', AirlineName: 'string' },
      Origin: { AirportCode: 'string' },
      Destination: { AirportCode: 'string' },
      OutboundDepartureDate: 'localTime',
      OutboundArrivalDate: 'localTime',
      DurationInMinutes: 'number',
      NumStops: 'number',
      AdultNetFare: 'number',
      Currency: 'string',
      AvailableSeat: 'number',
      IsRefundable: 'boolean',
    },
  ],
  '/api/v1/meta/static/content': pageContent,
  '/api/v1/meta/contact/SendMessageToInfo': {},
  '/api/v1/meta/campaign/getExternalCampaigns': {
    Campaigns: [
      {
        Id: 'id',
        Data: { ImgUrl: 'string', Title: 'string', Content: 'string', ButtonText: 'string', MenuText: 'string' },
      },
    ],
  },
  '/api/v1/meta/campaign/getExternalCampaignCode': { Code: 'string' },
  '/v1/meta/flight/Campaigns': {
    CampaignContents: [
      {
        BeginDate: 'localTime',
        EndDate: 'localTime',
        BrandName: 'string',
        MetaTitle: 'string',
        MetaDescription: 'string',
        MainText: 'string',
        AdvantageText: 'string',
        ThumbnailImageUrl: 'string',
        CampaignCodeNotExists: 'string',
      },
    ],
  },
};
