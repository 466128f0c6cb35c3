import { useSelector } from '@/core/state';
import { OfferHistory } from '../OfferHistory';

export { ReissueOfferApprovedScreen, ReissueOfferRejectedScreen, ReissueShowOfferScreen } from './AnswerScreens';
export {
  ReissueChoosePassengerScreen,
  ReissueSendOfferScreen,
  ReissueSendOfferSuccessScreen,
} from './DemandScreens';
export { ReissueSearchFormScreen } from './SearchForm';
export const ReissueOfferHistoryScreen = () => (
  <OfferHistory kind="Reissue" offers={useSelector(({ Shared }) => Shared.reissueOperations.offerHistory.offers)} />
);
