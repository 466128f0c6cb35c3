import { randomUUID } from 'node:crypto';
import { type Area, type Call, type Reply, refuse } from './api';
import {
  type Booking,
  bookingsOf,
  findBooking,
  move,
  type Named,
  once,
  openNamed,
  paymentsOf,
  refund,
} from './bookings';
import { now } from './clock';
import { type InLanguages, inLanguage } from './content/language';
import { type Occupancy, type Policy, weightOf } from './hotels';
import { cents, convert, totalIn } from './money';
import { ordered } from './orders';

/** Rooms of one kind in one hotel. */
export interface HotelPart {
  readonly hotelId?: number;
  readonly hotel: string;
  readonly district: string;
  readonly city: string;
  /** "2026-12-24" */
  readonly checkIn: string;
  readonly checkOut: string;
  readonly checkInTime: string;
  readonly checkOutTime: string;
  readonly adults: number;
  readonly childAges: readonly number[];
  /** Who sleeps in which; absent: all in one. */
  readonly rooms?: readonly Occupancy[];
  readonly room: InLanguages;
  readonly board: InLanguages;
  readonly policy: Policy;
  /** Paid at the hotel. */
  readonly tax: number;
  readonly currency: string;
  /** All that is paid now, with the service charge. */
  readonly fare: number;
  readonly points: number;
  readonly provider: number;
  readonly guid: string;
  /** Each guest's age, for children. */
  readonly ages: Readonly<Record<number, number>>;
}
declare module './bookings' {
  interface Booking {
    hotel?: HotelPart;
  }
}
export const newGuid = () => randomUUID();

const statuses: Readonly<Record<Booking['state'], number>> = {
  held: 0,
  reserved: 3,
  cancelled: 7,
  expired: 5,
  paid: 6,
  changed: 6,
  partlyRefunded: 7,
  refunded: 7,
};
const zoneOf = ({ CancellationPenalties: { Deadline } }: Policy) => Deadline?.slice(19) || '+03:00';
/** When giving a stay back begins to cost: late in the evening before the deadline's day, by the clocks of the hotel. */
function feeBegins(policy: Policy) {
  const { Deadline } = policy.CancellationPenalties;
  if (!Deadline) return Number.POSITIVE_INFINITY;
  return Date.parse(`${Deadline.slice(0, 10)}T23:00:00${zoneOf(policy)}`) - 86_400_000;
}
const costsNow = (policy: Policy, time: number) =>
  policy.CancellationPenalties.CancellationPrice > 0 && time >= feeBegins(policy);
/** A policy as it is told: what costs something now isn't free to cancel. */
export const policyAt = (policy: Policy, time: number): Policy => ({
  ...policy,
  IsRefundable: policy.IsRefundable && !costsNow(policy, time),
});

