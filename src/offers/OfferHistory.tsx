import dayjs from 'dayjs';
import utc from 'dayjs/plugin/utc';
import { StyleSheet, View } from 'react-native';
import { fill, type Lookup, useText } from '@/core/dictionary';
import { navigate } from '@/core/navigation';
import { useDispatch } from '@/core/state';
import { momentText } from '@/ui/dayText';
import { Empty } from '@/ui/Empty';
import { Text } from '@/ui/Text';
import { Corners, Letters, Space, Tones } from '@/ui/theme';
import { OfferStep } from './OfferStep';
import { isActive, type Offer } from './offer';
import { statusText } from './statusText';

dayjs.extend(utc);

export interface HistoryRow {
  readonly orderNumber: number;
  readonly name: string;
  readonly date: string;
  readonly ticketNo: string;
  readonly desc: string;
}
/** Offers that have ended, the newest first; numbered as they came. */
export const OfferHistoryModel = (
  offers: readonly Offer[],
  kind: 'Refund' | 'Reissue',
  text: Lookup,
): readonly HistoryRow[] =>
  offers
    .filter((offer) => !isActive(offer))
    .map((offer, index) => ({
      orderNumber: index + 1,
      name: offer.Data?.Yolcu ?? '',
      // Without a zone it is universal time
      date: momentText(dayjs.utc(offer.EntryDate).local()),
      ticketNo: `${text('AutomatedOfferTicketNumber') ?? ''} ${offer.Data?.TicketNo ?? ''} `,
      desc: statusText(offer, kind, text),
    }))
    .reverse();

const keys = {
  Refund: {
    screen: 'UserMakeOperation',
    title: 'AutomatedOfferFinalizedRefundOffers',
    nothing: 'AutomatedOfferNoFinalizedRefundOffers',
  },
  Reissue: {
    screen: 'UserReissueOfferOperation',
    title: 'AutomatedOfferFinalizedReissueOffers',
    nothing: 'AutomatedOfferNoFinalizedReissueOffers',
  },
} as const;
interface Props {
  readonly kind: 'Refund' | 'Reissue';
  readonly offers?: readonly Offer[];
}
/** What became of earlier demands. */
export function OfferHistory({ kind, offers = [] }: Props) {
  const dispatch = useDispatch();
  const text = useText();
  const { screen, title, nothing } = keys[kind];
  const rows = OfferHistoryModel(offers, kind, text);
  return (
    <OfferStep titleKey={screen} title={rows.length ? text(title) : undefined}>
      {!rows.length && (
        <Empty
          icon="menu_tickets"
          title={text(nothing)}
          buttonText={text('AutomatedOfferMasterYes')}
          onPress={() => dispatch(navigate('BACK'))}
        />
      )}
      {rows.map(({ orderNumber, name, date, ticketNo, desc }) => (
        <View key={orderNumber} style={styles.card}>
          <View style={styles.head}>
            <Text style={Letters.name}>{fill(text('LabelNumbered'), orderNumber, text('AutomatedOfferOffer'))}</Text>
            <Text style={styles.date}>{date}</Text>
          </View>
          <Text style={Letters.text}>{name}</Text>
          <Text style={Letters.text}>{ticketNo}</Text>
          <Text style={Letters.text}>{desc}</Text>
        </View>
      ))}
    </OfferStep>
  );
}

const styles = StyleSheet.create({
  card: { gap: 4, padding: Space.edge, borderRadius: Corners.card, backgroundColor: Tones.card },
  head: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', alignItems: 'center', columnGap: 8 },
  date: { ...Letters.small, color: Tones.quiet },
});
