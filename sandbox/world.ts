import { readFileSync } from 'node:fs';
// The client's own lists: what it has a name for is what can be sold.
import * as lists from '../src/refdata/builtIn';
import { carriers } from './carriers';
import { changes } from './changes';
import type { Language } from './content/language';

export const languages: readonly Language[] = ['tr', 'en', 'de'];
export interface Airport {
  readonly code: string;
  readonly city: string;
  readonly country: string;
  readonly latitude: number;
  readonly longitude: number;
  readonly zone: string;
  /** How many people fly there, from 0 (an island's strip) to 1 (a world hub). */
  readonly size: number;
}

type Names = Readonly<Record<string, string>>;
const nameIn = (names: Names) => (code: string, language: Language) => names[code + language] ?? code;
export const cityName = nameIn(lists.localizedAirportCities);
const newNames: Names = Object.fromEntries(
  changes.LocalizedAirports.map((row) => [row.AirportCode + row.LanguageCode.toLowerCase(), row.AirportName]),
);
/** An airport that is its city's only one bears the city's name. */
export const airportName = (code: string, language: Language) =>
  newNames[code + language] ?? nameIn(lists.localizedAirports)(code, language);
export const countryName = nameIn(lists.localizedCountries);

/** Passengers a year, in millions. */
const traffic: Readonly<Record<string, number>> = JSON.parse(readFileSync('sandbox/data/traffic.json', 'utf8'));
const bases = new Set(carriers.flatMap((carrier) => carrier.bases));
const sizeOf = (code: string) => {
  const size = Math.min(1, Math.max(0.05, (Math.log10(traffic[code] ?? 0.05) + 1.5) / 3.4));
  return bases.has(code) ? Math.max(size, 0.6) : size;
};
export const airports: ReadonlyMap<string, Airport> = new Map(
  [...Object.values(lists.airports), ...changes.Airports]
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
        size: sizeOf(row.AirportCode),
      },
    ]),
);
/** The airport, or all those of a city. */
export const airportsOf = (code: string, isCity = false): Airport[] =>
  [...airports.values()].filter((one) => (isCity ? one.city : one.code) === code);

interface Point {
  readonly latitude: number;
  readonly longitude: number;
}
/** Along the great circle, in km. */
export function distance(a: Point, b: Point): number {
  const turn = Math.PI / 180;
  const half = (x: number) => Math.sin((x * turn) / 2) ** 2;
  const h =
    half(b.latitude - a.latitude) +
    Math.cos(a.latitude * turn) * Math.cos(b.latitude * turn) * half(b.longitude - a.longitude);
  return 12_742 * Math.asin(Math.sqrt(h));
}

const clocks = new Map<string, Intl.DateTimeFormat>();
const offsets = new Map<string, number>();
/** Minutes that a zone's clocks are ahead of universal time at noon of a day. */
export function clockOffset(zone: string, day: string): number {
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
/** The day that it is somewhere: "2026-12-24". Searches go by it: a test that puts the time forward leaves its client behind. */
export function todayIn(zone: string) {
  const time = Date.now();
  const ahead = clockOffset(zone, new Date(time).toISOString().slice(0, 10));
  return new Date(time + ahead * 60_000).toISOString().slice(0, 10);
}
