import { list, unknown } from '@/core/reply';
import { get, type Reply } from '@/core/requests';
import { URL_BUS_AUTO_COMPLETE, URL_FLIGHT_AUTO_COMPLETE, URL_HOTEL_AUTO_COMPLETE } from '@/core/settings';
import { AirportAutoCompleteItem, BusLocationItem, HotelAutoCompleteItem } from './places';

export type FindPlaces<Item> = (languageCode: string, term: string) => Promise<Reply<readonly Item[]>>;

/** Needs no session, so it also works while one is being created. */
const createAutoComplete =
  <Item extends { readonly label: string; readonly value: string }>(
    path: string,
    createPlace: (from: unknown) => Item,
    key: keyof Item,
  ): FindPlaces<Item> =>
  (languageCode, term) => {
    const query = `languageCode=${encodeURIComponent(languageCode)}&term=${encodeURIComponent(term)}`;
    // Searches need the key, and users a name. Lists and forms show either of the two.
    const parse = (body: unknown) =>
      (list(unknown)(body) ?? [])
        .map(createPlace)
        .map((place) => ({ ...place, label: place.label || place.value, value: place.value || place.label }))
        .filter((place) => place[key] && place.label);
    return get(path, undefined, parse, query);
  };
export const getFlightAutoComplete = createAutoComplete(URL_FLIGHT_AUTO_COMPLETE, AirportAutoCompleteItem, 'code');
export const getBusAutoComplete = createAutoComplete(URL_BUS_AUTO_COMPLETE, BusLocationItem, 'id');
export const getHotelAutoComplete = createAutoComplete(URL_HOTEL_AUTO_COMPLETE, HotelAutoCompleteItem, 'id');
