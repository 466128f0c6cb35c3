import { type Area, type Call, refuse } from './api';
import { asTimeGoesBy, type Booking, bookingsOf, findBooking } from './bookings';
import { moment, now } from './clock';
import { flightOf } from './flightBasket';
import type { Product, Ticket } from './flightProducts';
import { kept, newId } from './kept';
import { ordered } from './orders';

/** What the agency was asked to do with one ticket; it goes out as it stands. */
export interface TicketOffer {
  readonly Id: number;
  /** The tickets of one demand share it. */
  readonly Reference: string;
  readonly BasketId: number;
  readonly OfferType: number;
  LastStatus: number;
  LastModifiedDate: string;
  readonly EntryDate: string;
  readonly ProductId: number;
  readonly ProductItemId: number;
  readonly Data: Record<string, string>;
}
export const kinds = { refund: 1, change: 2 } as const;
export const steps = {
  waiting: 1,
  withdrawn: 2,
  refused: 4,
  taken: 5,
  prepared: 6,
  expired: 7,
  declined: 8,
  accepted: 9,
  working: 12,
  done: 13,
} as const;
const open: readonly number[] = [steps.waiting, steps.taken, steps.prepared, steps.accepted, steps.working];
export const isOpen = ({ LastStatus }: TicketOffer) => open.includes(LastStatus);

/** What the agency does for each kind of demand. */
interface Desk {
  /** The price that the traveller is told for each ticket; none when the airline's rules allow nothing. */
  readonly price: (booking: Booking, offer: TicketOffer) => object | undefined;
  readonly finish?: (booking: Booking, offer: TicketOffer) => unknown;
}
const desks = new Map<number, Desk>();
export const setDesk = (kind: number, desk: Desk) => desks.set(kind, desk);

const minute = 60_000;
/** How long the agency takes for each step. */
const after: Readonly<Record<number, number>> = {
  [steps.waiting]: 2 * minute,
  [steps.taken]: 3 * minute,
  [steps.accepted]: minute,
  [steps.working]: 4 * minute,
};
const offers = kept('ticketOffers', () => [] as TicketOffer[]);
/** Of which booking each session has asked last: who pays for a change names none. */
const looked = kept('lookedAt', () => ({}) as Record<string, number>);
export const lookedAt = ({ key, session }: Call<unknown>) => looked(key)[session.id];
/** A new session goes on where the one before it was. */
export const lookOn = (key: string, from: string | undefined, to: string) => {
  const booking = looked(key)[from ?? ''];
  if (booking !== undefined) looked(key)[to] = booking;
};
const put = (offer: TicketOffer, status: number, time: string) => {
  offer.LastStatus = status;
  offer.LastModifiedDate = time;
};

function work(key: string, offer: TicketOffer): number {
  const booking = bookingsOf(key).find(({ id }) => id === offer.BasketId)!;
  const desk = desks.get(offer.OfferType)!;
  if (offer.LastStatus === steps.waiting) return steps.taken;
  if (offer.LastStatus === steps.accepted) return steps.working;
  if (offer.LastStatus === steps.working) {
    desk.finish?.(booking, offer);
    return steps.done;
  }
  const refusal = ordered({ key }, 'offerRefused');
  if (refusal) return Number(refusal.value ?? steps.refused);
  const price = desk.price(booking, offer);
  if (!price) return steps.refused;
  const id = `${offer.ProductItemId}`;
  offer.Data[id] = JSON.stringify({ ...JSON.parse(offer.Data[id] ?? '{}'), ...price });
  return steps.prepared;
}
/** The offers of a test key, as far as the agency has come with them by now. */
export function offersOf(key: string): readonly TicketOffer[] {
  bookingsOf(key);
  return offers(key);
}
let isAtWork = false;
asTimeGoesBy((key) => {
  // It looks at bookings itself
  if (isAtWork) return;
  isAtWork = true;
  try {
    for (const offer of offers(key))
      for (;;) {
        const due = Date.parse(offer.LastModifiedDate) + (after[offer.LastStatus] ?? Number.POSITIVE_INFINITY);
        // A change waits for its payment, not for the agency
        if (!(due <= now(key)) || (offer.OfferType === kinds.change && offer.LastStatus >= steps.accepted)) break;
        put(offer, work(key, offer), new Date(due).toISOString());
      }
  } finally {
    isAtWork = false;
  }
});
export const openOffersOf = ({ id, key }: Booking) =>
  offersOf(key).filter((offer) => offer.BasketId === id && isOpen(offer));
/** The flights to a place, as long as somebody can still do something with them. */
export const flightTo = (key: string, destination: string) => {
  const all = bookingsOf(key).flatMap((booking) =>
    (booking.flight?.products ?? []).map((product) => ({ booking, product })),
  );
  return all.findLast(({ product }) => product.Legs[0]!.Segments.at(-1)!.Destination === destination)!;
};
export const settle = (key: string, offer: TicketOffer, status: number) => put(offer, status, moment(key));

