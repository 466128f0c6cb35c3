import { Image, StyleSheet, View } from 'react-native';
import { logoOf } from '@/basket/flightDetail/model';
import {
  type FlightOffer,
  getBaggageText,
  getDayDiff,
  getDurationText,
  getHourText,
  getStopText,
  type Leg,
} from '@/basket/searchResults';
import { getSeatText } from '@/basket/segment';
import { counted, useText } from '@/core/dictionary';
import { useSelector } from '@/core/state';
import { userCurrency, userLanguage } from '@/core/user';
import { PaxTypes } from '@/criteria/passengers';
import { useConversion } from '@/refdata/currency';
import { useNames } from '@/refdata/names';
import { LormoIcons } from '@/ui/LormoIcons';
import { Text } from '@/ui/Text';
import { Touch } from '@/ui/Touch';
import { Colors, LormoFonts, LormoImages, ViewCurrency } from '@/ui/theme';

const codesOf = ({ Segments }: Leg) => [...new Set(Segments.map(({ MarketingAirline }) => MarketingAirline))];

/** Small round logos, each over the edge of the one before. */
export const Logos = ({ codes }: { readonly codes: readonly string[] }) => (
  <View style={styles.logos}>
    {codes.map((code, index) => (
      <Image key={code} source={{ uri: logoOf(code) }} style={[styles.logo, index > 0 && { marginLeft: -5 }]} />
    ))}
  </View>
);
/** "+1" beside an arrival on another day. */
export const DayMark = ({ days }: { readonly days: number }) =>
  days ? <Text style={styles.dayMark}>{days > 0 ? `+${days}` : days}</Text> : null;

