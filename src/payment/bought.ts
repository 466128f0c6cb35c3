import { navigate } from '@/core/navigation';
import type { RouteName } from '@/core/routes';
import type { Step } from '@/core/state';
import { userIsMember } from '@/core/user';

/** The page of a booking that shows without an account. */
const pages = {
  flight: 'ReservationControlDetail',
  bus: 'BusReservationControlDetail',
  hotel: 'HotelReservationControlDetail',
} as const satisfies { readonly [product: string]: RouteName };
export type Product = keyof typeof pages;

export interface Bought {
  readonly product: Product;
  readonly basketId: number | string;
}
/** The key of the words for the way to what was bought. */
export const wayToBought = (isMember: boolean) => (isMember ? 'PaymentToTrips' : 'PaymentToBooking');
/** Leads to what was bought: members have a list of it, others the booking itself. */
export const openBought =
  ({ product, basketId }: Bought, isMembers?: boolean): Step<boolean> =>
  (dispatch, getState) =>
    dispatch(
      (isMembers ?? userIsMember(getState()))
        ? navigate('Travels', { tab: product, reservations: false })
        : navigate(pages[product], { basketId }),
    );
