import type { Area, Call, Reply } from './api';
import {
  type Booking,
  bookingsOf,
  findBooking,
  type Named,
  once,
  openNamed,
  type PriceLine,
  paymentsOf,
  refund,
} from './bookings';
import { after } from './busTrips';
import { now } from './clock';
import { inLanguage } from './content/language';
import { busNotes } from './content/notices';
import { newId } from './kept';
import { cents, convert } from './money';
import { ordered } from './orders';
import { insurancesOf } from './travelInsurance';

interface Stop {
  readonly stop: string;
  readonly city: string;
  readonly code: string;
}
/** One bus, from stop to stop. */
export interface Ride {
  readonly from: Stop;
  readonly to: Stop;
  /** The stop's own time: "2026-12-24T08:30:00". */
  readonly departure: string;
  readonly minutes: number;
  readonly company: string;
  /** In lira, for each seat. */
  readonly fare: number;
  /** Its tickets can be given back online. */
  readonly isRefundable: boolean;
}
export interface Seat {
  readonly number: string;
  readonly isMans: boolean;
  readonly reference?: string;
  /** Where it isn't the ride's. */
  readonly fare?: number;
}
interface Ticket {
  readonly Id: number;
  readonly PaxType: number;
  PassengerId?: number;
  TicketNumber?: string;
  TicketStatus: string;
  readonly PassengerSeat: string;
  /** 1: a man's */
  readonly SeatGender: number;
  readonly SeatReference?: string;
  readonly PriceSummary: ReturnType<typeof prices>;
}
/** A ride with its tickets; it goes out as it stands. */
export interface BusProduct {
  readonly Id: number;
  BookingCode: string;
  BusStatus: string;
  readonly GroupId: number;
  readonly IsRefundable: boolean;
  readonly Segments: readonly object[];
  readonly Tickets: Ticket[];
  readonly PriceSummary: ReturnType<typeof prices> & { readonly Discount: number };
  readonly departure: string;
  readonly company: string;
}
declare module './bookings' {
  interface Booking {
    /** Two products for a journey with a guaranteed change. */
    bus?: { readonly products: BusProduct[] };
  }
}

/** What a seat's price consists of: a tenth of the fare is tax. */
export function partsOf(fare: number) {
  const [Tax, ServiceCharge] = [cents(fare / 11), cents(fare * 0.03)];
  return { BaseFare: cents(fare - Tax - ServiceCharge), Tax, ServiceCharge };
}
const prices = (...fares: readonly number[]) => {
  const sum = (of: (fare: number) => number) => cents(fares.reduce((all, fare) => all + of(fare), 0));
  return {
    Currency: 'TRY',
    BaseFare: sum((fare) => partsOf(fare).BaseFare),
    Tax: sum((fare) => partsOf(fare).Tax),
    ServiceCharge: sum((fare) => partsOf(fare).ServiceCharge),
    TotalFare: sum((fare) => fare),
    LoyaltyPoints: sum((fare) => fare * 0.02),
    RefundInsurancePrice: sum((fare) => Math.round(fare * 0.08)),
    IsRefundInsuranceSelected: false,
  };
};

/** Until two hours before it leaves a bus takes seats back; Turkey's clocks are three hours ahead. */
const isSoon = (key: string, departure: string) => Date.parse(`${departure}+03:00`) < now(key) + 2 * 3_600_000;

/** The seats that travellers take on a ride. */
export function BusProduct(key: string, ride: Ride, seats: readonly Seat[]): BusProduct {
  const { from, to, departure, minutes, company, fare, isRefundable } = ride;
  const Id = newId(key);
  // Nobody pays for a guarantee that is over
  const guarantee = isSoon(key, departure) && { RefundInsurancePrice: 0 };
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
        ArrivalTime: after(departure, minutes),
        Duration: minutes,
        Currency: 'TRY',
      },
    ],
    Tickets: seats.map(({ number, isMans, reference, fare: own = fare }) => ({
      Id: newId(key),
      PaxType: 0,
      TicketStatus: 'Allocated',
      PassengerSeat: number,
      SeatGender: isMans ? 1 : 2,
      SeatReference: reference,
      PriceSummary: { ...prices(own), ...guarantee },
    })),
    PriceSummary: { ...prices(...seats.map(({ fare: own = fare }) => own)), ...guarantee, Discount: 0 },
    departure,
    company,
  };
}
export const busLines = (products: readonly BusProduct[]): PriceLine[] =>
  products.map(({ PriceSummary }) => ({ label: 'fare', amount: PriceSummary.TotalFare, currency: 'TRY' }));

