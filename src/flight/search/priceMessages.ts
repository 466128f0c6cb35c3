import { post, type SecurityHeaderModel } from '@/core/requests';
import { API_CALL } from '@/core/session';
import {
  URL_PRICE_MESSAGE_CHEAPEST_ZELVI_FLIGHT,
  URL_PRICE_MESSAGE_CHEAPNESS_PERCENTAGE,
  URL_PRICE_MESSAGE_DONT_MISS_CHEAP_FLIGHT,
} from '@/core/settings';
import type { Step } from '@/core/state';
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
  readonly originSlug: string;
  readonly destinationSlug: string;
  /** By how many percent the cheapest Zelvi flight undercuts the others. */
  readonly difference: number;
}
interface MessageReply {
  readonly Message?: string;
  readonly Priority?: number;
  readonly Type?: number | string;
}
const call =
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
      ({ Message: message = '', Priority: priority = 0, Type: type = '' }: MessageReply = {}): PriceMessage => ({
        message,
        priority,
        type,
      }),
    );
export const getDontMissCheapFlightMessage = call(URL_PRICE_MESSAGE_DONT_MISS_CHEAP_FLIGHT);
export const getCheapnessPercentageMessage = call(URL_PRICE_MESSAGE_CHEAPNESS_PERCENTAGE);
export const getCheapestZelviFlightMessage = call(URL_PRICE_MESSAGE_CHEAPEST_ZELVI_FLIGHT, true);

const american = (day: string) => `${day.slice(5)}-${day.slice(0, 4)}`;
export const priceData = (
  { departures }: SearchResults,
  { originDestination, date, tripType }: FlightSearchCriteria,
  langCode: string,
  currency: string,
): PriceData => {
  /** Infinite without an offer: then nothing is undercut. */
  const cheapest = (isZelvi: boolean) =>
    Math.min(...departures.filter(({ leg }) => !!leg.IsZelviLeg === isZelvi).map(({ price }) => price));
  const [zelvi, others] = [cheapest(true), cheapest(false)];
  return {
    departureDay: american(date.departure),
    returnDay: tripType.roundTrip.isSelected ? american(date.return) : null,
    langCode,
    currency,
    cheapestPrice: Math.min(zelvi, others),
    originSlug: originDestination.origin.id,
    destinationSlug: originDestination.destination.id,
    difference: ((others - zelvi) / others) * 100,
  };
};

/** Asks what the server has to say about the prices of a one-way search. `isCurrent`: no newer search has begun. */
export const fetchPriceMessages =
  (results: SearchResults, isCurrent: () => boolean): Step<Promise<void>> =>
  async (dispatch, getState) => {
    const { searchCriteria } = getState().Flight.search;
    if (results.isBundle || results.isRoundTrip || !results.departures.length || !searchCriteria) return;
    const { languageCode, currencyCode } = getState().SessionTracer.user;
    const data = priceData(results, searchCriteria, languageCode, currencyCode);
    const calls = [getDontMissCheapFlightMessage, getCheapnessPercentageMessage];
    if (data.difference > 0) calls.push(getCheapestZelviFlightMessage);
    const replies = await Promise.all(calls.map((ask) => dispatch(API_CALL(ask, data))));
    const messages = replies.flatMap(({ data }) => (data?.message ? [data] : []));
    if (isCurrent()) dispatch(SET_FLIGHT_PRICE_MESSAGES([...messages].sort((a, b) => a.priority - b.priority)));
  };
