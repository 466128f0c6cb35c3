import { StyleSheet, View } from 'react-native';
import { LormoIcons } from './LormoIcons';
import { Text } from './Text';
import { Touchable } from './Touchable';
import { Palette, Typography } from './theme';

interface Props {
  readonly value: number;
  readonly min: number;
  readonly max: number;
  /** What is counted. */
  readonly label: string;
  readonly onChange: (value: number) => unknown;
}

export const Stepper = ({ value, min, max, label, onChange }: Props) => {
  const button = (symbol: '−' | '+', next: number) => {
    const isDisabled = next < min || next > max;
    return (
      <Touchable
        label={`${label} ${symbol}`}
        disabled={isDisabled}
        onPress={() => onChange(next)}
        style={styles.button}
      >
        <LormoIcons
          name={symbol === '+' ? 'plus' : 'minus'}
          size={16}
          style={{ color: isDisabled ? Palette.disabled : Palette.action }}
        />
      </Touchable>
    );
  };
  return (
    <View style={styles.row}>
      {button('−', value - 1)}
      <Text
        aria-live="polite"
        aria-label={`${label}: ${value}`}
        style={[styles.value, !value && { color: Palette.muted }]}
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
    backgroundColor: Palette.highlight,
  },
  value: { ...Typography.headline, minWidth: 32, textAlign: 'center' },
});