type Conditions = 'free' | 'until' | 'over' | 'fixed';
const conditions: InLanguages<Readonly<Record<Conditions, (day: string, fee: string) => string>>> = {
  tr: {
    free: () => '<p>Giriş gününün sonuna kadar ücretsiz iptal edebilirsin.</p>',
    until: (day, fee) => `<p>${day} 23:00’e kadar iptal <b>ücretsiz</b>, sonrasında ${fee}.</p>`,
    over: (day, fee) => `<p>Ücretsiz iptal ${day} 23:00’te sona erdi. İptal ücreti ${fee}.</p>`,
    fixed: () => '<p>Bu fiyatla alınan oda <b>iptal edilemez.</b></p>',
  },
  en: {
    free: () => '<p>You can cancel free of charge until the end of the day you check in.</p>',
    until: (day, fee) => `<p>Cancelling is <b>free</b> until ${day}, 23:00, and costs ${fee} after that.</p>`,
    over: (day, fee) => `<p>Free cancellation ended on ${day} at 23:00. Cancelling costs ${fee}.</p>`,
    fixed: () => '<p>A room at this price <b>can’t be cancelled.</b></p>',
  },
  de: {
    free: () => '<p>Sie können bis zum Ende des Anreisetags kostenlos stornieren.</p>',
    until: (day, fee) =>
      `<p>Bis ${day}, 23:00 Uhr, ist die Stornierung <b>kostenlos</b>, danach kostet sie ${fee}.</p>`,
    over: (day, fee) => `<p>Kostenlos stornierbar war bis ${day}, 23:00 Uhr. Die Stornierung kostet ${fee}.</p>`,
    fixed: () => '<p>Ein Zimmer zu diesem Preis <b>lässt sich nicht stornieren.</b></p>',
  },
};
function conditionsOf(policy: Policy, time: number, language: string) {
  const { CancellationPrice, Currency, Deadline } = policy.CancellationPenalties;
  const words = inLanguage(conditions, language);
  if (!policy.IsRefundable) return words.fixed('', '');
  if (!CancellationPrice || !Deadline) return words.free('', '');
  const day = new Date(Date.parse(Deadline.slice(0, 10)) - 86_400_000).toISOString().slice(0, 10);
  const fee = `${CancellationPrice} ${Currency === 'TRY' ? 'TL' : Currency}`;
  return words[costsNow(policy, time) ? 'over' : 'until'](day.split('-').reverse().join('.'), fee);
}

export const occupanciesOf = ({ rooms, adults, childAges }: HotelPart): readonly Occupancy[] =>
  rooms ?? [{ adults, ages: childAges }];
/** An amount's part for each room, by its guests; the last one takes what rounding leaves. */
function shares(amount: number, rooms: readonly Occupancy[]) {
  const all = rooms.reduce((sum, room) => sum + weightOf(room), 0);
  const parts = rooms.slice(0, -1).map((room) => cents((amount * weightOf(room)) / all));
  return [...parts, cents(amount - parts.reduce((sum, part) => sum + part, 0))];
}

/** The basket as it is told once it is reserved. */
export function hotelBasket(booking: Booking, language: string) {
  const { id, state, currency, travellers, codes } = booking;
  const stay = booking.hotel ?? refuse('ErrorCodeAll', 'BasketDoesNotExist');
  const price = (fare: number, service: number, points: number, tax: number) => ({
    Currency: stay.currency,
    TotalFare: cents(fare - service),
    ServiceCharge: service,
    Discount: 0,
    LoyaltyPoints: points,
    AccommodationTax: tax,
    IsTaxIncluded: !tax,
  });
  const rooms = occupanciesOf(stay);
  const { CancellationPenalties } = stay.policy;
  const whole = [stay.fare, cents(stay.fare * 0.04), stay.points, stay.tax] as const;
  const [fares, services, points, taxes] = whole.map((amount) => shares(amount, rooms));
  const penalties = shares(CancellationPenalties.CancellationPrice, rooms);
  const time = now(booking.key);
  return {
    BasketId: id,
    CustomerCurrency: currency,
    ChargeCurrency: stay.currency,
    Products: [
      {
        HotelName: stay.hotel,
        ReservationCode: codes[0],
        District: stay.district,
        City: stay.city,
        CheckinDate: stay.checkIn,
        CheckoutDate: stay.checkOut,
        AdultCount: stay.adults,
        ChildCount: stay.childAges.length,
        ProductStatus: statuses[state],
        ProviderId: stay.provider,
        ReservationGuid: stay.guid,
        Reservation: {
          ReservationNumber: codes[0],
          Hotel: { HotelName: stay.hotel, CheckinTime: stay.checkInTime, CheckoutTime: stay.checkOutTime },
        },
        PriceSummary: price(...whole),
        Rooms: rooms.map(({ adults, ages }, at) => ({
          Checkin: `${stay.checkIn}T00:00:00`,
          CheckinTime: stay.checkInTime,
          Checkout: `${stay.checkOut}T00:00:00`,
          CheckoutTime: stay.checkOutTime,
          AdultCount: adults,
          ChildCount: ages.length,
          PriceSummary: price(fares![at]!, services![at]!, points![at]!, taxes![at]!),
          CancellationPolicy: {
            ...policyAt(stay.policy, time),
            CancellationPenalties: { ...CancellationPenalties, CancellationPrice: penalties![at]! },
          },
          ReservedRoom: {
            RoomName: inLanguage(stay.room, language),
            PensionName: inLanguage(stay.board, language),
            CancellationPolicy: { Description: conditionsOf(stay.policy, time, language) },
          },
        })),
      },
    ],
    Guests: travellers.map((guest) => ({
      FullName: `${guest.FirstName} ${guest.LastName}`,
      FirstName: guest.FirstName,
      LastName: guest.LastName,
      Type: guest.Id in stay.ages ? 'Child' : 'Adult',
      Age: stay.ages[guest.Id],
      IfContact: guest.IsContact ? 1 : 0,
      Email: guest.Email,
      MobilePhoneNumber: guest.MobilePhoneNumber,
    })),
    ...paymentsOf(booking),
  };
}