/** Before the payment the booking's state counts, afterwards that of each product. */
const early: Partial<Record<Booking['state'], string>> = {
  held: 'Allocated',
  reserved: 'Reservation',
  expired: 'ReservationExpired',
  cancelled: 'ReservationCanceled',
};
export const companyOf = (name: string, { headers }: Pick<Call, 'headers'>) => ({
  Id: name,
  Name: name,
  LogoUrl: `http://${headers.host}/images/buses/${encodeURIComponent(name.replaceAll(' ', '-'))}.png`,
});
/** The basket as every call tells it. */
export function busBasket(booking: Booking, call: Call<unknown>) {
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
      BusStatus: early[state] ?? product.BusStatus,
      Segments: product.Segments.map((segment) => ({ ...segment, BasketId: id, BusCompany: companyOf(company, call) })),
      Tickets: product.Tickets.map((ticket) => ({
        ...ticket,
        TicketStatus: early[state] ?? ticket.TicketStatus,
        PriceSummary: { ...ticket.PriceSummary, IsRefundInsuranceSelected: isInsured },
      })),
    })),
    Passengers: travellers.map((traveller, SequenceNo) => ({ ...traveller, BasketId: id, SequenceNo })),
    ...paymentsOf(booking),
    InsuranceProducts: insurancesOf(booking),
    BusSpecialNotes: [{ GroupId: 1, Notes }],
    ShowUpdatePassportSections: false,
  };
}

const ids: Readonly<Record<string, number>> = { Booking: 6, Refunded: 7, PartialRefunded: 8 };
function listOf(call: Call<unknown>) {
  const own = bookingsOf(call.key).flatMap((booking) =>
    booking.owner === call.traveller.id && !early[booking.state]
      ? (booking.bus?.products ?? []).map((product) => ({ booking, product }))
      : [],
  );
  return {
    TotalNumberOfProducts: own.length,
    UserReservationProducts: own.map(({ booking, product }) => {
      const contact = booking.travellers.find(({ IsContact }) => IsContact) ?? booking.travellers[0];
      const { TotalFare, RefundInsurancePrice } = product.PriceSummary;
      const isInsured = booking.lines.some(({ label }) => label === 'refundInsurance');
      const amount = cents(TotalFare + (isInsured ? RefundInsurancePrice : 0));
      // In the currency that was paid
      const sold = convert({ amount, currency: 'TRY' }, booking.currency);
      return {
        ProductId: product.Id,
        BasketId: booking.id,
        ProductStatus: ids[product.BusStatus],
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
        BusCompany: companyOf(product.company, call),
      })),
    ),
  };
}

/** Seats are taken back until two hours before the bus leaves, for their whole fare. */
function cancel(call: Call<{ BasketId?: number; TicketIdList?: readonly number[] }>): Reply | Promise<Reply> {
  const { BasketId, TicketIdList = [] } = call.body;
  const booking = findBooking(call, BasketId, undefined, 'bus');
  const work = () => {
    const products = booking.bus?.products ?? [];
    const isInsured = booking.lines.some(({ label }) => label === 'refundInsurance');
    const wanted = products.flatMap((product) =>
      product.Tickets.flatMap((ticket) =>
        TicketIdList.includes(ticket.Id) && ticket.TicketStatus === 'Booking' ? { product, ticket } : [],
      ),
    );
    const stay = wanted.filter(
      ({ product, ticket }) =>
        !(product.IsRefundable || isInsured) ||
        isSoon(call.key, product.departure) ||
        ordered(call, 'seatStays', ticket.PassengerSeat),
    );
    const taken = wanted.filter((one) => !stay.includes(one));
    const FailedTickets = stay.map(({ ticket }) => ticket.Id);
    if (!taken.length) return { body: { RefundAmount: 0, FailedTickets } };
    for (const { ticket } of taken) ticket.TicketStatus = 'Refunded';
    for (const product of products) {
      const left = product.Tickets.filter(({ TicketStatus }) => TicketStatus !== 'Refunded').length;
      if (left < product.Tickets.length) product.BusStatus = left ? 'PartialRefunded' : 'Refunded';
    }
    const LoyaltyPoints = cents(taken.reduce((all, { ticket }) => all + ticket.PriceSummary.LoyaltyPoints, 0));
    // Where the company gives nothing back, the guarantee gives back most of the fare
    const fares = taken.map(({ product, ticket }) => ticket.PriceSummary.TotalFare * (product.IsRefundable ? 1 : 0.9));
    const isWhole = products.every(({ BusStatus }) => BusStatus === 'Refunded');
    const back = refund(
      booking,
      { amount: cents(fares.reduce((all, fare) => all + fare, 0)), points: LoyaltyPoints, currency: 'TRY' },
      isWhole ? 'refunded' : 'partlyRefunded',
    );
    // Clients read it in the currency that was paid
    return { body: { RefundAmount: convert(back, booking.currency).amount, FailedTickets } };
  };
  return once(call, booking, work, TicketIdList);
}

const busTickets: Area = {
  'POST /v1/bus/sales/getbasket': (call: Call<Named>) => ({ body: busBasket(openNamed(call, 'bus'), call) }),
  'POST /v1/accounts/user/busbookings': (call) => ({ body: { BusBookings: listOf(call) } }),
  'POST /v1/bus/sales/CancelBusBook': cancel,
};
export default busTickets;
