import type { HotelGuest, HotelProduct } from '@/basket/hotel/stay';
import { post, type SecurityHeaderModel } from '@/core/requests';
import { URL_HOTEL_RESERVE } from '@/core/settings';
import { Money } from '@/refdata/money';
import type { Quote } from '../guests/api';
import { Customer, type ReservationGuests, ReservedRooms } from '../guests/reservedRooms';

interface ReservedProduct extends HotelProduct {
  readonly PriceSummary: {
    readonly TotalFare?: number;
    readonly ServiceCharge?: number;
    readonly Discount?: number;
    readonly Currency: string;
  };
}
/** Fares plus service charges. */
export const getTotalPrice = (products: readonly ReservedProduct[]): Money =>
  Money(
    products.reduce(
      (all, { PriceSummary: { TotalFare = 0, ServiceCharge = 0 } }) => all + TotalFare + ServiceCharge,
      0,
    ),
    products[0]?.PriceSummary.Currency ?? '',
  );
/** A reserved room that isn't paid yet. */
export interface Reservation {
  readonly basketId: number | string;
  readonly products: readonly ReservedProduct[];
  readonly guests: readonly HotelGuest[];
}
interface ReserveResponse {
  readonly BasketId?: number | string;
  readonly Products?: readonly ReservedProduct[] | null;
  readonly Guests?: readonly HotelGuest[] | null;
}
interface HotelReserveArgs {
  readonly quote: Quote;
  readonly reservationGuests: ReservationGuests;
  /** The room's id. */
  readonly offerId?: number | string;
  readonly language: string;
  readonly currency: string;
}
export const hotelReserve = (
  { quote, reservationGuests, offerId, language, currency }: HotelReserveArgs,
  header: SecurityHeaderModel,
) => {
  const body = {
    Reference: quote.Reference,
    NormalSearchReference: quote.NormalSearchReference,
    ReservedRooms: ReservedRooms(reservationGuests, quote.SelectedRoomTypes[0].RoomPrices[0].PriceKey),
    Customer: Customer(reservationGuests),
    OfferId: offerId,
    Nationality: 'TR',
    Language: language,
    Currency: currency,
  };
  const read = ({ BasketId, Products, Guests }: ReserveResponse): Reservation | undefined =>
    BasketId && Products?.length && Guests?.length
      ? { basketId: BasketId, products: Products, guests: Guests }
      : undefined;
  return post(URL_HOTEL_RESERVE, header, body, read, { needsBody: true });
};
