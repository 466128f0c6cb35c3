import { useEffect, useEffectEvent, useState } from 'react';
import { type BasketSearch, type Baskets, getBasket, type ProductKind } from '@/basket/api';
import { handleApiError } from '@/core/errors';
import type { BookingReference } from '@/core/links';
import { useObservable } from '@/core/observable';
import { type Id, isSameId } from '@/core/reply';
import { createSignOutGuard } from '@/core/requestGuard';
import type { Failure } from '@/core/requests';
import { queryApi } from '@/core/session';
import { type Thunk, useDispatch, useSelector } from '@/core/state';
import { useOnReturn } from '@/core/useOnReturn';
import { recentlyPaid } from '@/payment/recentlyPaid';
import { SET_BASKET_DETAIL_RESULT } from '../slice';

export const getBasketId = (basket: { readonly basketId?: Id; readonly BasketId?: Id }) =>
  basket.basketId ?? basket.BasketId ?? '';
const getBasketKey = (kind: ProductKind, basketId: Id) => `${kind} ${basketId}`;
/** Booking code and contact surname, which open a booking without an account. */
export function getBookingAccess(basket: Baskets[ProductKind]): Pick<BookingReference, 'pnr' | 'lastName'> {
  if ('products' in basket) {
    const { products, passengers } = basket;
    const contact = passengers.find(({ IsContact }) => IsContact) ?? passengers[0];
    return { pnr: products[0]?.BookingCode, lastName: contact?.LastName };
  }
  const { Products, Guests } = basket;
  const contact = Guests.find(({ IfContact }) => IfContact) ?? Guests[0];
  return { pnr: Products[0]?.ReservationCode, lastName: contact?.LastName };
}

/** Fetches a booking by basket id, or by code and surname. Returns neither booking nor error after a sign-out. */
export const fillUserBasket =
  <Name extends ProductKind>(
    kind: Name,
    search: BasketSearch,
  ): Thunk<Promise<{ readonly basket?: Baskets[Name]; readonly failure?: Failure }>> =>
  async (dispatch) => {
    const isSameUser = createSignOutGuard();
    const { data: basket, failure } = await dispatch(queryApi(getBasket[kind] as typeof getBasket.flight, search));
    if (!isSameUser()) return {};
    if (failure) return { failure };
    dispatch(SET_BASKET_DETAIL_RESULT({ key: getBasketKey(kind, getBasketId(basket)), basket }));
    return { basket: basket as Baskets[Name] };
  };

/** Fetches the booking of a page. `isFresh`: it was just fetched, so skip the first request. */
export function useBasket<Name extends ProductKind>(kind: Name, basketId?: Id, isFresh = false) {
  const dispatch = useDispatch();
  const basket = useSelector(({ Shared }) => Shared.basketDetail[getBasketKey(kind, basketId ?? '')]) as
    | Baskets[Name]
    | undefined;
  const [hasLoadError, setLoadError] = useState(basketId === undefined);
  const load = async () => {
    if (basketId === undefined) return;
    setLoadError(false);
    // Guests in a new session need the code and surname again
    const { pnr, lastName } = basket ? getBookingAccess(basket) : {};
    const { basket: found, failure } = await dispatch(fillUserBasket(kind, { basketId, bookingCode: pnr, lastName }));
    if (failure) void dispatch(handleApiError(failure, 'fillUserBasket', undefined, true));
    setLoadError(!found || !isSameId(getBasketId(found), basketId));
  };
  // Reload when a pending payment succeeds
  const paidAt = useObservable(recentlyPaid, (all) => all[basketId ?? '']);
  const startLoading = useEffectEvent(() => void ((isFresh && !paidAt) || load()));
  // biome-ignore lint/correctness/useExhaustiveDependencies: reload after a payment
  useEffect(() => startLoading(), [paidAt]);
  useOnReturn(load);
  return { basket, hasLoadError, load };
}
