import dayjs from 'dayjs';
import { ActiveOfferStatusList, AutomatedOfferStatus } from '@/basket/automatedOffers';
import { post, type SecurityHeaderModel } from '@/core/requests';
import { URL_GET_OFFERS, URL_UPDATE_OFFER_STATUS, URL_UPDATE_OFFERS_STATUS } from '@/core/settings';
import { momentText } from '@/ui/dayText';

/** What the agency offers for one ticket. */
export interface Offer {
  readonly Id: number;
  /** The offers of one demand share it. */
  readonly Reference: number | string;
  readonly BasketId: number | string;
  /** The id of an `AutomatedOfferType`. */
  readonly OfferType: number;
  /** The id of an `AutomatedOfferStatus`. */
  readonly LastStatus: number;
  readonly LastModifiedDate: string;
  readonly EntryDate?: string;
  readonly ProductId: number;
  /** The ticket's. */
  readonly ProductItemId: number;
  readonly Data: {
    readonly TicketNo?: string;
    readonly Yolcu?: string;
    /** A value of `AutomatedOfferSegmentType`. */
    readonly Segmentler?: string;
    /** By the ticket's id: more about the offer, as JSON. */
    readonly [ticketId: string]: string | undefined;
  } | null;
}
export interface OffersReply {
  readonly Offers?: readonly Offer[];
  readonly TimeoutInMinutes?: number;
}

export const isActive = ({ LastStatus }: Offer) => ActiveOfferStatusList.includes(LastStatus);
/** In minutes: so long a priced offer waits for its answer. */
const patience = 600;
export const answerBy = ({ LastModifiedDate }: Offer, languageCode?: string) =>
  momentText(dayjs(LastModifiedDate).add(patience, 'minute'), languageCode);
export const hasStatus = ({ LastStatus }: Offer, ...names: readonly (keyof typeof AutomatedOfferStatus)[]) =>
  names.some((name) => AutomatedOfferStatus[name].id === LastStatus);

/** What an offer says of its ticket; nothing when it can't be read. */
export function detailsOf<Details extends object>({ Data, ProductItemId }: Offer): Partial<Details> {
  try {
    return JSON.parse(Data?.[ProductItemId] ?? '') ?? {};
  } catch {
    return {};
  }
}

interface Asked {
  readonly basketId?: number | string;
  readonly offerType: number;
}
/** Whoever pays for a change pays for the booking whose offers the session has asked for last. */
export const offersCall = ({ basketId, offerType }: Asked) => ({
  path: URL_GET_OFFERS,
  body: { BasketId: basketId, OfferType: offerType },
});
export const getOffers = (asked: Asked, header: SecurityHeaderModel) =>
  post(
    URL_GET_OFFERS,
    header,
    offersCall(asked).body,
    // A reply without a word doesn't say that there are none
    (body: OffersReply) => (Object.keys(body).length ? body : undefined),
    { needsBody: true },
  );

interface Answer {
  readonly offerId: number;
  readonly offerType: number;
  readonly status: number;
}
/** Answers one refund offer. */
export const updateOfferStatus = ({ offerId, offerType, status }: Answer, header: SecurityHeaderModel) =>
  post(URL_UPDATE_OFFER_STATUS, header, { OfferId: offerId, OfferType: offerType, Status: status });

interface DemandAnswer extends Pick<Offer, 'Reference' | 'BasketId'> {
  readonly status: number;
}
/** Answers all offers of a change together. */
export const updateOffersStatus = ({ Reference, BasketId, status }: DemandAnswer, header: SecurityHeaderModel) =>
  post(URL_UPDATE_OFFERS_STATUS, header, { Reference, BasketId, Status: status });
