import { Image, StyleSheet, View } from 'react-native';
import { frameWidth } from '@/platform/window';
import { LormoIcons } from '@/ui/LormoIcons';
import { SpokenText } from '@/ui/SpokenText';
import { Text } from '@/ui/Text';
import { Touchable } from '@/ui/Touchable';
import { LormoImages, Palette, Radius, scaleWithFont, Typography } from '@/ui/theme';
import { DayOffset } from './FlightBadges';
import type { SegmentCard, Stop } from './legs';

interface Changed {
  /** The ticket was changed to this flight. */
  readonly isChanged?: boolean;
}

const FlightSegmentPrimaryInfo = (info: SegmentCard['primaryInfo']) => (
  <View style={styles.primary}>
    <Image source={{ uri: info.logoUrl }} style={styles.logo} />
    <View style={styles.company}>
      <Text style={styles.airline}>{info.airlineName}</Text>
      <Text style={styles.small}>{info.operatingAirline}</Text>
    </View>
    <Text style={styles.date}>{info.date}</Text>
  </View>
);

const FlightSegmentInfo = ({ isChanged, ...info }: SegmentCard['flightInfo'] & Changed) => {
  const row = (hour: string, city: string, code: string, airport: string, isStart: boolean, later = 0) => (
    <View accessible style={styles.place}>
      <View style={[styles.badge, isStart && (isChanged ? styles.changedBadge : styles.startBadge)]}>
        <Text style={[styles.hour, isStart && { color: isChanged ? Palette.text : Palette.onColor }]}>{hour}</Text>
        <DayOffset days={later} />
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
      {row(info.arrHour, info.arrivalCity, info.arrCode, info.arrivalAirport, false, info.arrDayOffset)}
      <SpokenText style={styles.duration}>{info.duration}</SpokenText>
    </View>
  );
};

const FlightSegmentExtras = ({ flightNo }: SegmentCard['flightExtras']) => (
  <Text style={[styles.small, styles.extras]}>{flightNo}</Text>
);

const FlightSegmentCard = ({ primaryInfo, flightInfo, flightExtras, isChanged }: SegmentCard & Changed) => (
  <View style={styles.card}>
    <FlightSegmentPrimaryInfo {...primaryInfo} />
    <FlightSegmentInfo {...flightInfo} isChanged={isChanged} />
    <FlightSegmentExtras {...flightExtras} />
  </View>
);

const NormalTransfer = ({ stopTag, stopValue }: Pick<Stop, 'stopTag' | 'stopValue'>) => (
  <View style={styles.transfer}>
    <Text style={styles.bold}>{stopTag}</Text>
    <SpokenText style={styles.plain}>{stopValue}</SpokenText>
  </View>
);

/** A transfer between separate tickets; tapping explains the guarantee. */
const SelfTransfer = ({
  insuranceText,
  stopTag,
  stopValue,
  openZelviFlight,
}: Stop & { openZelviFlight: () => unknown }) => (
  <Touchable onPress={openZelviFlight} style={styles.selfTransfer}>
    <View style={styles.insurance}>
      <Text style={styles.link}>{insuranceText}</Text>
      <LormoIcons name="question_circle" size={LormoImages.small} />
    </View>
    <Text style={styles.plain}>
      <Text style={styles.bold}>{stopTag}</Text> {stopValue}
    </Text>
  </Touchable>
);

interface ItemProps extends Changed {
  readonly card: SegmentCard;
  readonly stop?: Stop;
  readonly openZelviFlight: () => unknown;
}
/** A flight and the layover before the next one. */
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
  // On small phones, the date wraps
  primary: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'flex-end', columnGap: 10, marginBottom: 12 },
  company: { flexGrow: 1, flexBasis: scaleWithFont(120), gap: 2 },
  logo: { alignSelf: 'center', width: frameWidth / 12, height: frameWidth / 12, borderRadius: Radius.field },
  airline: { ...Typography.body, fontWeight: '600' },
  small: { ...Typography.caption, color: Palette.muted },
  date: { ...Typography.caption, marginLeft: 'auto' },
  box: {
    gap: 14,
    padding: 14,
    paddingBottom: 10 + scaleWithFont(8),
    borderWidth: 1,
    borderColor: line,
    borderRadius: Radius.field,
  },
  place: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  // Same width for all times, so that the cities align
  badge: {
    flexDirection: 'row',
    justifyContent: 'center',
    gap: 2,
    minWidth: 78,
    paddingHorizontal: 8,
    paddingVertical: 5,
    borderRadius: Radius.field,
    borderWidth: 1,
    borderColor: Palette.border,
    backgroundColor: Palette.card,
  },
  changedBadge: { borderColor: Palette.changed, backgroundColor: Palette.changed },
  startBadge: { borderColor: Palette.action, backgroundColor: Palette.action },
  hour: { ...Typography.body, fontWeight: '700', fontVariant: ['tabular-nums'], color: Palette.muted },
  city: Typography.body,
  code: { fontWeight: '700' },
  duration: {
    ...Typography.caption,
    position: 'absolute',
    right: 16,
    bottom: -scaleWithFont(8),
    paddingHorizontal: 6,
    color: Palette.muted,
    backgroundColor: Palette.card,
  },
  // Below the duration on the box's border
  extras: { marginTop: 2 + scaleWithFont(8) },
  card: { marginBottom: 25 },
  transfer: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    marginBottom: 25,
    padding: 12,
    borderRadius: Radius.field,
    backgroundColor: line,
  },
  selfTransfer: {
    gap: 6,
    marginBottom: 25,
    padding: 12,
    borderRadius: Radius.field,
    backgroundColor: Palette.highlight,
  },
  insurance: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  link: { ...Typography.body, flexShrink: 1, color: Palette.action, textDecorationLine: 'underline' },
  bold: { ...Typography.body, fontWeight: '700' },
  plain: Typography.body,
});
