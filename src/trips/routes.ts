interface OfBasket {
  readonly basketId: number | string;
}
declare module '@/core/routes' {
  interface RouteParams {
    readonly TicketDetail: OfBasket;
    readonly BusTicketDetail: OfBasket;
    readonly HotelBookingDetail: OfBasket;
    readonly ReservationControlDetail: OfBasket;
    readonly BusReservationControlDetail: OfBasket;
    readonly HotelReservationControlDetail: OfBasket;
    readonly PointDetail: OfBasket;
    readonly BusPointDetail: OfBasket;
    readonly HotelPointDetail: OfBasket;
  }
}
/** The detail page of each product; other flows hold it too. */
export const details = {
  flight: 'TicketDetail',
  bus: 'BusTicketDetail',
  hotel: 'HotelBookingDetail',
} as const;
