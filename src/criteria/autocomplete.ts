import { get, type Reply } from '@/core/requests';
import { URL_BUS_AUTO_COMPLETE, URL_FLIGHT_AUTO_COMPLETE, URL_HOTEL_AUTO_COMPLETE } from '@/core/settings';
import { AirportAutoCompleteItem, BusLocationItem, HotelAutoCompleteItem } from './places';

export type FindPlaces<Item> = (languageCode: string, term: string) => Promise<Reply<readonly Item[]>>;

/** Needs no session, so it also works while one is being created. */
const createAutoComplete =
  <Item>(path: string, record: (from: object) => Item): FindPlaces<Item> =>
  (languageCode, term) => {
    const query = `languageCode=${encodeURIComponent(languageCode)}&term=${encodeURIComponent(term)}`;
    const parse = (body?: unknown) => (Array.isArray(body) ? body.map((item) => record(item)) : []);
    return get(path, undefined, parse, query);
  };
export const getFlightAutoComplete = createAutoComplete(URL_FLIGHT_AUTO_COMPLETE, AirportAutoCompleteItem);
export const getBusAutoComplete = createAutoComplete(URL_BUS_AUTO_COMPLETE, BusLocationItem);
export const getHotelAutoComplete = createAutoComplete(URL_HOTEL_AUTO_COMPLETE, HotelAutoCompleteItem);
