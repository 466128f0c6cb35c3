import { StyleSheet, View } from 'react-native';
import { LormoIcons } from '@/ui/LormoIcons';
import { Text } from '@/ui/Text';
import { Letters, Space, Tones } from '@/ui/theme';
import { OfferAirlineHeader, OfferLegRow } from '../OfferFlightCard';
import type { FlightPair } from './legs';

/** Each old flight over the one that takes its place. */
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
    <Text style={Letters.text}>
      <Text style={styles.bold}>{title}</Text> {names}
    </Text>
  </View>
);

const styles = StyleSheet.create({
  pairs: { gap: Space.field },
  pair: { gap: Space.field },
  line: { paddingTop: Space.field, borderTopWidth: 1, borderTopColor: Tones.line },
  ways: { gap: Space.field },
  // Beside the new flight's date, where nothing else stands
  exchange: { position: 'absolute', top: '50%', right: 0, color: Tones.quiet, transform: [{ rotate: '90deg' }] },
  bold: { fontWeight: '700' },
});
