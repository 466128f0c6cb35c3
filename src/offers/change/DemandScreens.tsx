import { StyleSheet, View } from 'react-native';
import { useText } from '@/core/dictionary';
import { useDispatch, useSelector } from '@/core/state';
import { useNames } from '@/refdata/names';
import { Corners, Space, Tones } from '@/ui/theme';
import { NothingOpen } from '../NothingOpen';
import { OfferOutcome } from '../OfferOutcome';
import { OfferStep } from '../OfferStep';
import { PassengerChoice } from '../PassengerChoice';
import { reissuedFlights } from '../slice';
import { choosePassengers, sendOffer } from './demand';
import { ReissueFlightsComparison, ReissuePassengersLine } from './FlightsComparison';
import { navigateToBack } from './leave';
import { changedFlights } from './legs';
import { passengersLine } from './offerModel';

const titleKey = 'UserReissueOfferOperation';

export function ReissueChoosePassengerScreen() {
  const basket = useSelector(reissuedFlights);
  const { offers } = useSelector(({ Shared }) => Shared.reissueOperations.offerHistory);
  return <PassengerChoice kind="Reissue" basket={basket} offers={offers} choose={choosePassengers} />;
}

/** The old flights beside the new ones, before the agency is asked what the change costs. */
export function ReissueSendOfferScreen() {
  const dispatch = useDispatch();
  const inputs = { text: useText(), names: useNames() };
  const { text } = inputs;
  const basket = useSelector(reissuedFlights);
  const { choosePassenger, chooseFlights } = useSelector(({ Shared }) => Shared.reissueOperations.newOffer);
  const chosenFlights = useSelector(({ Flight }) => Flight.search.base.chosenFlights);
  const pairs = basket ? changedFlights(basket, chooseFlights.flights, chosenFlights, inputs) : [];
  if (!basket || !pairs[0]?.next) return <NothingOpen titleKey={titleKey} />;
  const people = basket.passengers.filter(({ Id }) => choosePassenger.passengers.includes(Id ?? 0));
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
        <ReissuePassengersLine {...passengersLine(people, text)} />
      </View>
    </OfferStep>
  );
}

export const ReissueSendOfferSuccessScreen = () => (
  <OfferOutcome titleKey={titleKey} outcome="sent" leave={navigateToBack} />
);

const styles = StyleSheet.create({
  card: { gap: Space.field, padding: Space.edge, borderRadius: Corners.card, backgroundColor: Tones.card },
});
