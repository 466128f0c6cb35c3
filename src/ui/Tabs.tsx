import { StyleSheet, View } from 'react-native';
import { Text } from './Text';
import { Touch } from './Touch';
import { Letters, Tones } from './theme';

interface Props<Name> {
  readonly tabs: readonly (readonly [name: Name, title?: string])[];
  readonly current: Name;
  readonly choose: (name: Name) => unknown;
}
/** Under a screen's header: one of a few lists is shown. */
export const Tabs = <Name extends string>({ tabs, current, choose }: Props<Name>) => (
  <View role="tablist" style={styles.tabs}>
    {tabs.map(([name, title]) => (
      <Touch
        key={name}
        role="tab"
        state={{ selected: name === current }}
        style={[styles.tab, name === current && styles.current]}
        onPress={() => choose(name)}
      >
        <Text style={[styles.title, name === current && styles.chosen]}>{title}</Text>
      </Touch>
    ))}
  </View>
);

const styles = StyleSheet.create({
  tabs: { flexDirection: 'row', backgroundColor: Tones.card },
  tab: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    minHeight: 48,
    paddingHorizontal: 8,
    paddingVertical: 6,
    borderBottomWidth: 2,
    borderBottomColor: Tones.transparent,
  },
  current: { borderBottomColor: Tones.action },
  title: { ...Letters.name, textAlign: 'center' },
  chosen: { color: Tones.action },
});
