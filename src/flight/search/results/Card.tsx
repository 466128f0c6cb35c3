import { StyleSheet, View } from 'react-native';
import { DayMark, Logos } from '@/basket/flights/Marks';
import { getSeatText } from '@/basket/segment';
import { counted, useText } from '@/core/dictionary';
import { useSelector } from '@/core/state';
import { userLanguage } from '@/core/user';
import { PaxTypes } from '@/criteria/passengers';
import { useWordWidth } from '@/platform/window';
import { useMoney, useShownMoney } from '@/refdata/currency';
import { Money, showMoney, total } from '@/refdata/money';
import { useNames } from '@/refdata/names';
import { durationText } from '@/ui/durationText';
import { LormoIcons } from '@/ui/LormoIcons';
import { SpokenText } from '@/ui/SpokenText';
import { Text } from '@/ui/Text';
import { Touch } from '@/ui/Touch';
import { Corners, forWords, Letters, LormoImages, Space, Tones } from '@/ui/theme';
import { type FlightOffer, getBaggageText, getDayDiff, getHourText, getStopText, type Leg } from '../searchResults';

const codesOf = ({ Segments }: Leg) => [...new Set(Segments.map(({ MarketingAirline }) => MarketingAirline))];

export const Stops = ({ leg, color = Tones.quiet }: { readonly leg: Leg; readonly color?: string }) => {
  const stops = [...leg.Segments.map(({ Origin }) => Origin), leg.Segments.at(-1)?.Destination ?? ''];
  const shown = stops.length > 3 ? [...stops.slice(0, 3), '..'] : stops;
  return (
    <View style={styles.stops}>
      {shown.map((code, index) => (
        <View key={index} style={styles.stops}>
          {index > 0 && <LormoIcons name="chevron_right" size={9} style={{ color }} />}
          <Text style={[styles.small, { color }]}>{code}</Text>
        </View>
      ))}
    </View>
  );
};

interface LegProps {
  readonly leg: Leg;
  readonly legType?: string;
  readonly seatText?: string;
}
function FlightItem({ leg, legType, seatText }: LegProps) {
  const text = useText();
  const names = useNames();
  const langCode = useSelector(userLanguage);
  return (
    <View style={styles.item}>
      <View style={styles.row}>
        <Text style={[styles.small, styles.fill]}>
          {!!legType && <Text style={styles.bold}>{legType}: </Text>}
          {codesOf(leg).map(names.airline).join(', ')}
        </Text>
        <SpokenText style={[Letters.text, styles.bold]}>{durationText(leg.DurationInMin, langCode)}</SpokenText>
      </View>
      <View style={styles.row}>
        <Logos codes={codesOf(leg)} />
        <Text style={Letters.name}>{getHourText(leg)}</Text>
        <DayMark days={getDayDiff(leg)} />
        <Text style={[styles.small, styles.fill, styles.end]}>{getStopText(leg, text)}</Text>
      </View>
      <View style={[styles.row, styles.facts]}>
        <Stops leg={leg} />
        <View style={styles.baggage}>
          <LormoIcons name="suitcase" size={12} style={{ color: Tones.quiet }} />
          <Text style={[styles.small, styles.shrink]}>{getBaggageText(leg, text)}</Text>
        </View>
        {!!seatText && <Text style={styles.seats}>{seatText}</Text>}
      </View>
    </View>
  );
}

/** How many travel, with and without the infants on their laps. */
const usePassengerCounts = () => {
  const paxes = useSelector(({ Flight }) => Flight.search.searchCriteria?.preferences.passengerAndClass.paxes);
  const all = Object.values(paxes ?? {}).reduce((sum, count) => sum + count, 0);
  return { all, seated: all - (paxes?.[PaxTypes.INFANT.id] ?? 0) };
};

/** What is saved and earned. */
function FlightGains({ offer }: Pick<Props, 'offer'>) {
  const text = useText();
  const toUser = useMoney();
  const whole = (amount: number, currency: string) => {
    const money = toUser(Money(amount, currency));
    return money && { ...money, amount: Math.round(money.amount) };
  };
  const discount = whole(offer.discount, offer.currency);
  // A point counts as a lira here, whatever the membership
  const points = whole(offer.points, 'TRY');
  const gain = (key: string, money: Money | undefined, isStrong = false) =>
    !!money?.amount && (
      <Text style={[styles.small, isStrong && styles.earnings]}>
        {text(key)}: {showMoney(money)}
      </Text>
    );
  return (
    <View style={styles.gains}>
      {gain('FlightDiscount', discount)}
      {gain('FlightPoints', points)}
      {gain('FlightEarnings', total([discount, points]), true)}
    </View>
  );
}

