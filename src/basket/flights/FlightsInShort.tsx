import { StyleSheet, View } from 'react-native';
import { LormoIcons } from '@/ui/LormoIcons';
import { Text } from '@/ui/Text';
import { Touch } from '@/ui/Touch';
import { Letters, LormoImages, Space, Tones } from '@/ui/theme';
import type { FlightCardItem } from './cards';
import { DayMark } from './Marks';

interface Props {
  readonly cards: readonly FlightCardItem[];
  /** Shows the whole cards. */
  readonly onPress: () => unknown;
}
/** When one flies, from where to where: a line for each direction. */
export const FlightsInShort = ({ cards, onPress }: Props) => (
  <Touch state={{ expanded: false }} onPress={onPress} style={styles.all}>
    <View style={styles.lines}>
      {cards.map(({ id, header, line }) => (
        <View key={id}>
          <View style={styles.line}>
            <Text style={Letters.name}>
              {`${line.departureHour} ${line.departureAirportCode} – ${line.arrivalHour} ${line.arrivalAirportCode}`}
            </Text>
            <DayMark days={Math.max(0, line.dayDiff)} />
          </View>
          <Text
            style={styles.day}
          >{`${header.departureDate}, ${header.airlines.map(({ name }) => name).join(', ')}`}</Text>
        </View>
      ))}
    </View>
    <LormoIcons name="chevron_down" size={LormoImages.small} style={{ color: Tones.quiet }} />
  </Touch>
);

const styles = StyleSheet.create({
  all: { flexDirection: 'row', alignItems: 'center', minHeight: 44, marginVertical: -4 },
  lines: { flex: 1, gap: Space.field },
  line: { flexDirection: 'row', gap: 4 },
  day: { ...Letters.small, color: Tones.quiet },
});
