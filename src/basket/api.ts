import { withReopening } from '@/core/openedBookings';
import { post, type SecurityHeaderModel } from '@/core/requests';
import { URL_BUS_GET_BASKET, URL_FLIGHT_CANCEL_RESERVE, URL_HOTEL_GET_BASKET, URL_USER_BASKET } from '@/core/settings';
import { CheckoutModel } from './bus/busBasket';
import { parseIfComplete } from './completeReply';
import { BasketModel } from './flightBasket';
import type { HotelBasket } from './hotel/stay';
import { ProductStatus } from './statuses';

/** Identifies a basket by id, or by booking code and a passenger's surname. */
export interface BasketSearch {
  readonly basketId?: number | string | null;
  readonly bookingCode?: string;
  readonly lastName?: string;
}
export const GetBasketRequest = ({ basketId = null, bookingCode: code, lastName }: BasketSearch) => ({
  basketId,
  ...(code && lastName && { bookingCode: { code, lastName } }),
});
const createBasketRequest = (path: string) => (basketId: number | string) => ({
  path,
  body: GetBasketRequest({ basketId }),
});
/** Requests for a basket by its id. */
export const basketRequest = {
  flight: createBasketRequest(URL_USER_BASKET),
  bus: createBasketRequest(URL_BUS_GET_BASKET),
  hotel: createBasketRequest(URL_HOTEL_GET_BASKET),
};

export interface Baskets {
  readonly flight: BasketModel;
  readonly bus: CheckoutModel;
  readonly hotel: HotelBasket;
}
export type ProductKind = keyof Baskets;
const createBasketLoader = <Reply extends object, Basket>(path: string, parse: (reply: Reply) => Basket) =>
  withReopening((search: BasketSearch, header) =>
    post(path, header, GetBasketRequest(search), parseIfComplete(parse), { needsBody: true }),
  );
/** Loads a basket: `queryApi(getBasket.flight, { basketId })`. */
export const getBasket = {
  flight: createBasketLoader(URL_USER_BASKET, BasketModel),
  bus: createBasketLoader(URL_BUS_GET_BASKET, CheckoutModel),
  hotel: createBasketLoader(URL_HOTEL_GET_BASKET, (reply: HotelBasket) => reply),
};

export interface CancelRequest {
  readonly basketId: number | string;
  /** Absent: the whole basket. */
  readonly productIds?: readonly number[];
}
interface CancelResponse {
  readonly Products?: readonly { readonly FlightStatus?: string }[] | null;
}
/** Cancels a held reservation. `isCancelled`: whether all products were cancelled. */
export const flightCancelReserve = ({ basketId, productIds }: CancelRequest, header: SecurityHeaderModel) =>
  post(URL_FLIGHT_CANCEL_RESERVE, header, { BasketId: basketId, ProductIds: productIds }, (body?: CancelResponse) => ({
    isCancelled:
      !!body &&
      (body.Products ?? []).every(({ FlightStatus }) => FlightStatus === ProductStatus.RESERVATION_CANCELLED.value),
  }));
