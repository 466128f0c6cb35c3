import { StyleSheet, View } from 'react-native';
import { LormoIcons } from '@/ui/LormoIcons';
import { Text } from '@/ui/Text';
import { Palette, Spacing, Typography } from '@/ui/theme';
import { OfferAirlineHeader, OfferLegRow } from '../OfferFlightCard';
import type { FlightPair } from './legs';

/** Old flights, each above its replacement. */
export const ReissueFlightsComparison = ({ pairs }: { readonly pairs: readonly FlightPair[] }) => (
  <View style={styles.pairs}>
    {pairs.map(({ old, next }, index) => (
      <View key={index} style={[styles.pair, index > 0 && styles.line]}>
        <OfferAirlineHeader {...old} />
        <View style={styles.ways}>
          <OfferLegRow {...old} opacity={0.65} />
          {next && <OfferLegRow {...next} highlightAirports />}
          <LormoIcons name="exhange" size={16} style={styles.exchange} />
        </View>
      </View>
    ))}
  </View>
);

interface LineProps {
  readonly title: string;
  readonly names: string;
}
export const ReissuePassengersLine = ({ title, names }: LineProps) => (
  <View style={styles.line}>
    <Text style={Typography.body}>
      <Text style={styles.bold}>{title}</Text> {names}
    </Text>
  </View>
);

const styles = StyleSheet.create({
  pairs: { gap: Spacing.field },
  pair: { gap: Spacing.field },
  line: { paddingTop: Spacing.field, borderTopWidth: 1, borderTopColor: Palette.divider },
  ways: { gap: Spacing.field },
  // In the free space beside the new flight's date
  exchange: { position: 'absolute', top: '50%', right: 0, color: Palette.muted, transform: [{ rotate: '90deg' }] },
  bold: { fontWeight: '700' },
});
