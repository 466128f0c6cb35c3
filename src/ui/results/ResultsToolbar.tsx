import { type Ref, useEffect, useImperativeHandle, useRef, useState } from 'react';
import { Animated, StyleSheet, useWindowDimensions } from 'react-native';
import { useSelector } from '@/core/state';
import { userLanguage } from '@/core/user';
import { useBottomInset } from '../BottomSafeArea';
import type { GlyphName } from '../glyphs';
import { LiveChatButton } from '../LiveChatButton';
import { LormoIcons } from '../LormoIcons';
import { canUseNativeDriver, getAnimationDuration } from '../motion';
import { Text } from '../Text';
import { Touchable } from '../Touchable';
import { LormoFonts, LormoImages, Palette, scaleWithFont } from '../theme';

export interface ResultsToolbarHandle {
  /** Call on scroll: hides the toolbar until scrolling stops. */
  readonly scrollHandle: () => void;
}
interface Props {
  readonly ref?: Ref<ResultsToolbarHandle>;
  /** Sort and filter buttons; empty while loading. */
  readonly items: readonly { readonly icon: GlyphName; readonly label?: string; readonly onPress: () => unknown }[];
}
/** The space that lists leave for the toolbar. */
export const toolbarSpace = 84;

/** The floating toolbar of a results page. Its chat button is also shown while loading. */
export function ResultsToolbar({ ref, items }: Props) {
  const langCode = useSelector(userLanguage);
  // With large fonts, only the icons fit
  const hasRoom = useWindowDimensions().width - 112 >= scaleWithFont(188);
  const bottom = 12 + useBottomInset();
  const offset = useHideOnScroll(ref);
  return (
    <Animated.View
      style={[styles.bar, items.length > 0 && styles.wide, { bottom, transform: [{ translateY: offset }] }]}
    >
      {items.map(({ icon, label, onPress }) => (
        <Touchable key={icon} label={label} onPress={onPress} style={styles.item}>
          <LormoIcons name={icon} size={LormoImages.medium} style={{ color: Palette.onColor }} />
          {hasRoom && (
            <Text numberOfLines={1} style={styles.label}>
              {label}
            </Text>
          )}
        </Touchable>
      ))}
      <LiveChatButton langCode={langCode} style={styles.chat}>
        <LormoIcons name="chat" size={LormoImages.large} style={{ color: Palette.onColor }} />
      </LiveChatButton>
    </Animated.View>
  );
}

/** Some browsers have no scroll-end event, so it is debounced. */
const scrollEndDelay = 200;
function useHideOnScroll(ref?: Ref<ResultsToolbarHandle>) {
  const [offset] = useState(() => new Animated.Value(0));
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const spring = (toValue: number) =>
    getAnimationDuration(1) &&
    Animated.spring(offset, {
      toValue,
      velocity: 5,
      tension: 2,
      friction: 10,
      // As an interaction, it would delay rendering more items
      isInteraction: false,
      useNativeDriver: canUseNativeDriver,
    }).start();
  useImperativeHandle(ref, () => ({
    scrollHandle: () => {
      if (timer.current) clearTimeout(timer.current);
      else spring(100);
      timer.current = setTimeout(() => {
        timer.current = undefined;
        spring(0);
      }, scrollEndDelay);
    },
  }));
  useEffect(() => () => clearTimeout(timer.current), []);
  return offset;
}

const styles = StyleSheet.create({
  bar: {
    position: 'absolute',
    right: 12,
    flexDirection: 'row',
    height: 56,
    paddingHorizontal: 4,
    borderRadius: 28,
    backgroundColor: Palette.action,
    boxShadow: '0 4px 16px #2121214d',
  },
  wide: { left: 12 },
  chat: { width: 48, alignItems: 'center', justifyContent: 'center' },
  item: { flexGrow: 1, paddingHorizontal: 4, alignItems: 'center', justifyContent: 'center', gap: 3 },
  label: { fontSize: LormoFonts.xsmall_1, fontWeight: '600', color: Palette.onColor },
});
