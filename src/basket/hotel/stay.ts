import { daysBetween } from '@/core/day';
import { formatCount, type Lookup } from '@/core/dictionary';
import {
  amount,
  boolean,
  id,
  isoCode,
  list,
  localTime,
  number,
  plainText,
  positiveAmount,
  record,
  required,
  string,
  type ValueOf,
  withDefault,
} from '@/core/reply';
import { formatGuestCounts, type GuestCounts } from '@/criteria/hotelGuests';
import { type Money, round } from '@/refdata/money';
import { formatDay } from '@/ui/formatDay';
import { CreditCardPayment, LoyaltyPointPayment } from '../payments';
import { ProductStatus } from '../statuses';
import { CancellationCost, CancellationPolicy, hasStayBegun } from './cancellationCost';

// Field names are those of the API; each reply nests the data differently.

const taxFields = { AccommodationTax: amount, IsTaxIncluded: boolean };
const priceFields = {
  /** Without the service charge. */
  TotalFare: amount,
  ServiceCharge: amount,
  Discount: amount,
  LoyaltyPoints: amount,
  Currency: isoCode,
};
export const RoomPricing = record({
  NetPrice: required(positiveAmount),
  /** Before the discount. */
  GrossPrice: withDefault(amount, 0),
  Currency: required(isoCode),
});
export type RoomPricing = ValueOf<typeof RoomPricing>;
export const RoomPrice = record({
  ...taxFields,
  /** Identifies the price in quotes and reservations. */
  PriceKey: required(id),
  PensionLabel: plainText,
  RoomPricing: required(RoomPricing),
  CancellationPolicy,
});
export type RoomPrice = ValueOf<typeof RoomPrice>;
const Room = record({
  Checkin: localTime,
  CheckinTime: string,
  Checkout: localTime,
  CheckoutTime: string,
  AdultCount: number,
  ChildCount: number,
  PriceSummary: record({ ...taxFields, ...priceFields }),
  CancellationPolicy,
  ReservedRoom: record({
    RoomName: plainText,
    PensionName: plainText,
    CancellationPolicy: record({ Description: string }),
  }),
});
/** Without price and key, since only rooms for sale have them. */
const ReservedPrice = record({
  ...taxFields,
  PensionLabel: plainText,
  RoomPricing: record({ NetPrice: positiveAmount, Currency: isoCode }),
  CancellationPolicy,
});
/** The fields of a stay, of which each reply has some. If there are several stays, the first has the details. */
export const hotelProductFields = {
  HotelName: plainText,
  HotelDetails: record({ HotelName: plainText, Address: string, HotelRestrictions: list(string) }),
  District: plainText,
  City: plainText,
  CheckinDate: localTime,
  CheckoutDate: localTime,
  TotalNight: number,
  AdultCount: number,
  ChildCount: number,
  SelectedRoomTypes: list(record({ RoomName: plainText, RoomPrices: list(ReservedPrice) })),
  Rooms: list(Room),
  PriceSummary: record(priceFields),
  ReservationCode: string,
  /** The id of a `ProductStatus`. */
  ProductStatus: number,
  Reservation: record({
    ReservationNumber: string,
    Hotel: record({ HotelName: plainText, CheckinTime: string, CheckoutTime: string }),
  }),
  /** For cancellations. */
  ProviderId: id,
  ReservationGuid: id,
};
export const HotelProduct = record(hotelProductFields);
export type HotelProduct = ValueOf<typeof HotelProduct>;
/** The source of a stay: quote, reservation, booking reply or trip. */
export type StayPage = 'guests' | 'payment' | 'paid' | 'ticket';

export interface Stay {
  readonly hotelName: string;
  readonly address?: string;
  readonly roomName?: string;
  readonly board?: string;
  /** Formatted date; includes the time after booking. */
  readonly checkIn: string;
  readonly checkOut: string;
  readonly nights: number;
  /** In all rooms. */
  readonly adults: number;
  readonly children: number;
  /** Guests per room. Stays booked elsewhere may have several rooms. */
  readonly rooms: readonly GuestCounts[];
  /** Absent if unknown. */
  readonly terms?: CancellationCost;
  readonly isCancelled: boolean;
  /** Text key; absent if the stay can be cancelled. */
  readonly cannotCancelKey?: string;
  /** Supplier's text. */
  readonly cancellationText?: string;
  /** Only if not included in the price; not converted. */
  readonly tax?: Money;
  /** Whole stay; 0 if unknown. */
  readonly fare: Money;
  readonly points: number;
  /** Rules for guests. */
  readonly restrictions: readonly string[];
  /** Reservation code, once reserved. */
  readonly code?: string;
  readonly place?: string;
}

export const isCancelled = ({ ProductStatus: status }: HotelProduct) => status === ProductStatus.REFUNDED.id;
/** Text key that explains why a stay can't be cancelled; undefined if it can. */
export function getCannotCancelKey(product: HotelProduct) {
  if (isCancelled(product)) return 'HotelAlreadyTriedToRefund';
  const [room] = product.Rooms ?? [];
  return room && hasStayBegun(room) ? 'HotelStayHasBegun' : undefined;
}