function penaltyOf({ policy, fare }: HotelPart, time: number): number {
  if (!policy.IsRefundable) return fare;
  return costsNow(policy, time) ? policy.CancellationPenalties.CancellationPrice : 0;
}
/** Once the day of arrival is over at the hotel nothing is given back. */
const hasBegun = ({ checkIn, policy }: HotelPart, time: number) =>
  time >= Date.parse(`${checkIn}T00:00:00${zoneOf(policy)}`) + 86_400_000;
function cancel(call: Call<{ BasketId?: number }>): Promise<Reply> {
  const booking = findBooking(call, call.body.BasketId, undefined, 'hotel');
  if (hasBegun(booking.hotel!, now(call.key)) || ordered(call, 'stayStays'))
    return Promise.resolve({ body: { CancelBookingStatus: 'Failed' } });
  return once(call, booking, () => {
    const stay = booking.hotel!;
    const fare = { amount: stay.fare, currency: stay.currency };
    const penalty = penaltyOf(stay, now(call.key));
    // Free is free: what the installments cost goes back, too
    const interest = booking.lines.filter(({ label }) => label === 'interest' && !penalty);
    const { amount } = totalIn(stay.currency, [fare, { ...fare, amount: -penalty }, ...interest]);
    if (amount > 0) refund(booking, { ...fare, amount }, 'refunded');
    else move(booking, 'cancelled');
    return { body: { ReservationGuid: stay.guid, CancelBookingStatus: 1 } };
  });
}

const hotelStays: Area = {
  'POST /v1/hotel/reservation/getBasket': (call: Call<Named>) => ({
    body: hotelBasket(openNamed(call, 'hotel'), call.session.language),
  }),
  'POST /v1/accounts/user/hotelbookings': (call) => {
    const own = bookingsOf(call.key).filter(
      ({ hotel, owner, state, payments }) =>
        hotel && owner === call.traveller.id && !['held', 'reserved'].includes(state) && payments.length,
    );
    return {
      body: {
        HotelBookings: {
          TotalNumberOfProducts: own.length,
          UserHotelReservationProducts: own.map(({ id, codes, travellers, state, hotel, currency }) => ({
            BasketId: id,
            ReservationCode: codes[0],
            FirstName: travellers[0]?.FirstName,
            LastName: travellers[0]?.LastName,
            // In the currency that was paid
            TotalAmount: convert({ amount: hotel!.fare, currency: hotel!.currency }, currency).amount,
            Currency: currency,
            ProductStatus: statuses[state],
            HotelName: hotel!.hotel,
            District: hotel!.district,
            City: hotel!.city,
            Checkin: `${hotel!.checkIn}T00:00:00`,
          })),
        },
      },
    };
  },
  'POST /v1/hotel/reservation/CancelBook': cancel,
};
export default hotelStays;
