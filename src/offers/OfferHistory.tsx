/*
 * Lists the requests that are no longer active, or shows an empty state with a button that goes
 * back. OfferHistoryModel turns the raw offers into rows of finished texts, and the component only
 * lays them out. `keys` supplies the page name, heading and empty text for refunds or reissues.
 * Nothing is loaded here; the offers come from the caller.
 */
import { StyleSheet, View } from 'react-native';
import { formatNumbered, type Lookup, useText } from '@/core/dictionary';
import { navigate } from '@/core/navigation';
import { useDispatch } from '@/core/state';
import { EmptyState } from '@/ui/EmptyState';
import { formatDateTime } from '@/ui/formatDay';
import { Text } from '@/ui/Text';
import { Palette, Radius, Spacing, Typography } from '@/ui/theme';
import { getStatusText } from './getStatusText';
import { OfferStep } from './OfferStep';
import { isActive, type Offer } from './offer';

interface HistoryRow {
  /**
   * Also the React key of a card. It is unique because it comes from the position among the ended
   * offers.
   */
  readonly orderNumber: number;
  /**
   * Empty when the offer has no Data or no name in it; the card is shown all the same.
   */
  readonly name: string;
  /**
   * Empty without an EntryDate, so that no missing date reaches the formatter.
   */
  readonly date: string;
  /**
   * Label and number in one string. If the number is missing, the label stands alone.
   */
  readonly ticketNo: string;
  readonly desc: string;
}
/** Ended offers, newest first, numbered from the oldest. */
const OfferHistoryModel = (offers: readonly Offer[], kind: 'Refund' | 'Reissue', text: Lookup): readonly HistoryRow[] =>
  offers
    .filter((offer) => !isActive(offer))
    .map((offer, index) => ({
      orderNumber: index + 1,
      name: offer.Data?.Yolcu ?? '',
      date: offer.EntryDate ? formatDateTime(offer.EntryDate) : '',
      ticketNo: `${text('AutomatedOfferTicketNumber') ?? ''} ${offer.Data?.TicketNo ?? ''} `,
      desc: getStatusText(offer, kind, text),
    }))
    .reverse();

/**
 * Has an entry for each `kind`, so a further kind needs its texts here before `keys[kind]`
 * compiles.
 */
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
  /**
   * Left out, it counts as an empty list and leads to the empty state.
   */
  readonly offers?: readonly Offer[];
}
export function OfferHistory({ kind, offers = [] }: Props) {
  const dispatch = useDispatch();
  const text = useText();
  const { screen, title, nothing } = keys[kind];
  // Numbers are given after filtering and before reversing. Of four offers with the second still
  // active, the others get 1, 2 and 3 and appear as 3, 2, 1. Nothing is sorted by date, so the
  // order relies on the offers arriving oldest first.
  const rows = OfferHistoryModel(offers, kind, text);
  // The heading is passed only if there are rows. Otherwise OfferStep draws no heading and the
  // empty state carries the message.
  return (
    <OfferStep titleKey={screen} title={rows.length ? text(title) : undefined}>
      {!rows.length && (
        <EmptyState
          icon="menu_tickets"
          title={text(nothing)}
          buttonText={text('AutomatedOfferMasterYes')}
          onPress={() => dispatch(navigate('BACK'))}
        />
      )}
      {rows.map(({ orderNumber, name, date, ticketNo, desc }) => (
        <View key={orderNumber} style={styles.card}>
          <View style={styles.head}>
            <Text style={Typography.headline}>{formatNumbered(text, orderNumber, 'AutomatedOfferOffer')}</Text>
            <Text style={styles.date}>{date}</Text>
          </View>
          <Text style={Typography.body}>{name}</Text>
          <Text style={Typography.body}>{ticketNo}</Text>
          <Text style={Typography.body}>{desc}</Text>
        </View>
      ))}
    </OfferStep>
  );
}

const styles = StyleSheet.create({
  card: { gap: 4, padding: Spacing.edge, borderRadius: Radius.card, backgroundColor: Palette.card },
  head: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', alignItems: 'center', columnGap: 8 },
  date: { ...Typography.caption, color: Palette.muted },
});
