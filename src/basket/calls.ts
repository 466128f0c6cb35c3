import { BaseRequest, BaseResponse, type ExchangeResult, PostRequest, type SecurityHeaderModel } from '@/core/requests';
import { URL_USER_BASKET } from '@/core/settings';
import { BasketModel, type BasketReply } from './flightBasket';

/** A basket is found by its id, or by a booking code and the surname of one of its passengers. */
export interface BasketSearch {
  readonly basketId?: number | string | null;
  readonly bookingCode?: string;
  readonly lastName?: string;
}
export class GetBasketRequest extends BaseRequest {
  readonly basketId: BasketSearch['basketId'];
  readonly bookingCode?: { readonly code: string; readonly lastName: string };
  constructor({ basketId = null, bookingCode, lastName }: BasketSearch, header: SecurityHeaderModel) {
    super(header);
    this.basketId = basketId;
    if (bookingCode && lastName) this.bookingCode = { code: bookingCode, lastName };
  }
}
export class GetBasketResponse extends BaseResponse {
  readonly basket?: BasketModel;
  constructor(result: ExchangeResult<BasketReply>) {
    super(result);
    if (result.body) this.basket = BasketModel(result.body);
  }
}
export const getBasket = async (search: BasketSearch, header: SecurityHeaderModel) =>
  new GetBasketResponse(await PostRequest(URL_USER_BASKET, new GetBasketRequest(search, header)));
