/*
 * Reserves the quoted room and turns the reply into a reservation that can be paid. The request
 * joins the quote's references with the guests; its reply passes through the `Reservation`
 * transform, which uses `getTotalPrice` to turn down replies without a usable price. The same
 * total serves callers that show or compare prices.
 */
import { HotelGuest, HotelProduct } from '@/basket/hotel/stay';
import { type Id, id, list, record, required, transform, type ValueOf, withDefault } from '@/core/reply';
import { post, type SecurityHeaderModel } from '@/core/requests';
import { URL_HOTEL_RESERVE } from '@/core/settings';
import { Money } from '@/refdata/money';
import type { Quote } from '../guests/api';
import { Customer, type ReservationGuests, ReservedRoom } from '../guests/reservedRoom';

/** Fares plus service charges; 0 if a fare is unknown. */
export function getTotalPrice(products: readonly HotelProduct[]): Money {
  // A fare of 0 counts as unknown too. With fares of 900 and undefined, the total is 0 rather than
  // a sum that leaves out a room.
  const isKnown = products.every(({ PriceSummary }) => PriceSummary?.TotalFare);
  const sum = products.reduce(
    (all, { PriceSummary: { TotalFare = 0, ServiceCharge = 0 } = {} }) => all + TotalFare + ServiceCharge,
    0,
  );
  // The first product's currency stands for all, as the amounts are added without conversion. An
  // empty list gives 0 and no currency.
  return Money(isKnown ? sum : 0, products[0]?.PriceSummary?.Currency ?? '');
}
/** A reserved room that isn't paid yet. */
const Reservation = transform(
  record({
    BasketId: required(id),
    Products: required(list(HotelProduct)),
    Guests: withDefault(list(HotelGuest), []),
  }),
  ({ BasketId, Products, Guests }) => {
    // Without a price, nothing can be paid
    const { amount, currency } = getTotalPrice(Products);
    return amount && currency ? { basketId: BasketId, products: Products, guests: Guests } : undefined;
  },
);
export type Reservation = ValueOf<typeof Reservation>;
interface HotelReserveArgs {
  readonly quote: Quote;
  readonly reservationGuests: ReservationGuests;
  /** The room's id. */
  readonly offerId?: Id;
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
    ReservedRooms: [ReservedRoom(reservationGuests, quote.price.PriceKey)],
    Customer: Customer(reservationGuests),
    OfferId: offerId,
    Nationality: 'TR',
    Language: language,
    Currency: currency,
  };
  return post(URL_HOTEL_RESERVE, header, body, Reservation, { needsBody: true });
};
