import { StyleSheet, View } from 'react-native';
import { Text } from '../Text';
import { Touch } from '../Touch';
import { Corners, Letters, Space, Tones } from '../theme';

interface Props {
  readonly dTitle?: string;
  /** None: there is only one way, and nothing to switch. */
  readonly rTitle?: string;
  readonly isDeparture: boolean;
  readonly setTripType: (isDeparture: boolean) => unknown;
}

/** Which way the sliders below are about. */
export function FilterLegSwitch({ dTitle, rTitle, isDeparture, setTripType }: Props) {
  const button = (title: string, isOfDeparture: boolean) => {
    const isCurrent = isDeparture === isOfDeparture;
    return (
      <Touch
        role="radio"
        state={{ checked: isCurrent }}
        onPress={() => setTripType(isOfDeparture)}
        style={[styles.button, isCurrent && styles.current]}
      >
        <Text style={[styles.text, isCurrent && { color: Tones.action }]}>{title}</Text>
      </Touch>
    );
  };
  return rTitle ? (
    <View role="radiogroup" style={styles.row}>
      {button(dTitle ?? '', true)}
      {button(rTitle, false)}
    </View>
  ) : null;
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: Space.field, padding: Space.sheet, paddingBottom: 0 },
  button: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    minHeight: 44,
    borderWidth: 1,
    borderColor: Tones.border,
    borderRadius: Corners.field,
  },
  current: { borderWidth: 2, borderColor: Tones.action, backgroundColor: Tones.card },
  text: { ...Letters.name, color: Tones.quiet },
});
