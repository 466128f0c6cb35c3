import { Image, StyleSheet, View } from 'react-native';
import { Text } from '@/ui/Text';
import { Letters, Tones } from '@/ui/theme';
import { logoOf } from './legs';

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

const styles = StyleSheet.create({
  logos: { flexDirection: 'row' },
  logo: { width: 20, height: 20, borderRadius: 10, borderWidth: 1, borderColor: Tones.card },
  dayMark: { ...Letters.small, alignSelf: 'flex-start', fontWeight: '700' },
});
