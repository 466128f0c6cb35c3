import { StyleSheet, View } from 'react-native';
import { useText } from '@/core/dictionary';
import { includesId } from '@/core/reply';
import { useDispatch, useSelector } from '@/core/state';
import { useNames } from '@/refdata/names';
import { Palette, Radius, Spacing } from '@/ui/theme';
import { NoOpenRequest } from '../NoOpenRequest';
import { OfferOutcome } from '../OfferOutcome';
import { OfferStep } from '../OfferStep';
import { PassengerChoice } from '../PassengerChoice';
import { selectReissuedFlights } from '../slice';
import { navigateToBack } from './closeChange';
import { ReissueFlightsComparison, ReissuePassengersLine } from './FlightsComparison';
import { getFlightPairs } from './legs';
import { formatPassengers } from './offerModel';
import { choosePassengers, sendOffer } from './requestOffer';

const titleKey = 'UserReissueOfferOperation';

export function ReissueChoosePassengerScreen() {
  const basket = useSelector(selectReissuedFlights);
  const { offers } = useSelector(({ Shared }) => Shared.reissueOperations.offerHistory);
  return <PassengerChoice kind="Reissue" basket={basket} offers={offers} onSubmit={choosePassengers} />;
}

/** Compares old and new flights before the price is requested. */
export function ReissueSendOfferScreen() {
  const dispatch = useDispatch();
  const inputs = { text: useText(), names: useNames() };
  const { text } = inputs;
  const basket = useSelector(selectReissuedFlights);
  const { choosePassenger, chooseFlights } = useSelector(({ Shared }) => Shared.reissueOperations.newOffer);
  const chosenFlights = useSelector(({ Flight }) => Flight.search.base.chosenFlights);
  const pairs = basket ? getFlightPairs(basket, chooseFlights.flights, chosenFlights, inputs) : [];
  if (!basket || !pairs[0]?.next) return <NoOpenRequest titleKey={titleKey} />;
  const selectedPassengers = basket.passengers.filter(({ Id }) => includesId(choosePassenger.passengers, Id));
  return (
    <OfferStep
      titleKey={titleKey}
      page={3}
      title={text('AutomatedOfferDemandReissueOffer')}
      subtitle={text('OffersNothingIsChangedYet')}
      button={text('AutomatedOfferDemandReissueOffer')}
      onPress={() => dispatch(sendOffer())}
    >
      <View style={styles.card}>
        <ReissueFlightsComparison pairs={pairs} />
        <ReissuePassengersLine {...formatPassengers(selectedPassengers, text)} />
      </View>
    </OfferStep>
  );
}

export const ReissueSendOfferSuccessScreen = () => (
  <OfferOutcome titleKey={titleKey} outcome="sent" onLeave={navigateToBack} />
);

const styles = StyleSheet.create({
  card: { gap: Spacing.field, padding: Spacing.edge, borderRadius: Radius.card, backgroundColor: Palette.card },
});
