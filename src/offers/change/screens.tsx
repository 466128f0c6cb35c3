import { useSelector } from '@/core/state';
import { OfferHistory } from '../OfferHistory';
import { selectReissuedFlights } from '../slice';
import { addTicket } from './offerModel';

export { ReissueOfferApprovedScreen, ReissueOfferRejectedScreen, ReissueShowOfferScreen } from './AnswerScreens';
export {
  ReissueChoosePassengerScreen,
  ReissueSendOfferScreen,
  ReissueSendOfferSuccessScreen,
} from './RequestScreens';
export { ReissueSearchFormScreen } from './SearchForm';
export function ReissueOfferHistoryScreen() {
  const basket = useSelector(selectReissuedFlights);
  const { offers = [] } = useSelector(({ Shared }) => Shared.reissueOperations.offerHistory);
  return <OfferHistory kind="Reissue" offers={offers.flatMap((offer) => addTicket(offer, basket) ?? [])} />;
}
