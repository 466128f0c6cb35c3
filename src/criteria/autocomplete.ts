import { BaseResponse, type ExchangeResult, GetRequest } from '@/core/requests';
import { URL_BUS_AUTO_COMPLETE, URL_FLIGHT_AUTO_COMPLETE, URL_HOTEL_AUTO_COMPLETE } from '@/core/settings';
import { AirportAutoCompleteItem, BusLocationItem, HotelAutoCompleteItem } from './places';

export class AutoCompleteResponse<Item> extends BaseResponse {
  readonly items: readonly Item[];
  constructor(result: ExchangeResult<readonly object[]>, record: (from: object) => Item) {
    super(result);
    this.items = Array.isArray(result.body) ? result.body.map((item) => record(item)) : [];
  }
}
/** Goes without a session, so it answers at once also while the client signs in. */
const places =
  <Item>(path: string, record: (from: object) => Item) =>
  async (languageCode: string, term: string) => {
    const query = `languageCode=${encodeURIComponent(languageCode)}&term=${encodeURIComponent(term)}`;
    return new AutoCompleteResponse(await GetRequest<readonly object[]>(path, query), record);
  };

export const getFlightAutoComplete = places(URL_FLIGHT_AUTO_COMPLETE, AirportAutoCompleteItem);
export const getBusAutoComplete = places(URL_BUS_AUTO_COMPLETE, BusLocationItem);
export const getHotelAutoComplete = places(URL_HOTEL_AUTO_COMPLETE, HotelAutoCompleteItem);
