/*
 * Reserves a quoted room for its guests, and adds up what reserved products cost. The call builds
 * its body from the quote and the stayers, and its local `read` function turns the loosely typed
 * reply into a `Reservation` or undefined. `priceOf` works on the products of such a reservation.
 */
import type { HotelGuest, HotelProduct } from '@/basket/hotel/stay';
import { post, type SecurityHeaderModel } from '@/core/requests';
import { URL_HOTEL_RESERVE } from '@/core/settings';
import { Money } from '@/refdata/money';
import type { Quote } from '../guests/calls';
import { Customer, ReservedRooms, type Stayers } from '../guests/reservedRooms';

/**
 * Narrows the shared product: here the price summary and its currency must be there, while the
 * amounts may be missing.
 */
interface ReservedProduct extends HotelProduct {
  readonly PriceSummary: {
    readonly TotalFare?: number;
    readonly ServiceCharge?: number;
    readonly Discount?: number;
    readonly Currency: string;
  };
}
/** What all rooms cost: the service charge comes on top of their fare. */
export const priceOf = (products: readonly ReservedProduct[]): Money =>
  Money(
    products.reduce(
      (all, { PriceSummary: { TotalFare = 0, ServiceCharge = 0 } }) => all + TotalFare + ServiceCharge,
      0,
    ),
    products[0]?.PriceSummary.Currency ?? '',
  );
/** A room that waits for its payment. */
export interface Reservation {
  readonly basketId: number | string;
  readonly products: readonly ReservedProduct[];
  readonly guests: readonly HotelGuest[];
}
/**
 * The reply as it arrives, with every field possibly absent; `read` checks them before a
 * `Reservation` is made.
 */
interface Reply {
  readonly BasketId?: number | string;
  readonly Products?: readonly ReservedProduct[] | null;
  readonly Guests?: readonly HotelGuest[] | null;
}
interface Asked {
  readonly quote: Quote;
  readonly stayers: Stayers;
  /** The room's. */
  readonly offerId?: number | string;
  readonly language: string;
  readonly currency: string;
}
export const hotelReserve = ({ quote, stayers, offerId, language, currency }: Asked, header: SecurityHeaderModel) => {
  // Takes the first price of the first selected room type, so the quote must have at least one of
  // each.
  const body = {
    Reference: quote.Reference,
    NormalSearchReference: quote.NormalSearchReference,
    ReservedRooms: ReservedRooms(stayers, quote.SelectedRoomTypes[0].RoomPrices[0].PriceKey),
    Customer: Customer(stayers),
    OfferId: offerId,
    Nationality: 'TR',
    Language: language,
    Currency: currency,
  };
  // An empty list counts as missing, and so does a basket id of 0: all three fields must hold
  // something, or the result is undefined.
  const read = ({ BasketId, Products, Guests }: Reply): Reservation | undefined =>
    BasketId && Products?.length && Guests?.length
      ? { basketId: BasketId, products: Products, guests: Guests }
      : undefined;
  return post(URL_HOTEL_RESERVE, header, body, read, { needsBody: true });
};
