import {
  amount,
  boolean,
  id,
  isoCode,
  number,
  record,
  required,
  string,
  type ValueOf,
  withDefault,
} from '@/core/reply';

// Rows of server updates. Deleted rows may consist of their key alone.

const text = withDefault(string, '');
export const AirportRow = record({
  OperationType: number,
  AirportCode: required(string),
  CountryCode: text,
  /** The city that the airport serves. Its names are in `localizedAirportCities`. */
  CityCode: text,
  StateCode: string,
  ContinentCode: text,
  IsActive: withDefault(boolean, true),
  Latitude: withDefault(number, 0),
  Longitude: withDefault(number, 0),
  TimeZone: text,
});
export type AirportRow = ValueOf<typeof AirportRow>;
export const AirlineRow = record({
  OperationType: number,
  AirLineCode: required(string),
  AirLineName: text,
  /** The system that sells the airline's fares. */
  ProviderType: text,
  CountryCode: string,
  Active: withDefault(boolean, true),
});
export type AirlineRow = ValueOf<typeof AirlineRow>;
export const CountryRow = record({
  OperationType: number,
  CountryCode: required(string),
  /** With a plus sign: "+90". */
  PhonePrefix: string,
  ContinentCode: text,
});
export type CountryRow = ValueOf<typeof CountryRow>;

/** Names in one language. The language code may be in upper or lower case. */
export const LocalizedAirportRow = record({
  OperationType: number,
  AirportCode: required(string),
  LanguageCode: required(string),
  AirportName: string,
});
export type LocalizedAirportRow = ValueOf<typeof LocalizedAirportRow>;
export const LocalizedAirportCityRow = record({
  OperationType: number,
  CityCode: required(string),
  LanguageCode: required(string),
  CityName: string,
});
export type LocalizedAirportCityRow = ValueOf<typeof LocalizedAirportCityRow>;
export const LocalizedAirlineRow = record({
  OperationType: number,
  AirlineCode: required(string),
  LanguageCode: required(string),
  AirlineName: string,
});
export type LocalizedAirlineRow = ValueOf<typeof LocalizedAirlineRow>;
export const LocalizedCountryRow = record({
  OperationType: number,
  CountryCode: required(string),
  LanguageCode: required(string),
  CountryName: string,
});
export type LocalizedCountryRow = ValueOf<typeof LocalizedCountryRow>;

export const CityModel = record({
  Id: id,
  Code: required(string),
  Name: required(string),
  /** The id in the e-invoicing system. */
  UyumSoftId: id,
});
export type CityModel = ValueOf<typeof CityModel>;
export const TaxOfficeModel = record({
  Id: id,
  Code: required(string),
  Name: required(string),
  City: text,
  UyumSoftId: id,
});
export type TaxOfficeModel = ValueOf<typeof TaxOfficeModel>;

/** An entry of a list, without the operation that updated it. */
export type Entry<Row> = Omit<Row, 'OperationType'>;
export type AirportModel = Entry<AirportRow>;
export type AirlineModel = Entry<AirlineRow>;
export type CountryModel = Entry<CountryRow>;

export const CurrencyRate = record({
  From: required(isoCode),
  To: required(isoCode),
  /** Units of `To` for one unit of `From`. */
  BuyingRate: required(amount),
});
export type CurrencyRate = ValueOf<typeof CurrencyRate>;
