/*
 * Lets travellers ask for refunds of flight tickets and lists their recent baskets with what can
 * still be requested. A request creates offers through ticketOffers, which calls the processor
 * registered here to price them and later to pay them out. The quoted amount travels as JSON in
 * the offer's Data under the ticket's id, and the payout reads it from there. A seeder adds sample
 * offers, and the basket list derives its refund and change states from the same open offers.
 */
import { type Call, type RouteHandlers, throwApiError } from './api';
import { type Booking, getBookings, registerSeeder } from './bookings';
import { getFlight } from './flightBasket';
import { convert, roundToCents } from './money';
import { runOnce } from './runOnce';
import { findBooking } from './sessionBookings';
import { refundTickets } from './ticketChanges';
import {
  assertNoOpenOffer,
  canRequestOffer,
  createOffers,
  findFlightTo,
  findRequestedTickets,
  getActiveProducts,
  getEndedOffers,
  getHoursUntil,
  getOffers,
  getOpenOffers,
  offerStatuses,
  offerTypes,
  registerOfferProcessor,
  type TicketOffer,
} from './ticketOffers';

/**
 * Directions count from 1, so index 0 only fills the gap.
 */
const directionNames = ['', 'Departure', 'Return', 'All'];

/** Share of the fare that the airline keeps. */
const getFeeShare = (hours: number) => (hours >= 7 * 24 ? 0.2 : hours >= 24 ? 0.4 : 0.7);
/**
 * Returns undefined if the flight has left or the ticket is neither refundable nor insured.
 * Without insurance the tax comes back in full and the fare minus the fee: 1000 fare and 200 tax
 * at 48 hours give 1000 * 0.6 + 200 = 800. With insurance, a total of 1300 including 100 for the
 * insurance gives 0.9 * 1200 = 1080, whatever the time left.
 */
function calculateRefund(
  booking: Booking,
  { ProductId, ProductItemId }: Pick<TicketOffer, 'ProductId' | 'ProductItemId'>,
) {
  const product = getFlight(booking).products.find(({ Id }) => Id === ProductId)!;
  const ticket = product.Tickets.find(({ Id }) => Id === ProductItemId)!;
  const { RefundInsurancePrice, Currency } = ticket.PriceSummary;
  // A changed ticket costs the old price plus that of the change
  const all = getFlight(booking).products.flatMap(({ Tickets }) => Tickets);
  // Matches by ticket number instead of id, because the tickets of one change history share the
  // number but sit in different products.
  const own = all.filter(({ TicketNumber }) => TicketNumber === ticket.TicketNumber);
  const sum = (part: 'BaseFare' | 'Tax' | 'TotalFare') =>
    own.reduce((total, { PriceSummary }) => total + PriceSummary[part], 0);
  // The fee limits are inclusive: exactly 168 hours costs 20%, exactly 24 hours 40%, anything less
  // 70%.
  const hours = getHoursUntil(product, booking.key);
  const isInsured = booking.lines.some(({ label }) => label === 'refundInsurance');
  if (hours < 0 || !(product.IsRefundable || isInsured)) return undefined;
  // 90% of the price without the insurance
  const amount = isInsured
    ? 0.9 * (sum('TotalFare') - RefundInsurancePrice)
    : sum('BaseFare') * (1 - getFeeShare(hours)) + sum('Tax');
  // Rounded in the ticket's currency first, then converted, since the money goes back in the
  // booking's currency.
  const back = convert({ amount: roundToCents(amount), currency: Currency }, booking.currency);
  return { CustomerTotalFare: back.amount, CustomerCurrency: back.currency };
}
registerOfferProcessor(offerTypes.refund, {
  price: calculateRefund,
  // Pays the amount quoted earlier instead of calculating again, so a fee step passed since the
  // quote does not lower it.
  finish: (booking, { ProductItemId, Data }) => {
    const { CustomerTotalFare, CustomerCurrency } = JSON.parse(Data[ProductItemId]!);
    refundTickets(booking, [ProductItemId], { amount: CustomerTotalFare, currency: CustomerCurrency });
  },
});

/** Adds refunded tickets to the history, and an unanswered refund offer for the flight to Dalaman. */
registerSeeder((key) => {
  for (const booking of getBookings(key))
    for (const product of booking.flight?.products ?? []) {
      // These tickets are refunded already, so their offers start as done and carry no price.
      const tickets = product.Tickets.filter(({ TicketStatus }) => TicketStatus === 'Refunded');
      const ticketOffers = tickets.map((ticket) => ({ product, ticket, data: { Segmentler: 'All' } }));
      createOffers(booking, { kind: offerTypes.refund, tickets: ticketOffers }, offerStatuses.done);
    }
  const { booking, product } = findFlightTo(key, 'DLM');
  const ticket = product.Tickets.find(canRequestOffer)!;
  const offeredTicket = { ProductId: product.Id, ProductItemId: ticket.Id };
  // Uses the same calculation as a real request, so that finish can read the quote once it is
  // accepted.
  const data = { Segmentler: 'All', [ticket.Id]: JSON.stringify(calculateRefund(booking, offeredTicket)) };
  createOffers(booking, { kind: offerTypes.refund, tickets: [{ product, ticket, data }] }, offerStatuses.prepared);
});

