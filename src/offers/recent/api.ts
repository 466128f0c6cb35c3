import { get, type SecurityHeaderModel } from '@/core/requests';
import { URL_USER_RECENT_BASKETS } from '@/core/settings';

export interface Segment {
  readonly DepartureDay: string;
  readonly DepartureTime: string;
  readonly ArrivalTime: string;
  readonly OriginAirportCode: string;
  readonly DestinationAirportCode: string;
}
/** The flights under one booking code. */
export interface Leg {
  readonly Pnr: string;
  readonly PassengerName: string;
  readonly AirlineCode: string;
  readonly Segments: readonly Segment[];
}
export interface RecentBasket {
  readonly BasketId: number;
  readonly ProductIds: readonly number[];
  /** The id of a `TripType`. */
  readonly TripType: number;
  readonly Legs: readonly Leg[];
  /** Ids of a `UserAutomatedOfferState`. */
  readonly RefundOfferState: number;
  readonly ReissueOfferState: number;
  readonly LastUpdatedDate: string;
}
export interface RecentBasketsResponse {
  readonly UserRecentBaskets?: readonly RecentBasket[] | null;
}

export const getUserRecentBaskets = (_: object, header: SecurityHeaderModel) =>
  get(URL_USER_RECENT_BASKETS, header, (body: RecentBasketsResponse = {}) => body);
