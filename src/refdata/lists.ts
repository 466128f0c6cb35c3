import { referenceList } from '@/core/referenceList';
import type {
  AirlineModel,
  AirlineRow,
  AirportModel,
  AirportRow,
  CityModel,
  CityRow,
  CountryModel,
  CountryRow,
  LocalizedAirlineRow,
  LocalizedAirportCityRow,
  LocalizedAirportRow,
  LocalizedCountryRow,
  TaxOfficeModel,
  TaxOfficeRow,
} from './models';
import * as seeds from './seeds';

/** Picks the fields to store, without undefined ones. */
const pick = <Row, Field extends keyof Row>(row: Row, fields: readonly Field[]) => {
  const record = {} as Pick<Row, Field>;
  for (const field of fields) if (row[field] !== undefined) record[field] = row[field];
  return record;
};
/** The key of a localized name: "SAWtr". */
const key = (code: string, languageCode = '') => code + languageCode.toLowerCase();

export const airports = referenceList({
  key: 'STATIC_DATA_AIRPORTS',
  list: (state) => state.airports,
  seed: seeds.Airports,
  entry: (row: AirportRow): [string, AirportModel] => [
    row.AirportCode,
    pick(row, [
      'AirportCode',
      'CountryCode',
      'CityCode',
      'StateCode',
      'ContinentCode',
      'IsActive',
      'Latitude',
      'Longitude',
      'TimeZone',
    ]),
  ],
});
export const localizedAirports = referenceList({
  key: 'STATIC_DATA_LOCALIZED_AIRPORTS',
  list: (state) => state.localizedAirports,
  seed: seeds.LocalizedAirports,
  entry: (row: LocalizedAirportRow) => [key(row.AirportCode, row.LanguageCode), row.AirportName],
});
export const localizedAirportCities = referenceList({
  key: 'STATIC_DATA_LOCALIZED_AIRPORT_CITIES',
  list: (state) => state.localizedAirportCities,
  seed: seeds.LocalizedAirportCities,
  entry: (row: LocalizedAirportCityRow) => [key(row.CityCode, row.LanguageCode), row.CityName],
});
export const airlines = referenceList({
  key: 'STATIC_DATA_AIRLINES',
  list: (state) => state.airlines,
  seed: seeds.Airlines,
  entry: (row: AirlineRow): [string, AirlineModel] => [
    row.AirLineCode,
    pick(row, ['AirLineCode', 'AirLineName', 'ProviderType', 'CountryCode', 'Active']),
  ],
});
export const localizedAirlines = referenceList({
  key: 'STATIC_DATA_LOCALIZED_AIRLINES',
  list: (state) => state.localizedAirlines,
  seed: seeds.LocalizedAirlines,
  entry: (row: LocalizedAirlineRow) => [key(row.AirlineCode, row.LanguageCode), row.AirlineName],
});
export const countries = referenceList({
  key: 'STATIC_DATA_COUNTRIES',
  list: (state) => state.countries,
  seed: seeds.Countries,
  entry: (row: CountryRow): [string, CountryModel] => [
    row.CountryCode,
    pick(row, ['CountryCode', 'PhonePrefix', 'ContinentCode']),
  ],
});
export const localizedCountries = referenceList({
  key: 'STATIC_DATA_LOCALIZED_COUNTRIES',
  list: (state) => state.localizedCountries,
  seed: seeds.LocalizedCountries,
  entry: (row: LocalizedCountryRow) => [key(row.CountryCode, row.LanguageCode), row.CountryName],
});
export const taxOffices = referenceList({
  key: 'STATIC_DATA_TAX_OFFICES',
  list: (state) => state.taxOffices,
  seed: seeds.TaxOffices,
  entry: (row: TaxOfficeRow): [string, TaxOfficeModel] => [
    row.Code,
    pick(row, ['Id', 'Code', 'Name', 'City', 'UyumSoftId']),
  ],
  isCompleteList: true,
});
export const cities = referenceList({
  key: 'STATIC_DATA_CITIES',
  list: (state) => state.cities,
  seed: seeds.Cities,
  entry: (row: CityRow): [string, CityModel] => [row.Code, pick(row, ['Id', 'Code', 'Name', 'UyumSoftId'])],
  isCompleteList: true,
});
