import { StyleSheet, View } from 'react-native';
import { Text } from './Text';
import { Touchable } from './Touchable';
import { maxLabelScale, Palette, Typography } from './theme';

interface Props<Name> {
  readonly tabs: readonly (readonly [name: Name, title?: string])[];
  readonly current: Name;
  readonly onSelect: (name: Name) => unknown;
}
export const Tabs = <Name extends string>({ tabs, current, onSelect }: Props<Name>) => (
  <View role="tablist" style={styles.tabs}>
    {tabs.map(([name, title]) => (
      <Touchable
        key={name}
        role="tab"
        state={{ selected: name === current }}
        style={[styles.tab, name === current && styles.current]}
        onPress={() => onSelect(name)}
      >
        <Text maxFontSizeMultiplier={maxLabelScale} style={[styles.title, name === current && styles.chosen]}>
          {title}
        </Text>
      </Touchable>
    ))}
  </View>
);

const styles = StyleSheet.create({
  tabs: { flexDirection: 'row', backgroundColor: Palette.card },
  tab: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    minHeight: 48,
    paddingHorizontal: 4,
    paddingVertical: 6,
    borderBottomWidth: 2,
    borderBottomColor: Palette.transparent,
  },
  current: { borderBottomColor: Palette.action },
  title: { ...Typography.headline, textAlign: 'center' },
  chosen: { color: Palette.action },
});
