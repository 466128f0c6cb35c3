import { useEffect, useEffectEvent, useState } from 'react';
import { CheckoutModel, type CheckoutReply } from '@/basket/bus/busBasket';
import { type BasketSearch, GetBasketRequest } from '@/basket/calls';
import { BasketModel, type BasketReply } from '@/basket/flightBasket';
import type { HotelBasket } from '@/basket/hotel/stay';
import { handleApiError } from '@/core/errors';
import type { OfferedBooking } from '@/core/links';
import { useLive } from '@/core/live';
import { opening } from '@/core/openedBookings';
import { type Failure, post, type SecurityHeaderModel } from '@/core/requests';
import { ask } from '@/core/session';
import { URL_BUS_GET_BASKET, URL_HOTEL_GET_BASKET, URL_USER_BASKET } from '@/core/settings';
import { type Step, useDispatch, useSelector } from '@/core/state';
import { useReturn } from '@/core/useReturn';
import { justPaid } from '@/payment/justPaid';
import { SET_BASKET_DETAIL_RESULT } from '../slice';

export interface Baskets {
  readonly flight: BasketModel;
  readonly bus: CheckoutModel;
  readonly hotel: HotelBasket;
}
export type Kind = keyof Baskets;
const fetch =
  <Reply, Basket>(path: string, read: (reply: Reply) => Basket) =>
  (search: BasketSearch, header: SecurityHeaderModel) =>
    post(path, header, GetBasketRequest(search), (reply?: Reply) => reply && read(reply));
const calls: { readonly [Name in Kind]: ReturnType<typeof fetch<never, Baskets[Name]>> } = {
  flight: fetch(URL_USER_BASKET, (reply: BasketReply) => BasketModel(reply)),
  bus: fetch(URL_BUS_GET_BASKET, (reply: CheckoutReply) => CheckoutModel(reply)),
  hotel: fetch(URL_HOTEL_GET_BASKET, (reply: HotelBasket) => reply),
};
export const idOf = (basket: { readonly basketId?: number | string; readonly BasketId?: number | string }) =>
  basket.basketId ?? basket.BasketId ?? '';
const keyOf = (kind: Kind, basketId: number | string) => `${kind} ${basketId}`;
/** What opens a booking without an account: its code, and the surname of its contact. */
export function accessTo(basket: Baskets[Kind]): Pick<OfferedBooking, 'pnr' | 'lastName'> {
  if ('products' in basket) {
    const { products, passengers } = basket;
    const contact = passengers.find(({ IsContact }) => IsContact) ?? passengers[0];
    return { pnr: products[0]?.BookingCode, lastName: contact?.LastName ?? undefined };
  }
  const { Products, Guests } = basket;
  const contact = Guests?.find(({ IfContact }) => IfContact) ?? Guests?.[0];
  return { pnr: Products?.[0]?.ReservationCode, lastName: contact?.LastName ?? undefined };
}

/** A booking by its basket, or by its code and a surname; undefined: there is none. */
export const fillUserBasket =
  <Name extends Kind>(
    kind: Name,
    search: BasketSearch,
  ): Step<Promise<{ readonly basket?: Baskets[Name]; readonly failure?: Failure }>> =>
  async (dispatch) => {
    const { data: basket, failure } = await dispatch(ask(opening(calls[kind] as (typeof calls)['flight']), search));
    if (failure) return { failure };
    if (basket) dispatch(SET_BASKET_DETAIL_RESULT({ key: keyOf(kind, idOf(basket)), basket }));
    return { basket: basket as Baskets[Name] | undefined };
  };

/** The booking that a page was opened for, and never another one. `isFresh`: it was asked for just now. */
export function useBasket<Name extends Kind>(kind: Name, basketId?: number | string, isFresh = false) {
  const dispatch = useDispatch();
  const basket = useSelector(({ Shared }) => Shared.basketDetail[keyOf(kind, basketId ?? '')]) as
    | Baskets[Name]
    | undefined;
  const [isMissing, setMissing] = useState(basketId === undefined);
  const load = async () => {
    if (basketId === undefined) return;
    setMissing(false);
    // A guest who has looked it up may have a new session by now
    const { pnr, lastName } = basket ? accessTo(basket) : {};
    const { basket: found, failure } = await dispatch(fillUserBasket(kind, { basketId, bookingCode: pnr, lastName }));
    if (failure) void dispatch(handleApiError(failure, 'fillUserBasket', undefined, true));
    setMissing(!found || `${idOf(found)}` !== `${basketId}`);
  };
  // A payment of unknown outcome may turn out to be made while this is open
  const paidAt = useLive(justPaid, (all) => all[basketId ?? '']);
  const begin = useEffectEvent(() => void ((isFresh && !paidAt) || load()));
  // biome-ignore lint/correctness/useExhaustiveDependencies: its change asks for the booking anew
  useEffect(() => begin(), [paidAt]);
  useReturn(load);
  return { basket, isMissing, load };
}
