/*
 * Stores refund and change requests as one offer per ticket and moves them from status to status
 * as time passes. `createOffers` adds them, a background job advances those that are due, and the
 * processor registered for the offer type supplies the price and, where it has one, the final
 * step. The routes list a booking's offers and apply the traveller's answers. Reading goes through
 * `getOffers`, which asks for the bookings before it returns the list. The due time depends on
 * both the status and its date, so the two are changed together in `setStatus`.
 */
import { type Call, type RouteHandlers, throwApiError } from './api';
import { type Booking, getBookings, registerBackgroundJob } from './bookings';
import { isoNow, now } from './clock';
import { getFlight } from './flightBasket';
import type { Product, Ticket } from './flightProducts';
import { keyedStore, newId } from './keyedStore';
import { takeScenario } from './scenarios';
import { findBooking, setActiveBooking } from './sessionBookings';

/** A refund or change request for one ticket, in the API's format. */
export interface TicketOffer {
  readonly Id: number;
  /** Shared by all tickets of a request. */
  readonly Reference: string;
  readonly BasketId: number;
  readonly OfferType: number;
  /**
   * Selects the processing time, which is counted from LastModifiedDate.
   */
  LastStatus: number;
  LastModifiedDate: string;
  readonly EntryDate: string;
  readonly ProductId: number;
  readonly ProductItemId: number;
  /**
   * Besides the entries set on creation, it holds the offered price as JSON text under the
   * ticket's Id.
   */
  readonly Data: Record<string, string>;
}
export const offerTypes = { refund: 1, change: 2 } as const;
/**
 * The order matters: the background job treats every status from `accepted` upwards as accepted.
 */
export const offerStatuses = {
  waiting: 1,
  withdrawn: 2,
  refused: 4,
  assigned: 5,
  prepared: 6,
  expired: 7,
  declined: 8,
  accepted: 9,
  processing: 12,
  done: 13,
} as const;
/**
 * An offer in one of these statuses blocks a new request for the booking; the remaining statuses
 * count as ended.
 */
const openStatuses: readonly number[] = [
  offerStatuses.waiting,
  offerStatuses.assigned,
  offerStatuses.prepared,
  offerStatuses.accepted,
  offerStatuses.processing,
];
const isOpenOffer = ({ LastStatus }: TicketOffer) => openStatuses.includes(LastStatus);

interface OfferProcessor {
  /** The price offered for a ticket; undefined if the airline's rules don't allow it. */
  readonly price: (booking: Booking, offer: TicketOffer) => object | undefined;
  /** Absent if the traveller's payment completes the offer. */
  readonly finish?: (booking: Booking, offer: TicketOffer) => unknown;
}
/**
 * By offer type. Registering a type again replaces its processor, and one must be registered
 * before an offer of that type becomes due.
 */
const offerProcessors = new Map<number, OfferProcessor>();
export const registerOfferProcessor = (kind: number, processor: OfferProcessor) => offerProcessors.set(kind, processor);

const minute = 60_000;
/** The agency's response times. */
const processingTimes: Readonly<Record<number, number>> = {
  [offerStatuses.waiting]: 2 * minute,
  [offerStatuses.assigned]: 3 * minute,
  [offerStatuses.accepted]: minute,
  [offerStatuses.processing]: 4 * minute,
};
const offers = keyedStore('ticketOffers', () => [] as TicketOffer[]);
/**
 * The caller passes the time, because the background job uses the moment a step was due and an
 * answer uses the current time.
 */
const setStatus = (offer: TicketOffer, status: number, time: string) => {
  offer.LastStatus = status;
  offer.LastModifiedDate = time;
};

/**
 * Returns the next status without setting it. Waiting leads to assigned, accepted to processing
 * and processing to done; an assigned offer is either prepared or refused.
 */
function processOffer(key: string, offer: TicketOffer): number {
  const booking = getBookings(key).find(({ id }) => id === offer.BasketId)!;
  const processor = offerProcessors.get(offer.OfferType)!;
  if (offer.LastStatus === offerStatuses.waiting) return offerStatuses.assigned;
  if (offer.LastStatus === offerStatuses.accepted) return offerStatuses.processing;
  if (offer.LastStatus === offerStatuses.processing) {
    // `finish` exists here, because the background job stops at accepted offers whose processor
    // has none.
    processor.finish!(booking, offer);
    return offerStatuses.done;
  }
  // Only assigned offers get this far. The scenario is taken before the price is asked for, and
  // its value can name a status other than `refused`.
  const refusal = takeScenario({ key }, 'offerRefused');
  if (refusal) return Number(refusal.value ?? offerStatuses.refused);
  const price = processor.price(booking, offer);
  if (!price) return offerStatuses.refused;
  const id = `${offer.ProductItemId}`;
  // Merges the price into what is already stored for the ticket, so other fields survive unless
  // the price has the same ones.
  offer.Data[id] = JSON.stringify({ ...JSON.parse(offer.Data[id] ?? '{}'), ...price });
  return offerStatuses.prepared;
}
/** The offers of a test key, updated to the current time. */
export function getOffers(key: string): readonly TicketOffer[] {
  // Called for its effect and not its result: it has to come before the list is read, so that due
  // offers have been advanced.
  getBookings(key);
  return offers(key);
}
/**
 * Needed because `processOffer` asks for the bookings itself while the job is running.
 */
