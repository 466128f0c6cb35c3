import { referenceList } from '@/core/referenceList';
import type {
  AirlineModel,
  AirlineRow,
  AirportModel,
  AirportRow,
  CityModel,
  CountryModel,
  CountryRow,
  Entry,
  LocalizedAirlineRow,
  LocalizedAirportCityRow,
  LocalizedAirportRow,
  LocalizedCountryRow,
  TaxOfficeModel,
} from './models';
import * as seeds from './seeds';

const toEntry = <Row extends { readonly OperationType?: number }>({ OperationType: _, ...entry }: Row): Entry<Row> =>
  entry;
/** The key of a localized name: "SAWtr". */
const getKey = (code: string, languageCode: string) => code + languageCode.toLowerCase();

export const airports = referenceList({
  key: 'STATIC_DATA_AIRPORTS',
  list: (state) => state.airports,
  seed: seeds.Airports,
  entry: (row: AirportRow): [string, AirportModel] => [row.AirportCode, toEntry(row)],
});
export const localizedAirports = referenceList({
  key: 'STATIC_DATA_LOCALIZED_AIRPORTS',
  list: (state) => state.localizedAirports,
  seed: seeds.LocalizedAirports,
  entry: (row: LocalizedAirportRow) => [getKey(row.AirportCode, row.LanguageCode), row.AirportName],
});
export const localizedAirportCities = referenceList({
  key: 'STATIC_DATA_LOCALIZED_AIRPORT_CITIES',
  list: (state) => state.localizedAirportCities,
  seed: seeds.LocalizedAirportCities,
  entry: (row: LocalizedAirportCityRow) => [getKey(row.CityCode, row.LanguageCode), row.CityName],
});
export const airlines = referenceList({
  key: 'STATIC_DATA_AIRLINES',
  list: (state) => state.airlines,
  seed: seeds.Airlines,
  entry: (row: AirlineRow): [string, AirlineModel] => [row.AirLineCode, toEntry(row)],
});
export const localizedAirlines = referenceList({
  key: 'STATIC_DATA_LOCALIZED_AIRLINES',
  list: (state) => state.localizedAirlines,
  seed: seeds.LocalizedAirlines,
  entry: (row: LocalizedAirlineRow) => [getKey(row.AirlineCode, row.LanguageCode), row.AirlineName],
});
export const countries = referenceList({
  key: 'STATIC_DATA_COUNTRIES',
  list: (state) => state.countries,
  seed: seeds.Countries,
  entry: (row: CountryRow): [string, CountryModel] => [row.CountryCode, toEntry(row)],
});
export const localizedCountries = referenceList({
  key: 'STATIC_DATA_LOCALIZED_COUNTRIES',
  list: (state) => state.localizedCountries,
  seed: seeds.LocalizedCountries,
  entry: (row: LocalizedCountryRow) => [getKey(row.CountryCode, row.LanguageCode), row.CountryName],
});
export const taxOffices = referenceList({
  key: 'STATIC_DATA_TAX_OFFICES',
  list: (state) => state.taxOffices,
  seed: seeds.TaxOffices,
  entry: (row: TaxOfficeModel): [string, TaxOfficeModel] => [row.Code, row],
  isCompleteList: true,
});
export const cities = referenceList({
  key: 'STATIC_DATA_CITIES',
  list: (state) => state.cities,
  seed: seeds.Cities,
  entry: (row: CityModel): [string, CityModel] => [row.Code, row],
  isCompleteList: true,
});
