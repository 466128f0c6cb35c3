import { UserAutomatedOfferState } from '@/basket/automatedOffers';
import {
  completeList,
  id,
  list,
  localTime,
  number,
  record,
  required,
  string,
  type ValueOf,
  withDefault,
} from '@/core/reply';
import { get, type SecurityHeaderModel } from '@/core/requests';
import { URL_USER_RECENT_BASKETS } from '@/core/settings';
import { utcTimestamp } from '../offer';

const Segment = record({
  DepartureDay: withDefault(localTime, ''),
  /** "08:30", shown as received. */
  DepartureTime: withDefault(string, ''),
  ArrivalTime: withDefault(string, ''),
  OriginAirportCode: withDefault(string, ''),
  DestinationAirportCode: withDefault(string, ''),
});
export type Segment = ValueOf<typeof Segment>;
/** The flights under one booking code. */
const Leg = record({
  Pnr: string,
  PassengerName: withDefault(string, ''),
  AirlineCode: withDefault(string, ''),
  Segments: required(completeList(Segment)),
});
export type Leg = ValueOf<typeof Leg>;
const RecentBasket = record({
  BasketId: required(id),
  ProductIds: list(id),
  /** The id of a `TripType`. */
  TripType: number,
  Legs: required(completeList(Leg)),
  /** Ids of a `UserAutomatedOfferState`. */
  RefundOfferState: withDefault(number, UserAutomatedOfferState.CannotEnterNewOffer.id),
  ReissueOfferState: withDefault(number, UserAutomatedOfferState.CannotEnterNewOffer.id),
  LastUpdatedDate: utcTimestamp,
});
export type RecentBasket = ValueOf<typeof RecentBasket>;
const RecentBasketsResponse = record({ UserRecentBaskets: withDefault(list(RecentBasket), []) });
export type RecentBasketsResponse = ValueOf<typeof RecentBasketsResponse>;

export const getUserRecentBaskets = (_: object, header: SecurityHeaderModel) =>
  get(
    URL_USER_RECENT_BASKETS,
    header,
    (body): RecentBasketsResponse => RecentBasketsResponse(body) ?? { UserRecentBaskets: [] },
  );
