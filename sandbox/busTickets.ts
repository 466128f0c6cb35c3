/*
 * Turns a ride and its chosen seats into a bus product, serves it as a basket or as part of a
 * traveller's list, and cancels its tickets. The products live on the booking, where BusStatus and
 * TicketStatus are shared state: cancelling changes them in place, and the basket and the list
 * read them later. While a booking is unpaid, its own state hides these statuses in the basket and
 * keeps it off the list. Prices are in lira and are converted only for the list's totals and the
 * reported refund.
 */
import type { Call, HttpResponse, RouteHandlers } from './api';
import { type Booking, getBookings, getPaymentRows, type PriceLine, refund } from './bookings';
import { addMinutes } from './busTrips';
import { now } from './clock';
import { inLanguage } from './content/language';
import { busNotes } from './content/notices';
import { newId } from './keyedStore';
import { convert, roundToCents } from './money';
import { runOnce } from './runOnce';
import { takeScenario } from './scenarios';
import { type BasketQuery, findBooking, loadBooking } from './sessionBookings';
import { getInsurances } from './travelInsurance';

interface Stop {
  readonly stop: string;
  readonly city: string;
  readonly code: string;
}
export interface Ride {
  readonly from: Stop;
  readonly to: Stop;
  /** Local time: "2026-12-24T08:30:00". */
  readonly departure: string;
  readonly minutes: number;
  readonly company: string;
  /** Per seat, in lira. */
  readonly fare: number;
  /** Tickets can be cancelled online. */
  readonly isRefundable: boolean;
}
export interface Seat {
  readonly number: string;
  readonly isMan: boolean;
  readonly reference?: string;
  /** Absent: the ride's fare. */
  readonly fare?: number;
}
interface Ticket {
  readonly Id: number;
  readonly PaxType: number;
  PassengerId?: number;
  TicketNumber?: string;
  /**
   * Starts as 'Allocated'. Only a ticket at 'Booking' can be cancelled, which makes it 'Refunded'.
   */
  TicketStatus: string;
  readonly PassengerSeat: string;
  /** 1: male */
  readonly SeatGender: number;
  readonly SeatReference?: string;
  readonly PriceSummary: ReturnType<typeof createPriceSummary>;
}
/** A ride with its tickets, in the API's format. */
export interface BusProduct {
  readonly Id: number;
  BookingCode: string;
  BusStatus: string;
  readonly GroupId: number;
  readonly IsRefundable: boolean;
  readonly Segments: readonly object[];
  readonly Tickets: Ticket[];
  readonly PriceSummary: ReturnType<typeof createPriceSummary> & { readonly Discount: number };
  /**
   * The last two fields are for the sandbox's own use: the basket takes them out before it copies
   * the product.
   */
  readonly departure: string;
  readonly company: string;
}
/**
 * Merges into the Booking interface of that module. The field is optional, so readers fall back to
 * an empty list of products.
 */
declare module './bookings' {
  interface Booking {
    /** Two products for a guaranteed connection. */
    bus?: { readonly products: BusProduct[] };
  }
}

/** Splits a fare into its parts, including 10% tax. */
export function getPriceParts(fare: number) {
  // Tax is a tenth of the net price and so an eleventh of the fare. BaseFare takes what is left,
  // which keeps the rounded parts adding up: 110 gives 10 tax, 3.30 service charge and 96.70 base
  // fare.
  const [Tax, ServiceCharge] = [roundToCents(fare / 11), roundToCents(fare * 0.03)];
  return { BaseFare: roundToCents(fare - Tax - ServiceCharge), Tax, ServiceCharge };
}
const createPriceSummary = (...fares: readonly number[]) => {
  // Works per fare, so a product's parts equal the sum of its tickets' parts. Insurance shows the
  // difference: two seats at 130 cost 10 each, together 20, while 8% of 260 would round to 21.
  const sum = (of: (fare: number) => number) => roundToCents(fares.reduce((all, fare) => all + of(fare), 0));
  return {
    Currency: 'TRY',
    BaseFare: sum((fare) => getPriceParts(fare).BaseFare),
    Tax: sum((fare) => getPriceParts(fare).Tax),
    ServiceCharge: sum((fare) => getPriceParts(fare).ServiceCharge),
    TotalFare: sum((fare) => fare),
    LoyaltyPoints: sum((fare) => fare * 0.02),
    RefundInsurancePrice: sum((fare) => Math.round(fare * 0.08)),
    IsRefundInsuranceSelected: false,
  };
};

/** Tickets can be cancelled until two hours before departure. Times are in UTC+3. */
const isTooLateToCancel = (key: string, departure: string) =>
  Date.parse(`${departure}+03:00`) < now(key) + 2 * 3_600_000;

