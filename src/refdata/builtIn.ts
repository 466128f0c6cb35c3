import { lazyMap } from '@/core/lazyMap';
import { createLocalizedMap } from '@/core/localizedMap';
import type { AirlineModel, AirportModel, CountryModel } from './models';
import lists from './seeds/lists.json';

/** Country → time zone → "code|latitude|longitude|name|city code|city name|closed" */
const places: Readonly<Record<string, Readonly<Record<string, readonly string[]>>>> = lists.places;

const memoize = <Made>(make: () => Made) => {
  let made: Made | undefined;
  return () => {
    made ??= make();
    return made;
  };
};
const getCode = (row: string) => row.slice(0, row.indexOf('|'));
const byCode = (rows: readonly string[]) => memoize(() => new Map(rows.map((row) => [getCode(row), row.split('|')])));
/** Either one name for all languages, or one each: "Viyana;Vienna;Wien". */
const splitTranslations = (names = '') => {
  const [tr = '', en = tr, de = tr] = names.split(';');
  return [tr, en, de];
};

const countryRows = byCode(lists.countries);
const countryCodes = () => [...countryRows().keys()];
export const countries = lazyMap(countryCodes, (CountryCode): CountryModel | undefined => {
  const row = countryRows().get(CountryCode);
  return row && { CountryCode, PhonePrefix: `+${row[1]}`, ContinentCode: row[2] ?? '' };
});
export const localizedCountries = createLocalizedMap(countryCodes, (code) => {
  const row = countryRows().get(code);
  return row && splitTranslations(row[3]);
});

const airlineRows = byCode(lists.airlines);
const airlineCodes = () => [...airlineRows().keys()];
const airlineNames = (code: string) => {
  const row = airlineRows().get(code);
  return row && splitTranslations(row[3]);
};
export const localizedAirlines = createLocalizedMap(airlineCodes, airlineNames);
export const airlines = lazyMap(airlineCodes, (AirLineCode): AirlineModel | undefined => {
  const [, CountryCode, seller] = airlineRows().get(AirLineCode) ?? [];
  const [, AirLineName] = airlineNames(AirLineCode) ?? [];
  if (AirLineName === undefined) return;
  const ProviderType = seller === 'A' ? 'AmadeusProvider' : 'TravelFusionProvider';
  return { AirLineCode, AirLineName, ProviderType, Active: true, CountryCode };
});

const airportRows = memoize(() => {
  const rows = new Map<string, readonly [row: string, CountryCode: string, TimeZone: string]>();
  for (const [CountryCode, zones] of Object.entries(places))
    for (const [TimeZone, all] of Object.entries(zones))
      for (const row of all) rows.set(getCode(row), [row, CountryCode, TimeZone]);
  return rows;
});
const airportCodes = () => [...airportRows().keys()];
export const airports = lazyMap(airportCodes, (AirportCode): AirportModel | undefined => {
  const [row, CountryCode = '', TimeZone = ''] = airportRows().get(AirportCode) ?? [];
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
const cityNames = (city: string) => {
  const own = airportRows().get(city)?.[0].split('|');
  if (own?.[5] && !own[4]) return splitTranslations(own[5]);
  for (const [row] of airportRows().values())
    if (row.includes(`|${city}|`)) return splitTranslations(row.split('|')[5]);
};
export const localizedAirportCities = createLocalizedMap(
  () => [...new Set(Object.values(airports).map(({ CityCode }) => CityCode))],
  cityNames,
);
/** Airports without a name use that of their city. */
export const localizedAirports = createLocalizedMap(airportCodes, (code) => {
  const [row] = airportRows().get(code) ?? [];
  const [, , , name, city] = row?.split('|') ?? [];
  return row ? (name ? splitTranslations(name) : cityNames(city || code)) : undefined;
});
