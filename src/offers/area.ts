import type { Area } from '@/core/area';
import { later } from '@/core/later';

const refund = later(() => import('./refund/screens'));
const cancel = later(() => import('./cancel/screens'));
const recent = later(() => import('./recent/RecentBasketsScreen'));

export const area = {
  rest: () => import('./rest'),
  screens: {
    Home: {
      Drawer: {
        RecentBaskets: recent('RecentBasketsScreen'),
        Refund: {
          RefundNewOffer: {
            RefundChoosePassenger: refund('RefundChoosePassengerScreen'),
            RefundChooseFlight: refund('RefundChooseFlightScreen'),
            RefundSendOffer: refund('RefundSendOfferScreen'),
            RefundSendOfferSuccess: refund('RefundSendOfferSuccessScreen'),
          },
          RefundShowOffer: {
            RefundShowOffer: refund('RefundShowOfferScreen'),
            RefundOfferApproved: refund('RefundOfferApprovedScreen'),
            RefundOfferRejected: refund('RefundOfferRejectedScreen'),
          },
          RefundOfferHistory: refund('RefundOfferHistoryScreen'),
        },
        BusRefund: { RefundChoosePassenger: cancel('BusRefundChoosePassengerScreen') },
        HotelRefund: { HotelRefundChoosePassenger: cancel('HotelRefundChoosePassengerScreen') },
      },
    },
  },
} satisfies Area;
