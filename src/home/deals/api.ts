/*
 * Describes the replies of three deal services and sends the requests for them. Each reply is read
 * by a record built from field parsers, and the exported types are derived from these records, so
 * parser and type cannot drift apart. A list that cannot be read becomes an empty one, which
 * callers see as no deals and not as a failure.
 */
import {
  amount,
  boolean,
  isoCode,
  list,
  localTime,
  number,
  plainText,
  record,
  required,
  string,
  type ValueOf,
  withDefault,
} from '@/core/reply';
import { post, type SecurityHeaderModel } from '@/core/requests';
import { URL_CHEAPEST_FLIGHT_TO, URL_CHEAPEST_FLIGHTS, URL_GET_CAMPAIGNS } from '@/core/settings';

/**
 * Sent with all three requests.
 */
const callerId = 'LormoMobile';

/**
 * Field names must match the keys of the reply. Fields wrapped in required are those a flight
 * cannot do without; the others may be absent in the derived type.
 */
const CheapFlight = record({
  OriginCityCode: required(string),
  OriginCityName: plainText,
  DestinationCityCode: required(string),
  DestinationCityName: plainText,
  OutgoingDepartureDate: required(localTime),
  ImageURL: string,
  Price: required(amount),
  Currency: required(isoCode),
});
export type CheapFlight = ValueOf<typeof CheapFlight>;
const CheapFlightsResponse = record({ CheapFlights: list(CheapFlight) });

interface DealsArgs {
  readonly languageCode: string;
  readonly currencyCode: string;
  readonly originCityCode?: string;
}
/**
 * The currency code is put in upper case here, while the other two requests send it as given. At
 * most three flights are asked for.
 */
export const getCheapestFlights = (
  { languageCode, currencyCode, originCityCode }: DealsArgs,
  header: SecurityHeaderModel,
) =>
  post(
    URL_CHEAPEST_FLIGHTS,
    header,
    { languageCode, currencyCode: currencyCode.toUpperCase(), originCityCode, itemCount: 3, callerId },
    (body) => ({ flights: CheapFlightsResponse(body)?.CheapFlights ?? [] }),
  );

/**
 * The ids correspond to the plain number in a campaign's CampaignType field.
 */
export const CampaignType = { AirlineDeal: { id: 0 }, HotDeal: { id: 1 } } as const;
const DealCampaign = record({
  ImageUrl: string,
  Description: withDefault(plainText, ''),
  /** "899 TL", "%15" */
  Price: string,
  /** 0 on the last day. */
  DaysLeft: number,
  CampaignType: number,
  Parameters: record({ OriginCityCode: required(string), DestinationCityCode: required(string) }),
});
export type DealCampaign = ValueOf<typeof DealCampaign>;
const CampaignsResponse = record({ Campaigns: list(DealCampaign) });

export const getCampaigns = (
  { clientChannel, languageCode, currencyCode, originCityCode }: DealsArgs & { readonly clientChannel: number },
  header: SecurityHeaderModel,
) =>
  post(URL_GET_CAMPAIGNS, header, { clientChannel, languageCode, currencyCode, originCityCode, callerId }, (body) => ({
    campaigns: CampaignsResponse(body)?.Campaigns ?? [],
  }));

export const LocationCodeType = { Airport: 0, City: 1, Country: 2, Continent: 3 } as const;
const DealAirport = record({ AirportCode: required(string) });
/**
 * Arrival, duration, stops and seats are optional, and the deal card leaves out what is absent. An
 * absent airline becomes an empty object, so its fields can be read without a check.
 */
const HotDeal = record({
  Airline: withDefault(record({ AirlineCode: string, AirlineName: plainText }), {}),
  Origin: required(DealAirport),
  Destination: required(DealAirport),
  OutboundDepartureDate: required(localTime),
  OutboundArrivalDate: localTime,
  DurationInMinutes: number,
  NumStops: number,
  AdultNetFare: required(amount),
  Currency: required(isoCode),
  AvailableSeat: number,
  IsRefundable: boolean,
});
export type HotDeal = ValueOf<typeof HotDeal>;
const HotDeals = withDefault(list(HotDeal), []);

interface HotDealsArgs {
  readonly from: string;
  readonly to: string;
  readonly currency: string;
  readonly language: string;
}
export const getHotDeals = ({ from, to, currency, language }: HotDealsArgs, header: SecurityHeaderModel) => {
  // Both ends of the route are sent as city codes, so callers must not pass airport codes.
  const city = (code: string) => ({ code, locationCodeType: LocationCodeType.City });
  // Origins is a list even for one city, whereas the destination is a single object. The start
  // date is the moment of the call, written in UTC, so a repeated call asks from a later time.
  const form = {
    origins: [city(from)],
    destination: city(to),
    maxNumberOfResults: 8,
    startDate: new Date().toISOString(),
    tripType: 'OW',
    currency,
    language,
    callerId,
  };
  return post(URL_CHEAPEST_FLIGHT_TO, header, form, (body) => ({ items: HotDeals(body) }));
};
