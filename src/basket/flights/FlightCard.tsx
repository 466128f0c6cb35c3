import { Image, StyleSheet, View } from 'react-native';
import { useText } from '@/core/dictionary';
import { wordWidth } from '@/platform/window';
import { Group } from '@/ui/Group';
import { ImageAssets } from '@/ui/ImageAssets';
import { LormoIcons } from '@/ui/LormoIcons';
import { SpokenText } from '@/ui/SpokenText';
import { Text } from '@/ui/Text';
import { Touch } from '@/ui/Touch';
import { Corners, forWords, Letters, Space, Tones } from '@/ui/theme';
import { CopyCode } from '../CopyCode';
import type { FlightCardItem } from './cards';
import { FlightSegmentItem } from './FlightSegmentCard';
import type { FlightFact } from './facts';
import { DayMark, Logos } from './Marks';

/** Turquoise for changed flights, grey for those of the past. */
const groundOf = ({ isChanged, isOver }: Pick<FlightCardItem, 'isChanged' | 'isOver'>) =>
  isOver ? styles.over : isChanged && styles.changed;

function CardHeader({ header, ...card }: FlightCardItem) {
  const { flightType, isDeparture, departureDate, airlines } = header;
  return (
    <View style={[styles.header, groundOf(card)]}>
      <View
        style={[
          styles.pill,
          card.isChanged && { backgroundColor: Tones.changed },
          card.isOver && { backgroundColor: Tones.quiet },
        ]}
      >
        <Image
          source={isDeparture ? ImageAssets.departure_flight_icon_white : ImageAssets.return_flight_icon_white}
          resizeMode="contain"
          style={styles.plane}
        />
      </View>
      <View style={styles.name}>
        <Text role="heading" aria-level={3} style={Letters.name}>
          {flightType}
        </Text>
        <Text style={Letters.text}>{departureDate}</Text>
      </View>
      <View style={styles.airlines}>
        <Logos codes={airlines.map(({ code }) => code)} />
        {airlines.map(({ code, name }) => (
          <Text key={code} style={styles.airline}>
            {name}
          </Text>
        ))}
      </View>
    </View>
  );
}

/** Who flies here, where it isn't everyone, and what became of the tickets. */
function OnlyBand({ only, ...card }: FlightCardItem) {
  const text = useText();
  if (!only) return null;
  const { passengers, status, ticketNumber, code } = only;
  const fact = (key: string, value: string) => (
    <Text style={Letters.text}>
      {text(key)}: <Text style={styles.bold}>{value}</Text>
    </Text>
  );
  return (
    <View style={[styles.change, groundOf(card)]}>
      <View style={styles.changeRow}>
        {fact('FlightPassenger', passengers)}
        {fact('FlightStatus', status)}
      </View>
      <View style={styles.changeRow}>
        <Text style={Letters.text}>{ticketNumber}</Text>
        {fact('UserYourPnr', code)}
      </View>
    </View>
  );
}

