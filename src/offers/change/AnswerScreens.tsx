import { StyleSheet, View } from 'react-native';
import { useText } from '@/core/dictionary';
import { navigate } from '@/core/navigation';
import { useDispatch, useSelector } from '@/core/state';
import { useOnReturn } from '@/core/useOnReturn';
import { userLanguage } from '@/core/user';
import { useDisplayMoney } from '@/refdata/currency';
import { formatMoney } from '@/refdata/money';
import { useNames } from '@/refdata/names';
import { PrimaryInfo } from '@/ui/InfoBox';
import { Text } from '@/ui/Text';
import { Palette, Radius, Spacing, Typography } from '@/ui/theme';
import { LastRequestStatus } from '../LastRequestStatus';
import { NoOpenRequest } from '../NoOpenRequest';
import { OfferAnswerButtons } from '../OfferAnswerButtons';
import { OfferOutcome } from '../OfferOutcome';
import { OfferHistoryLink, OfferStep } from '../OfferStep';
import { formatAnswerDeadline } from '../offer';
import { fillOfferHistory } from '../openOperations';
import { selectReissuedFlights } from '../slice';
import { onSubmitButtonClick } from './answer';
import { navigateToBack } from './closeChange';
import { ReissueFlightsComparison, ReissuePassengersLine } from './FlightsComparison';
import { createChangeOffer, formatPassengers } from './offerModel';

const titleKey = 'UserReissueOfferOperation';

/** Status and price of a change. */
export function ReissueShowOfferScreen() {
  const dispatch = useDispatch();
  const inputs = { text: useText(), names: useNames() };
  const { text } = inputs;
  const toDisplayMoney = useDisplayMoney();
  const langCode = useSelector(userLanguage);
  const basket = useSelector(selectReissuedFlights);
  const { offers = [] } = useSelector(({ Shared }) => Shared.reissueOperations.offerHistory);
  useOnReturn(() => basket && dispatch(fillOfferHistory('reissue', basket.basketId, true)));
  const change = basket && createChangeOffer(offers, basket, inputs);
  if (!change)
    return (
      <NoOpenRequest titleKey={titleKey}>
        <LastRequestStatus kind="Reissue" offers={offers} />
      </NoOpenRequest>
    );
  const { offer, title, subtitle, flights, passengers, price, status, acceptBtn, declineBtn } = change;
  return (
    <OfferStep titleKey={titleKey} title={title && text(title)} subtitle={subtitle && text(subtitle)}>
      <View style={styles.card}>
        <ReissueFlightsComparison pairs={flights} />
        <ReissuePassengersLine {...formatPassengers(passengers, text)} />
        <PrimaryInfo text={status} />
        {acceptBtn && (
          <View style={styles.row}>
            <Text style={Typography.body}>{text('OffersAnswerBy')}</Text>
            <Text style={Typography.body}>{formatAnswerDeadline(offer, langCode)}</Text>
          </View>
        )}
        {price && (
          <View style={[styles.row, styles.price]}>
            <Text style={Typography.body}>{text('AutomatedOfferTicketReissueAmount')}</Text>
            <Text style={Typography.title}>{formatMoney(toDisplayMoney(price))}</Text>
          </View>
        )}
        <OfferAnswerButtons
          accept={acceptBtn}
          decline={declineBtn}
          onAnswer={(isAccept) => dispatch(onSubmitButtonClick(offer, isAccept))}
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
  <OfferOutcome titleKey={titleKey} outcome="approved" onLeave={navigateToBack} />
);
export const ReissueOfferRejectedScreen = () => (
  <OfferOutcome titleKey={titleKey} outcome="rejected" onLeave={navigateToBack} />
);

const styles = StyleSheet.create({
  card: { gap: Spacing.field, padding: Spacing.edge, borderRadius: Radius.card, backgroundColor: Palette.card },
  row: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', alignItems: 'center', columnGap: 8 },
  price: { padding: Spacing.field, borderRadius: Radius.field, backgroundColor: Palette.highlight },
});
