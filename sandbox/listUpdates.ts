import { textUpdates } from './content/textUpdates';

const [Insert, Update] = [1, 2];

/** Updates to the client's built-in lists since its release, in the same format. */
export const listUpdates = {
  Languages: textUpdates,
  Airports: [
    {
      AirportCode: 'WSI',
      CountryCode: 'AU',
      CityCode: 'SYD',
      ContinentCode: 'OC',
      IsActive: true,
      Latitude: -33.88,
      Longitude: 150.72,
      TimeZone: 'Australia/Sydney',
      OperationType: Insert,
    },
  ],
  LocalizedAirports: ['TR', 'EN', 'DE'].map((LanguageCode) => ({
    AirportCode: 'WSI',
    LanguageCode,
    AirportName: 'Western Sydney',
    OperationType: Insert,
  })),
  LocalizedAirportCities: [],
  Airlines: [
    {
      AirLineCode: 'AJ',
      AirLineName: 'AJet',
      ProviderType: 'TravelFusionProvider',
      CountryCode: 'TR',
      Active: true,
      OperationType: Update,
    },
  ],
  LocalizedAirlines: ['tr', 'en', 'de'].map((LanguageCode) => ({
    AirlineCode: 'AJ',
    LanguageCode,
    AirlineName: 'AJet',
    OperationType: Update,
  })),
  Countries: [],
  LocalizedCountries: [],
};