/** When and where the journey begins and ends. */
const Line = (line: FlightCardItem['line']) => (
  <View style={styles.line}>
    <View accessible style={styles.place}>
      <Text style={styles.hour}>{line.departureHour}</Text>
      <Text style={Letters.text}>{line.departureCity}</Text>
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
        <DayMark days={Math.max(0, line.dayDiff)} />
      </View>
      <Text style={Letters.text}>{line.arrivalCity}</Text>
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

function Fact({ fact, cancelReservation }: { readonly fact: FlightFact } & Pick<Props, 'cancelReservation'>) {
  const text = useText();
  const { tag, value, action } = fact;
  return (
    <View accessible={!action} style={styles.fact}>
      <Text style={styles.tag}>{tag}</Text>
      {action?.type === 'copy' ? (
        <View style={styles.value}>
          <CopyCode code={action.code} hasWord />
        </View>
      ) : (
        <View style={styles.value}>
          <SpokenText style={styles.valueText}>{value}</SpokenText>
          {action && cancelReservation && (
            <Touch
              label={`${value} (${text('FlightCancel2') ?? ''})`}
              onPress={cancelReservation}
              style={styles.target}
            >
              <Text style={styles.link}>({text('FlightCancel2')})</Text>
            </Touch>
          )}
        </View>
      )}
    </View>
  );
}

function Details({ card, explain, cancelReservation }: Props) {
  const text = useText();
  const { segments, facts, promotion, isZelviFlight, isChanged } = card;
  return (
    <View style={styles.details}>
      {segments.map((segment, index) => (
        <FlightSegmentItem key={index} {...segment} isChanged={isChanged} openZelviFlight={explain} />
      ))}
      <View style={styles.facts}>
        {facts.map((fact, index) => (
          <Fact key={index} fact={fact} cancelReservation={cancelReservation} />
        ))}
        {promotion && (
          <View style={styles.note}>
            <Text style={styles.tag}>{promotion.tag}</Text>
            <Text style={Letters.text}>{promotion.value}</Text>
          </View>
        )}
        {isZelviFlight && (
          <View style={styles.note}>
            <Text style={styles.tag}>{text('FlightZelviFlight')}</Text>
            <Text style={Letters.text}>{text('ZelviFlightsFlightNoteMobile')}</Text>
            <Touch onPress={explain} style={styles.target}>
              <Text style={styles.link}>{text('ZelviFlightsDetailsLinkText')}</Text>
            </Touch>
          </View>
        )}
      </View>
    </View>
  );
}

/** One direction of a journey; a tap shows its flights one by one and what else one asks about them. */
export function FlightCard(props: Props) {
  const { card, isOpen, toggle } = props;
  const text = useText();
  const word = text(isOpen ? 'MasterHideDetails' : 'MasterShowDetails') ?? '';
  return (
    <Group aria-label={card.header.flightType} style={styles.card}>
      <CardHeader {...card} />
      <OnlyBand {...card} />
      <View style={[styles.body, groundOf(card) && styles.details]}>
        <Line {...card.line} />
        {isOpen && <Details {...props} />}
      </View>
      <Touch
        label={`${word}: ${card.header.flightType}`}
        state={{ expanded: isOpen }}
        onPress={toggle}
        style={styles.toggle}
      >
        <Text style={[Letters.text, { color: Tones.action }]}>{word}</Text>
        <LormoIcons name={isOpen ? 'chevron_up' : 'chevron_down'} size={12} />
      </Touch>
    </Group>
  );
}

const small = { ...Letters.small, color: Tones.quiet };
const styles = StyleSheet.create({
  small,
  bold: { fontWeight: '700' },
  card: { borderTopWidth: 1, borderTopColor: Tones.line },
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    flexWrap: 'wrap',
    columnGap: 10,
    paddingHorizontal: Space.edge,
    paddingVertical: Space.field,
  },
  pill: { paddingHorizontal: 9, paddingVertical: 6, borderRadius: Corners.card, backgroundColor: Tones.action },
  plane: { width: 18, height: 16 },
  // Enlarged letters push the airlines below
  name: { flexGrow: 1, flexBasis: forWords(96) },
  airlines: { marginLeft: 'auto', alignItems: 'flex-end', gap: 2, maxWidth: '36%' },
  airline: { ...small, textAlign: 'right' },
  changed: { backgroundColor: Tones.changedPale },
  over: { backgroundColor: Tones.ground },
  change: { gap: 4, paddingHorizontal: Space.edge, paddingBottom: Space.field },
  changeRow: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', columnGap: Space.field },
  body: { paddingHorizontal: wordWidth < 300 ? 8 : Space.edge },
  line: { flexDirection: 'row', gap: wordWidth < 300 ? 4 : 8, paddingBottom: Space.field },
  place: { flexGrow: 1, flexShrink: 1, flexBasis: 60 },
  right: { alignItems: 'flex-end' },
  arrival: { flexDirection: 'row', gap: 3 },
  hour: Letters.title,
  code: { ...Letters.text, fontWeight: '700' },
  // As wide as its words at least
  way: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', gap: 4 },
  track: { alignSelf: 'stretch', flexDirection: 'row', alignItems: 'center', gap: 3 },
  rail: { flex: 1, height: 1, backgroundColor: Tones.border },
  start: { width: 8, height: 8, borderRadius: 4, backgroundColor: Tones.action },
  stop: { width: 6, height: 6, borderRadius: 3, backgroundColor: Tones.action },
  end: { width: 8, height: 8, borderRadius: 4, borderWidth: 1.5, borderColor: Tones.action },
  details: { paddingTop: Space.field },
  facts: {
    gap: 2,
    marginBottom: 4,
    padding: Space.field,
    borderRadius: Corners.field,
    backgroundColor: Tones.ground,
  },
  // A value that finds no room beside its name stands below it
  fact: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignContent: 'center',
    alignItems: 'center',
    columnGap: Space.field,
    minHeight: 28,
  },
  tag: { ...Letters.text, fontWeight: '700' },
  value: {
    flexShrink: 1,
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'flex-end',
    columnGap: 6,
    marginLeft: 'auto',
  },
  valueText: { ...Letters.text, flexShrink: 1, textAlign: 'right' },
  target: { minHeight: 44, justifyContent: 'center' },
  link: { ...Letters.text, color: Tones.action, textDecorationLine: 'underline' },
  note: { gap: 4, marginTop: 8 },
  toggle: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 6, minHeight: 44 },
});
