import type { Area } from '@/core/area';
import { later } from '@/core/later';

const refund = later(() => import('./refund/screens'));
const change = later(() => import('./change/screens'));
const payment = later(() => import('./change/PaymentScreens'));
const cancel = later(() => import('./cancel/screens'));
const recent = later(() => import('./recent/RecentBasketsScreen'));

const RefundNewOffer = {
  RefundChoosePassenger: refund('RefundChoosePassengerScreen'),
  RefundChooseFlight: refund('RefundChooseFlightScreen'),
  RefundSendOffer: refund('RefundSendOfferScreen'),
  RefundSendOfferSuccess: refund('RefundSendOfferSuccessScreen'),
};

export const area = {
  rest: () => import('./rest'),
  screens: {
    Home: {
      Drawer: {
        RecentBaskets: recent('RecentBasketsScreen'),
        Refund: {
          RefundNewOffer,
          RefundShowOffer: {
            RefundShowOffer: refund('RefundShowOfferScreen'),
            RefundOfferApproved: refund('RefundOfferApprovedScreen'),
            RefundOfferRejected: refund('RefundOfferRejectedScreen'),
          },
          RefundOfferHistory: refund('RefundOfferHistoryScreen'),
        },
        Reissue: {
          ReissueNewOffer: {
            ReissueChoosePassenger: change('ReissueChoosePassengerScreen'),
            ReissueSearchForm: change('ReissueSearchFormScreen'),
            ReissueSendOffer: change('ReissueSendOfferScreen'),
            ReissueSendOfferSuccess: change('ReissueSendOfferSuccessScreen'),
          },
          ReissueShowOffer: {
            ReissueShowOffer: change('ReissueShowOfferScreen'),
            ReissueOfferApproved: change('ReissueOfferApprovedScreen'),
            ReissueOfferRejected: change('ReissueOfferRejectedScreen'),
          },
          ReissueOfferPayment: {
            ReissueOfferPayment: payment('ReissueOfferPaymentScreen'),
            ReissueCheckout: payment('ReissueCheckoutScreen'),
          },
          ReissueOfferHistory: { ReissueOfferHistory: change('ReissueOfferHistoryScreen') },
        },
        Travels: { TicketRefundNewOffer: RefundNewOffer },
        ReservationControl: { ReservationControlNewOffer: RefundNewOffer },
        BusRefund: { RefundChoosePassenger: cancel('BusRefundChoosePassengerScreen') },
        HotelRefund: { HotelRefundChoosePassenger: cancel('HotelRefundChoosePassengerScreen') },
      },
    },
  },
} satisfies Area;