interface RefundRequest {
  readonly BasketId?: number;
  readonly SegmentOffersByPassengers?: readonly {
    readonly SegmentType: number;
    readonly PassengerIds: readonly number[];
  }[];
}

/**
 * Requires a flight too, because the basket list goes on to read the booking's flight products.
 */
const isBought = ({ state, flight }: Booking) =>
  !!flight && ['paid', 'changed', 'partlyRefunded', 'refunded'].includes(state);
/** 1: available, 2: unavailable, 3: waits for the traveller, 4: waits for the agency. */
function getOfferState(booking: Booking, kind: number): number {
  // Own open offers decide first. An open offer of the other kind makes this one unavailable: a
  // priced refund gives 3 for refunds and 2 for changes.
  const open = getOpenOffers(booking);
  const own = open.filter(({ OfferType }) => OfferType === kind);
  if (own.length) return own.some(({ LastStatus }) => LastStatus === offerStatuses.prepared) ? 3 : 4;
  const isFree = !open.length && !getFlight(booking).isZelvi;
  return isFree && getActiveProducts(booking).some(({ Tickets }) => Tickets.some(canRequestOffer)) ? 1 : 2;
}
/**
 * Groups flights by booking code: out and back under one code make one entry in Legs, yet TripType
 * is 1 because it counts the products' legs.
 */
function createRecentBasket(booking: Booking) {
  const products = getActiveProducts(booking);
  const contact = booking.travellers.find(({ IsContact }) => IsContact) ?? booking.travellers[0]!;
  const codes = [...new Set(products.map(({ BookingCode }) => BookingCode))];
  const Legs = codes.map((Pnr) => {
    const segments = products
      .filter(({ BookingCode }) => BookingCode === Pnr)
      .flatMap((product) => product.Legs.flatMap(({ Segments }) => Segments));
    return {
      Pnr,
      PassengerName: `${contact.FirstName} ${contact.LastName}`,
      AirlineCode: segments[0]!.MarketingAirline,
      Segments: segments.map(({ DepartureDate, ArrivalDate, Origin, Destination }) => ({
        DepartureDay: DepartureDate,
        DepartureTime: DepartureDate.slice(11, 16),
        ArrivalTime: ArrivalDate.slice(11, 16),
        OriginAirportCode: Origin,
        DestinationAirportCode: Destination,
      })),
    };
  });
  const own = getOffers(booking.key).filter(({ BasketId }) => BasketId === booking.id);
  // sort() compares as text, so the history and offer times must share a format whose text order
  // is the time order. The booking needs at least one history entry.
  const times = [booking.history.at(-1)!.at, ...own.map(({ LastModifiedDate }) => LastModifiedDate)];
  return {
    BasketId: booking.id,
    ProductIds: products.map(({ Id }) => Id),
    TripType: products.flatMap((product) => product.Legs).length > 1 ? 1 : 0,
    RefundOfferState: getOfferState(booking, offerTypes.refund),
    ReissueOfferState: getOfferState(booking, offerTypes.change),
    LastUpdatedDate: times.sort().at(-1),
    Legs,
  };
}

const refundOffers: RouteHandlers = {
  'POST /v1/flight/offer/InsertRefundOffers': (call: Call<RefundRequest>) => {
    const { BasketId, SegmentOffersByPassengers: requested = [] } = call.body;
    const booking = findBooking(call, BasketId, undefined, 'flight');
    // The checks belong inside the function given to runOnce: a repeated request would otherwise
    // fail on the open offer it created itself.
    const createRequest = () => {
      assertNoOpenOffer(booking);
      if (getFlight(booking).isZelvi)
        throwApiError('ErrorCodeAutomatedOffer', 'OnlineRefundOfferCannotBeMadedNeedToCallNotice');
      const tickets = requested.flatMap(({ SegmentType, PassengerIds }) =>
        findRequestedTickets(booking, SegmentType, PassengerIds).map(({ product, ticket, direction }) => ({
          product,
          ticket,
          data: { Segmentler: directionNames[direction]! },
        })),
      );
      createOffers(booking, { kind: offerTypes.refund, tickets });
      return {};
    };
    // Ended offers are part of what identifies a request, so the same selection can be sent again
    // after a withdrawal.
    return runOnce(call, booking, createRequest, [requested, getEndedOffers(booking)]);
  },
  'GET /v1/accounts/user/getUserRecentBaskets': (call) => {
    const own = getBookings(call.key).filter((one) => one.owner === call.traveller.id && isBought(one));
    // One active flight still ahead is enough to keep a basket in the list.
    const upcoming = own.filter((one) =>
      getActiveProducts(one).some((product) => getHoursUntil(product, call.key) > 0),
    );
    return { body: { UserRecentBaskets: upcoming.map(createRecentBasket) } };
  },
};
export default refundOffers;
