import type { AirportAutoCompleteItem } from '@/criteria/places';
import type { Names } from '@/refdata/names';

/** Names the city in the user's language, which may have changed since the place was chosen. */
export function localizePlace(place: AirportAutoCompleteItem, names: Names): AirportAutoCompleteItem {
  const city = place.isCity ? undefined : names.city(place.code);
  // "İstanbul - Sabiha Gökçen (SAW)"
  return city && city !== place.code ? { ...place, value: place.value.replace(/^.+?(?= - | \()/, city) } : place;
}
