import dayjs from 'dayjs';
import { ActiveOfferStatusList, AutomatedOfferStatus } from '@/basket/automatedOffers';
import { post, type SecurityHeaderModel } from '@/core/requests';
import { URL_GET_OFFERS, URL_UPDATE_OFFER_STATUS, URL_UPDATE_OFFERS_STATUS } from '@/core/settings';
import { formatDateTime } from '@/ui/formatDay';

/** The agency's offer for one ticket. */
export interface Offer {
  readonly Id: number;
  /** Shared by all offers of a request. */
  readonly Reference: number | string;
  readonly BasketId: number | string;
  /** The id of an `AutomatedOfferType`. */
  readonly OfferType: number;
  /** The id of an `AutomatedOfferStatus`. */
  readonly LastStatus: number;
  readonly LastModifiedDate: string;
  readonly EntryDate?: string;
  readonly ProductId: number;
  /** The ticket id. */
  readonly ProductItemId: number;
  readonly Data: {
    readonly TicketNo?: string;
    readonly Yolcu?: string;
    /** A value of `AutomatedOfferSegmentType`. */
    readonly Segmentler?: string;
    /** Further offer details as JSON, by ticket id. */
    readonly [ticketId: string]: string | undefined;
  } | null;
}
export interface OffersResponse {
  readonly Offers?: readonly Offer[];
  readonly TimeoutInMinutes?: number;
}

export const isActive = ({ LastStatus }: Offer) => ActiveOfferStatusList.includes(LastStatus);
/** Minutes to answer a priced offer. */
const answerTimeout = 600;
export const formatAnswerDeadline = ({ LastModifiedDate }: Offer, languageCode?: string) =>
  formatDateTime(dayjs(LastModifiedDate).add(answerTimeout, 'minute'), languageCode);
export const hasStatus = ({ LastStatus }: Offer, ...names: readonly (keyof typeof AutomatedOfferStatus)[]) =>
  names.some((name) => AutomatedOfferStatus[name].id === LastStatus);

/** Returns an empty object if the details can't be parsed. */
export function parseOfferDetails<Details extends object>({ Data, ProductItemId }: Offer): Partial<Details> {
  try {
    return JSON.parse(Data?.[ProductItemId] ?? '') ?? {};
  } catch {
    return {};
  }
}

interface OffersArgs {
  readonly basketId?: number | string;
  readonly offerType: number;
}
/** A payment for a change applies to the booking whose offers the session fetched last. */
export const createOffersCall = ({ basketId, offerType }: OffersArgs) => ({
  path: URL_GET_OFFERS,
  body: { BasketId: basketId, OfferType: offerType },
});
export const getOffers = (args: OffersArgs, header: SecurityHeaderModel) =>
  post(
    URL_GET_OFFERS,
    header,
    createOffersCall(args).body,
    // An empty reply doesn't mean that there are no offers
    (body: OffersResponse) => (Object.keys(body).length ? body : undefined),
    { needsBody: true },
  );

interface OfferAnswerArgs {
  readonly offerId: number;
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
