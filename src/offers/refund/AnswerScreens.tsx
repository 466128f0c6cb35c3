import { StyleSheet, View } from 'react-native';
import { useText } from '@/core/dictionary';
import { navigate } from '@/core/navigation';
import { useDispatch, useSelector } from '@/core/state';
import { useOnReturn } from '@/core/useOnReturn';
import { useNames } from '@/refdata/names';
import { Group } from '@/ui/Group';
import { PrimaryInfo } from '@/ui/InfoBox';
import { Text } from '@/ui/Text';
import { Palette, Radius, Spacing, Typography } from '@/ui/theme';
import { LastRequestStatus } from '../LastRequestStatus';
import { NoOpenRequest } from '../NoOpenRequest';
import { OfferAnswerButtons } from '../OfferAnswerButtons';
import { OfferFlightCard } from '../OfferFlightCard';
import { OfferOutcome } from '../OfferOutcome';
import { OfferPassengerRow } from '../OfferPassengerList';
import { OfferHistoryLink, OfferStep } from '../OfferStep';
import { fillOfferHistory } from '../openOperations';
import { selectRefundedFlights } from '../slice';
import { onSubmitButtonClick } from './answer';
import { navigateToBack, refreshOffers } from './closeRefund';
import { createRefundOffers, type RefundOfferCard } from './offerCards';

const titleKey = 'UserMakeOperation';

/** Status and amount of each refund offer. */
export function RefundShowOfferScreen() {
  const dispatch = useDispatch();
  const inputs = { text: useText(), names: useNames() };
  const { text } = inputs;
  const basket = useSelector(selectRefundedFlights);
  const { offers = [] } = useSelector(({ Shared }) => Shared.refundOperations.offerHistory);
  useOnReturn(() => basket && dispatch(fillOfferHistory('refund', basket.basketId, true)));
  if (!basket) return <NoOpenRequest titleKey={titleKey} />;
  const { title, subtitle, cards } = createRefundOffers(offers, basket, inputs);
  if (!cards.length)
    return (
      <NoOpenRequest titleKey={titleKey}>
        <LastRequestStatus kind="Refund" offers={offers} />
      </NoOpenRequest>
    );
  return (
    <OfferStep titleKey={titleKey} title={title && text(title)} subtitle={subtitle && text(subtitle)}>
      {cards.map((card) => (
        <OfferCard key={card.offer.Id} card={card} />
      ))}
      <OfferHistoryLink
        text={text('AutomatedOfferFinalizedRefundOffers')}
        onClick={() => dispatch(navigate('RefundOfferHistory'))}
      />
    </OfferStep>
  );
}

function OfferCard({ card }: { readonly card: RefundOfferCard }) {
  const dispatch = useDispatch();
  const { passenger, flights, status, paidPrice, refundDate, refundPrice, answerBy, declineBtn, acceptBtn } = card;
  const row = ({ title, value }: NonNullable<typeof refundDate>) => (
    <View style={styles.row}>
      <Text style={Typography.body}>{title}</Text>
      <Text style={Typography.headline}>{value}</Text>
    </View>
  );
  const name = passenger && `${passenger.firstName} ${passenger.lastName}`;
  return (
    <Group aria-label={name} style={styles.card}>
      {passenger && <OfferPassengerRow passenger={passenger} />}
      {flights && <OfferFlightCard flights={flights} style={styles.flights} />}
      <PrimaryInfo text={status} />
      {paidPrice && row(paidPrice)}
      {refundDate && row(refundDate)}
      {refundPrice && <View style={styles.refund}>{row(refundPrice)}</View>}
      {answerBy && row(answerBy)}
      <OfferAnswerButtons
        decline={declineBtn}
        accept={acceptBtn}
        onAnswer={(isAccept) => dispatch(onSubmitButtonClick(card, isAccept))}
      />
    </Group>
  );
}

export const RefundOfferApprovedScreen = () => (
  <OfferOutcome titleKey={titleKey} outcome="approved" onContinue={refreshOffers} onLeave={navigateToBack} />
);
export const RefundOfferRejectedScreen = () => (
  <OfferOutcome titleKey={titleKey} outcome="rejected" onContinue={refreshOffers} onLeave={navigateToBack} />
);

const styles = StyleSheet.create({
  card: { gap: Spacing.field, padding: Spacing.edge, borderRadius: Radius.card, backgroundColor: Palette.card },
  flights: { padding: 0 },
  row: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', alignItems: 'center', columnGap: 8 },
  refund: { padding: Spacing.field, borderRadius: Radius.field, backgroundColor: Palette.highlight },
});
