import { StyleSheet, View } from 'react-native';
import { useText } from '@/core/dictionary';
import { navigate, openMenu } from '@/core/navigation';
import { requireSignIn } from '@/core/requireSignIn';
import { useDispatch } from '@/core/state';
import { scaledWidth } from '@/platform/window';
import { useBottomInset } from './BottomSafeArea';
import type { GlyphName } from './glyphs';
import { LormoIcons } from './LormoIcons';
import { Text } from './Text';
import { Touchable } from './Touchable';
import { LormoFonts, maxLabelScale, Palette } from './theme';

interface Item {
  readonly key: string;
  /** Until the texts have loaded. */
  readonly fallback: string;
  readonly icon: GlyphName;
}
const items: readonly Item[] = [
  { key: 'MetadataNavigatorSearchMobile', fallback: 'Arama yap', icon: 'search' },
  { key: 'MetadataNavigatorAccountMobile', fallback: 'Hesabım', icon: 'account_cog' },
  { key: 'MetadataBreadcrumbPromotionsMainPageText', fallback: 'Kampanyalar', icon: 'bullhorn' },
  { key: 'MetadataNavigatorMenuMobile', fallback: 'Menü', icon: 'system_menu' },
];

/** Tab bar of the home, account and campaign search screens; -1 highlights nothing. */
export function BottomNavigationBar({ activeIndex }: { readonly activeIndex: number }) {
  const dispatch = useDispatch();
  const text = useText();
  const actions = [
    () => dispatch(navigate('HomeEntry')),
    () => dispatch(requireSignIn(navigate('AccountInfo'))),
    () => dispatch(navigate('Campaigns')),
    () => dispatch(openMenu()),
  ];
  return (
    <View role="navigation" style={[styles.bar, { paddingBottom: Math.max(8, useBottomInset()) }]}>
      {items.map(({ key, fallback, icon }, index) => {
        const isActive = index === activeIndex;
        const color = isActive ? Palette.action : Palette.muted;
        return (
          <Touchable key={key} state={{ selected: isActive }} onPress={actions[index]} style={styles.item}>
            <LormoIcons name={icon} size={LormoFonts.xlarge} style={{ color }} />
            <Text numberOfLines={1} maxFontSizeMultiplier={maxLabelScale} style={[styles.label, { color }]}>
              {text(key) || fallback}
            </Text>
          </Touchable>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    paddingTop: 6,
    paddingHorizontal: 8,
    borderTopWidth: 1,
    borderTopColor: Palette.divider,
    backgroundColor: Palette.card,
  },
  // Sized by their content, so that long labels get more room
  item: {
    flexGrow: 1,
    flexShrink: 1,
    minWidth: 44,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 3,
    minHeight: 48,
  },
  label: { fontSize: scaledWidth < 300 ? LormoFonts.xsmall : LormoFonts.xsmall_2 },
});