export const Stops = ({ leg, color = Colors.grey_8 }: { readonly leg: Leg; readonly color?: string }) => {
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
  const codes = codesOf(leg);
  return (
    <View style={styles.item}>
      <View style={styles.left}>
        <Text numberOfLines={1} style={styles.airline}>
          {!!legType && <Text style={styles.bold}>{legType}: </Text>}
          {codes.map(names.airline).join(', ')}
        </Text>
        <View style={styles.hourRow}>
          <Logos codes={codes} />
          <Text style={styles.hours}>{getHourText(leg)}</Text>
          <DayMark days={getDayDiff(leg)} />
        </View>
        <View style={styles.stopRow}>
          <Stops leg={leg} />
          <LormoIcons name="suitcase" size={12} style={{ color: Colors.grey_8 }} />
          <Text style={[styles.small, styles.shrink]}>{getBaggageText(leg, text)}</Text>
        </View>
      </View>
      <View style={styles.right}>
        <Text style={styles.duration}>{getDurationText(leg, langCode)}</Text>
        <Text style={styles.small}>{getStopText(leg, text)}</Text>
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

interface FooterProps extends Pick<Props, 'offer' | 'openDetails' | 'choose'> {}
function FlightFooter({ offer, openDetails, choose }: FooterProps) {
  const text = useText();
  const toUser = useConversion();
  const { all, seated } = usePassengerCounts();
  const currencyCode = useSelector(userCurrency);
  const currency = ViewCurrency(currencyCode);
  const discount = Math.round(toUser(offer.currency, offer.discount));
  // A point counts as a lira here, whatever the membership
  const points = Math.round(toUser('TRY', offer.points));
  const line = (key: string, amount: number, isStrong = false) =>
    amount > 0 && (
      <Text numberOfLines={1} style={[styles.small, isStrong && styles.earnings]}>
        {text(key)} : {amount} {currency}
      </Text>
    );
  return (
    <View style={styles.footer}>
      <Touch onPress={openDetails} style={styles.details}>
        <Text style={styles.detailText}>{text('FlightDetails')}</Text>
      </Touch>
      <Touch isOnce onPress={choose} style={styles.choose}>
        <View style={styles.gains}>
          {line('FlightDiscount', discount)}
          {line('FlightPoints', points)}
          {line('FlightEarnings', points + discount, true)}
        </View>
        <View style={styles.prices}>
          <Text style={styles.price}>
            {toUser(offer.currency, offer.singleAdultPrice)} {currency}
          </Text>
          {seated > 1 && (
            <Text style={styles.small}>
              ({counted(text, all, 'FlightPassenger')}) {toUser(offer.currency, offer.price)} {currency}
            </Text>
          )}
        </View>
        <View style={styles.arrow}>
          <LormoIcons name="chevron_right" size={13} style={{ color: Colors.white }} />
        </View>
      </Touch>
    </View>
  );
}

interface Props {
  readonly offer: FlightOffer;
  /** Set in round trips: what the flights of the list are. */
  readonly legType?: string;
  readonly priceMessage?: string;
  readonly choose: () => unknown;
  readonly openDetails: () => unknown;
  readonly openZelviFlight: () => unknown;
}
/** An offer of the list; a combined offer shows both its directions. */
export function FlightResultCard({ offer, legType, priceMessage, choose, openDetails, openZelviFlight }: Props) {
  const text = useText();
  const { seated } = usePassengerCounts();
  const { leg, bundledReturnLeg } = offer;
  const isZelvi = leg.IsZelviLeg || bundledReturnLeg?.IsZelviLeg;
  const [first] = leg.Segments;
  return (
    <View style={styles.card}>
      {!!priceMessage && (
        <View style={styles.message}>
          <LormoIcons name="thumb_up" size={LormoImages.small} style={{ color: Colors.blue_8 }} />
          <Text style={styles.messageText}>{priceMessage}</Text>
        </View>
      )}
      {isZelvi && (
        <Touch onPress={openZelviFlight} style={styles.zelvi}>
          <Text style={styles.zelviText}>{text('FlightZelviFlight')}</Text>
        </Touch>
      )}
      <Touch isOnce onPress={choose} testID="flight-card">
        <FlightItem leg={leg} legType={legType} seatText={first && getSeatText(first, seated, text)} />
        {bundledReturnLeg && <FlightItem leg={bundledReturnLeg} legType={text('FlightReturnSearchResult')} />}
      </Touch>
      <FlightFooter offer={offer} openDetails={openDetails} choose={choose} />
    </View>
  );
}

const styles = StyleSheet.create({
  card: {
    marginHorizontal: 12,
    marginBottom: 12,
    borderRadius: 10,
    overflow: 'hidden',
    backgroundColor: Colors.white,
    boxShadow: '0 1px 4px #21212126',
  },
  message: { flexDirection: 'row', alignItems: 'center', gap: 8, padding: 10, backgroundColor: Colors.blue_12 },
  messageText: { flex: 1, fontSize: LormoFonts.xsmall_2, color: Colors.blue_11 },
  zelvi: {
    alignSelf: 'flex-end',
    paddingHorizontal: 10,
    paddingVertical: 4,
    borderBottomLeftRadius: 8,
    backgroundColor: Colors.blue_7,
  },
  zelviText: { fontSize: LormoFonts.xsmall_1, fontWeight: '600', color: Colors.white },
  item: { flexDirection: 'row', gap: 8, paddingHorizontal: 14, paddingTop: 12, paddingBottom: 10 },
  left: { width: '65%', gap: 7 },
  right: { flex: 1, alignItems: 'flex-end', gap: 3 },
  airline: { fontSize: LormoFonts.xsmall_2, color: Colors.black_4 },
  bold: { fontWeight: '700' },
  hourRow: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  hours: { fontSize: LormoFonts.medium, fontWeight: '700', color: Colors.black_1 },
  dayMark: { alignSelf: 'flex-start', fontSize: LormoFonts.xsmall, fontWeight: '700', color: Colors.lormo_red },
  logos: { flexDirection: 'row' },
  logo: { width: 20, height: 20, borderRadius: 10, borderWidth: 1, borderColor: Colors.white },
  stopRow: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  stops: { flexDirection: 'row', alignItems: 'center', gap: 3 },
  small: { fontSize: LormoFonts.xsmall_1, color: Colors.grey_8 },
  shrink: { flexShrink: 1 },
  duration: { fontSize: LormoFonts.small, fontWeight: '700', color: Colors.black_1 },
  seats: { textAlign: 'right', fontSize: LormoFonts.xsmall_1, color: Colors.red },
  footer: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    minHeight: 54,
    marginHorizontal: 14,
    borderTopWidth: 1,
    borderTopColor: Colors.grey_3,
  },
  details: { minHeight: 44, justifyContent: 'center' },
  detailText: { fontSize: LormoFonts.xsmall_2, color: Colors.blue_7 },
  choose: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: 54 },
  gains: { flex: 1, alignItems: 'center' },
  earnings: { fontWeight: '700', color: Colors.blue_8 },
  prices: { alignItems: 'flex-end' },
  price: { fontSize: LormoFonts.large, fontWeight: '700', color: Colors.black_1 },
  arrow: {
    width: 24,
    height: 24,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 12,
    backgroundColor: Colors.lormo_red,
  },
});