export function BusProduct(key: string, ride: Ride, seats: readonly Seat[]): BusProduct {
  const { from, to, departure, minutes, company, fare, isRefundable } = ride;
  const Id = newId(key);
  // Refund insurance is only sold while the ticket can be cancelled
  const withoutInsurance = isTooLateToCancel(key, departure) && { RefundInsurancePrice: 0 };
  // Spreading `false` adds nothing, so the computed insurance price stays while cancelling is
  // possible. Otherwise the 0 wins because it is spread after the summary, both per ticket and in
  // the total.
  return {
    Id,
    BookingCode: '',
    BusStatus: 'Allocated',
    GroupId: 1,
    IsRefundable: isRefundable,
    Segments: [
      {
        Id: newId(key),
        BusProductId: Id,
        SegmentSequenceNo: 1,
        Origin: from.stop,
        OriginCity: from.city,
        OriginCityCode: from.code,
        Destination: to.stop,
        DestinationCity: to.city,
        DestinationCityCode: to.code,
        DepartureTime: departure,
        ArrivalTime: addMinutes(departure, minutes),
        Duration: minutes,
        Currency: 'TRY',
      },
    ],
    Tickets: seats.map(({ number, isMan, reference, fare: own = fare }) => ({
      Id: newId(key),
      PaxType: 0,
      TicketStatus: 'Allocated',
      PassengerSeat: number,
      SeatGender: isMan ? 1 : 2,
      SeatReference: reference,
      PriceSummary: { ...createPriceSummary(own), ...withoutInsurance },
    })),
    PriceSummary: {
      ...createPriceSummary(...seats.map(({ fare: own = fare }) => own)),
      ...withoutInsurance,
      Discount: 0,
    },
    departure,
    company,
  };
}
/**
 * One line per product, not per ticket. Campaign codes find the fare by this label, so the two
 * must match.
 */
export const createBusLines = (products: readonly BusProduct[]): PriceLine[] =>
  products.map(({ PriceSummary }) => ({ label: 'fare', amount: PriceSummary.TotalFare, currency: 'TRY' }));

/** Status of unpaid bookings; after the payment, each product has its own. */
const unpaidStatuses: Partial<Record<Booking['state'], string>> = {
  held: 'Allocated',
  reserved: 'Reservation',
  expired: 'ReservationExpired',
  cancelled: 'ReservationCanceled',
};
/**
 * The name doubles as the id and, with hyphens for spaces, as the logo's file name: "Erciyes
 * Ekspres" gives Erciyes-Ekspres.png.
 */
export const createCompany = (name: string, { headers }: Pick<Call, 'headers'>) => ({
  Id: name,
  Name: name,
  LogoUrl: `http://${headers.host}/images/buses/${encodeURIComponent(name.replaceAll(' ', '-'))}.png`,
});
/**
 * Builds the response from copies, so the status of an unpaid booking covers the stored ones
 * without replacing them. Once the state has no entry in `unpaidStatuses`, the statuses of the
 * product and its tickets show through.
 */
export function createBusBasket(booking: Booking, call: Call<unknown>) {
  const { id, state, currency, travellers, lines } = booking;
  const { language } = call.session;
  const isInsured = lines.some(({ label }) => label === 'refundInsurance');
  const Notes = Object.values(busNotes).map((note) => {
    const { title, content } = inLanguage<{ readonly title: string; readonly content: string }>(note, language);
    return { Title: title, Content: content };
  });
  return {
    BasketId: id,
    ChargeCurrency: currency,
    customerCurrency: currency,
    Products: (booking.bus?.products ?? []).map(({ departure, company, ...product }) => ({
      ...product,
      BusStatus: unpaidStatuses[state] ?? product.BusStatus,
      Segments: product.Segments.map((segment) => ({
        ...segment,
        BasketId: id,
        BusCompany: createCompany(company, call),
      })),
      Tickets: product.Tickets.map((ticket) => ({
        ...ticket,
        TicketStatus: unpaidStatuses[state] ?? ticket.TicketStatus,
        PriceSummary: { ...ticket.PriceSummary, IsRefundInsuranceSelected: isInsured },
      })),
    })),
    Passengers: travellers.map((traveller, SequenceNo) => ({ ...traveller, BasketId: id, SequenceNo })),
    ...getPaymentRows(booking),
    InsuranceProducts: getInsurances(booking),
    BusSpecialNotes: [{ GroupId: 1, Notes }],
    ShowUpdatePassportSections: false,
  };
}

