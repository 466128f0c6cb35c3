import { useSelector } from '@/core/state';
import { OfferHistory } from '../OfferHistory';

export { RefundOfferApprovedScreen, RefundOfferRejectedScreen, RefundShowOfferScreen } from './AnswerScreens';
export {
  RefundChooseFlightScreen,
  RefundChoosePassengerScreen,
  RefundSendOfferScreen,
  RefundSendOfferSuccessScreen,
} from './RequestScreens';
export const RefundOfferHistoryScreen = () => (
  <OfferHistory kind="Refund" offers={useSelector(({ Shared }) => Shared.refundOperations.offerHistory.offers)} />
);
