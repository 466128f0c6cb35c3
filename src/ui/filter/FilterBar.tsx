import { StyleSheet, View } from 'react-native';
import { useText } from '@/core/dictionary';
import { Text } from '../Text';
import { Touch } from '../Touch';
import { Letters, Space, Tones } from '../theme';

interface BarProps {
  /** Brings every tab back to its first state. */
  readonly clearAllFilters: () => unknown;
  readonly actions: readonly { readonly key: string; readonly onPress: () => unknown }[];
}
/** Stays at the top of its tab while the page scrolls. */
function FilterBar({ clearAllFilters, actions }: BarProps) {
  const text = useText();
  const button = (key: string, onPress: () => unknown) => (
    <Touch key={key} onPress={onPress} style={styles.button}>
      <Text style={styles.text}>{text(key)}</Text>
    </Touch>
  );
  return (
    <View style={styles.bar}>
      {button('FlightResetAllFilters', clearAllFilters)}
      <View style={styles.actions}>{actions.map(({ key, onPress }) => button(key, onPress))}</View>
    </View>
  );
}

interface SelectionProps extends Pick<BarProps, 'clearAllFilters'> {
  readonly setAllItemTo: (isSelected: boolean) => unknown;
}
export const FilterSelectionBar = ({ clearAllFilters, setAllItemTo }: SelectionProps) => (
  <FilterBar
    clearAllFilters={clearAllFilters}
    actions={[
      { key: 'FlightAll', onPress: () => setAllItemTo(true) },
      { key: 'FlightNone', onPress: () => setAllItemTo(false) },
    ]}
  />
);
/** For tabs of sliders. */
export const FilterResetBar = ({
  clearAllFilters,
  reset,
}: Pick<BarProps, 'clearAllFilters'> & { readonly reset: () => unknown }) => (
  <FilterBar clearAllFilters={clearAllFilters} actions={[{ key: 'FlightReset', onPress: reset }]} />
);

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    paddingHorizontal: Space.sheet - 8,
    borderBottomWidth: 1,
    borderBottomColor: Tones.line,
  },
  actions: { flexDirection: 'row' },
  button: { flexShrink: 1, minWidth: 44, minHeight: 48, justifyContent: 'center', paddingHorizontal: 8 },
  text: { ...Letters.text, textAlign: 'center', color: Tones.action },
});
