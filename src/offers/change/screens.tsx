import { useSelector } from '@/core/state';
import { OfferHistory } from '../OfferHistory';
import { reissuedFlights } from '../slice';
import { withTicket } from './offerModel';

export { ReissueOfferApprovedScreen, ReissueOfferRejectedScreen, ReissueShowOfferScreen } from './AnswerScreens';
export {
  ReissueChoosePassengerScreen,
  ReissueSendOfferScreen,
  ReissueSendOfferSuccessScreen,
} from './DemandScreens';
export { ReissueSearchFormScreen } from './SearchForm';
export function ReissueOfferHistoryScreen() {
  const basket = useSelector(reissuedFlights);
  const { offers = [] } = useSelector(({ Shared }) => Shared.reissueOperations.offerHistory);
  return <OfferHistory kind="Reissue" offers={offers.flatMap((offer) => withTicket(offer, basket) ?? [])} />;
}