let isProcessing = false;
registerBackgroundJob((key) => {
  // Prevents recursion
  if (isProcessing) return;
  isProcessing = true;
  try {
    // Repeats for each offer until nothing is due, so a long pause is made up in one run. An offer
    // waiting since 12:00 and read at 12:06 is assigned as of 12:02 and prepared as of 12:05.
    for (const offer of offers(key))
      for (;;) {
        // Statuses without a processing time, such as `prepared` or `done`, get an infinite due
        // time and stay until something else changes them.
        const due =
          Date.parse(offer.LastModifiedDate) + (processingTimes[offer.LastStatus] ?? Number.POSITIVE_INFINITY);
        const isAccepted = offer.LastStatus >= offerStatuses.accepted;
        if (!(due <= now(key)) || (isAccepted && !offerProcessors.get(offer.OfferType)!.finish)) break;
        // Records the due time instead of the current one, so that the next step's waiting time
        // starts when this one should have ended.
        setStatus(offer, processOffer(key, offer), new Date(due).toISOString());
      }
  } finally {
    // Also reset when a processor throws; otherwise every later run would return at once.
    isProcessing = false;
  }
});
export const getOpenOffers = ({ id, key }: Booking) =>
  getOffers(key).filter((offer) => offer.BasketId === id && isOpenOffer(offer));
/** Finds the last booked flight to a destination. */
export const findFlightTo = (key: string, destination: string) => {
  const all = getBookings(key).flatMap((booking) =>
    (booking.flight?.products ?? []).map((product) => ({ booking, product })),
  );
  // Compares the end of the first leg only, so a return flight is found by its outbound
  // destination. The caller must know that such a flight is booked.
  return all.findLast(({ product }) => product.Legs[0]!.Segments.at(-1)!.Destination === destination)!;
};
export const updateStatus = (key: string, offer: TicketOffer, status: number) => setStatus(offer, status, isoNow(key));

interface OfferRequest {
  readonly kind: number;
  readonly tickets: readonly {
    readonly product: Product;
    readonly ticket: Ticket;
    readonly data: TicketOffer['Data'];
  }[];
}
/** One offer per ticket. */
export function createOffers(
  booking: Booking,
  { kind, tickets }: OfferRequest,
  status: number = offerStatuses.waiting,
) {
  const { id, key, travellers } = booking;
  // Shared by the whole request, which lets UpdateOffersStatus answer all its offers together.
  const Reference = `${newId(key)}`;
  // One time for all tickets, so their offers become due together.
  const time = isoNow(key);
  for (const { product, ticket, data } of tickets) {
    const { FirstName = '', LastName = '' } = travellers.find(({ Id }) => Id === ticket.PassengerId) ?? {};
    // `data` is spread last and can therefore override the ticket number and the name.
    offers(key).push({
      Id: newId(key),
      Reference,
      BasketId: id,
      OfferType: kind,
      LastStatus: status,
      LastModifiedDate: time,
      EntryDate: time,
      ProductId: product.Id,
      ProductItemId: ticket.Id,
      Data: { TicketNo: ticket.TicketNumber ?? '', Yolcu: `${FirstName} ${LastName}`, ...data },
    });
  }
}

export const canRequestOffer = ({ TicketStatus }: Ticket) =>
  ['Booking', 'Reissue', 'PartialRefunded'].includes(TicketStatus);
/** Excludes products replaced by a change. Earliest first. */
export const getActiveProducts = (booking: Booking) => {
  // These are local times in text form, so comparing the text sorts them by time. Sorting works on
  // the filtered copy and leaves the flight's own order alone.
  const first = ({ Legs }: Product) => Legs[0]!.Segments[0]!.DepartureDate;
  return getFlight(booking)
    .products.filter(({ Tickets }) => Tickets.some(({ TicketStatus }) => TicketStatus !== 'BookingToReissue'))
    .sort((a, b) => first(a).localeCompare(first(b)));
};
/** Treats local time as Turkish time. */
export const getHoursUntil = ({ Legs }: Product, key: string) =>
  (Date.parse(`${Legs[0]!.Segments[0]!.DepartureDate}+03:00`) - now(key)) / (60 * minute);

