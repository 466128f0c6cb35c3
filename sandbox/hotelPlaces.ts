import { publicRoute, type RouteHandlers } from './api';
import { inLanguage, type Language } from './content/language';
import { regions } from './hotelRegions';
import { getHotelGenerator } from './hotels';
import { findBestMatches, getHotelPlaces, getLanguage, normalizeText } from './places';
import { countryName, languages } from './world';

const most = 20;
const createId = (id: string) =>
  [...id].reduce((sum, letter) => (sum * 31 + letter.charCodeAt(0)) % 900_000, 7) + 100_000;
const row = (id: string, value: string, where: string, rating: number, HotelId = 0) => {
  const CityId = createId(id);
  return { label: `${value}, ${where}`, value, rating, id, HotelId, LocationId: CityId, CityId };
};

const wide = regions.map((region) => ({
  ...region,
  names: languages.map((language) => normalizeText(region.name[language])),
  weight: 8,
}));
const begins = (names: readonly string[], word: string) =>
  names.some((name) => name.startsWith(word) || name.includes(` ${word}`));
const folded = new Map<string, readonly string[]>();
const getNames = (hotel: string) => {
  const names = folded.get(hotel) ?? [normalizeText(hotel)];
  folded.set(hotel, names);
  return names;
};
/** Finds hotels by parts of their name and town: "mavi", "resort antalya". */
function hotels(term: string, language: Language, count: number) {
  const words = normalizeText(term)
    .split(/[^\p{L}\p{N}]+/u)
    .filter(Boolean);
  const found: ReturnType<typeof row>[] = [];
  for (const town of [...getHotelPlaces()].sort((a, b) => b.weight - a.weight)) {
    const all = getHotelGenerator(town);
    for (let number = 0; number < all.count; number++) {
      if (found.length === count) return found;
      const name = all.getName(number);
      const rest = words.filter((word) => !begins(getNames(name), word));
      if (rest.length === words.length || !rest.every((word) => begins(town.names, word))) continue;
      const id = all.getId(number);
      found.push(row(`${town.id}.${id}`, name, `${town.name(language)}, ${town.region(language)}`, town.rating, id));
    }
  }
  return found;
}

const places: RouteHandlers = {
  'GET /v1/meta/autocomplete/hotel': publicRoute(({ query }) => {
    const [term, language] = [query.get('term') ?? '', getLanguage(query)];
    const towns = findBestMatches([...wide, ...getHotelPlaces()], term, most).map((place) =>
      'towns' in place
        ? row(place.id, inLanguage(place.name, language), countryName('TR', language), 5)
        : row(place.id, place.name(language), place.region(language), place.rating),
    );
    return { body: [...towns, ...hotels(term, language, most - towns.length)] };
  }),
};
export default places;
