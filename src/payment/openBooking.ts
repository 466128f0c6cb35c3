import { navigate } from '@/core/navigation';
import type { Id } from '@/core/reply';
import type { RouteName } from '@/core/routes';
import type { Thunk } from '@/core/state';
import { userIsMember } from '@/core/user';

/** Booking pages that need no account. */
const pages = {
  flight: 'ReservationControlDetail',
  bus: 'BusReservationControlDetail',
  hotel: 'HotelReservationControlDetail',
} as const satisfies { readonly [product: string]: RouteName };
export type Product = keyof typeof pages;

export interface PaidBooking {
  readonly product: Product;
  readonly basketId: Id;
}
export const getBookingLinkKey = (isMember: boolean) => (isMember ? 'PaymentToTrips' : 'PaymentToBooking');
/** Opens the list of trips for members, the booking itself for guests. */
export const openBooking =
  ({ product, basketId }: PaidBooking, wasMember?: boolean): Thunk<boolean> =>
  (dispatch, getState) =>
    dispatch(
      (wasMember ?? userIsMember(getState()))
        ? navigate('Travels', { tab: product, reservations: false })
        : navigate(pages[product], { basketId }),
    );
