import { StyleSheet, View } from 'react-native';
import { LormoIcons } from '@/ui/LormoIcons';
import { Text } from '@/ui/Text';
import { Touchable } from '@/ui/Touchable';
import { LormoImages, Palette, Spacing, Typography } from '@/ui/theme';
import type { FlightCardItem } from './cards';
import { DayOffset } from './FlightBadges';

interface Props {
  readonly cards: readonly FlightCardItem[];
  readonly onPress: () => unknown;
}
/** One line per direction, with times and airports. */
export const CollapsedFlights = ({ cards, onPress }: Props) => (
  <Touchable state={{ expanded: false }} onPress={onPress} style={styles.all}>
    <View style={styles.lines}>
      {cards.map(({ id, header, line }) => (
        <View key={id}>
          <View style={styles.line}>
            <Text style={Typography.headline}>
              {`${line.departureHour} ${line.departureAirportCode} – ${line.arrivalHour} ${line.arrivalAirportCode}`}
            </Text>
            <DayOffset days={Math.max(0, line.dayDiff)} />
          </View>
          <Text
            style={styles.day}
          >{`${header.departureDate}, ${header.airlines.map(({ name }) => name).join(', ')}`}</Text>
        </View>
      ))}
    </View>
    <LormoIcons name="chevron_down" size={LormoImages.small} style={{ color: Palette.muted }} />
  </Touchable>
);

const styles = StyleSheet.create({
  all: { flexDirection: 'row', alignItems: 'center', minHeight: 44, marginVertical: -4 },
  lines: { flex: 1, gap: Spacing.field },
  line: { flexDirection: 'row', gap: 4 },
  day: { ...Typography.caption, color: Palette.muted },
});
