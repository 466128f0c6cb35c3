import { Image, StyleSheet, View } from 'react-native';
import { frameWidth } from '@/platform/window';
import { LormoIcons } from '@/ui/LormoIcons';
import { SpokenText } from '@/ui/SpokenText';
import { Text } from '@/ui/Text';
import { Touch } from '@/ui/Touch';
import { Corners, forWords, Letters, LormoImages, Tones } from '@/ui/theme';
import type { SegmentCard, Stop } from './legs';
import { DayMark } from './Marks';

interface Changed {
  /** The ticket was changed to this flight. */
  readonly isChanged?: boolean;
}

export const FlightSegmentPrimaryInfo = (info: SegmentCard['primaryInfo']) => (
  <View style={styles.primary}>
    <Image source={{ uri: info.logoUrl }} style={styles.logo} />
    <View style={styles.company}>
      <Text style={styles.airline}>{info.airlineName}</Text>
      <Text style={styles.small}>{info.operatingAirline}</Text>
    </View>
    <Text style={styles.date}>{info.date}</Text>
  </View>
);

export const FlightSegmentInfo = ({ isChanged, ...info }: SegmentCard['flightInfo'] & Changed) => {
  const row = (hour: string, city: string, code: string, airport: string, isStart: boolean, later = 0) => (
    <View accessible style={styles.place}>
      <View style={[styles.badge, isStart && (isChanged ? styles.changedBadge : styles.startBadge)]}>
        <Text style={[styles.hour, isStart && { color: isChanged ? Tones.text : Tones.onColor }]}>{hour}</Text>
        <DayMark days={later} />
      </View>
      <View style={styles.grow}>
        <Text style={styles.city}>
          {city}
          <Text style={styles.code}>{code}</Text>
        </Text>
        <Text style={styles.small}>{airport}</Text>
      </View>
    </View>
  );
  return (
    <View style={styles.box}>
      {row(info.depHour, info.departureCity, info.depCode, info.departureAirport, true)}
      {row(info.arrHour, info.arrivalCity, info.arrCode, info.arrivalAirport, false, info.arrLater)}
      <SpokenText style={styles.duration}>{info.duration}</SpokenText>
    </View>
  );
};

export const FlightSegmentExtras = ({ flightNo }: SegmentCard['flightExtras']) => (
  <Text style={[styles.small, styles.extras]}>{flightNo}</Text>
);

/** One flight: who flies it, when and between which airports. */
export const FlightSegmentCard = ({ primaryInfo, flightInfo, flightExtras, isChanged }: SegmentCard & Changed) => (
  <View style={styles.card}>
    <FlightSegmentPrimaryInfo {...primaryInfo} />
    <FlightSegmentInfo {...flightInfo} isChanged={isChanged} />
    <FlightSegmentExtras {...flightExtras} />
  </View>
);

export const NormalTransfer = ({ stopTag, stopValue }: Pick<Stop, 'stopTag' | 'stopValue'>) => (
  <View style={styles.transfer}>
    <Text style={styles.bold}>{stopTag}</Text>
    <SpokenText style={styles.plain}>{stopValue}</SpokenText>
  </View>
);

/** A change of planes on separate tickets; a tap explains the guarantee. */
export const SelfTransfer = ({
  insuranceText,
  stopTag,
  stopValue,
  openZelviFlight,
}: Stop & { openZelviFlight: () => unknown }) => (
  <Touch onPress={openZelviFlight} style={styles.selfTransfer}>
    <View style={styles.insurance}>
      <Text style={styles.link}>{insuranceText}</Text>
      <LormoIcons name="question_circle" size={LormoImages.small} />
    </View>
    <Text style={styles.plain}>
      <Text style={styles.bold}>{stopTag}</Text> {stopValue}
    </Text>
  </Touch>
);

interface ItemProps extends Changed {
  readonly card: SegmentCard;
  readonly stop?: Stop;
  readonly openZelviFlight: () => unknown;
}
/** A flight and, when another follows, the wait for it. */
export const FlightSegmentItem = ({ card, stop, isChanged, openZelviFlight }: ItemProps) => (
  <View>
    <FlightSegmentCard {...card} isChanged={isChanged} />
    {stop &&
      (stop.isSelfTransfer ? (
        <SelfTransfer {...stop} openZelviFlight={openZelviFlight} />
      ) : (
        <NormalTransfer {...stop} />
      ))}
  </View>
);

const line = '#EAEAED';
const styles = StyleSheet.create({
  grow: { flex: 1, gap: 2 },
  // On small phones the date stands below
  primary: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'flex-end', columnGap: 10, marginBottom: 12 },
  company: { flexGrow: 1, flexBasis: forWords(120), gap: 2 },
  logo: { alignSelf: 'center', width: frameWidth / 12, height: frameWidth / 12, borderRadius: Corners.field },
  airline: { ...Letters.text, fontWeight: '600' },
  small: { ...Letters.small, color: Tones.quiet },
  date: { ...Letters.small, marginLeft: 'auto' },
  box: { gap: 14, padding: 14, paddingBottom: 18, borderWidth: 1, borderColor: line, borderRadius: Corners.field },
  place: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  // As wide for each time, so that the cities stand in one column
  badge: {
    flexDirection: 'row',
    justifyContent: 'center',
    gap: 2,
    minWidth: 78,
    paddingHorizontal: 8,
    paddingVertical: 5,
    borderRadius: Corners.field,
    borderWidth: 1,
    borderColor: Tones.border,
    backgroundColor: Tones.card,
  },
  changedBadge: { borderColor: Tones.changed, backgroundColor: Tones.changed },
  startBadge: { borderColor: Tones.action, backgroundColor: Tones.action },
  hour: { ...Letters.text, fontWeight: '700', fontVariant: ['tabular-nums'], color: Tones.quiet },
  city: Letters.text,
  code: { fontWeight: '700' },
  duration: {
    ...Letters.small,
    position: 'absolute',
    right: 16,
    bottom: -8,
    paddingHorizontal: 6,
    color: Tones.quiet,
    backgroundColor: Tones.card,
  },
  extras: { marginTop: 10 },
  card: { marginBottom: 25 },
  transfer: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    marginBottom: 25,
    padding: 12,
    borderRadius: Corners.field,
    backgroundColor: line,
  },
  selfTransfer: { gap: 6, marginBottom: 25, padding: 12, borderRadius: Corners.field, backgroundColor: Tones.pale },
  insurance: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  link: { ...Letters.text, flexShrink: 1, color: Tones.action, textDecorationLine: 'underline' },
  bold: { ...Letters.text, fontWeight: '700' },
  plain: Letters.text,
});