interface Inputs {
  readonly text: Lookup;
  readonly langCode: string;
}
export function Stay(products: readonly HotelProduct[], page: StayPage, { text, langCode }: Inputs): Stay | undefined {
  const [product] = products;
  if (!product) return;
  const isBooked = page === 'paid' || page === 'ticket';
  const rooms = product.Rooms ?? [];
  const [room] = rooms;
  const [choice] = product.SelectedRoomTypes ?? [];
  const [offer] = choice?.RoomPrices ?? [];
  const { Reservation, HotelDetails, District, City } = product;
  const getPrices = (each: HotelProduct) =>
    page === 'ticket' ? (each.Rooms ?? []).map(({ PriceSummary }) => PriceSummary) : [each.PriceSummary];
  const sum = (name: 'TotalFare' | 'ServiceCharge' | 'LoyaltyPoints') =>
    round(products.flatMap(getPrices).reduce((all, price) => all + (price?.[name] ?? 0), 0));
  const isPriceKnown = products.flatMap(getPrices).every((price) => price?.TotalFare);

  const [from, to] = page === 'ticket' ? [room?.Checkin, room?.Checkout] : [product.CheckinDate, product.CheckoutDate];
  const count = (name: 'AdultCount' | 'ChildCount') =>
    (page === 'ticket' ? rooms : [product]).reduce((all, each) => all + (each[name] ?? 0), 0);
  const times = page === 'ticket' ? room : Reservation?.Hotel;
  const dates = (date?: string, time?: string) =>
    date ? [formatDay(date, langCode, { hasYear: isBooked }), isBooked && time].filter(Boolean).join(', ') : '';

  const currency = (page === 'guests' ? offer?.RoomPricing?.Currency : getPrices(product)[0]?.Currency) ?? '';
  const policies = (isBooked ? rooms : [offer]).map((each) => each?.CancellationPolicy);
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
    rooms: rooms.map(({ AdultCount = 0, ChildCount = 0 }) => ({ adults: AdultCount, children: ChildCount })),
    terms: policies.some(Boolean) ? CancellationCost(policies, currency) : undefined,
    isCancelled: isCancelled(product),
    cannotCancelKey: getCannotCancelKey(product),
    cancellationText: isBooked
      ? plainText(room?.ReservedRoom?.CancellationPolicy?.Description) || undefined
      : undefined,
    tax: tax ? { amount: tax, currency: taxCurrency } : undefined,
    fare:
      page === 'guests'
        ? { amount: offer?.RoomPricing?.NetPrice ?? 0, currency }
        : { amount: isPriceKnown ? round(sum('TotalFare') + sum('ServiceCharge')) : 0, currency },
    points: page === 'guests' ? 0 : sum('LoyaltyPoints'),
    restrictions: (HotelDetails?.HotelRestrictions ?? []).flatMap((code) => text(`Hotel${code}`) || []),
    code: (page === 'paid' && Reservation?.ReservationNumber) || product.ReservationCode,
    place: District ? `${District}, ${City ?? ''}` : (City ?? undefined),
  };
}

export const HotelGuest = record({
  FullName: string,
  LastName: string,
  /** "Adult" or "Child" */
  Type: string,
  Age: string,
  /** The contact. */
  IfContact: boolean,
  Email: string,
  MobilePhoneNumber: string,
});
export type HotelGuest = ValueOf<typeof HotelGuest>;
/** "Deniz Yılmaz (7)": adds the age of children. */
export const formatGuest = ({ FullName, Type, Age }: HotelGuest) =>
  Type === 'Child' ? `${FullName ?? ''} (${Age ?? ''})` : (FullName ?? '');

/** Guests are listed room by room. Returns a single group if the counts don't match. */
export function groupGuestsByRoom(guests: readonly HotelGuest[], rooms: Stay['rooms'] = []) {
  const ends = rooms.map((_, at) => rooms.slice(0, at + 1).reduce((all, one) => all + one.adults + one.children, 0));
  return ends.length && ends.at(-1) === guests.length
    ? ends.map((end, at) => guests.slice(ends[at - 1] ?? 0, end))
    : [guests];
}

/** "2 adults, 1 child" or "2 rooms, 3 guests". */
export const formatRoomsAndGuests = (
  { rooms, adults, children }: Pick<Stay, 'rooms' | 'adults' | 'children'>,
  text: Lookup,
) =>
  rooms.length > 1
    ? `${formatCount(text, rooms.length, 'HotelRoom')}, ${formatCount(text, adults + children, 'HotelGuest')}`
    : formatGuestCounts({ adults, children }, text);

export const HotelBasket = record({
  BasketId: id,
  CustomerCurrency: isoCode,
  ChargeCurrency: isoCode,
  Products: withDefault(list(HotelProduct), []),
  Guests: withDefault(list(HotelGuest), []),
  CreditCardPayments: withDefault(list(CreditCardPayment), []),
  LoyaltyPointPayments: withDefault(list(LoyaltyPointPayment), []),
});
export type HotelBasket = ValueOf<typeof HotelBasket>;
