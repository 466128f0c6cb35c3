import { opening } from '@/core/openedBookings';
import { post, type SecurityHeaderModel } from '@/core/requests';
import { URL_BUS_GET_BASKET, URL_FLIGHT_CANCEL_RESERVE, URL_HOTEL_GET_BASKET, URL_USER_BASKET } from '@/core/settings';
import { CheckoutModel } from './bus/busBasket';
import { BasketModel } from './flightBasket';
import type { HotelBasket } from './hotel/stay';
import { ProductStatus } from './statuses';
import { readWhole } from './whole';

/** A basket is found by its id, or by a booking code and the surname of one of its passengers. */
export interface BasketSearch {
  readonly basketId?: number | string | null;
  readonly bookingCode?: string;
  readonly lastName?: string;
}
export const GetBasketRequest = ({ basketId = null, bookingCode: code, lastName }: BasketSearch) => ({
  basketId,
  ...(code && lastName && { bookingCode: { code, lastName } }),
});
const callOf = (path: string) => (basketId: number | string) => ({ path, body: GetBasketRequest({ basketId }) });
/** What asks for a basket by its number. */
export const basketCall = {
  flight: callOf(URL_USER_BASKET),
  bus: callOf(URL_BUS_GET_BASKET),
  hotel: callOf(URL_HOTEL_GET_BASKET),
};

export interface Baskets {
  readonly flight: BasketModel;
  readonly bus: CheckoutModel;
  readonly hotel: HotelBasket;
}
export type Kind = keyof Baskets;
const fetch = <Reply extends object, Basket>(path: string, read: (reply: Reply) => Basket) =>
  opening((search: BasketSearch, header) =>
    post(path, header, GetBasketRequest(search), readWhole(read), { needsBody: true }),
  );
/** What is held or was booked: `ask(getBooked.flight, { basketId })`. */
export const getBooked = {
  flight: fetch(URL_USER_BASKET, BasketModel),
  bus: fetch(URL_BUS_GET_BASKET, CheckoutModel),
  hotel: fetch(URL_HOTEL_GET_BASKET, (reply: HotelBasket) => reply),
};

export interface Cancelled {
  readonly basketId: number | string;
  /** Absent: all of the basket. */
  readonly productIds?: readonly number[];
}
interface CancelReply {
  readonly Products?: readonly { readonly FlightStatus?: string }[] | null;
}
/** Gives a held reservation back. It worked when no product is left in another state. */
export const flightCancelReserve = ({ basketId, productIds }: Cancelled, header: SecurityHeaderModel) =>
  post(URL_FLIGHT_CANCEL_RESERVE, header, { BasketId: basketId, ProductIds: productIds }, (body?: CancelReply) => ({
    isCancelled:
      !!body &&
      (body.Products ?? []).every(({ FlightStatus }) => FlightStatus === ProductStatus.RESERVATION_CANCELLED.value),
  }));
