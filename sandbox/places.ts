import { type Area, open } from './api';
import type { Language } from './content/language';
import { towns } from './towns';
import { airportName, airports, cityName, countryName, languages } from './world';

/** Small plain letters, so that "istanbul" finds "İstanbul" and "munchen" finds "München". */
export const fold = (text: string) =>
  text
    .replaceAll('ı', 'i')
    .replaceAll('ß', 'ss')
    .replace(/ø/gi, 'o')
    .normalize('NFD')
    .replace(/\p{M}/gu, '')
    .toLowerCase();
export const slug = (text: string) =>
  fold(text)
    .replace(/[^a-z0-9]+/g, '-')
    .replace(/^-|-$/g, '');

interface Found {
  /** What it is looked for by, the most telling first. */
  readonly names: readonly string[];
  /** How much it is in demand; the first of equals. */
  readonly weight: number;
}
/** Best match first: whole names, then beginnings of the first name, of the others, of any word in them. */
export function best<Item extends Found>(items: readonly Item[], term: string, most = 20): Item[] {
  const wanted = fold(term).trim();
  const words = wanted.split(/[^\p{L}\p{N}]+/u).filter(Boolean);
  if (!words.length) return [];
  const rank = ({ names }: Found) => {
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
const named = (name: (language: Language) => string) => [...new Set(languages.map((language) => fold(name(language))))];

const airportWords = { tr: 'Havalimanı', en: 'Airport', de: 'Flughafen' };
const allWords = { tr: 'Tüm Havalimanları', en: 'All Airports', de: 'Alle Flughäfen' };

interface FlightPlace extends Found {
  readonly code: string;
  readonly id: string;
  readonly country: string;
  readonly isCity: boolean;
  readonly city: string;
}
let known: FlightPlace[] | undefined;
function flightPlaces(): FlightPlace[] {
  if (known) return known;
  const cities = new Map<string, number>();
  for (const { city } of airports.values()) cities.set(city, (cities.get(city) ?? 0) + 1);
  known = [...airports.values()].flatMap(({ code, city, country, size }) => {
    const cityNames = named((language) => cityName(city, language));
    const countryNames = named((language) => countryName(country, language));
    // An agency in Turkey: its own country comes first.
    const weight = size + (country === 'TR' ? 0.6 : 0);
    const place = { country, city };
    const one = {
      ...place,
      code,
      id: slug(`${cityName(city, 'tr')} ${airportName(code, 'tr')} havalimanı`),
      isCity: false,
      names: [...cityNames, fold(code), ...named((language) => airportName(code, language)), ...countryNames],
      weight,
    };
    const isShared = (cities.get(city) ?? 0) > 1;
    cities.delete(city);
    if (!isShared) return one;
    const all = {
      ...place,
      code: city,
      id: slug(`${cityName(city, 'tr')} tüm havalimanları`),
      isCity: true,
      names: [...cityNames, fold(city), ...countryNames],
      weight: weight + 1,
    };
    return [all, one];
  });
  return known;
}
export const placeWithSlug = (id: string) => flightPlaces().find((place) => place.id === id);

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
/** Where buses leave from. */
export const terminals = towns
  .filter(({ hasTerminal }) => hasTerminal)
  .flatMap((town) =>
    (terminalNames[town.name] ?? [town.name]).map((name, at) => ({
      ...town,
      id: slug(name.replace(/ \(.*/, '')),
      value: town.province === town.name ? name : `${name} (${town.province})`,
      names: [fold(name), fold(town.province)],
      weight: town.rating - at / 10,
    })),
  );

export interface HotelPlace extends Found {
  readonly id: string;
  readonly latitude: number;
  readonly longitude: number;
  readonly zone: string;
  readonly rating: number;
  readonly name: (language: Language) => string;
  readonly region: (language: Language) => string;
}
let resorts: HotelPlace[] | undefined;
/** Towns with hotels: the Turkish ones, and the world's cities that have an airport. */
export function hotelPlaces(): HotelPlace[] {
  if (resorts) return resorts;
  const turkey = (language: Language) => countryName('TR', language);
  const own = towns.map(({ name, province, rating, latitude, longitude }) => ({
    id: slug(name),
    latitude,
    longitude,
    zone: 'Europe/Istanbul',
    rating,
    name: () => name,
    region: (language: Language) => (province === name ? turkey(language) : `${province}, ${turkey(language)}`),
    names: [fold(name), fold(province), ...named(turkey)],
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
      id: slug(`${name('en')} ${country}`),
      latitude,
      longitude,
      zone,
      rating: Math.ceil(size * 5),
      name,
      region,
      names: [...named(name), ...named(region)],
      weight: size * 5,
    });
  }
  resorts = [...own, ...abroad.values()];
  return resorts;
}

export const languageOf = (query: URLSearchParams) =>
  languages.find((language) => language === query.get('languageCode')?.toLowerCase()) ?? 'tr';

const places: Area = {
  'GET /v1/meta/autocomplete/flight': open(({ query }) => ({
    body: best(flightPlaces(), query.get('term') ?? '').map((place) => flightRow(place, languageOf(query))),
  })),
  'GET /v1/meta/autocomplete/bus': open(({ query }) => ({
    body: best(terminals, query.get('term') ?? '').map(({ id, value, rating }) => ({
      id,
      label: value,
      value,
      rating,
    })),
  })),
};
export default places;
