import { useEffect, useEffectEvent, useState } from 'react';
import { type BasketSearch, type Baskets, getBooked, type Kind } from '@/basket/calls';
import { handleApiError } from '@/core/errors';
import { untilSignOut } from '@/core/latest';
import type { OfferedBooking } from '@/core/links';
import { useLive } from '@/core/live';
import type { Failure } from '@/core/requests';
import { ask } from '@/core/session';
import { type Step, useDispatch, useSelector } from '@/core/state';
import { useReturn } from '@/core/useReturn';
import { justPaid } from '@/payment/justPaid';
import { SET_BASKET_DETAIL_RESULT } from '../slice';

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

/** A booking by its basket, or by its code and a surname; neither that nor a failure: who asked has signed out. */
export const fillUserBasket =
  <Name extends Kind>(
    kind: Name,
    search: BasketSearch,
  ): Step<Promise<{ readonly basket?: Baskets[Name]; readonly failure?: Failure }>> =>
  async (dispatch) => {
    const isOurs = untilSignOut();
    const { data: basket, failure } = await dispatch(ask(getBooked[kind] as typeof getBooked.flight, search));
    if (!isOurs()) return {};
    if (failure) return { failure };
    dispatch(SET_BASKET_DETAIL_RESULT({ key: keyOf(kind, idOf(basket)), basket }));
    return { basket: basket as Baskets[Name] };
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
