import {
  createNavigatorFactory,
  type ParamListBase,
  TabActions,
  type TabNavigationState,
  TabRouter,
  useNavigationBuilder,
} from '@react-navigation/native';
import { type ComponentType, type ReactNode, useRef, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useText } from '@/core/dictionary';
import { navigate } from '@/core/navigation';
import type { RouteName } from '@/core/routes';
import { useDispatch } from '@/core/state';
import { FootBar } from '../FootBar';
import type { GlyphName } from '../glyphs';
import { LormoIcons } from '../LormoIcons';
import { ScreenHeader } from '../ScreenHeader';
import { Text } from '../Text';
import { Touch } from '../Touch';
import { Letters, LormoImages, Tones } from '../theme';

export interface FilterTab {
  readonly name: string;
  readonly labelKey: string;
  readonly icon: GlyphName;
  readonly screen: ComponentType;
}

interface TabsProps {
  readonly children: ReactNode;
  readonly tabs: readonly FilterTab[];
}
/** A tab is built when it is first shown and then keeps what was ticked in it. */
function Tabs({ children, tabs }: TabsProps) {
  const text = useText();
  const { state, descriptors, navigation, render } = useNavigationBuilder<
    TabNavigationState<ParamListBase>,
    Parameters<typeof TabRouter>[0],
    Record<string, () => void>,
    object,
    object
  >(TabRouter, { children, backBehavior: 'none' });
  const current = state.routes[state.index]!.key;
  const [seen, setSeen] = useState([current]);
  if (!seen.includes(current)) setSeen([...seen, current]);
  const bar = useRef<ScrollView>(null);
  const width = useRef(0);
  return render(
    <View style={styles.fill}>
      <ScrollView
        ref={bar}
        horizontal
        role="tablist"
        showsHorizontalScrollIndicator={false}
        onContentSizeChange={(whole) => {
          width.current = whole;
        }}
        style={styles.bar}
        contentContainerStyle={styles.tabs}
      >
        {state.routes.map(({ key, name }, place) => {
          const tab = tabs.find((one) => one.name === name)!;
          const isCurrent = key === current;
          const color = isCurrent ? Tones.action : Tones.quiet;
          return (
            <Touch
              key={key}
              role="tab"
              state={{ selected: isCurrent }}
              style={[styles.tab, isCurrent && styles.current]}
              onPress={() => {
                // Its neighbours come into sight, too
                bar.current?.scrollTo({ x: Math.max(0, (width.current * (place - 1)) / tabs.length) });
                navigation.dispatch({ ...TabActions.jumpTo(name), target: state.key });
              }}
            >
              <LormoIcons name={tab.icon} size={LormoImages.medium} style={{ color }} />
              <Text numberOfLines={1} style={[styles.label, { color }]}>
                {text(tab.labelKey)}
              </Text>
            </Touch>
          );
        })}
      </ScrollView>
      {state.routes.map(({ key }) =>
        seen.includes(key) ? (
          <View key={key} style={key === current ? styles.fill : styles.hidden}>
            {descriptors[key]!.render()}
          </View>
        ) : null,
      )}
    </View>,
  );
}
const { Navigator, Screen } = createNavigatorFactory(Tabs)();

interface Props {
  readonly titleKey: string;
  /** The route that holds the tabs. */
  readonly closes: RouteName;
  readonly tabs: readonly FilterTab[];
}
/** A filter screen: one route for each tab under a common header. Whichever way it closes, what was ticked applies. */
export function FilterTabs({ titleKey, closes, tabs }: Props) {
  const dispatch = useDispatch();
  const text = useText();
  const close = () => navigate('BACK', { targetName: closes });
  return (
    <View style={styles.screen}>
      <ScreenHeader titleKey={titleKey} onBackPress={close} />
      <Navigator tabs={tabs}>
        {tabs.map(({ name, screen }) => (
          <Screen key={name} name={name} component={screen} />
        ))}
      </Navigator>
      <FootBar text={text('FlightFilterApply')} onPress={() => dispatch(close())} />
    </View>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  hidden: { display: 'none' },
  screen: { flex: 1, backgroundColor: Tones.card },
  // Many tabs, or long names, are wider than a phone
  bar: { flexGrow: 0, flexShrink: 0, borderBottomWidth: 1, borderBottomColor: Tones.line },
  tabs: { flexGrow: 1 },
  tab: {
    flexGrow: 1,
    flexShrink: 0,
    minWidth: 60,
    minHeight: 68,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 6,
    paddingHorizontal: 8,
    borderBottomWidth: 3,
    borderBottomColor: Tones.transparent,
  },
  current: { borderBottomColor: Tones.action },
  label: { ...Letters.small, fontWeight: '600' },
});