/** `direction`: 1 outbound, 2 return, 3 both. */
export function findRequestedTickets(booking: Booking, direction: number, passengerIds: readonly number[]) {
  const isWanted = (one: Ticket) => canRequestOffer(one) && passengerIds.includes(one.PassengerId ?? 0);
  const products = getActiveProducts(booking).filter(({ Tickets }) => Tickets.some(isWanted));
  if (!products.length) return throwApiError('ErrorCodeAutomatedOffer', 'NoPassengerSelected');
  // For the return, the last product is taken if there are several. A single product is used for
  // any direction, since it may contain both legs.
  const wanted =
    direction === 3 ? products : [products[direction === 2 && products.length > 1 ? products.length - 1 : 0]!];
  // With one product the requested direction is passed on; with several it follows from the
  // position, so the second product gets 2.
  return wanted.flatMap((product) =>
    product.Tickets.filter(isWanted).map((ticket) => ({
      product,
      ticket,
      direction: products.length === 1 ? direction : products.indexOf(product) + 1,
    })),
  );
}
export function assertNoOpenOffer(booking: Booking) {
  if (getOpenOffers(booking).length) throwApiError('ErrorCodeAutomatedOffer', 'ActiveOfferExistsCannotInsertNew');
}
/** Number of ended offers, which distinguishes a new request from a repeated one. */
export const getEndedOffers = ({ id, key }: Booking) =>
  getOffers(key).filter((offer) => offer.BasketId === id && !isOpenOffer(offer)).length;

/**
 * In minutes, that is 10 hours. Clients receive the same number as TimeoutInMinutes.
 */
const timeout = 600;
/** Throws if the status doesn't allow it. */
function applyAnswer(key: string, offer: TicketOffer, status: number) {
  // Repeating an answer changes nothing, not even the date.
  if (offer.LastStatus === status) return;
  const isOld = now(key) - Date.parse(offer.LastModifiedDate) >= timeout * minute;
  // Which answers are possible now. An offer can be accepted here only if it is a refund, and
  // expired only if it has been open in the same status for at least 600 minutes. Any status not
  // listed ends in one of the errors below.
  const from: Readonly<Record<number, boolean>> = {
    [offerStatuses.withdrawn]: offer.LastStatus === offerStatuses.waiting,
    [offerStatuses.declined]: offer.LastStatus === offerStatuses.prepared,
    [offerStatuses.accepted]: offer.LastStatus === offerStatuses.prepared && offer.OfferType === offerTypes.refund,
    [offerStatuses.expired]: isOpenOffer(offer) && isOld,
  };
  if (from[status]) return updateStatus(key, offer, status);
  if (offer.LastStatus === offerStatuses.done)
    throwApiError('ErrorCodeAutomatedOffer', 'CannotAcceptAfterFinalizedSuccesfully');
  if (status === offerStatuses.withdrawn)
    throwApiError('ErrorCodeAutomatedOffer', 'CannotCancelAfterWaitingOfferWithWaitingCancel');
  throwApiError('ErrorCodeAutomatedOffer', 'ThereIsNoPreparedOffer');
}

const ticketOffers: RouteHandlers = {
  'POST /v1/flight/offer/GetOffersByBasketId': (call: Call<{ BasketId?: number; OfferType?: number }>) => {
    const { BasketId, OfferType } = call.body;
    const booking = findBooking(call, BasketId);
    setActiveBooking(call, booking);
    const { id, key } = booking;
    const Offers = getOffers(key).filter((offer) => offer.BasketId === id && offer.OfferType === OfferType);
    return { body: { Offers, TimeoutInMinutes: timeout } };
  },
  'POST /v1/flight/offer/UpdateOfferStatus': (call: Call<{ OfferId?: number; Status?: number }>) => {
    const { OfferId, Status = 0 } = call.body;
    const offer =
      getOffers(call.key).find(({ Id }) => Id === OfferId) ?? throwApiError('ErrorCodeAll', 'InputInvalidError');
    findBooking(call, offer.BasketId);
    applyAnswer(call.key, offer, Status);
    return {};
  },
  'POST /v1/flight/offer/UpdateOffersStatus': (
    call: Call<{ Reference?: string; BasketId?: number; Status?: number }>,
  ) => {
    const { Reference, BasketId, Status = 0 } = call.body;
    const { id, key } = findBooking(call, BasketId);
    const all = getOffers(key).filter((offer) => offer.BasketId === id && offer.Reference === Reference);
    if (!all.length) throwApiError('ErrorCodeAll', 'InputInvalidError');
    for (const offer of all) applyAnswer(key, offer, Status);
    return {};
  },
};
export default ticketOffers;
