import * as lists from './builtIn';

const airports = Object.values(lists.airports);
const { localizedAirports, localizedAirportCities, localizedCountries, localizedAirlines } = lists;

test('every airport has a country, a city and its names in three languages', () => {
  expect(airports.length).toBeGreaterThan(3000);
  const wrong = airports.filter(
    ({ AirportCode, CityCode, CountryCode }) =>
      !(CountryCode in lists.countries) ||
      ['tr', 'en', 'de'].some(
        (language) => !localizedAirportCities[CityCode + language] || !localizedAirports[AirportCode + language],
      ),
  );
  expect(wrong).toEqual([]);
});

test("time zones match the airports' longitudes", () => {
  const hours = (timeZone: string) => {
    const clock = new Intl.DateTimeFormat('en', { timeZone, timeZoneName: 'longOffset' });
    const [, sign, hour = 0, minute = 0] = /GMT([+-])?(\d+)?:?(\d+)?/.exec(clock.format(new Date('2026-01-15')))!;
    return (sign === '-' ? -1 : 1) * (Number(hour) + Number(minute) / 60);
  };
  const zones = new Map([...new Set(airports.map(({ TimeZone }) => TimeZone))].map((zone) => [zone, hours(zone)]));
  // Modulo 24 hours: Samoa is a day ahead of its longitude
  const off = (airport: (typeof airports)[number]) =>
    Math.abs(((zones.get(airport.TimeZone)! - airport.Longitude / 15 + 36) % 24) - 12);
  expect(airports.filter((airport) => off(airport) > 3.1).map(({ AirportCode }) => AirportCode)).toEqual([]);
});

test.each([
  [localizedAirportCities, 'ISTtr', 'İstanbul'],
  [localizedAirportCities, 'ISTen', 'Istanbul'],
  [localizedAirportCities, 'LONde', 'London'],
  [localizedAirportCities, 'SAWtr', undefined],
  [localizedAirports, 'SAWtr', 'Sabiha Gökçen'],
  [localizedAirports, 'SAWen', 'Sabiha Gökçen'],
  [localizedAirportCities, 'ANKde', 'Ankara'],
  [localizedAirportCities, 'VIEtr', 'Viyana'],
  [localizedAirportCities, 'VIEde', 'Wien'],
  [localizedAirports, 'VIEde', 'Wien'],
  [localizedAirports, 'QQQde', undefined],
  [localizedCountries, 'DEtr', 'Almanya'],
  [localizedCountries, 'TRde', 'Türkei'],
  [localizedAirlines, 'TKtr', 'Türk Hava Yolları'],
])('finds localized names, case %#', (names, key, name) => expect(names[key]).toBe(name));

test('the airports of one city share its code', () => {
  const codes = airports.filter(({ CityCode }) => CityCode === 'LON').map(({ AirportCode }) => AirportCode);
  expect(codes.sort()).toEqual(['LCY', 'LGW', 'LHR', 'LTN', 'SEN', 'STN']);
});