function FlightFooter({ offer }: Pick<Props, 'offer'>) {
  const text = useText();
  const shown = useShownMoney();
  const { all, seated } = usePassengerCounts();
  // Enlarged, a long price has no room for the arrow
  const isNarrow = useWordWidth() < 300;
  return (
    <View style={[styles.footer, isNarrow && styles.narrow]}>
      <View style={styles.prices}>
        <Text style={Letters.title}>{showMoney(shown(Money(offer.singleAdultPrice, offer.currency)))}</Text>
        {seated > 1 && (
          <Text style={styles.small}>
            ({counted(text, all, 'FlightPassenger')}) {showMoney(shown(Money(offer.price, offer.currency)))}
          </Text>
        )}
      </View>
      {!isNarrow && (
        <View style={styles.arrow}>
          <LormoIcons name="chevron_right" size={13} style={{ color: Tones.onColor }} />
        </View>
      )}
    </View>
  );
}

interface Props {
  readonly offer: FlightOffer;
  /** Set in round trips: what the flights of the list are. */
  readonly legType?: string;
  readonly choose: () => unknown;
  readonly openDetails: () => unknown;
  readonly openZelviFlight: () => unknown;
}
/** An offer of the list, one button as a whole; a combined offer shows both its directions. */
export function FlightResultCard({ offer, legType, choose, openDetails, openZelviFlight }: Props) {
  const text = useText();
  const names = useNames();
  const { seated } = usePassengerCounts();
  const { leg, bundledReturnLeg } = offer;
  const [first] = leg.Segments;
  return (
    <View style={styles.card}>
      {(leg.IsZelviLeg || bundledReturnLeg?.IsZelviLeg) && (
        <Touch onPress={openZelviFlight} style={styles.zelvi}>
          <Text style={styles.zelviText}>{text('FlightZelviFlight')}</Text>
          <LormoIcons name="question_circle" size={LormoImages.small} />
        </Touch>
      )}
      <Touch isOnce onPress={choose} testID="flight-card">
        <FlightItem leg={leg} legType={legType} seatText={first && getSeatText(first, seated, text)} />
        {bundledReturnLeg && <FlightItem leg={bundledReturnLeg} legType={text('FlightReturnSearchResult')} />}
        <FlightGains offer={offer} />
        <FlightFooter offer={offer} />
      </Touch>
      <Touch
        label={`${text('FlightDetails') ?? ''}: ${codesOf(leg).map(names.airline).join(', ')}, ${getHourText(leg)}`}
        onPress={openDetails}
        style={styles.details}
      >
        <Text style={styles.detailText}>{text('FlightDetails')}</Text>
      </Touch>
    </View>
  );
}

/** The details' own button lies at the left of the price. */
const detailsWidth = 98;
const footHeight = 52;
const styles = StyleSheet.create({
  card: {
    marginHorizontal: Space.edge,
    marginBottom: Space.field,
    borderRadius: Corners.card,
    overflow: 'hidden',
    backgroundColor: Tones.card,
    boxShadow: '0 1px 4px #21212126',
  },
  zelvi: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    minHeight: 44,
    paddingHorizontal: 14,
    backgroundColor: Tones.pale,
  },
  zelviText: { ...Letters.small, fontWeight: '600', color: Tones.action },
  item: { gap: 4, paddingHorizontal: 14, paddingTop: 12, paddingBottom: 4 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  // What has no room goes to the next line as a whole
  facts: { flexWrap: 'wrap', rowGap: 2 },
  baggage: { flexShrink: 1, flexDirection: 'row', alignItems: 'center', gap: 8 },
  shrink: { flexShrink: 1 },
  fill: { flex: 1 },
  end: { textAlign: 'right' },
  bold: { fontWeight: '700' },
  stops: { flexDirection: 'row', alignItems: 'center', gap: 3 },
  small: { ...Letters.small, color: Tones.quiet },
  seats: { ...Letters.small, marginLeft: 'auto', color: Tones.error },
  footer: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    minHeight: footHeight,
    marginHorizontal: 14,
    paddingLeft: detailsWidth - 14,
    borderTopWidth: 1,
    borderTopColor: Tones.line,
  },
  narrow: { paddingLeft: forWords(64) },
  gains: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 12, paddingHorizontal: 14, paddingBottom: 8 },
  earnings: { fontWeight: '700', color: Tones.action },
  prices: { flex: 1, alignItems: 'flex-end' },
  arrow: {
    width: 24,
    height: 24,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 12,
    backgroundColor: Tones.action,
  },
  details: {
    position: 'absolute',
    left: 0,
    bottom: 0,
    justifyContent: 'center',
    width: detailsWidth,
    height: footHeight,
    paddingLeft: 14,
  },
  detailText: { ...Letters.text, color: Tones.action },
});
