import { StyleSheet, View } from 'react-native';
import { useText } from '@/core/dictionary';
import { navigate } from '@/core/navigation';
import { useDispatch, useSelector } from '@/core/state';
import { useReturn } from '@/core/useReturn';
import { userLanguage } from '@/core/user';
import { useShownMoney } from '@/refdata/currency';
import { showMoney } from '@/refdata/money';
import { useNames } from '@/refdata/names';
import { PrimaryInfo } from '@/ui/InfoBox';
import { Text } from '@/ui/Text';
import { Corners, Letters, Space, Tones } from '@/ui/theme';
import { LastEnded } from '../LastEnded';
import { NothingOpen } from '../NothingOpen';
import { OfferAnswers } from '../OfferAnswers';
import { OfferOutcome } from '../OfferOutcome';
import { OfferHistoryLink, OfferStep } from '../OfferStep';
import { answerBy } from '../offer';
import { fillOfferHistory } from '../openings';
import { reissuedFlights } from '../slice';
import { onSubmitButtonClick } from './answer';
import { ReissueFlightsComparison, ReissuePassengersLine } from './FlightsComparison';
import { navigateToBack } from './leave';
import { changeOffer, passengersLine } from './offerModel';

const titleKey = 'UserReissueOfferOperation';

/** Where a change stands, and what it costs. */
export function ReissueShowOfferScreen() {
  const dispatch = useDispatch();
  const inputs = { text: useText(), names: useNames() };
  const { text } = inputs;
  const toShown = useShownMoney();
  const langCode = useSelector(userLanguage);
  const basket = useSelector(reissuedFlights);
  const { offers = [] } = useSelector(({ Shared }) => Shared.reissueOperations.offerHistory);
  useReturn(() => basket && dispatch(fillOfferHistory('reissue', basket.basketId, true)));
  const change = basket && changeOffer(offers, basket, inputs);
  if (!change)
    return (
      <NothingOpen titleKey={titleKey}>
        <LastEnded kind="Reissue" offers={offers} />
      </NothingOpen>
    );
  const { offer, title, subtitle, flights, passengers, price, status, acceptBtn, declineBtn } = change;
  return (
    <OfferStep titleKey={titleKey} title={title && text(title)} subtitle={subtitle && text(subtitle)}>
      <View style={styles.card}>
        <ReissueFlightsComparison pairs={flights} />
        <ReissuePassengersLine {...passengersLine(passengers, text)} />
        <PrimaryInfo text={status} />
        {acceptBtn && (
          <View style={styles.row}>
            <Text style={Letters.text}>{text('OffersAnswerBy')}</Text>
            <Text style={Letters.text}>{answerBy(offer, langCode)}</Text>
          </View>
        )}
        {price && (
          <View style={[styles.row, styles.price]}>
            <Text style={Letters.text}>{text('AutomatedOfferTicketReissueAmount')}</Text>
            <Text style={Letters.title}>{showMoney(toShown(price))}</Text>
          </View>
        )}
        <OfferAnswers
          accept={acceptBtn}
          decline={declineBtn}
          answer={(isAccept) => dispatch(onSubmitButtonClick(offer, isAccept))}
        />
      </View>
      <OfferHistoryLink
        text={text('AutomatedOfferFinalizedReissueOffers')}
        onClick={() => dispatch(navigate('ReissueOfferHistory'))}
      />
    </OfferStep>
  );
}

export const ReissueOfferApprovedScreen = () => (
  <OfferOutcome titleKey={titleKey} outcome="approved" leave={navigateToBack} />
);
export const ReissueOfferRejectedScreen = () => (
  <OfferOutcome titleKey={titleKey} outcome="rejected" leave={navigateToBack} />
);

const styles = StyleSheet.create({
  card: { gap: Space.field, padding: Space.edge, borderRadius: Corners.card, backgroundColor: Tones.card },
  row: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', alignItems: 'center', columnGap: 8 },
  price: { padding: Space.field, borderRadius: Corners.field, backgroundColor: Tones.pale },
});
