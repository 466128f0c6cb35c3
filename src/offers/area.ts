import type { Area } from '@/core/area';
import { lazyComponents } from '@/core/lazyComponents';

const refund = lazyComponents(() => import('./refund/screens'));
const change = lazyComponents(() => import('./change/screens'));
const payment = lazyComponents(() => import('./change/PaymentScreens'));
const cancel = lazyComponents(() => import('./cancel/screens'));
const recent = lazyComponents(() => import('./recent/RecentBasketsScreen'));

const RefundNewOffer = {
  RefundChoosePassenger: refund('RefundChoosePassengerScreen'),
  RefundChooseFlight: refund('RefundChooseFlightScreen'),
  RefundSendOffer: refund('RefundSendOfferScreen'),
  RefundSendOfferSuccess: refund('RefundSendOfferSuccessScreen'),
};

export const area = {
  loadResources: () => import('./resources'),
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
