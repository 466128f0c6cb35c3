import { StyleSheet, View } from 'react-native';
import { LormoIcons } from './LormoIcons';
import { Text } from './Text';
import { Touch } from './Touch';
import { Letters, Tones } from './theme';

interface Props {
  readonly value: number;
  readonly min: number;
  readonly max: number;
  /** What is counted. */
  readonly label: string;
  readonly onChange: (value: number) => unknown;
}

/** Counts something up and down. */
export const Stepper = ({ value, min, max, label, onChange }: Props) => {
  const button = (sign: '−' | '+', next: number) => {
    const isDisabled = next < min || next > max;
    return (
      <Touch label={`${label} ${sign}`} disabled={isDisabled} onPress={() => onChange(next)} style={styles.button}>
        <LormoIcons
          name={sign === '+' ? 'plus' : 'minus'}
          size={16}
          style={{ color: isDisabled ? Tones.off : Tones.action }}
        />
      </Touch>
    );
  };
  return (
    <View style={styles.row}>
      {button('−', value - 1)}
      <Text
        aria-live="polite"
        aria-label={`${label}: ${value}`}
        style={[styles.value, !value && { color: Tones.quiet }]}
      >
        {value}
      </Text>
      {button('+', value + 1)}
    </View>
  );
};

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 2 },
  button: {
    width: 44,
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 22,
    backgroundColor: Tones.pale,
  },
  value: { ...Letters.name, minWidth: 32, textAlign: 'center' },
});
