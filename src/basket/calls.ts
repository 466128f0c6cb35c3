import { opening } from '@/core/openedBookings';
import { post, type SecurityHeaderModel } from '@/core/requests';
import { URL_BUS_GET_BASKET, URL_FLIGHT_CANCEL_RESERVE, URL_HOTEL_GET_BASKET, URL_USER_BASKET } from '@/core/settings';
import { CheckoutModel } from './bus/busBasket';
import { BasketModel } from './flightBasket';
import type { HotelBasket } from './hotel/stay';
import { ProductStatus } from './statuses';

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
/** Something was bought or held, for somebody: a reply that tells of nothing isn't whole. */
const fetch = <Reply, Basket>(path: string, read: (reply: Reply) => Basket, isWhole: (basket: Basket) => boolean) =>
  opening((search: BasketSearch, header) => {
    const readWhole = (reply: Reply) => {
      const basket = read(reply);
      return isWhole(basket) ? basket : undefined;
    };
    return post(path, header, GetBasketRequest(search), readWhole, { needsBody: true });
  });
const hasTickets = ({ products }: BasketModel | CheckoutModel) => products.some(({ Tickets }) => Tickets.length);
/** What is held or was booked: `ask(getBooked.flight, { basketId })`. */
export const getBooked = {
  flight: fetch(URL_USER_BASKET, BasketModel, hasTickets),
  bus: fetch(URL_BUS_GET_BASKET, CheckoutModel, hasTickets),
  hotel: fetch(
    URL_HOTEL_GET_BASKET,
    (reply: HotelBasket) => reply,
    ({ Products }) => !!Products?.length,
  ),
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
