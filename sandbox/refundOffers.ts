import { type Area, type Call, refuse } from './api';
import { type Booking, bookingsOf, findBooking, once, seed } from './bookings';
import { flightOf } from './flightBasket';
import { cents, convert } from './money';
import { refundTickets } from './ticketChanges';
import {
  canBeAsked,
  checkFree,
  demand,
  endedOf,
  flightTo,
  flownOf,
  hoursUntil,
  kinds,
  offersOf,
  openOffersOf,
  setDesk,
  steps,
  type TicketOffer,
  wantedTickets,
} from './ticketOffers';

const wayNames = ['', 'Departure', 'Return', 'All'];

/** What an airline keeps of the fare, by how near the flight is. */
const feeAt = (hours: number) => (hours >= 7 * 24 ? 0.2 : hours >= 24 ? 0.4 : 0.7);
function refundOf(booking: Booking, { ProductId, ProductItemId }: Pick<TicketOffer, 'ProductId' | 'ProductItemId'>) {
  const product = flightOf(booking).products.find(({ Id }) => Id === ProductId)!;
  const ticket = product.Tickets.find(({ Id }) => Id === ProductItemId)!;
  const { RefundInsurancePrice, Currency } = ticket.PriceSummary;
  // A changed ticket cost what the old ones did, and the change
  const all = flightOf(booking).products.flatMap(({ Tickets }) => Tickets);
  const own = all.filter(({ TicketNumber }) => TicketNumber === ticket.TicketNumber);
  const sum = (part: 'BaseFare' | 'Tax' | 'TotalFare') =>
    own.reduce((total, { PriceSummary }) => total + PriceSummary[part], 0);
  const hours = hoursUntil(product, booking.key);
  const isInsured = booking.lines.some(({ label }) => label === 'refundInsurance');
  if (hours < 0 || !(product.IsRefundable || isInsured)) return undefined;
  // The insurance pays nine tenths of all but itself
  const amount = isInsured
    ? 0.9 * (sum('TotalFare') - RefundInsurancePrice)
    : sum('BaseFare') * (1 - feeAt(hours)) + sum('Tax');
  const back = convert({ amount: cents(amount), currency: Currency }, booking.currency);
  return { CustomerTotalFare: back.amount, CustomerCurrency: back.currency };
}
setDesk(kinds.refund, {
  price: refundOf,
  finish: (booking, { ProductItemId, Data }) => {
    const { CustomerTotalFare, CustomerCurrency } = JSON.parse(Data[ProductItemId]!);
    refundTickets(booking, [ProductItemId], { amount: CustomerTotalFare, currency: CustomerCurrency });
  },
});

/** Tickets that were given back before are in the history; an offer for the one to Dalaman waits for its answer. */
seed((key) => {
  for (const booking of bookingsOf(key))
    for (const product of booking.flight?.products ?? []) {
      const tickets = product.Tickets.filter(({ TicketStatus }) => TicketStatus === 'Refunded');
      const asked = tickets.map((ticket) => ({ product, ticket, data: { Segmentler: 'All' } }));
      demand(booking, { kind: kinds.refund, tickets: asked }, steps.done);
    }
  const { booking, product } = flightTo(key, 'DLM');
  const ticket = product.Tickets.find(canBeAsked)!;
  const asked = { ProductId: product.Id, ProductItemId: ticket.Id };
  const data = { Segmentler: 'All', [ticket.Id]: JSON.stringify(refundOf(booking, asked)) };
  demand(booking, { kind: kinds.refund, tickets: [{ product, ticket, data }] }, steps.prepared);
});

interface Demand {
  readonly BasketId?: number;
  readonly SegmentOffersByPassengers?: readonly {
    readonly SegmentType: number;
    readonly PassengerIds: readonly number[];
  }[];
}

const isBought = ({ state, flight }: Booking) =>
  !!flight && ['paid', 'changed', 'partlyRefunded', 'refunded'].includes(state);
/** 1: can be asked for, 2: nothing to do, 3: waits for the traveller, 4: for the agency. */
function stateOf(booking: Booking, kind: number): number {
  const open = openOffersOf(booking);
  const own = open.filter(({ OfferType }) => OfferType === kind);
  if (own.length) return own.some(({ LastStatus }) => LastStatus === steps.prepared) ? 3 : 4;
  const isFree = !open.length && !flightOf(booking).isZelvi;
  return isFree && flownOf(booking).some(({ Tickets }) => Tickets.some(canBeAsked)) ? 1 : 2;
}
function recentBasket(booking: Booking) {
  const products = flownOf(booking);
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
  const own = offersOf(booking.key).filter(({ BasketId }) => BasketId === booking.id);
  const times = [booking.history.at(-1)!.at, ...own.map(({ LastModifiedDate }) => LastModifiedDate)];
  return {
    BasketId: booking.id,
    ProductIds: products.map(({ Id }) => Id),
    TripType: products.flatMap((product) => product.Legs).length > 1 ? 1 : 0,
    RefundOfferState: stateOf(booking, kinds.refund),
    ReissueOfferState: stateOf(booking, kinds.change),
    LastUpdatedDate: times.sort().at(-1),
    Legs,
  };
}

const refundOffers: Area = {
  'POST /v1/flight/offer/InsertRefundOffers': (call: Call<Demand>) => {
    const { BasketId, SegmentOffersByPassengers: asked = [] } = call.body;
    const booking = findBooking(call, BasketId, undefined, 'flight');
    const enter = () => {
      checkFree(booking);
      if (flightOf(booking).isZelvi)
        refuse('ErrorCodeAutomatedOffer', 'OnlineRefundOfferCannotBeMadedNeedToCallNotice');
      const tickets = asked.flatMap(({ SegmentType, PassengerIds }) =>
        wantedTickets(booking, SegmentType, PassengerIds).map(({ product, ticket, way }) => ({
          product,
          ticket,
          data: { Segmentler: wayNames[way]! },
        })),
      );
      demand(booking, { kind: kinds.refund, tickets });
      return {};
    };
    return once(call, booking, enter, [asked, endedOf(booking)]);
  },
  'GET /v1/accounts/user/getUserRecentBaskets': (call) => {
    const own = bookingsOf(call.key).filter((one) => one.owner === call.traveller.id && isBought(one));
    const ahead = own.filter((one) => flownOf(one).some((product) => hoursUntil(product, call.key) > 0));
    return { body: { UserRecentBaskets: ahead.map(recentBasket) } };
  },
};
export default refundOffers;
