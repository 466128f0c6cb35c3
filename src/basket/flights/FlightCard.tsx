import { Image, StyleSheet, View } from 'react-native';
import { useText } from '@/core/dictionary';
import { scaledWidth } from '@/platform/window';
import { Group } from '@/ui/Group';
import { ImageAssets } from '@/ui/ImageAssets';
import { LormoIcons } from '@/ui/LormoIcons';
import { SpokenText } from '@/ui/SpokenText';
import { Text } from '@/ui/Text';
import { Touchable } from '@/ui/Touchable';
import { Palette, Radius, Spacing, scaleWithFont, Typography } from '@/ui/theme';
import { CopyableCode } from '../CopyableCode';
import type { FlightCardItem } from './cards';
import type { FlightDetailRow } from './detailRows';
import { AirlineLogos, DayOffset } from './FlightBadges';
import { FlightSegmentItem } from './FlightSegmentCard';

const getBackground = ({ isChanged, isInactive }: Pick<FlightCardItem, 'isChanged' | 'isInactive'>) =>
  isInactive ? styles.over : isChanged && styles.changed;

function CardHeader({ header, ...card }: FlightCardItem) {
  const { flightType, isDeparture, departureDate, airlines } = header;
  return (
    <View style={[styles.header, getBackground(card)]}>
      <View
        style={[
          styles.pill,
          card.isChanged && { backgroundColor: Palette.changed },
          card.isInactive && { backgroundColor: Palette.muted },
        ]}
      >
        <Image
          source={isDeparture ? ImageAssets.departure_flight_icon_white : ImageAssets.return_flight_icon_white}
          resizeMode="contain"
          style={styles.plane}
        />
      </View>
      <View style={styles.name}>
        <Text role="heading" aria-level={3} style={Typography.headline}>
          {flightType}
        </Text>
        <Text style={Typography.body}>{departureDate}</Text>
      </View>
      <View style={styles.airlines}>
        <AirlineLogos codes={airlines.map(({ code }) => code)} />
        {airlines.map(({ code, name }) => (
          <Text key={code} style={styles.airline}>
            {name}
          </Text>
        ))}
      </View>
    </View>
  );
}

/** Passengers and ticket status, if not everybody is on this flight. */
function PartialGroupBanner({ partialGroup, ...card }: FlightCardItem) {
  const text = useText();
  if (!partialGroup) return null;
  const { passengersLabel, passengers, status, ticketNumber, code } = partialGroup;
  const fact = (label = '', value: string) => (
    <Text style={Typography.body}>
      {label}: <Text style={styles.bold}>{value}</Text>
    </Text>
  );
  return (
    <View style={[styles.change, getBackground(card)]}>
      <View style={styles.changeRow}>
        {fact(passengersLabel, passengers)}
        {fact(text('FlightStatus'), status)}
      </View>
      <View style={styles.changeRow}>
        <Text style={Typography.body}>{ticketNumber}</Text>
        {fact(text('UserYourPnr'), code)}
      </View>
    </View>
  );
}

const RouteLine = (line: FlightCardItem['line']) => (
  <View style={styles.line}>
    <View accessible style={styles.place}>
      <Text style={styles.hour}>{line.departureHour}</Text>
      <Text style={Typography.body}>{line.departureCity}</Text>
      <Text style={styles.code}>({line.departureAirportCode})</Text>
    </View>
    <View accessible style={styles.way}>
      <SpokenText style={styles.small}>{line.duration}</SpokenText>
      <View style={styles.track}>
        <View style={styles.start} />
        <View style={styles.rail} />
        {Array.from({ length: line.transferCount }, (_, index) => (
          <View key={index} style={styles.stop} />
        ))}
        {line.transferCount > 0 && <View style={styles.rail} />}
        <View style={styles.end} />
      </View>
      <Text style={styles.small}>{line.stopText}</Text>
    </View>
    <View accessible style={[styles.place, styles.right]}>
      <View style={styles.arrival}>
        <Text style={styles.hour}>{line.arrivalHour}</Text>
        <DayOffset days={Math.max(0, line.dayDiff)} />
      </View>
      <Text style={Typography.body}>{line.arrivalCity}</Text>
      <Text style={styles.code}>({line.arrivalAirportCode})</Text>
    </View>
  </View>
);

interface Props {
  readonly card: FlightCardItem;
  readonly isOpen: boolean;
  readonly toggle: () => unknown;
  /** Explains the guaranteed connection. */
  readonly explain: () => unknown;
  readonly cancelReservation?: () => unknown;
}

function Fact({ fact, cancelReservation }: { readonly fact: FlightDetailRow } & Pick<Props, 'cancelReservation'>) {
  const text = useText();
  const { tag, value, action } = fact;
  return (
    <View accessible={!action} style={styles.fact}>
      <Text style={styles.tag}>{tag}</Text>
      {action?.type === 'copy' ? (
        <View style={styles.value}>
          <CopyableCode code={action.code} hasWord />
        </View>
      ) : (
        <View style={styles.value}>
          <SpokenText style={styles.valueText}>{value}</SpokenText>
          {action && cancelReservation && (
            <Touchable
              label={`${value} (${text('FlightCancel2') ?? ''})`}
              onPress={cancelReservation}
              style={styles.target}
            >
              <Text style={styles.link}>({text('FlightCancel2')})</Text>
            </Touchable>
          )}
        </View>
      )}
    </View>
  );
}

