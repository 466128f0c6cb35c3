import type { ChangeRow } from '@/core/referenceList';

export interface AirportModel {
  readonly AirportCode: string;
  readonly CountryCode: string;
  /** The city that the airport serves. Its names are in `localizedAirportCities`. */
  readonly CityCode: string;
  readonly StateCode?: string;
  readonly ContinentCode: string;
  readonly IsActive: boolean;
  readonly Latitude: number;
  readonly Longitude: number;
  readonly TimeZone: string;
}
export interface AirlineModel {
  readonly AirLineCode: string;
  readonly AirLineName: string;
  /** The system that sells the airline's fares. */
  readonly ProviderType: string;
  readonly CountryCode?: string;
  readonly Active: boolean;
}
export interface CountryModel {
  readonly CountryCode: string;
  /** With a plus sign: "+90". */
  readonly PhonePrefix?: string;
  readonly ContinentCode: string;
}
export interface CityModel {
  readonly Id: number;
  readonly Code: string;
  readonly Name: string;
  /** The id in the e-invoicing system. */
  readonly UyumSoftId: number | string;
}
export interface TaxOfficeModel extends CityModel {
  readonly City: string;
}

/** Rows of the built-in lists and of server updates. */
export type AirportRow = AirportModel & ChangeRow;
export type AirlineRow = AirlineModel & ChangeRow;
export type CountryRow = CountryModel & ChangeRow;
export type CityRow = CityModel & ChangeRow;
export type TaxOfficeRow = TaxOfficeModel & ChangeRow;
interface LocalizedRow extends ChangeRow {
  /** Upper or lower case. */
  readonly LanguageCode: string;
}
export interface LocalizedAirportRow extends LocalizedRow {
  readonly AirportCode: string;
  readonly AirportName: string;
}
export interface LocalizedAirportCityRow extends LocalizedRow {
  readonly CityCode: string;
  readonly CityName: string;
}
export interface LocalizedAirlineRow extends LocalizedRow {
  readonly AirlineCode: string;
  readonly AirlineName: string;
}
export interface LocalizedCountryRow extends LocalizedRow {
  readonly CountryCode: string;
  readonly CountryName: string;
}

export interface CurrencyRate {
  readonly From: string;
  readonly To: string;
  /** Units of `To` for one unit of `From`. */
  readonly BuyingRate: number;
}
