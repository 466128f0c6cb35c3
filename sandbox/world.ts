import { readFileSync } from 'node:fs';
// The client's own lists: only places that it can name are sold.
import * as lists from '../src/refdata/builtIn';
import { carriers } from './carriers';
import type { Language } from './content/language';
import { listUpdates } from './listUpdates';

export const languages: readonly Language[] = ['tr', 'en', 'de'];
export interface Airport {
  readonly code: string;
  readonly city: string;
  readonly country: string;
  readonly latitude: number;
  readonly longitude: number;
  readonly zone: string;
  /** Traffic from 0 (small airfield) to 1 (international hub). */
  readonly size: number;
}

type Names = Readonly<Record<string, string>>;
const createNameLookup = (names: Names) => (code: string, language: Language) => names[code + language] ?? code;
export const cityName = createNameLookup(lists.localizedAirportCities);
const newNames: Names = Object.fromEntries(
  listUpdates.LocalizedAirports.map((row) => [row.AirportCode + row.LanguageCode.toLowerCase(), row.AirportName]),
);
/** An airport without a name of its own uses the city's. */
export const airportName = (code: string, language: Language) =>
  newNames[code + language] ?? createNameLookup(lists.localizedAirports)(code, language);
export const countryName = createNameLookup(lists.localizedCountries);

/** Passengers per year, in millions. */
const traffic: Readonly<Record<string, number>> = JSON.parse(readFileSync('sandbox/data/traffic.json', 'utf8'));
const bases = new Set(carriers.flatMap((carrier) => carrier.bases));
const getAirportSize = (code: string) => {
  const size = Math.min(1, Math.max(0.05, (Math.log10(traffic[code] ?? 0.05) + 1.5) / 3.4));
  return bases.has(code) ? Math.max(size, 0.6) : size;
};
export const airports: ReadonlyMap<string, Airport> = new Map(
  [...Object.values(lists.airports), ...listUpdates.Airports]
    .filter(({ IsActive }) => IsActive)
    .map((row) => [
      row.AirportCode,
      {
        code: row.AirportCode,
        city: row.CityCode,
        country: row.CountryCode,
        latitude: row.Latitude,
        longitude: row.Longitude,
        zone: row.TimeZone,
        size: getAirportSize(row.AirportCode),
      },
    ]),
);
export const findAirports = (code: string, isCity = false): Airport[] =>
  [...airports.values()].filter((one) => (isCity ? one.city : one.code) === code);

interface Point {
  readonly latitude: number;
  readonly longitude: number;
}
/** Great-circle distance in km. */
export function getDistance(a: Point, b: Point): number {
  const turn = Math.PI / 180;
  const half = (x: number) => Math.sin((x * turn) / 2) ** 2;
  const h =
    half(b.latitude - a.latitude) +
    Math.cos(a.latitude * turn) * Math.cos(b.latitude * turn) * half(b.longitude - a.longitude);
  return 12_742 * Math.asin(Math.sqrt(h));
}

const clocks = new Map<string, Intl.DateTimeFormat>();
const offsets = new Map<string, number>();
/** UTC offset of a time zone in minutes, at noon of a day. */
export function getUtcOffset(zone: string, day: string): number {
  const name = `${zone} ${day}`;
  let minutes = offsets.get(name);
  if (minutes === undefined) {
    let clock = clocks.get(zone);
    if (!clock) {
      clock = new Intl.DateTimeFormat('en', { timeZone: zone, timeZoneName: 'longOffset' });
      clocks.set(zone, clock);
    }
    const text =
      clock.formatToParts(new Date(`${day}T12:00Z`)).find(({ type }) => type === 'timeZoneName')?.value ?? '';
    const [, sign = '+', hours = '0', rest = '0'] = /([+-])(\d+):?(\d*)/.exec(text) ?? [];
    minutes = (sign === '-' ? -1 : 1) * (60 * Number(hours) + Number(rest));
    offsets.set(name, minutes);
  }
  return minutes;
}
/** The current date in a time zone: "2026-12-24". Ignores a test's advanced clock, since the client doesn't know it. */
export function getToday(zone: string) {
  const time = Date.now();
  const ahead = getUtcOffset(zone, new Date(time).toISOString().slice(0, 10));
  return new Date(time + ahead * 60_000).toISOString().slice(0, 10);
}
