import { type Id, id, number, record, string, transform, withDefault } from '@/core/reply';
import { post, type SecurityHeaderModel } from '@/core/requests';
import { queryApi } from '@/core/session';
import {
  URL_PRICE_MESSAGE_CHEAPEST_ZELVI_FLIGHT,
  URL_PRICE_MESSAGE_CHEAPNESS_PERCENTAGE,
  URL_PRICE_MESSAGE_DONT_MISS_CHEAP_FLIGHT,
} from '@/core/settings';
import type { Thunk } from '@/core/state';
import type { FlightSearchCriteria } from '@/criteria/flightSearch';
import type { SearchResults } from './searchResults';
import type { PriceMessage } from './slice';
import { SET_FLIGHT_PRICE_MESSAGES } from './slice';

interface PriceData {
  readonly departureDay: string;
  readonly returnDay: string | null;
  readonly langCode: string;
  readonly currency: string;
  readonly cheapestPrice: number;
  readonly originSlug: Id;
  readonly destinationSlug: Id;
  /** How much cheaper the cheapest Zelvi flight is, in percent. */
  readonly difference: number;
}
const MessageResponse = transform(
  record({ Message: withDefault(string, ''), Priority: withDefault(number, 0), Type: withDefault(id, '') }),
  ({ Message, Priority, Type }): PriceMessage => ({ message: Message, priority: Priority, type: Type }),
);
const createMessageCall =
  (path: string, withDifference = false) =>
  (data: PriceData, header: SecurityHeaderModel) =>
    post(
      path,
      header,
      {
        DepartureDay: data.departureDay,
        ReturnDay: data.returnDay,
        ...(withDifference && { Difference: data.difference }),
        LanguageCode: data.langCode,
        Currency: data.currency,
        CheapestPrice: data.cheapestPrice,
        OriginSlug: data.originSlug,
        DestinationSlug: data.destinationSlug,
      },
      MessageResponse,
    );
const getDontMissCheapFlightMessage = createMessageCall(URL_PRICE_MESSAGE_DONT_MISS_CHEAP_FLIGHT);
const getCheapnessPercentageMessage = createMessageCall(URL_PRICE_MESSAGE_CHEAPNESS_PERCENTAGE);
const getCheapestZelviFlightMessage = createMessageCall(URL_PRICE_MESSAGE_CHEAPEST_ZELVI_FLIGHT, true);

const formatAmericanDate = (day: string) => `${day.slice(5)}-${day.slice(0, 4)}`;
export const createPriceData = (
  { departures }: SearchResults,
  { originDestination, date, tripType }: FlightSearchCriteria,
  langCode: string,
  currency: string,
): PriceData => {
  /** Infinity without offers, in which case no difference is sent. */
  const getCheapestFare = (isZelvi: boolean) =>
    Math.min(...departures.filter(({ leg }) => !!leg.IsZelviLeg === isZelvi).map(({ price }) => price));
  const [zelvi, others] = [getCheapestFare(true), getCheapestFare(false)];
  return {
    departureDay: formatAmericanDate(date.departure),
    returnDay: tripType.roundTrip.isSelected ? formatAmericanDate(date.return) : null,
    langCode,
    currency,
    cheapestPrice: Math.min(zelvi, others),
    originSlug: originDestination.origin.id,
    destinationSlug: originDestination.destination.id,
    difference: ((others - zelvi) / others) * 100,
  };
};

/** Fetches messages about the prices of a one-way search. `isCurrent`: false once a newer search has started. */
export const fetchPriceMessages =
  (results: SearchResults, isCurrent: () => boolean): Thunk<Promise<void>> =>
  async (dispatch, getState) => {
    const { searchCriteria } = getState().Flight.search;
    if (results.isBundle || results.isRoundTrip || !results.departures.length || !searchCriteria) return;
    const { languageCode, currencyCode } = getState().SessionTracer.user;
    const data = createPriceData(results, searchCriteria, languageCode, currencyCode);
    const calls = [getDontMissCheapFlightMessage, getCheapnessPercentageMessage];
    if (data.difference > 0) calls.push(getCheapestZelviFlightMessage);
    const replies = await Promise.all(calls.map((call) => dispatch(queryApi(call, data))));
    const messages = replies.flatMap(({ data }) => (data?.message ? [data] : []));
    if (isCurrent()) dispatch(SET_FLIGHT_PRICE_MESSAGES([...messages].sort((a, b) => a.priority - b.priority)));
  };