function Details({ card, explain, cancelReservation }: Props) {
  const text = useText();
  const { segments, detailRows, promotion, isZelviFlight, isChanged } = card;
  return (
    <View style={styles.details}>
      {segments.map((segment, index) => (
        <FlightSegmentItem key={index} {...segment} isChanged={isChanged} openZelviFlight={explain} />
      ))}
      <View style={styles.facts}>
        {detailRows.map((fact, index) => (
          <Fact key={index} fact={fact} cancelReservation={cancelReservation} />
        ))}
        {promotion && (
          <View style={styles.note}>
            <Text style={styles.tag}>{promotion.tag}</Text>
            <Text style={Typography.body}>{promotion.value}</Text>
          </View>
        )}
        {isZelviFlight && (
          <View style={styles.note}>
            <Text style={styles.tag}>{text('FlightZelviFlight')}</Text>
            <Text style={Typography.body}>{text('ZelviFlightsFlightNoteMobile')}</Text>
            <Touchable onPress={explain} style={styles.target}>
              <Text style={styles.link}>{text('ZelviFlightsDetailsLinkText')}</Text>
            </Touchable>
          </View>
        )}
      </View>
    </View>
  );
}

/** One direction of a trip; expands to show each flight and its details. */
export function FlightCard(props: Props) {
  const { card, isOpen, toggle } = props;
  const text = useText();
  const word = text(isOpen ? 'MasterHideDetails' : 'MasterShowDetails') ?? '';
  return (
    <Group aria-label={card.header.flightType} style={styles.card}>
      <CardHeader {...card} />
      <PartialGroupBanner {...card} />
      <View style={[styles.body, getBackground(card) && styles.details]}>
        <RouteLine {...card.line} />
        {isOpen && <Details {...props} />}
      </View>
      <Touchable
        label={`${word}: ${card.header.flightType}`}
        state={{ expanded: isOpen }}
        onPress={toggle}
        style={styles.toggle}
      >
        <Text style={[Typography.body, { color: Palette.action }]}>{word}</Text>
        <LormoIcons name={isOpen ? 'chevron_up' : 'chevron_down'} size={12} />
      </Touchable>
    </Group>
  );
}

const small = { ...Typography.caption, color: Palette.muted };
const styles = StyleSheet.create({
  small,
  bold: { fontWeight: '700' },
  card: { borderTopWidth: 1, borderTopColor: Palette.divider },
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    flexWrap: 'wrap',
    columnGap: 10,
    paddingHorizontal: Spacing.edge,
    paddingVertical: Spacing.field,
  },
  pill: { paddingHorizontal: 9, paddingVertical: 6, borderRadius: Radius.card, backgroundColor: Palette.action },
  plane: { width: 18, height: 16 },
  // With large fonts, the airlines wrap
  name: { flexGrow: 1, flexBasis: scaleWithFont(96) },
  airlines: { marginLeft: 'auto', alignItems: 'flex-end', gap: 2, maxWidth: scaledWidth < 300 ? '100%' : '36%' },
  airline: { ...small, textAlign: 'right' },
  changed: { backgroundColor: Palette.changedPale },
  over: { backgroundColor: Palette.background },
  change: { gap: 4, paddingHorizontal: Spacing.edge, paddingBottom: Spacing.field },
  changeRow: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', columnGap: Spacing.field },
  body: { paddingHorizontal: scaledWidth < 300 ? 8 : Spacing.edge },
  // With the largest fonts, the arrival wraps
  line: { flexDirection: 'row', flexWrap: 'wrap', gap: scaledWidth < 300 ? 4 : 8, paddingBottom: Spacing.field },
  place: { flexGrow: 1, flexShrink: 1, flexBasis: scaleWithFont(60) },
  right: { alignItems: 'flex-end' },
  arrival: { flexDirection: 'row', gap: 3 },
  hour: Typography.title,
  code: { ...Typography.body, fontWeight: '700' },
  // Never narrower than its text
  way: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', gap: 4 },
  track: { alignSelf: 'stretch', flexDirection: 'row', alignItems: 'center', gap: 3 },
  rail: { flex: 1, height: 1, backgroundColor: Palette.border },
  start: { width: 8, height: 8, borderRadius: 4, backgroundColor: Palette.action },
  stop: { width: 6, height: 6, borderRadius: 3, backgroundColor: Palette.action },
  end: { width: 8, height: 8, borderRadius: 4, borderWidth: 1.5, borderColor: Palette.action },
  details: { paddingTop: Spacing.field },
  facts: {
    gap: 2,
    marginBottom: 4,
    padding: Spacing.field,
    borderRadius: Radius.field,
    backgroundColor: Palette.background,
  },
  // Long values wrap below their label
  fact: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignContent: 'center',
    alignItems: 'center',
    columnGap: Spacing.field,
    minHeight: 28,
  },
  tag: { ...Typography.body, fontWeight: '700' },
  value: {
    flexShrink: 1,
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'flex-end',
    columnGap: 6,
    marginLeft: 'auto',
  },
  valueText: { ...Typography.body, flexShrink: 1, textAlign: 'right' },
  target: { minHeight: 44, justifyContent: 'center' },
  link: { ...Typography.body, color: Palette.action, textDecorationLine: 'underline' },
  note: { gap: 4, marginTop: 8 },
  toggle: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 6, minHeight: 44 },
});
