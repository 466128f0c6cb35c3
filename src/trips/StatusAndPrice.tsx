import { StyleSheet, View } from 'react-native';
import { useText } from '@/core/dictionary';
import { Text } from '@/ui/Text';
import { Letters, Space, Tones } from '@/ui/theme';

interface Props {
  readonly status: string;
  /** What it was sold for; what of it came back, no list tells. Empty where nobody told it. */
  readonly price: string;
}
/** Each says what it is: "refunded" beside a bare sum reads as the sum that came back. */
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
  row: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', columnGap: Space.field },
  quiet: { ...Letters.text, color: Tones.quiet },
  value: { ...Letters.name, flexShrink: 1, marginLeft: 'auto', textAlign: 'right' },
});
