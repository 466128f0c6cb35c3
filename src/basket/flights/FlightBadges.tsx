import { Image, StyleSheet, View } from 'react-native';
import { Text } from '@/ui/Text';
import { Palette, Typography } from '@/ui/theme';
import { getAirlineLogoUrl } from './legs';

export const AirlineLogos = ({ codes }: { readonly codes: readonly string[] }) => (
  <View style={styles.logos}>
    {codes.map((code, index) => (
      <Image
        key={code}
        source={{ uri: getAirlineLogoUrl(code) }}
        style={[styles.logo, index > 0 && { marginLeft: -5 }]}
      />
    ))}
  </View>
);
/** "+1" for an arrival on the next day. */
export const DayOffset = ({ days }: { readonly days: number }) =>
  days ? <Text style={styles.dayMark}>{days > 0 ? `+${days}` : days}</Text> : null;

const styles = StyleSheet.create({
  logos: { flexDirection: 'row' },
  logo: { width: 20, height: 20, borderRadius: 10, borderWidth: 1, borderColor: Palette.card },
  dayMark: { ...Typography.caption, alignSelf: 'flex-start', fontWeight: '700' },
});
