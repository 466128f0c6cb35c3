import { lazyMap } from '@/core/lazyMap';
import { createLocalizedMap } from '@/core/localizedMap';
import type { AirlineModel, AirportModel, CountryModel } from './models';
import lists from './seeds/lists.json';

/** Country → time zone → "code|latitude|longitude|name|city code|city name|closed" */
const places: Readonly<Record<string, Readonly<Record<string, readonly string[]>>>> = lists.places;

const memoize = <Made>(create: () => Made) => {
  let result: Made | undefined;
  return () => {
    result ??= create();
    return result;
  };
};
const getCode = (row: string) => row.slice(0, row.indexOf('|'));
const indexByCode = (rows: readonly string[]) =>
  memoize(() => new Map(rows.map((row) => [getCode(row), row.split('|')])));
/** Either one name for all languages, or one each: "Viyana;Vienna;Wien". */
const splitTranslations = (names = '') => {
  const [tr = '', en = tr, de = tr] = names.split(';');
  return [tr, en, de];
};

const getCountryRows = indexByCode(lists.countries);
const getCountryCodes = () => [...getCountryRows().keys()];
export const countries = lazyMap(getCountryCodes, (CountryCode): CountryModel | undefined => {
  const row = getCountryRows().get(CountryCode);
  return row && { CountryCode, PhonePrefix: `+${row[1]}`, ContinentCode: row[2] ?? '' };
});
export const localizedCountries = createLocalizedMap(getCountryCodes, (code) => {
  const row = getCountryRows().get(code);
  return row && splitTranslations(row[3]);
});

const getAirlineRows = indexByCode(lists.airlines);
const getAirlineCodes = () => [...getAirlineRows().keys()];
const getAirlineNames = (code: string) => {
  const row = getAirlineRows().get(code);
  return row && splitTranslations(row[3]);
};
export const localizedAirlines = createLocalizedMap(getAirlineCodes, getAirlineNames);
export const airlines = lazyMap(getAirlineCodes, (AirLineCode): AirlineModel | undefined => {
  const [, CountryCode, seller] = getAirlineRows().get(AirLineCode) ?? [];
  const [, AirLineName] = getAirlineNames(AirLineCode) ?? [];
  if (AirLineName === undefined) return;
  const ProviderType = seller === 'A' ? 'AmadeusProvider' : 'TravelFusionProvider';
  return { AirLineCode, AirLineName, ProviderType, Active: true, CountryCode };
});

const getAirportRows = memoize(() => {
  const rows = new Map<string, readonly [row: string, CountryCode: string, TimeZone: string]>();
  for (const [CountryCode, zones] of Object.entries(places))
    for (const [TimeZone, all] of Object.entries(zones))
      for (const row of all) rows.set(getCode(row), [row, CountryCode, TimeZone]);
  return rows;
});
const getAirportCodes = () => [...getAirportRows().keys()];
export const airports = lazyMap(getAirportCodes, (AirportCode): AirportModel | undefined => {
  const [row, CountryCode = '', TimeZone = ''] = getAirportRows().get(AirportCode) ?? [];
  if (!row) return;
  const [, latitude, longitude, , city, , closed] = row.split('|');
  return {
    AirportCode,
    CountryCode,
    CityCode: city || AirportCode,
    ContinentCode: countries[CountryCode]?.ContinentCode ?? '',
    IsActive: !closed,
    Latitude: Number(latitude),
    Longitude: Number(longitude),
    TimeZone,
  };
});

/** Stored in the row of the city's first airport. */
const getCityNames = (city: string) => {
  const own = getAirportRows().get(city)?.[0].split('|');
  if (own?.[5] && !own[4]) return splitTranslations(own[5]);
  for (const [row] of getAirportRows().values())
    if (row.includes(`|${city}|`)) return splitTranslations(row.split('|')[5]);
};
export const localizedAirportCities = createLocalizedMap(
  () => [...new Set(Object.values(airports).map(({ CityCode }) => CityCode))],
  getCityNames,
);
/** Airports without a name use that of their city. */
export const localizedAirports = createLocalizedMap(getAirportCodes, (code) => {
  const [row] = getAirportRows().get(code) ?? [];
  const [, , , name, city] = row?.split('|') ?? [];
  return row ? (name ? splitTranslations(name) : getCityNames(city || code)) : undefined;
});