interface Asked {
  readonly kind: number;
  readonly tickets: readonly {
    readonly product: Product;
    readonly ticket: Ticket;
    readonly data: TicketOffer['Data'];
  }[];
}
/** Enters a demand: an offer for each ticket. */
export function demand(booking: Booking, { kind, tickets }: Asked, status: number = steps.waiting) {
  const { id, key, travellers } = booking;
  const Reference = `${newId(key)}`;
  const time = moment(key);
  for (const { product, ticket, data } of tickets) {
    const { FirstName = '', LastName = '' } = travellers.find(({ Id }) => Id === ticket.PassengerId) ?? {};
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

export const canBeAsked = ({ TicketStatus }: Ticket) =>
  ['Booking', 'Reissue', 'PartialRefunded'].includes(TicketStatus);
/** The products that are flown: a change has replaced the others. The earliest first. */
export const flownOf = (booking: Booking) => {
  const first = ({ Legs }: Product) => Legs[0]!.Segments[0]!.DepartureDate;
  return flightOf(booking)
    .products.filter(({ Tickets }) => Tickets.some(({ TicketStatus }) => TicketStatus !== 'BookingToReissue'))
    .sort((a, b) => first(a).localeCompare(first(b)));
};
/** An airport's own time, read as Turkey's. */
export const hoursUntil = ({ Legs }: Product, key: string) =>
  (Date.parse(`${Legs[0]!.Segments[0]!.DepartureDate}+03:00`) - now(key)) / (60 * minute);

/** Of which ways the tickets are asked for: 1 there, 2 back, 3 both. */
export function wantedTickets(booking: Booking, way: number, passengerIds: readonly number[]) {
  const isWanted = (one: Ticket) => canBeAsked(one) && passengerIds.includes(one.PassengerId ?? 0);
  const products = flownOf(booking).filter(({ Tickets }) => Tickets.some(isWanted));
  if (!products.length) return refuse('ErrorCodeAutomatedOffer', 'NoPassengerSelected');
  const wanted = way === 3 ? products : [products[way === 2 && products.length > 1 ? products.length - 1 : 0]!];
  return wanted.flatMap((product) =>
    product.Tickets.filter(isWanted).map((ticket) => ({
      product,
      ticket,
      way: products.length === 1 ? way : products.indexOf(product) + 1,
    })),
  );
}
export function checkFree(booking: Booking) {
  if (openOffersOf(booking).length) refuse('ErrorCodeAutomatedOffer', 'ActiveOfferExistsCannotInsertNew');
}
/** A demand that is sent again is the same one, until it has ended. */
export const endedOf = ({ id, key }: Booking) =>
  offersOf(key).filter((offer) => offer.BasketId === id && !isOpen(offer)).length;

const timeout = 600;
/** What travellers may answer, and when. */
function answer(key: string, offer: TicketOffer, status: number) {
  if (offer.LastStatus === status) return;
  const isOld = now(key) - Date.parse(offer.LastModifiedDate) >= timeout * minute;
  const from: Readonly<Record<number, boolean>> = {
    [steps.withdrawn]: offer.LastStatus === steps.waiting,
    [steps.declined]: offer.LastStatus === steps.prepared,
    [steps.accepted]: offer.LastStatus === steps.prepared && offer.OfferType === kinds.refund,
    [steps.expired]: isOpen(offer) && isOld,
  };
  if (from[status]) return settle(key, offer, status);
  if (offer.LastStatus === steps.done) refuse('ErrorCodeAutomatedOffer', 'CannotAcceptAfterFinalizedSuccesfully');
  if (status === steps.withdrawn) refuse('ErrorCodeAutomatedOffer', 'CannotCancelAfterWaitingOfferWithWaitingCancel');
  refuse('ErrorCodeAutomatedOffer', 'ThereIsNoPreparedOffer');
}

const ticketOffers: Area = {
  'POST /v1/flight/offer/GetOffersByBasketId': (call: Call<{ BasketId?: number; OfferType?: number }>) => {
    const { BasketId, OfferType } = call.body;
    const { id, key } = findBooking(call, BasketId);
    looked(key)[call.session.id] = id;
    const Offers = offersOf(key).filter((offer) => offer.BasketId === id && offer.OfferType === OfferType);
    return { body: { Offers, TimeoutInMinutes: timeout } };
  },
  'POST /v1/flight/offer/UpdateOfferStatus': (call: Call<{ OfferId?: number; Status?: number }>) => {
    const { OfferId, Status = 0 } = call.body;
    const offer = offersOf(call.key).find(({ Id }) => Id === OfferId) ?? refuse('ErrorCodeAll', 'InputInvalidError');
    findBooking(call, offer.BasketId);
    answer(call.key, offer, Status);
    return {};
  },
  'POST /v1/flight/offer/UpdateOffersStatus': (
    call: Call<{ Reference?: string; BasketId?: number; Status?: number }>,
  ) => {
    const { Reference, BasketId, Status = 0 } = call.body;
    const { id, key } = findBooking(call, BasketId);
    const all = offersOf(key).filter((offer) => offer.BasketId === id && offer.Reference === Reference);
    if (!all.length) refuse('ErrorCodeAll', 'InputInvalidError');
    for (const offer of all) answer(key, offer, Status);
    return {};
  },
};
export default ticketOffers;
