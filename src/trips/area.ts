import type { Area } from '@/core/area';
import { later } from '@/core/later';

const list = later(() => import('./list/screens'));
const detail = later(() => import('./detail/screens'));
const lookup = later(() => import('./lookup/ReservationControlScreen'));
const [flight, bus, hotel] = [
  detail('TicketDetailScreen'),
  detail('BusTicketDetailScreen'),
  detail('HotelBookingDetailScreen'),
];
const RefundInsuranceDetail = detail('RefundInsuranceDetailScreen');

export const area = {
  rest: () => import('./rest'),
  screens: {
    Home: {
      Drawer: {
        Reservations: list('ReservationsScreen'),
        Travels: {
          Travels: list('TravelsScreen'),
          TicketDetail: flight,
          BusTicketDetail: bus,
          HotelBookingDetail: hotel,
          RefundInsuranceDetail,
          BusRefundInsuranceDetail: RefundInsuranceDetail,
        },
        ReservationControl: {
          ReservationControl: lookup('ReservationControlScreen'),
          ReservationControlDetail: flight,
          BusReservationControlDetail: bus,
          HotelReservationControlDetail: hotel,
          RefundInsuranceDetail,
        },
        PointHistory: { PointDetail: flight, BusPointDetail: bus, HotelPointDetail: hotel, RefundInsuranceDetail },
      },
    },
  },
} satisfies Area;
