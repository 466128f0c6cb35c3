import type {
  AirlineRow,
  AirportRow,
  CountryRow,
  LocalizedAirlineRow,
  LocalizedAirportCityRow,
  LocalizedAirportRow,
  LocalizedCountryRow,
} from './models';
import lists from './seeds/lists.json';

/** Country → time zone → "code|latitude|longitude|name|city code|city name|closed" */
const places: Readonly<Record<string, Readonly<Record<string, readonly string[]>>>> = lists.places;
/** Every built-in row is an insert. */
const OperationType = 1;

/** One name serves all languages, or each has its own: "Viyana;Vienna;Wien". */
const inEach = <Row>(names: string, row: (language: string, name: string) => Row) => {
  const [tr = '', en = tr, de = tr] = names.split(';');
  return [row('tr', tr), row('en', en), row('de', de)];
};

export const countries = (): CountryRow[] =>
  lists.countries.map((row) => {
    const [CountryCode = '', prefix, ContinentCode = ''] = row.split('|');
    return { OperationType, CountryCode, PhonePrefix: `+${prefix}`, ContinentCode };
  });
export const localizedCountries = (): LocalizedCountryRow[] =>
  lists.countries.flatMap((row) => {
    const [CountryCode = '', , , names = ''] = row.split('|');
    return inEach(names, (language, CountryName) => ({
      OperationType,
      LanguageCode: language.toUpperCase(),
      CountryCode,
      CountryName,
    }));
  });

export const airports = (): AirportRow[] => {
  const continents = new Map(countries().map((country) => [country.CountryCode, country.ContinentCode]));
  return Object.entries(places).flatMap(([CountryCode, zones]) =>
    Object.entries(zones).flatMap(([TimeZone, rows]) =>
      rows.map((row) => {
        const [AirportCode = '', latitude, longitude, , city, , closed] = row.split('|');
        return {
          OperationType,
          AirportCode,
          CountryCode,
          CityCode: city || AirportCode,
          ContinentCode: continents.get(CountryCode) ?? '',
          IsActive: !closed,
          Latitude: Number(latitude),
          Longitude: Number(longitude),
          TimeZone,
        };
      }),
    ),
  );
};
/** Airport code, its own names if it has any, city code, the city's names if this is its first airport. */
const names = () =>
  Object.values(places)
    .flatMap((zones) => Object.values(zones).flat())
    .map((row) => {
      const [code = '', , , name = '', city, cityName = ''] = row.split('|');
      return { code, name, city: city || code, cityName };
    });
export const localizedAirportCities = (): LocalizedAirportCityRow[] =>
  names()
    .filter(({ cityName }) => cityName)
    .flatMap(({ city, cityName }) =>
      inEach(cityName, (LanguageCode, CityName) => ({ OperationType, CityCode: city, LanguageCode, CityName })),
    );
export const localizedAirports = (): LocalizedAirportRow[] => {
  const all = names();
  const cities = new Map(all.filter(({ cityName }) => cityName).map(({ city, cityName }) => [city, cityName]));
  return all.flatMap(({ code, name, city }) =>
    inEach(name || (cities.get(city) ?? ''), (language, AirportName) => ({
      OperationType,
      AirportCode: code,
      LanguageCode: language.toUpperCase(),
      AirportName,
    })),
  );
};

export const airlines = (): AirlineRow[] =>
  lists.airlines.map((row) => {
    const [AirLineCode = '', CountryCode, seller, names = ''] = row.split('|');
    const [turkish, AirLineName = turkish ?? ''] = names.split(';');
    const ProviderType = seller === 'A' ? 'AmadeusProvider' : 'TravelFusionProvider';
    return { OperationType, AirLineCode, AirLineName, ProviderType, Active: true, CountryCode };
  });
export const localizedAirlines = (): LocalizedAirlineRow[] =>
  lists.airlines.flatMap((row) => {
    const [AirlineCode = '', , , names = ''] = row.split('|');
    return inEach(names, (LanguageCode, AirlineName) => ({ OperationType, AirlineCode, LanguageCode, AirlineName }));
  });
