import { StyleSheet, View } from 'react-native';
import { useText } from '@/core/dictionary';
import { Text } from '@/ui/Text';
import { Palette, Spacing, Typography } from '@/ui/theme';

interface Props {
  readonly status: string;
  /** The original price, as lists don't include refunds. Empty if unknown. */
  readonly price: string;
}
/** Labels status and price, since "refunded" next to a price looks like the refunded amount. */
export function StatusAndPrice({ status, price }: Props) {
  const text = useText();
  const row = (key: string, value: string) => (
    <View accessible style={styles.row}>
      <Text style={styles.quiet}>{text(key)}</Text>
      <Text style={styles.value}>{value}</Text>
    </View>
  );
  return (
    <View>
      {row('FlightStatus', status)}
      {!!price && row('TripsPrice', price)}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', columnGap: Spacing.field },
  quiet: { ...Typography.body, color: Palette.muted },
  value: { ...Typography.headline, flexShrink: 1, marginLeft: 'auto', textAlign: 'right' },
});
