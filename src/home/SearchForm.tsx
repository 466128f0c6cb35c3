import { type Ref, Suspense, useEffect, useState } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useText } from '@/core/dictionary';
import { lazyComponents } from '@/core/lazyComponents';
import { useDispatch, useSelector } from '@/core/state';
import { userLanguage } from '@/core/user';
import { useToday } from '@/core/useToday';
import { DAY_HAS_COME } from '@/criteria/passedDays';
import { focusView } from '@/ui/focus';
import type { GlyphName } from '@/ui/glyphs';
import { ImageAssets } from '@/ui/ImageAssets';
import { LiveChatButton } from '@/ui/LiveChatButton';
import { LormoIcons } from '@/ui/LormoIcons';
import { Spinner } from '@/ui/Spinner';
import { Text } from '@/ui/Text';
import { Touchable } from '@/ui/Touchable';
import { LormoImages, maxLabelScale, Palette, Typography } from '@/ui/theme';
import { useScreenTitle } from '@/ui/useScreenTitle';
import { type CampaignParams, FlightSearchTab } from './flight/FlightSearchTab';

const BusSearchTab = lazyComponents(() => import('./bus/BusSearchTab'), true)('BusSearchTab');
const HotelSearchTab = lazyComponents(() => import('./hotel/HotelSearchTab'), true)('HotelSearchTab');

type Tab = 'flight' | 'bus' | 'hotel';
const tabs: readonly {
  readonly tab: Tab;
  readonly key: string;
  readonly fallback: string;
  readonly icon: GlyphName;
}[] = [
  { tab: 'flight', key: 'FlightFlight', fallback: '', icon: 'airplane' },
  { tab: 'bus', key: 'BusBusHeaderForMobile', fallback: '', icon: 'bus' },
  { tab: 'hotel', key: 'HotelHotel', fallback: 'Otel', icon: 'bed' },
];

interface Props extends CampaignParams {
  readonly titleRef?: Ref<View>;
}
/** Tabs with the three search forms. Only the active tab is mounted. */
export function SearchForm({ titleRef, ...params }: Props) {
  const dispatch = useDispatch();
  const text = useText();
  const today = useToday();
  useEffect(() => void dispatch(DAY_HAS_COME(today)), [dispatch, today]);
  // Screens that close by resetting the navigator leave no focus
  useEffect(() => focusView(null), []);
  useScreenTitle(text('MetadataNavigatorSearchMobile'));
  const languageCode = useSelector(userLanguage);
  const { top } = useSafeAreaInsets();
  const [selected, setSelected] = useState<Tab>('flight');
  return (
    <View style={[styles.form, { paddingTop: top + 8 }]}>
      <View style={styles.top}>
        <View ref={titleRef} role="heading" aria-level={1} accessible tabIndex={-1} style={styles.heading}>
          <Image
            source={ImageAssets.home_lormo_logo_red}
            resizeMode="contain"
            style={styles.logo}
            accessibilityLabel="Lormo"
          />
        </View>
        <LiveChatButton langCode={languageCode} style={styles.chat}>
          <LormoIcons name="chat" size={LormoImages.large} style={{ color: Palette.action }} />
        </LiveChatButton>
      </View>
      <View role="tablist" style={styles.tabs}>
        {tabs.map(({ tab, key, fallback, icon }) => {
          const isSelected = tab === selected;
          const color = isSelected ? Palette.action : Palette.muted;
          return (
            <Touchable
              key={tab}
              role="tab"
              state={{ selected: isSelected }}
              onPress={() => setSelected(tab)}
              style={[styles.tab, isSelected && styles.selected]}
            >
              <LormoIcons name={icon} size={LormoImages.medium} style={{ color }} />
              <Text
                maxFontSizeMultiplier={maxLabelScale}
                style={[styles.title, { color, fontWeight: isSelected ? '700' : '400' }]}
              >
                {text(key) || fallback}
              </Text>
            </Touchable>
          );
        })}
      </View>
      {selected === 'flight' && <FlightSearchTab {...params} />}
      <Suspense fallback={<Spinner style={{ height: 300 }} />}>
        {selected === 'bus' && <BusSearchTab />}
        {selected === 'hotel' && <HotelSearchTab />}
      </Suspense>
    </View>
  );
}

const styles = StyleSheet.create({
  form: { padding: 16, paddingBottom: 24 },
  top: { alignItems: 'center', justifyContent: 'center', height: 44 },
  heading: { outlineStyle: 'solid', outlineWidth: 0 },
  logo: { width: 117, height: 36 },
  chat: { position: 'absolute', right: -10, width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  tabs: { flexDirection: 'row', marginBottom: 12, borderBottomWidth: 1, borderBottomColor: Palette.divider },
  tab: {
    flexGrow: 1,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    minHeight: 48,
    borderBottomWidth: 3,
    borderBottomColor: Palette.transparent,
  },
  selected: { borderBottomColor: Palette.action },
  title: Typography.body,
});
