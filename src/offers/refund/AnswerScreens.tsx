import { StyleSheet, View } from 'react-native';
import { useText } from '@/core/dictionary';
import { navigate } from '@/core/navigation';
import { useDispatch, useSelector } from '@/core/state';
import { useReturn } from '@/core/useReturn';
import { useNames } from '@/refdata/names';
import { Group } from '@/ui/Group';
import { PrimaryInfo } from '@/ui/InfoBox';
import { Text } from '@/ui/Text';
import { Corners, Letters, Space, Tones } from '@/ui/theme';
import { LastEnded } from '../LastEnded';
import { NothingOpen } from '../NothingOpen';
import { OfferAnswers } from '../OfferAnswers';
import { OfferFlightCard } from '../OfferFlightCard';
import { OfferOutcome } from '../OfferOutcome';
import { OfferPassengerRow } from '../OfferPassengerList';
import { OfferHistoryLink, OfferStep } from '../OfferStep';
import { fillOfferHistory } from '../openings';
import { refundedFlights } from '../slice';
import { onSubmitButtonClick } from './answer';
import { navigateToBack, refreshOffers } from './leave';
import { type RefundOfferCard, refundOffers } from './offerCards';

const titleKey = 'UserMakeOperation';

/** Where each demand stands, and what the agency offers for it. */
export function RefundShowOfferScreen() {
  const dispatch = useDispatch();
  const inputs = { text: useText(), names: useNames() };
  const { text } = inputs;
  const basket = useSelector(refundedFlights);
  const { offers = [] } = useSelector(({ Shared }) => Shared.refundOperations.offerHistory);
  useReturn(() => basket && dispatch(fillOfferHistory('refund', basket.basketId, true)));
  if (!basket) return <NothingOpen titleKey={titleKey} />;
  const { title, subtitle, cards } = refundOffers(offers, basket, inputs);
  if (!cards.length)
    return (
      <NothingOpen titleKey={titleKey}>
        <LastEnded kind="Refund" offers={offers} />
      </NothingOpen>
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
  const row = ({ title, value }: typeof refundDate) => (
    <View style={styles.row}>
      <Text style={Letters.text}>{title}</Text>
      <Text style={Letters.name}>{value}</Text>
    </View>
  );
  const name = passenger && `${passenger.firstName} ${passenger.lastName}`;
  return (
    <Group aria-label={name} style={styles.card}>
      {passenger && <OfferPassengerRow passenger={passenger} />}
      {flights && <OfferFlightCard flights={flights} style={styles.flights} />}
      <PrimaryInfo text={status} />
      {paidPrice && row(paidPrice)}
      {row(refundDate)}
      {refundPrice && <View style={styles.refund}>{row(refundPrice)}</View>}
      {answerBy && row(answerBy)}
      <OfferAnswers
        decline={declineBtn}
        accept={acceptBtn}
        answer={(isAccept) => dispatch(onSubmitButtonClick(card, isAccept))}
      />
    </Group>
  );
}

export const RefundOfferApprovedScreen = () => (
  <OfferOutcome titleKey={titleKey} outcome="approved" goOn={refreshOffers} leave={navigateToBack} />
);
export const RefundOfferRejectedScreen = () => (
  <OfferOutcome titleKey={titleKey} outcome="rejected" goOn={refreshOffers} leave={navigateToBack} />
);

const styles = StyleSheet.create({
  card: { gap: Space.field, padding: Space.edge, borderRadius: Corners.card, backgroundColor: Tones.card },
  flights: { padding: 0 },
  row: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', alignItems: 'center', columnGap: 8 },
  refund: { padding: Space.field, borderRadius: Corners.field, backgroundColor: Tones.pale },
});
