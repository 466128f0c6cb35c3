import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useText } from '@/core/dictionary';
import { navigate } from '@/core/navigation';
import { useDispatch, useSelector } from '@/core/state';
import { useNames } from '@/refdata/names';
import { Corners, Space, Tones } from '@/ui/theme';
import { LastEnded } from '../LastEnded';
import { NothingOpen } from '../NothingOpen';
import { OfferPassengerList } from '../OfferPassengerList';
import { OfferResultPage } from '../OfferResultPage';
import { OfferHistoryLink, OfferStep } from '../OfferStep';
import { getPassengers } from '../passengers';
import { reissuedFlights } from '../slice';
import { choosePassengers, sendOffer } from './demand';
import { ReissueFlightsComparison, ReissuePassengersLine } from './FlightsComparison';
import { navigateToBack } from './leave';
import { changedFlights } from './legs';
import { passengersLine } from './offerModel';

const titleKey = 'UserReissueOfferOperation';

/** Whose tickets change. */
export function ReissueChoosePassengerScreen() {
  const dispatch = useDispatch();
  const text = useText();
  const basket = useSelector(reissuedFlights);
  const { offers } = useSelector(({ Shared }) => Shared.reissueOperations.offerHistory);
  const [chosen, setChosen] = useState<readonly number[]>([]);
  if (!basket) return <NothingOpen titleKey={titleKey} />;
  const passengers = getPassengers(basket, null, text);
  const toggle = (index: number) =>
    setChosen(chosen.includes(index) ? chosen.filter((other) => other !== index) : [...chosen, index]);
  return (
    <OfferStep
      titleKey={titleKey}
      page={1}
      title={text('AutomatedOfferSelectPassenger')}
      subtitle={text('AutomatedOfferPleaseSelectPassengersToReissue2')}
      hint={chosen.length ? undefined : text('AutomatedOfferNoPassengerSelectedYet')}
      button={text('PaymentContinue')}
      onPress={() => dispatch(choosePassengers(passengers.filter(({ index }) => chosen.includes(index))))}
    >
      <LastEnded kind="Reissue" offers={offers} />
      <OfferPassengerList passengers={passengers} chosen={chosen} onPassengerClick={toggle} />
      <OfferHistoryLink
        text={text('AutomatedOfferFinalizedReissueOffers')}
        onClick={() => dispatch(navigate('ReissueOfferHistory'))}
      />
    </OfferStep>
  );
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
  <OfferResultPage
    titleKey={titleKey}
    image="offer_sent"
    title="RefundOperationsOfferInsertedTitle"
    subtitle="RefundOperationsOfferAcceptedDescription"
    button="AutomatedOfferMasterYes"
    onNewSearchClick={navigateToBack}
    leave={navigateToBack}
  />
);

const styles = StyleSheet.create({
  card: { gap: Space.field, padding: Space.edge, borderRadius: Corners.card, backgroundColor: Tones.card },
});
