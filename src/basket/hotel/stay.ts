import { daysBetween } from '@/core/day';
import type { Lookup } from '@/core/dictionary';
import { type Money, round } from '@/refdata/money';
import { dayText } from '@/ui/dayText';
import type { CreditCardPayment, LoyaltyPointPayment } from '../flightBasket';
import { ProductStatus } from '../statuses';
import { hasBegun, type Policy, Terms } from './terms';

// Replies tell the same things in different places; records keep their names.

interface Tax {
  readonly AccommodationTax?: number | null;
  readonly IsTaxIncluded?: boolean;
}
interface PriceSummary extends Tax {
  /** Without the service charge. */
  readonly TotalFare?: number;
  readonly ServiceCharge?: number;
  readonly LoyaltyPoints?: number;
  readonly Currency?: string;
}
export interface Room {
  readonly Checkin?: string;
  readonly CheckinTime?: string | null;
  readonly Checkout?: string;
  readonly CheckoutTime?: string | null;
  readonly AdultCount?: number;
  readonly ChildCount?: number;
  readonly PriceSummary?: PriceSummary | null;
  readonly CancellationPolicy?: Policy | null;
  readonly ReservedRoom?: {
    readonly RoomName?: string;
    readonly PensionName?: string;
    readonly CancellationPolicy?: { readonly Description?: string | null } | null;
  } | null;
}
/** What a reply tells of one stay: the first one counts, prices are those of all. */
export interface HotelProduct {
  readonly HotelName?: string;
  readonly HotelDetails?: {
    readonly HotelName?: string;
    readonly Address?: string;
    readonly HotelRestrictions?: readonly string[] | null;
  } | null;
  readonly District?: string | null;
  readonly City?: string | null;
  readonly CheckinDate?: string;
  readonly CheckoutDate?: string;
  readonly TotalNight?: number;
  readonly AdultCount?: number;
  readonly ChildCount?: number;
  readonly SelectedRoomTypes?:
    | readonly {
        readonly RoomName?: string;
        readonly RoomPrices?: readonly (Tax & {
          readonly PensionLabel?: string;
          readonly RoomPricing?: { readonly NetPrice?: number; readonly Currency?: string };
          readonly CancellationPolicy?: Policy | null;
        })[];
      }[]
    | null;
  readonly Rooms?: readonly Room[] | null;
  readonly PriceSummary?: PriceSummary | null;
  readonly ReservationCode?: string;
  /** The id of a `ProductStatus`. */
  readonly ProductStatus?: number;
  readonly Reservation?: {
    readonly ReservationNumber?: string | null;
    readonly Hotel?: {
      readonly HotelName?: string;
      readonly CheckinTime?: string | null;
      readonly CheckoutTime?: string | null;
    } | null;
  } | null;
}
/** Where a stay is read: with its quote, its reservation, the reply to the booking, and as a trip. */
export type StayPage = 'guests' | 'payment' | 'paid' | 'ticket';

export interface StayRoom {
  readonly adults: number;
  readonly children: number;
}
export interface Stay {
  readonly hotelName: string;
  readonly address?: string;
  readonly roomName?: string;
  readonly board?: string;
  /** Ready to be read, with the hotel's times once it is booked. */
  readonly checkIn: string;
  readonly checkOut: string;
  readonly nights: number;
  /** Of all rooms. */
  readonly adults: number;
  readonly children: number;
  /** Who sleeps in which. */
  readonly rooms: readonly StayRoom[];
  readonly terms: Terms;
  readonly isCancelled: boolean;
  /** The key of the text that says why it can't be cancelled any more. */
  readonly closed?: string;
  /** The supplier's own words. */
  readonly cancellationText?: string;
  /** Only a tax that the price leaves out; shown as told. */
  readonly tax?: Money;
  /** Of the whole stay. */
  readonly fare: Money;
  readonly points: number;
  /** Texts about who is let in. */
  readonly restrictions: readonly string[];
  /** The reservation's, once there is one. */
  readonly code?: string;
  readonly place?: string;
}

const plain = (markup?: string | null) => markup?.replace(/\s*<[^>]*>\s*/g, ' ').trim() || undefined;

const isCancelled = ({ ProductStatus: status }: HotelProduct) => status === ProductStatus.REFUNDED.id;
/** The key of the text that says why a stay can't be cancelled any more; nothing while it can. */
export function whyClosed(product: HotelProduct) {
  if (isCancelled(product)) return 'HotelAlreadyTriedToRefund';
  const [room] = product.Rooms ?? [];
  return room && hasBegun(room) ? 'HotelStayHasBegun' : undefined;
}

