import type { Area } from '@/core/area';
import { lazyComponents } from '@/core/lazyComponents';

const list = lazyComponents(() => import('./list/screens'));
const detail = lazyComponents(() => import('./detail/screens'));
const lookup = lazyComponents(() => import('./lookup/ReservationControlScreen'));
const [flight, bus, hotel] = [
  detail('TicketDetailScreen'),
  detail('BusTicketDetailScreen'),
  detail('HotelBookingDetailScreen'),
];
const RefundInsuranceDetail = detail('RefundInsuranceDetailScreen');

export const area = {
  loadResources: () => import('./resources'),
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
