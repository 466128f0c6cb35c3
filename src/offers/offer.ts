import dayjs from 'dayjs';
import { ActiveOfferStatusList, AutomatedOfferStatus } from '@/basket/automatedOffers';
import {
  type Id,
  id,
  list,
  number,
  type Reader,
  record,
  required,
  string,
  timestamp,
  transform,
  type ValueOf,
} from '@/core/reply';
import { post, type SecurityHeaderModel } from '@/core/requests';
import { URL_GET_OFFERS, URL_UPDATE_OFFER_STATUS, URL_UPDATE_OFFERS_STATUS } from '@/core/settings';
import { formatDateTime } from '@/ui/formatDay';

/** Offer times without a zone are in UTC. */
export const utcTimestamp = transform(timestamp, (time) => (/T[\d:.]+$/.test(time) ? `${time}Z` : time));

interface OfferData {
  readonly TicketNo?: string;
  /** The passenger's name. */
  readonly Yolcu?: string;
  /** A value of `AutomatedOfferSegmentType`. */
  readonly Segmentler?: string;
  /** Further offer details as JSON, by ticket id. */
  readonly [ticketId: string]: string | undefined;
}
const OfferData: Reader<OfferData | undefined> = (value) =>
  typeof value === 'object' && value
    ? Object.fromEntries(Object.entries(value).map(([name, text]) => [name, string(text)]))
    : undefined;
/** The agency's offer for one ticket. */
const Offer = record({
  Id: required(id),
  /** Shared by all offers of a request. */
  Reference: id,
  BasketId: id,
  /** The id of an `AutomatedOfferType`. */
  OfferType: number,
  /** The id of an `AutomatedOfferStatus`. */
  LastStatus: required(number),
  LastModifiedDate: utcTimestamp,
  EntryDate: utcTimestamp,
  ProductId: id,
  /** The ticket id. */
  ProductItemId: id,
  Data: OfferData,
});
export type Offer = ValueOf<typeof Offer>;
const readOffers = list(Offer);
const OffersReply = record({
  /** Some servers send `null` in place of an empty list. */
  Offers: (value) => (value === null ? [] : readOffers(value)),
  TimeoutInMinutes: number,
});
export interface OffersResponse {
  readonly Offers: readonly Offer[];
  readonly TimeoutInMinutes?: number;
}

export const isActive = ({ LastStatus }: Offer) => ActiveOfferStatusList.includes(LastStatus);
/** Minutes to answer a priced offer. */
export const answerTimeout = 600;
/** Undefined if unknown. */
export const formatAnswerDeadline = ({ LastModifiedDate: start }: Offer, languageCode?: string) =>
  start && formatDateTime(dayjs(start).add(answerTimeout, 'minute'), languageCode);
export const hasStatus = ({ LastStatus }: Offer, ...names: readonly (keyof typeof AutomatedOfferStatus)[]) =>
  names.some((name) => AutomatedOfferStatus[name].id === LastStatus);

/** Reads the details of an offer's ticket, which are JSON text. */
export function readOfferDetails<Details>(
  { Data, ProductItemId }: Offer,
  read: Reader<Details | undefined>,
): Partial<Details> {
  try {
    return read(JSON.parse(Data?.[`${ProductItemId}`] ?? '')) ?? {};
  } catch {
    return {};
  }
}

interface OffersArgs {
  readonly basketId?: Id;
  readonly offerType: number;
}
/** A payment for a change applies to the booking whose offers the session fetched last. */
export const createOffersCall = ({ basketId, offerType }: OffersArgs) => ({
  path: URL_GET_OFFERS,
  body: { BasketId: basketId, OfferType: offerType },
});
/** Fetches the refund or change offers of a booking. */
export const getOffers = (args: OffersArgs, header: SecurityHeaderModel) =>
  post(
    URL_GET_OFFERS,
    header,
    createOffersCall(args).body,
    (body): OffersResponse | undefined => {
      const { Offers, TimeoutInMinutes } = OffersReply(body) ?? {};
      // An empty reply doesn't mean that there are no offers
      if (!Offers && TimeoutInMinutes === undefined) return;
      const isRequestedType = ({ OfferType = args.offerType }: Offer) => OfferType === args.offerType;
      return { Offers: Offers?.filter(isRequestedType) ?? [], TimeoutInMinutes };
    },
    { needsBody: true },
  );

interface OfferAnswerArgs {
  readonly offerId: Id;
  readonly offerType: number;
  readonly status: number;
}
/** Answers one refund offer. */
export const updateOfferStatus = ({ offerId, offerType, status }: OfferAnswerArgs, header: SecurityHeaderModel) =>
  post(URL_UPDATE_OFFER_STATUS, header, { OfferId: offerId, OfferType: offerType, Status: status });

interface OffersAnswerArgs extends Pick<Offer, 'Reference' | 'BasketId'> {
  readonly status: number;
}
/** Answers all offers of a change together. */
export const updateOffersStatus = ({ Reference, BasketId, status }: OffersAnswerArgs, header: SecurityHeaderModel) =>
  post(URL_UPDATE_OFFERS_STATUS, header, { Reference, BasketId, Status: status });
