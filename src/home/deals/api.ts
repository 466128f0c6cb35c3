import { post, type SecurityHeaderModel } from '@/core/requests';
import { URL_CHEAPEST_FLIGHT_TO, URL_CHEAPEST_FLIGHTS, URL_GET_CAMPAIGNS } from '@/core/settings';

const callerId = 'LormoMobile';

/** Times are local to the airport. */
export interface CheapFlight {
  readonly OriginCityCode: string;
  readonly OriginCityName: string;
  readonly DestinationCityCode: string;
  readonly DestinationCityName: string;
  readonly OutgoingDepartureDate: string;
  readonly ImageURL?: string;
  readonly Price: number;
  readonly Currency: string;
}
interface DealsArgs {
  readonly languageCode: string;
  readonly currencyCode: string;
  readonly originCityCode?: string;
}
export const getCheapestFlights = (
  { languageCode, currencyCode, originCityCode }: DealsArgs,
  header: SecurityHeaderModel,
) =>
  post(
    URL_CHEAPEST_FLIGHTS,
    header,
    { languageCode, currencyCode: currencyCode.toUpperCase(), originCityCode, itemCount: 3, callerId },
    (body?: { readonly CheapFlights?: readonly CheapFlight[] }) => ({ flights: body?.CheapFlights ?? [] }),
  );

export const CampaignType = { AirlineDeal: { id: 0 }, HotDeal: { id: 1 } } as const;
export interface DealCampaign {
  readonly ImageUrl?: string;
  readonly Description: string;
  readonly Price?: string | number;
  /** 0 on the last day. */
  readonly DaysLeft: number;
  readonly CampaignType: number;
  readonly Parameters?: { readonly OriginCityCode: string; readonly DestinationCityCode: string };
}
export const getCampaigns = (
  { clientChannel, languageCode, currencyCode, originCityCode }: DealsArgs & { readonly clientChannel: number },
  header: SecurityHeaderModel,
) =>
  post(
    URL_GET_CAMPAIGNS,
    header,
    { clientChannel, languageCode, currencyCode, originCityCode, callerId },
    (body?: { readonly Campaigns?: readonly DealCampaign[] }) => ({ campaigns: body?.Campaigns ?? [] }),
  );

export const LocationCodeType = { Airport: 0, City: 1, Country: 2, Continent: 3 } as const;
export interface HotDeal {
  readonly Airline: { readonly AirlineCode: string; readonly AirlineName: string };
  readonly Origin: { readonly AirportCode: string };
  readonly Destination: { readonly AirportCode: string };
  readonly OutboundDepartureDate: string;
  readonly OutboundArrivalDate: string;
  readonly DurationInMinutes: number;
  readonly NumStops: number;
  readonly AdultNetFare: number;
  readonly Currency: string;
  readonly AvailableSeat: number;
  readonly IsRefundable: boolean;
}
interface HotDealsArgs {
  readonly from: string;
  readonly to: string;
  readonly currency: string;
  readonly language: string;
}
export const getHotDeals = ({ from, to, currency, language }: HotDealsArgs, header: SecurityHeaderModel) => {
  const city = (code: string) => ({ code, locationCodeType: LocationCodeType.City });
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
  return post(URL_CHEAPEST_FLIGHT_TO, header, form, (body?: readonly HotDeal[]) => ({
    items: Array.isArray(body) ? (body as readonly HotDeal[]) : [],
  }));
};