const statusIds: Readonly<Record<string, number>> = { Booking: 6, Refunded: 7, PartialRefunded: 8 };
function createBusList(call: Call<unknown>) {
  // Uses `unpaidStatuses` as a filter: a state with an entry there keeps the booking off the list.
  // A booking with two products gives two entries with the same BasketId.
  const own = getBookings(call.key).flatMap((booking) =>
    booking.owner === call.traveller.id && !unpaidStatuses[booking.state]
      ? (booking.bus?.products ?? []).map((product) => ({ booking, product }))
      : [],
  );
  // Segments are spread first so that the fields after them win: DepartureTime shrinks from
  // "2026-12-24T08:30:00" to "08:30:00", while DepartureDay has the full value.
  return {
    TotalNumberOfProducts: own.length,
    UserReservationProducts: own.map(({ booking, product }) => {
      const contact = booking.travellers.find(({ IsContact }) => IsContact) ?? booking.travellers[0];
      const { TotalFare, RefundInsurancePrice } = product.PriceSummary;
      const isInsured = booking.lines.some(({ label }) => label === 'refundInsurance');
      // The price at the sale: cancelling leaves PriceSummary alone, so refunded tickets still
      // count. A fare of 110 with insurance comes to 119.
      const amount = roundToCents(TotalFare + (isInsured ? RefundInsurancePrice : 0));
      // In the currency of the payment
      const sold = convert({ amount, currency: 'TRY' }, booking.currency);
      return {
        ProductId: product.Id,
        BasketId: booking.id,
        ProductStatus: statusIds[product.BusStatus],
        BookingCode: product.BookingCode,
        FirstName: contact?.FirstName,
        LastName: contact?.LastName,
        TotalAmount: sold.amount,
        Currency: sold.currency,
      };
    }),
    UserReservationSegments: own.flatMap(({ booking, product }) =>
      product.Segments.map((segment, at) => ({
        ...segment,
        ProductId: product.Id,
        BasketId: booking.id,
        BusSequenceNo: 1,
        FlightSequenceNo: 1,
        SegmentSequenceNo: at + 1,
        DepartureDay: product.departure,
        DepartureTime: product.departure.slice(11),
        BusCompany: createCompany(product.company, call),
      })),
    ),
  };
}

/** Cancels tickets until two hours before departure. */
function cancel(
  call: Call<{ BasketId?: number; TicketIdList?: readonly number[] }>,
): HttpResponse | Promise<HttpResponse> {
  const { BasketId, TicketIdList = [] } = call.body;
  const booking = findBooking(call, BasketId, undefined, 'bus');
  const cancelTickets = () => {
    const products = booking.bus?.products ?? [];
    const isInsured = booking.lines.some(({ label }) => label === 'refundInsurance');
    // Ids that belong to no ticket of this booking, or to one that isn't at 'Booking', drop out
    // here without being reported as failed. So a ticket that is already refunded isn't refunded
    // again.
    const wanted = products.flatMap((product) =>
      product.Tickets.flatMap((ticket) =>
        TicketIdList.map(Number).includes(ticket.Id) && ticket.TicketStatus === 'Booking' ? { product, ticket } : [],
      ),
    );
    // Judged per ticket, so one request can refund some and report others. Insurance makes up for
    // a fare that isn't refundable, but doesn't extend the deadline. The scenario comes last and
    // is only taken for tickets that could be cancelled otherwise.
    const failed = wanted.filter(
      ({ product, ticket }) =>
        !(product.IsRefundable || isInsured) ||
        isTooLateToCancel(call.key, product.departure) ||
        takeScenario(call, 'seatCancellationFails', ticket.PassengerSeat),
    );
    const cancelled = wanted.filter((one) => !failed.includes(one));
    const FailedTickets = failed.map(({ ticket }) => ticket.Id);
    if (!cancelled.length) return { body: { RefundAmount: 0, FailedTickets } };
    for (const { ticket } of cancelled) ticket.TicketStatus = 'Refunded';
    // Needs the ticket statuses set just before. With one of three tickets refunded, two are
    // active and the product becomes 'PartialRefunded'; a product without refunded tickets keeps
    // its status.
    for (const product of products) {
      const activeCount = product.Tickets.filter(({ TicketStatus }) => TicketStatus !== 'Refunded').length;
      if (activeCount < product.Tickets.length) product.BusStatus = activeCount ? 'PartialRefunded' : 'Refunded';
    }
    const LoyaltyPoints = roundToCents(
      cancelled.reduce((all, { ticket }) => all + ticket.PriceSummary.LoyaltyPoints, 0),
    );
    // If the company refunds nothing, the insurance pays 90% of the fare
    const fares = cancelled.map(
      ({ product, ticket }) => ticket.PriceSummary.TotalFare * (product.IsRefundable ? 1 : 0.9),
    );
    // Looks at the whole booking, including earlier cancellations: giving up only one bus of a
    // connection is a partial refund.
    const isWhole = products.every(({ BusStatus }) => BusStatus === 'Refunded');
    // For two tickets at 110, one refundable and the other only insured, the amount is 110 + 99 =
    // 209 lira.
    const back = refund(
      booking,
      { amount: roundToCents(fares.reduce((all, fare) => all + fare, 0)), points: LoyaltyPoints, currency: 'TRY' },
      isWhole ? 'refunded' : 'partlyRefunded',
    );
    // Clients expect the currency of the payment
    return { body: { RefundAmount: convert(back, booking.currency).amount, FailedTickets } };
  };
  return runOnce(call, booking, cancelTickets, TicketIdList);
}

const busTickets: RouteHandlers = {
  'POST /v1/bus/sales/getbasket': (call: Call<BasketQuery>) => ({
    body: createBusBasket(loadBooking(call, 'bus'), call),
  }),
  'POST /v1/accounts/user/busbookings': (call) => ({ body: { BusBookings: createBusList(call) } }),
  'POST /v1/bus/sales/CancelBusBook': cancel,
};
export default busTickets;
