import { publicRoute, type RouteHandlers } from './api';
import type { Language } from './content/language';
import { towns } from './towns';
import { airportName, airports, cityName, countryName, languages } from './world';

/** Ignores case and accents: "istanbul" finds "İstanbul", "munchen" finds "München". */
export const normalizeText = (text: string) =>
  text
    .replaceAll('ı', 'i')
    .replaceAll('ß', 'ss')
    .replace(/ø/gi, 'o')
    .normalize('NFD')
    .replace(/\p{M}/gu, '')
    .toLowerCase();
const createSlug = (text: string) =>
  normalizeText(text)
    .replace(/[^a-z0-9]+/g, '-')
    .replace(/^-|-$/g, '');

interface Searchable {
  /** Search terms, the most specific first. */
  readonly names: readonly string[];
  /** Popularity, which decides between equal matches. */
  readonly weight: number;
}
/** Best match first: full names, then prefixes of the first name, of the other names, of any word. */
export function findBestMatches<Item extends Searchable>(items: readonly Item[], term: string, most = 20): Item[] {
  const wanted = normalizeText(term).trim();
  const words = wanted.split(/[^\p{L}\p{N}]+/u).filter(Boolean);
  if (!words.length) return [];
  const rank = ({ names }: Searchable) => {
    if (names.includes(wanted)) return 0;
    const at = names.findIndex((name) => name.startsWith(wanted));
    if (at >= 0) return 1 + at / 10;
    return words.every((word) => names.some((name) => name.startsWith(word) || name.includes(` ${word}`))) ? 3 : 9;
  };
  return items
    .map((item) => ({ item, rank: rank(item) }))
    .filter((found) => found.rank < 9)
    .sort((a, b) => a.rank - b.rank || b.item.weight - a.item.weight)
    .slice(0, most)
    .map(({ item }) => item);
}
const getSearchNames = (name: (language: Language) => string) => [
  ...new Set(languages.map((language) => normalizeText(name(language)))),
];

const airportWords = { tr: 'Havalimanı', en: 'Airport', de: 'Flughafen' };
const allWords = { tr: 'Tüm Havalimanları', en: 'All Airports', de: 'Alle Flughäfen' };

interface FlightPlace extends Searchable {
  readonly code: string;
  readonly id: string;
  readonly country: string;
  readonly isCity: boolean;
  readonly city: string;
}
let known: FlightPlace[] | undefined;
function getFlightPlaces(): FlightPlace[] {
  if (known) return known;
  const cities = new Map<string, number>();
  for (const { city } of airports.values()) cities.set(city, (cities.get(city) ?? 0) + 1);
  known = [...airports.values()].flatMap(({ code, city, country, size }) => {
    const cityNames = getSearchNames((language) => cityName(city, language));
    const countryNames = getSearchNames((language) => countryName(country, language));
    // Prefer Turkish airports.
    const weight = size + (country === 'TR' ? 0.6 : 0);
    const place = { country, city };
    const one = {
      ...place,
      code,
      id: createSlug(`${cityName(city, 'tr')} ${airportName(code, 'tr')} havalimanı`),
      isCity: false,
      names: [
        ...cityNames,
        normalizeText(code),
        ...getSearchNames((language) => airportName(code, language)),
        ...countryNames,
      ],
      weight,
    };
    const isShared = (cities.get(city) ?? 0) > 1;
    cities.delete(city);
    if (!isShared) return one;
    const all = {
      ...place,
      code: city,
      id: createSlug(`${cityName(city, 'tr')} tüm havalimanları`),
      isCity: true,
      names: [...cityNames, normalizeText(city), ...countryNames],
      weight: weight + 1,
    };
    return [all, one];
  });
  return known;
}
export const findPlaceBySlug = (id: string) => getFlightPlaces().find((place) => place.id === id);

function flightRow({ code, id, city, country, isCity }: FlightPlace, language: Language) {
  const town = cityName(city, language);
  const name = isCity ? allWords[language] : airportName(code, language);
  const where = `${town}, ${countryName(country, language)}`;
  const word = isCity || name.endsWith(airportWords[language]) ? '' : ` ${airportWords[language]}`;
  return {
    code,
    id,
    label: `${where} - ${name}${word} (${code})`,
    value: name === town ? `${town} (${code})` : `${town} - ${name} (${code})`,
    country,
    isCity,
  };
}

const terminalNames: Record<string, readonly string[]> = {
  Ankara: ['Ankara (Aşti)'],
  İstanbul: ['İstanbul Avrupa', 'İstanbul Anadolu', 'İstanbul Alibeyköy', 'İstanbul Dudullu'],
  İzmir: ['İzmir (İzotaş)'],
};
export const terminals = towns
  .filter(({ hasTerminal }) => hasTerminal)
  .flatMap((town) =>
    (terminalNames[town.name] ?? [town.name]).map((name, at) => ({
      ...town,
      id: createSlug(name.replace(/ \(.*/, '')),
      value: town.province === town.name ? name : `${name} (${town.province})`,
      names: [normalizeText(name), normalizeText(town.province)],
      weight: town.rating - at / 10,
    })),
  );

export interface HotelPlace extends Searchable {
  readonly id: string;
  readonly latitude: number;
  readonly longitude: number;
  readonly zone: string;
  readonly rating: number;
  readonly name: (language: Language) => string;
  readonly region: (language: Language) => string;
}
let resorts: HotelPlace[] | undefined;
/** Towns with hotels: all Turkish ones, and foreign cities with an airport. */
export function getHotelPlaces(): HotelPlace[] {
  if (resorts) return resorts;
  const turkey = (language: Language) => countryName('TR', language);
  const own = towns.map(({ name, province, rating, latitude, longitude }) => ({
    id: createSlug(name),
    latitude,
    longitude,
    zone: 'Europe/Istanbul',
    rating,
    name: () => name,
    region: (language: Language) => (province === name ? turkey(language) : `${province}, ${turkey(language)}`),
    names: [normalizeText(name), normalizeText(province), ...getSearchNames(turkey)],
    weight: rating + 2,
  }));
  const abroad = new Map<string, HotelPlace>();
  for (const { city, country, size, latitude, longitude, zone } of airports.values()) {
    if (country === 'TR' || size < 0.3 || abroad.has(city)) continue;
    const [name, region] = [
      (language: Language) => cityName(city, language),
      (language: Language) => countryName(country, language),
    ];
    abroad.set(city, {
      id: createSlug(`${name('en')} ${country}`),
      latitude,
      longitude,
      zone,
      rating: Math.ceil(size * 5),
      name,
      region,
      names: [...getSearchNames(name), ...getSearchNames(region)],
      weight: size * 5,
    });
  }
  resorts = [...own, ...abroad.values()];
  return resorts;
}

export const getLanguage = (query: URLSearchParams) =>
  languages.find((language) => language === query.get('languageCode')?.toLowerCase()) ?? 'tr';

const places: RouteHandlers = {
  'GET /v1/meta/autocomplete/flight': publicRoute(({ query }) => ({
    body: findBestMatches(getFlightPlaces(), query.get('term') ?? '').map((place) =>
      flightRow(place, getLanguage(query)),
    ),
  })),
  'GET /v1/meta/autocomplete/bus': publicRoute(({ query }) => ({
    body: findBestMatches(terminals, query.get('term') ?? '').map(({ id, value, rating }) => ({
      id,
      label: value,
      value,
      rating,
    })),
  })),
};
export default places;