interface Inputs {
  readonly text: Lookup;
  readonly langCode: string;
  /** How many were searched: a quote doesn't tell. */
  readonly rooms?: number;
}
/** The stay of a quote, a reservation or a booking; nothing without a product. */
export function Stay(
  products: readonly HotelProduct[] | null | undefined,
  page: StayPage,
  { text, langCode, rooms: searched = 1 }: Inputs,
): Stay | undefined {
  const [product] = products ?? [];
  if (!products || !product) return;
  const isBooked = page === 'paid' || page === 'ticket';
  const rooms = product.Rooms ?? [];
  const [room] = rooms;
  const [choice] = product.SelectedRoomTypes ?? [];
  const [offer] = choice?.RoomPrices ?? [];
  const { Reservation, HotelDetails, District, City } = product;
  const pricesOf = (each: HotelProduct) =>
    page === 'ticket' ? (each.Rooms ?? []).map(({ PriceSummary }) => PriceSummary) : [each.PriceSummary];
  const sum = (name: 'TotalFare' | 'ServiceCharge' | 'LoyaltyPoints') =>
    round(products.flatMap(pricesOf).reduce((all, price) => all + (price?.[name] ?? 0), 0));

  const [from, to] = page === 'ticket' ? [room?.Checkin, room?.Checkout] : [product.CheckinDate, product.CheckoutDate];
  const count = (name: 'AdultCount' | 'ChildCount') =>
    (page === 'ticket' ? rooms : [product]).reduce((all, each) => all + (each[name] ?? 0), 0);
  const times = page === 'ticket' ? room : Reservation?.Hotel;
  const dates = (date?: string, time?: string | null) =>
    date ? [dayText(date, langCode, { hasYear: isBooked }), isBooked && time].filter(Boolean).join(', ') : '';

  const currency = (page === 'guests' ? offer?.RoomPricing?.Currency : pricesOf(product)[0]?.Currency) ?? '';
  const taxes = isBooked ? rooms.map(({ PriceSummary }) => PriceSummary) : [offer];
  const tax = round(taxes.reduce((all, each) => all + (each?.IsTaxIncluded ? 0 : (each?.AccommodationTax ?? 0)), 0));
  const taxCurrency = (isBooked ? room?.PriceSummary?.Currency : offer?.RoomPricing?.Currency) ?? currency;
  return {
    hotelName:
      (isBooked ? (page === 'paid' && Reservation?.Hotel?.HotelName) || product.HotelName : HotelDetails?.HotelName) ??
      '',
    address: HotelDetails?.Address,
    roomName: choice?.RoomName ?? room?.ReservedRoom?.RoomName,
    board: page === 'guests' ? offer?.PensionLabel : room?.ReservedRoom?.PensionName,
    checkIn: dates(from, times?.CheckinTime),
    checkOut: dates(to, times?.CheckoutTime),
    nights: product.TotalNight ?? (from && to ? daysBetween(from.slice(0, 10), to.slice(0, 10)) : 0),
    adults: count('AdultCount'),
    children: count('ChildCount'),
    rooms: rooms.length
      ? rooms.map(({ AdultCount = 0, ChildCount = 0 }) => ({ adults: AdultCount, children: ChildCount }))
      : Array.from({ length: searched }, () => ({ adults: 0, children: 0 })),
    terms: Terms(
      (isBooked ? rooms : [offer]).map((each) => each?.CancellationPolicy),
      currency,
    ),
    isCancelled: isCancelled(product),
    closed: whyClosed(product),
    cancellationText: isBooked ? plain(room?.ReservedRoom?.CancellationPolicy?.Description) : undefined,
    tax: tax ? { amount: tax, currency: taxCurrency } : undefined,
    fare:
      page === 'guests'
        ? { amount: offer?.RoomPricing?.NetPrice ?? 0, currency }
        : { amount: round(sum('TotalFare') + sum('ServiceCharge')), currency },
    points: page === 'guests' ? 0 : sum('LoyaltyPoints'),
    restrictions: (HotelDetails?.HotelRestrictions ?? []).flatMap((code) => text(`Hotel${code}`) || []),
    code: (page === 'paid' && Reservation?.ReservationNumber) || product.ReservationCode,
    place: District ? `${District}, ${City ?? ''}` : (City ?? undefined),
  };
}

/** A guest as replies tell them. */
export interface HotelGuest {
  readonly FullName?: string | null;
  readonly LastName?: string | null;
  /** "Adult" or "Child" */
  readonly Type?: string | null;
  readonly Age?: number | string | null;
  /** 1 or true: the contact. */
  readonly IfContact?: number | boolean | null;
  readonly Email?: string | null;
  readonly MobilePhoneNumber?: string | null;
}
/** "Deniz Yılmaz (7)": a child's name tells its age. */
export const guestText = ({ FullName, Type, Age }: HotelGuest) =>
  Type === 'Child' ? `${FullName ?? ''} (${Age ?? ''})` : (FullName ?? '');

/** The guests of each room, who stand in the order of the rooms; all together when the numbers don't fit. */
export function guestsByRoom(guests: readonly HotelGuest[], rooms: readonly StayRoom[] = []) {
  const ends = rooms.map((_, at) => rooms.slice(0, at + 1).reduce((all, one) => all + one.adults + one.children, 0));
  return ends.length && ends.at(-1) === guests.length
    ? ends.map((end, at) => guests.slice(ends[at - 1] ?? 0, end))
    : [guests];
}

/** A booked stay, as the server sends it. */
export interface HotelBasket {
  readonly BasketId?: number | string;
  readonly Products?: readonly HotelProduct[] | null;
  readonly Guests?: readonly HotelGuest[] | null;
  readonly CreditCardPayments?: readonly CreditCardPayment[] | null;
  readonly LoyaltyPointPayments?: readonly LoyaltyPointPayment[] | null;
}
