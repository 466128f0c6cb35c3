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
import { FooterBar } from '../FooterBar';
import type { GlyphName } from '../glyphs';
import { LormoIcons } from '../LormoIcons';
import { ScreenHeader } from '../ScreenHeader';
import { Text } from '../Text';
import { Touchable } from '../Touchable';
import { LormoImages, maxLabelScale, Palette, Typography } from '../theme';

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
/** Tabs mount when first shown and stay mounted to keep their selection. */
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
  const [visited, setVisited] = useState([current]);
  if (!visited.includes(current)) setVisited([...visited, current]);
  const bar = useRef<ScrollView>(null);
  const width = useRef(0);
  return render(
    <View style={styles.fill}>
      <ScrollView
        ref={bar}
        horizontal
        role="tablist"
        showsHorizontalScrollIndicator={false}
        onContentSizeChange={(contentWidth) => {
          width.current = contentWidth;
        }}
        style={styles.bar}
        contentContainerStyle={styles.tabs}
      >
        {state.routes.map(({ key, name }, place) => {
          const tab = tabs.find((other) => other.name === name)!;
          const isCurrent = key === current;
          const color = isCurrent ? Palette.action : Palette.muted;
          return (
            <Touchable
              key={key}
              role="tab"
              state={{ selected: isCurrent }}
              style={[styles.tab, isCurrent && styles.current]}
              onPress={() => {
                // Also show the neighbouring tabs
                bar.current?.scrollTo({ x: Math.max(0, (width.current * (place - 1)) / tabs.length) });
                navigation.dispatch({ ...TabActions.jumpTo(name), target: state.key });
              }}
            >
              <LormoIcons name={tab.icon} size={LormoImages.medium} style={{ color }} />
              <Text numberOfLines={1} maxFontSizeMultiplier={maxLabelScale} style={[styles.label, { color }]}>
                {text(tab.labelKey)}
              </Text>
            </Touchable>
          );
        })}
      </ScrollView>
      {state.routes.map(({ key }) =>
        visited.includes(key) ? (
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
  /** Route of the filter screen. */
  readonly routeName: RouteName;
  readonly tabs: readonly FilterTab[];
}
/** A filter screen with one route per tab. The selection applies however it is closed. */
export function FilterTabs({ titleKey, routeName, tabs }: Props) {
  const dispatch = useDispatch();
  const text = useText();
  const close = () => navigate('BACK', { targetName: routeName });
  return (
    <View style={styles.screen}>
      <ScreenHeader titleKey={titleKey} onBackPress={close} />
      <Navigator tabs={tabs}>
        {tabs.map(({ name, screen }) => (
          <Screen key={name} name={name} component={screen} />
        ))}
      </Navigator>
      <FooterBar text={text('FlightFilterApply')} onPress={() => dispatch(close())} />
    </View>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  hidden: { display: 'none' },
  screen: { flex: 1, backgroundColor: Palette.card },
  // Scrolls if the tabs don't fit
  bar: { flexGrow: 0, flexShrink: 0, borderBottomWidth: 1, borderBottomColor: Palette.divider },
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
    borderBottomColor: Palette.transparent,
  },
  current: { borderBottomColor: Palette.action },
  label: { ...Typography.caption, fontWeight: '600' },
});
