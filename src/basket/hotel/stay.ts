import { addDays, daysBetween } from '@/core/day';
import { fill, type Lookup } from '@/core/dictionary';
import type { Money } from '@/refdata/money';
import { dateParts } from '@/ui/calendarNames';
import { ViewCurrency } from '@/ui/theme';
import type { CreditCardPayment, LoyaltyPointPayment } from '../flightBasket';

// Replies tell the same things in different places; records keep their names.

interface Policy {
  readonly IsRefundable?: boolean;
  readonly CancellationPenalties?: {
    readonly CancellationPrice?: number;
    readonly Deadline?: string | null;
    readonly Currency?: string | null;
  } | null;
}
interface Tax {
  readonly AccommodationTax?: number | null;
  readonly IsTaxIncluded?: boolean;
}
interface PriceSummary extends Tax {
  readonly TotalFare?: number;
  readonly LoyaltyPoints?: number;
  readonly Currency?: string;
}
interface Room {
  readonly Checkin?: string;
  readonly CheckinTime?: string | null;
  readonly Checkout?: string;
  readonly CheckoutTime?: string | null;
  readonly AdultCount?: number;
  readonly ChildCount?: number;
  readonly PriceSummary?: PriceSummary | null;
  readonly CancellationPolicy?: Policy | null;
  readonly ReservedRoom?: {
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

export interface Stay {
  readonly hotelName: string;
  readonly address?: string;
  readonly roomName?: string;
  readonly board?: string;
  /** Ready to be read, with the hotel's times once it is booked. */
  readonly checkIn: string;
  readonly checkOut: string;
  readonly nights: number;
  readonly adults: number;
  readonly children: number;
  readonly isRefundable: boolean;
  /** Absent when cancelling costs nothing. */
  readonly penalty?: { readonly price: Money /** "9/7/2026 23:00" */; readonly deadline: string };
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

/** "05 Mart Per"; with the year "05 Mart 2026 Perşembe, 14:00". */
function dateText(date: string | undefined, langCode: string, isLong: boolean, time?: string | null) {
  if (!date) return '';
  const { day, date: words, year, dayName, dayShort } = dateParts(date, langCode);
  const text = `${day < 10 ? 0 : ''}${words} ${isLong ? `${year} ${dayName}` : dayShort}`;
  return time ? `${text}, ${time}` : text;
}
/** The hotel counts in days: free is the one before the deadline, until late in the evening. */
export const lastFreeDay = (deadline: string) => addDays(deadline.slice(0, 10), -1);
const lastFreeHour = (deadline: string) => {
  const [year, month, day] = lastFreeDay(deadline).split('-').map(Number);
  return `${day}/${month}/${year} 23:00`;
};
const plain = (markup?: string | null) => markup?.replace(/\s*<[^>]*>\s*/g, ' ').trim() || undefined;

interface Inputs {
  readonly text: Lookup;
  readonly langCode: string;
}
/** The stay of a quote, a reservation or a booking; nothing without a product. */
export function Stay(
  products: readonly HotelProduct[] | null | undefined,
  page: StayPage,
  { text, langCode }: Inputs,
): Stay | undefined {
  const [product] = products ?? [];
  if (!products || !product) return;
  const isBooked = page === 'paid' || page === 'ticket';
  const [room] = product.Rooms ?? [];
  const [choice] = product.SelectedRoomTypes ?? [];
  const [offer] = choice?.RoomPrices ?? [];
  const { Reservation, HotelDetails, District, City } = product;
  const priceOf = (each: HotelProduct) => (page === 'ticket' ? each.Rooms?.[0]?.PriceSummary : each.PriceSummary);
  const sum = (name: 'TotalFare' | 'LoyaltyPoints') =>
    products.reduce((all, each) => all + (priceOf(each)?.[name] ?? 0), 0);

  const [from, to, counts] =
    page === 'ticket' ? [room?.Checkin, room?.Checkout, room] : [product.CheckinDate, product.CheckoutDate, product];
  const times = page === 'ticket' ? room : Reservation?.Hotel;
  const dates = (date?: string, time?: string | null) =>
    dateText(date, langCode, isBooked, isBooked ? time : undefined);

  const currency = (page === 'guests' ? offer?.RoomPricing?.Currency : priceOf(product)?.Currency) ?? '';
  const { IsRefundable, CancellationPenalties } = (isBooked ? room : offer)?.CancellationPolicy ?? {};
  const { CancellationPrice = 0, Deadline, Currency } = CancellationPenalties ?? {};
  const { AccommodationTax, IsTaxIncluded } = (isBooked ? room?.PriceSummary : offer) ?? {};
  const taxCurrency = (isBooked ? room?.PriceSummary?.Currency : offer?.RoomPricing?.Currency) ?? currency;
  return {
    hotelName:
      (isBooked ? (page === 'paid' && Reservation?.Hotel?.HotelName) || product.HotelName : HotelDetails?.HotelName) ??
      '',
    address: HotelDetails?.Address,
    roomName: choice?.RoomName,
    board: page === 'guests' ? offer?.PensionLabel : room?.ReservedRoom?.PensionName,
    checkIn: dates(from, times?.CheckinTime),
    checkOut: dates(to, times?.CheckoutTime),
    nights: product.TotalNight ?? (from && to ? daysBetween(from.slice(0, 10), to.slice(0, 10)) : 0),
    adults: counts?.AdultCount ?? 0,
    children: counts?.ChildCount ?? 0,
    isRefundable: !!IsRefundable,
    penalty:
      CancellationPrice && Deadline
        ? {
            price: { amount: Math.round(CancellationPrice), currency: Currency || currency },
            deadline: lastFreeHour(Deadline),
          }
        : undefined,
    cancellationText: isBooked ? plain(room?.ReservedRoom?.CancellationPolicy?.Description) : undefined,
    tax: AccommodationTax && !IsTaxIncluded ? { amount: AccommodationTax, currency: taxCurrency } : undefined,
    fare:
      page === 'guests'
        ? { amount: offer?.RoomPricing?.NetPrice ?? 0, currency }
        : { amount: sum('TotalFare'), currency },
    points: page === 'guests' ? 0 : sum('LoyaltyPoints'),
    restrictions: (HotelDetails?.HotelRestrictions ?? []).flatMap((code) => text(`Hotel${code}`) || []),
    code: (page === 'paid' && Reservation?.ReservationNumber) || product.ReservationCode,
    place: District ? `${District}, ${City ?? ''}` : (City ?? undefined),
  };
}

/** Until when cancelling is free, and what it costs then. */
export function deadlineText({ isRefundable, penalty }: Stay, text: Lookup) {
  if (!isRefundable || !penalty) return;
  const { price, deadline } = penalty;
  return fill(text('HotelCanCancelReservationUntilDeadline'), deadline, price.amount, ViewCurrency(price.currency));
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

/** A booked stay, as the server sends it. */
export interface HotelBasket {
  readonly BasketId?: number | string;
  readonly Products?: readonly HotelProduct[] | null;
  readonly Guests?: readonly HotelGuest[] | null;
  readonly CreditCardPayments?: readonly CreditCardPayment[] | null;
  readonly LoyaltyPointPayments?: readonly LoyaltyPointPayment[] | null;
}
