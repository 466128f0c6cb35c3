import type { Id } from '@/core/reply';

interface BasketParams {
  readonly basketId: Id;
}
declare module '@/core/routes' {
  interface RouteParams {
    readonly TicketDetail: BasketParams;
    readonly BusTicketDetail: BasketParams;
    readonly HotelBookingDetail: BasketParams;
    readonly ReservationControlDetail: BasketParams;
    readonly BusReservationControlDetail: BasketParams;
    readonly HotelReservationControlDetail: BasketParams;
    readonly PointDetail: BasketParams;
    readonly BusPointDetail: BasketParams;
    readonly HotelPointDetail: BasketParams;
  }
}
/** The detail route of each product, used in several flows. */
export const details = {
  flight: 'TicketDetail',
  bus: 'BusTicketDetail',
  hotel: 'HotelBookingDetail',
} as const;
