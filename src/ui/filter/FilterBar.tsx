import { StyleSheet, View } from 'react-native';
import { useText } from '@/core/dictionary';
import { Text } from '../Text';
import { Touchable } from '../Touchable';
import { Palette, Spacing, Typography } from '../theme';

interface BarProps {
  readonly clearAllFilters: () => unknown;
  readonly actions: readonly { readonly key: string; readonly onPress: () => unknown }[];
}
/** Fixed at the top of its tab. */
function FilterBar({ clearAllFilters, actions }: BarProps) {
  const text = useText();
  const button = (key: string, onPress: () => unknown) => (
    <Touchable key={key} onPress={onPress} style={styles.button}>
      <Text style={styles.text}>{text(key)}</Text>
    </Touchable>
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
/** For slider tabs. */
export const FilterResetBar = ({
  clearAllFilters,
  reset,
}: Pick<BarProps, 'clearAllFilters'> & { readonly reset: () => unknown }) => (
  <FilterBar clearAllFilters={clearAllFilters} actions={[{ key: 'FlightReset', onPress: reset }]} />
);

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    paddingHorizontal: Spacing.sheet - 8,
    borderBottomWidth: 1,
    borderBottomColor: Palette.divider,
  },
  actions: { flexDirection: 'row', marginLeft: 'auto' },
  button: { flexShrink: 1, minWidth: 44, minHeight: 48, justifyContent: 'center', paddingHorizontal: 8 },
  text: { ...Typography.body, textAlign: 'center', color: Palette.action },
});
