/*
 * Answers the autocomplete request for hotel destinations with regions, towns and single hotels in
 * one list of rows. Regions and towns are matched first, and findHotels fills the rows that are
 * left. The id of a row is text that a hotel search takes as its destination, while the numeric
 * ids are derived from it.
 */
import { publicRoute, type RouteHandlers } from './api';
import { inLanguage, type Language } from './content/language';
import { regions } from './hotelRegions';
import { getHotelGenerator } from './hotels';
import { findBestMatches, getHotelPlaces, getLanguage, normalizeText } from './places';
import { countryName, languages } from './world';

const maxResults = 20;
/**
 * Hashes the text to a number from 100000 to 999999 that stays the same between runs: "kas" gives
 * 414486. Two texts can share a number.
 */
const createId = (id: string) =>
  [...id].reduce((sum, letter) => (sum * 31 + letter.charCodeAt(0)) % 900_000, 7) + 100_000;
/**
 * Regions and towns keep HotelId 0, which tells them from hotels.
 */
const createRow = (id: string, value: string, region: string, rating: number, HotelId = 0) => {
  const CityId = createId(id);
  return { label: `${value}, ${region}`, value, rating, id, HotelId, LocationId: CityId, CityId };
};

const regionPlaces = regions.map((region) => ({
  ...region,
  names: languages.map((language) => normalizeText(region.name[language])),
  weight: 8,
}));
/**
 * Matches beginnings of words only: "res" fits "mavi resort", but "sort" doesn't.
 */
const hasWordStart = (names: readonly string[], word: string) =>
  names.some((name) => name.startsWith(word) || name.includes(` ${word}`));
const nameCache = new Map<string, readonly string[]>();
const getNames = (hotel: string) => {
  const names = nameCache.get(hotel) ?? [normalizeText(hotel)];
  nameCache.set(hotel, names);
  return names;
};
/** Finds hotels by parts of their name and town: "mavi", "resort antalya". */
function findHotels(term: string, language: Language, count: number) {
  // Normalized like the names, then split at anything that is neither a letter nor a digit.
  const words = normalizeText(term)
    .split(/[^\p{L}\p{N}]+/u)
    .filter(Boolean);
  // At least one word must fit the hotel's name, and the town must cover the others. An empty term
  // therefore finds nothing. Heavier towns come first, since the search stops at count.
  const found: ReturnType<typeof createRow>[] = [];
  for (const town of [...getHotelPlaces()].sort((a, b) => b.weight - a.weight)) {
    const all = getHotelGenerator(town);
    for (let number = 0; number < all.count; number++) {
      if (found.length === count) return found;
      const name = all.getName(number);
      const otherWords = words.filter((word) => !hasWordStart(getNames(name), word));
      if (otherWords.length === words.length || !otherWords.every((word) => hasWordStart(town.names, word))) continue;
      const id = all.getId(number);
      found.push(
        createRow(`${town.id}.${id}`, name, `${town.name(language)}, ${town.region(language)}`, town.rating, id),
      );
    }
  }
  return found;
}

const places: RouteHandlers = {
  'GET /v1/meta/autocomplete/hotel': publicRoute(({ query }) => {
    const [term, language] = [query.get('term') ?? '', getLanguage(query)];
    const towns = findBestMatches([...regionPlaces, ...getHotelPlaces()], term, maxResults).map((place) =>
      'towns' in place
        ? createRow(place.id, inLanguage(place.name, language), countryName('TR', language), 5)
        : createRow(place.id, place.name(language), place.region(language), place.rating),
    );
    return { body: [...towns, ...findHotels(term, language, maxResults - towns.length)] };
  }),
};
export default places;
