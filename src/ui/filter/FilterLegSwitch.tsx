import { StyleSheet, View } from 'react-native';
import { Text } from '../Text';
import { Touchable } from '../Touchable';
import { Palette, Radius, Spacing, Typography } from '../theme';

interface Props {
  readonly dTitle?: string;
  /** If absent, there is nothing to switch. */
  readonly rTitle?: string;
  readonly isDeparture: boolean;
  readonly setTripType: (isDeparture: boolean) => unknown;
}

/** Selects the direction to filter. */
export function FilterLegSwitch({ dTitle, rTitle, isDeparture, setTripType }: Props) {
  const button = (title: string, isDepartureButton: boolean) => {
    const isCurrent = isDeparture === isDepartureButton;
    return (
      <Touchable
        role="radio"
        state={{ checked: isCurrent }}
        onPress={() => setTripType(isDepartureButton)}
        style={[styles.button, isCurrent && styles.current]}
      >
        <Text style={[styles.text, isCurrent && { color: Palette.action }]}>{title}</Text>
      </Touchable>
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
  row: { flexDirection: 'row', gap: Spacing.field, padding: Spacing.sheet, paddingBottom: 0 },
  button: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    minHeight: 44,
    borderWidth: 1,
    borderColor: Palette.border,
    borderRadius: Radius.field,
  },
  current: { borderWidth: 2, borderColor: Palette.action, backgroundColor: Palette.card },
  text: { ...Typography.headline, color: Palette.muted },
});
