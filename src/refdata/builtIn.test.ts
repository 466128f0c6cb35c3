import * as lists from './builtIn';

const airports = lists.airports();
const countries = new Set(lists.countries().map(({ CountryCode }) => CountryCode));
const names = new Map<string, string>();
for (const row of lists.localizedAirportCities()) names.set(row.CityCode + row.LanguageCode, row.CityName);
for (const row of lists.localizedAirports()) names.set(`${row.AirportCode} ${row.LanguageCode}`, row.AirportName);
for (const row of lists.localizedCountries()) names.set(`_${row.CountryCode}${row.LanguageCode}`, row.CountryName);
for (const row of lists.localizedAirlines()) names.set(`!${row.AirlineCode}${row.LanguageCode}`, row.AirlineName);

test('every airport has a country, a city and its names in three languages', () => {
  expect(airports.length).toBeGreaterThan(3000);
  expect(new Set(airports.map(({ AirportCode }) => AirportCode)).size).toBe(airports.length);
  const wrong = airports.filter(
    ({ AirportCode, CityCode, CountryCode }) =>
      !countries.has(CountryCode) ||
      ['tr', 'en', 'de'].some(
        (language) => !names.get(CityCode + language) || !names.get(`${AirportCode} ${language.toUpperCase()}`),
      ),
  );
  expect(wrong).toEqual([]);
});

test("every airport's clock fits its place", () => {
  const hours = (timeZone: string) => {
    const clock = new Intl.DateTimeFormat('en', { timeZone, timeZoneName: 'longOffset' });
    const [, sign, hour = 0, minute = 0] = /GMT([+-])?(\d+)?:?(\d+)?/.exec(clock.format(new Date('2026-01-15')))!;
    return (sign === '-' ? -1 : 1) * (Number(hour) + Number(minute) / 60);
  };
  const zones = new Map([...new Set(airports.map(({ TimeZone }) => TimeZone))].map((zone) => [zone, hours(zone)]));
  // The date line bends: Samoa's clocks are a day ahead of its place
  const off = (airport: (typeof airports)[number]) =>
    Math.abs(((zones.get(airport.TimeZone)! - airport.Longitude / 15 + 36) % 24) - 12);
  expect(airports.filter((airport) => off(airport) > 3.1).map(({ AirportCode }) => AirportCode)).toEqual([]);
});

test.each([
  ['ISTtr', 'İstanbul'],
  ['ISTen', 'Istanbul'],
  ['SAW TR', 'Sabiha Gökçen'],
  ['SAW EN', 'Sabiha Gökçen'],
  ['ANKde', 'Ankara'],
  ['VIEtr', 'Viyana'],
  ['VIEde', 'Wien'],
  ['VIE DE', 'Wien'],
  ['_DETR', 'Almanya'],
  ['_TRDE', 'Türkei'],
  ['!TKtr', 'Türk Hava Yolları'],
])('%s is %s', (key, name) => expect(names.get(key)).toBe(name));

test('the airports of one city share its code', () => {
  const codes = airports.filter(({ CityCode }) => CityCode === 'LON').map(({ AirportCode }) => AirportCode);
  expect(codes.sort()).toEqual(['LCY', 'LGW', 'LHR', 'LTN', 'SEN', 'STN']);
});
