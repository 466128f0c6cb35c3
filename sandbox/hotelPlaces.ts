import { type Area, open } from './api';
import { inLanguage, type Language } from './content/language';
import { regions } from './hotelRegions';
import { hotelsOf } from './hotels';
import { best, fold, hotelPlaces, languageOf } from './places';
import { countryName, languages } from './world';

const most = 20;
const codeOf = (id: string) =>
  [...id].reduce((sum, letter) => (sum * 31 + letter.charCodeAt(0)) % 900_000, 7) + 100_000;
const row = (id: string, value: string, where: string, rating: number, HotelId = 0) => {
  const CityId = codeOf(id);
  return { label: `${value}, ${where}`, value, rating, id, HotelId, LocationId: CityId, CityId };
};

const wide = regions.map((region) => ({
  ...region,
  names: languages.map((language) => fold(region.name[language])),
  weight: 8,
}));
const begins = (names: readonly string[], word: string) =>
  names.some((name) => name.startsWith(word) || name.includes(` ${word}`));
const folded = new Map<string, readonly string[]>();
const namesOf = (hotel: string) => {
  const names = folded.get(hotel) ?? [fold(hotel)];
  folded.set(hotel, names);
  return names;
};
/** Hotels of whose name a part is wanted, and of their town the rest: "mavi", "resort antalya". */
function hotels(term: string, language: Language, count: number) {
  const words = fold(term)
    .split(/[^\p{L}\p{N}]+/u)
    .filter(Boolean);
  const found: ReturnType<typeof row>[] = [];
  for (const town of [...hotelPlaces()].sort((a, b) => b.weight - a.weight)) {
    const all = hotelsOf(town);
    for (let number = 0; number < all.count; number++) {
      if (found.length === count) return found;
      const name = all.nameOf(number);
      const rest = words.filter((word) => !begins(namesOf(name), word));
      if (rest.length === words.length || !rest.every((word) => begins(town.names, word))) continue;
      const id = all.idOf(number);
      found.push(row(`${town.id}.${id}`, name, `${town.name(language)}, ${town.region(language)}`, town.rating, id));
    }
  }
  return found;
}

const places: Area = {
  'GET /v1/meta/autocomplete/hotel': open(({ query }) => {
    const [term, language] = [query.get('term') ?? '', languageOf(query)];
    const towns = best([...wide, ...hotelPlaces()], term, most).map((place) =>
      'towns' in place
        ? row(place.id, inLanguage(place.name, language), countryName('TR', language), 5)
        : row(place.id, place.name(language), place.region(language), place.rating),
    );
    return { body: [...towns, ...hotels(term, language, most - towns.length)] };
  }),
};
export default places;
