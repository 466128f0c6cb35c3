import { Suspense, useEffect, useState } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useText } from '@/core/dictionary';
import { later } from '@/core/later';
import { useDispatch, useSelector } from '@/core/state';
import { userLanguage } from '@/core/user';
import { useToday } from '@/core/useToday';
import { DAY_HAS_COME } from '@/criteria/passedDays';
import type { GlyphName } from '@/ui/glyphs';
import { ImageAssets } from '@/ui/ImageAssets';
import { LiveChatButton } from '@/ui/LiveChatButton';
import { LormoIcons } from '@/ui/LormoIcons';
import { Spinner } from '@/ui/Spinner';
import { Text } from '@/ui/Text';
import { Touch } from '@/ui/Touch';
import { Letters, LormoImages, Tones } from '@/ui/theme';
import { useScreenTitle } from '@/ui/useScreenTitle';
import { type CampaignParams, FlightSearchTab } from './flight/FlightSearchTab';
import { firstTab, noteTab, type Tab } from './leftForm';

const BusSearchTab = later(() => import('./bus/BusSearchTab'), true)('BusSearchTab');
const HotelSearchTab = later(() => import('./hotel/HotelSearchTab'), true)('HotelSearchTab');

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

/** The three products, each with its form. A tab that is left is removed. */
export function SearchForm(params: CampaignParams) {
  const dispatch = useDispatch();
  const text = useText();
  const today = useToday();
  useEffect(() => void dispatch(DAY_HAS_COME(today)), [dispatch, today]);
  useScreenTitle(text('MetadataNavigatorSearchMobile'));
  const languageCode = useSelector(userLanguage);
  const { top } = useSafeAreaInsets();
  const [selected, setSelected] = useState<Tab>(params.showCampaignArea ? 'flight' : firstTab);
  return (
    <View style={[styles.form, { paddingTop: top + 8 }]}>
      <View style={styles.top}>
        <View role="heading" aria-level={1} accessible>
          <Image
            source={ImageAssets.home_lormo_logo_red}
            resizeMode="contain"
            style={styles.logo}
            accessibilityLabel="Lormo"
          />
        </View>
        <LiveChatButton langCode={languageCode} style={styles.chat}>
          <LormoIcons name="chat" size={LormoImages.large} style={{ color: Tones.action }} />
        </LiveChatButton>
      </View>
      <View role="tablist" style={styles.tabs}>
        {tabs.map(({ tab, key, fallback, icon }) => {
          const isSelected = tab === selected;
          const color = isSelected ? Tones.action : Tones.quiet;
          return (
            <Touch
              key={tab}
              role="tab"
              state={{ selected: isSelected }}
              onPress={() => {
                setSelected(tab);
                noteTab(tab);
              }}
              style={[styles.tab, isSelected && styles.selected]}
            >
              <LormoIcons name={icon} size={LormoImages.medium} style={{ color }} />
              <Text style={[styles.title, { color, fontWeight: isSelected ? '700' : '400' }]}>
                {text(key) || fallback}
              </Text>
            </Touch>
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
  logo: { width: 117, height: 36 },
  chat: { position: 'absolute', right: -10, width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  tabs: { flexDirection: 'row', marginBottom: 12, borderBottomWidth: 1, borderBottomColor: Tones.line },
  tab: {
    flexGrow: 1,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    minHeight: 48,
    borderBottomWidth: 3,
    borderBottomColor: Tones.transparent,
  },
  selected: { borderBottomColor: Tones.action },
  title: Letters.text,
});
