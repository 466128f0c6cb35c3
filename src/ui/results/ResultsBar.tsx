import { type Ref, useEffect, useImperativeHandle, useRef, useState } from 'react';
import { Animated, StyleSheet, useWindowDimensions } from 'react-native';
import { useSelector } from '@/core/state';
import { userLanguage } from '@/core/user';
import type { GlyphName } from '../glyphs';
import { LiveChatButton } from '../LiveChatButton';
import { LormoIcons } from '../LormoIcons';
import { movement } from '../motion';
import { useBottomSpace } from '../PageEnd';
import { Text } from '../Text';
import { Touch } from '../Touch';
import { forWords, LormoFonts, LormoImages, Tones } from '../theme';

export interface BarHandle {
  /** Called at each move of the list: the bar is out of its way until it rests. */
  readonly scrollHandle: () => void;
}
interface Props {
  readonly ref?: Ref<BarHandle>;
  /** Ways to refine the results; none until they are there. */
  readonly items: readonly { readonly icon: GlyphName; readonly label?: string; readonly onPress: () => unknown }[];
}
/** The room that lists keep for the bar at their end. */
export const barSpace = 84;

/** Floats at the foot of a results page. The chat at its right end is there from the start. */
export function ResultsBar({ ref, items }: Props) {
  const langCode = useSelector(userLanguage);
  // Enlarged letters leave room for the pictures alone
  const hasRoom = useWindowDimensions().width - 112 >= forWords(188);
  const bottom = 12 + useBottomSpace();
  const offset = useHiding(ref);
  return (
    <Animated.View
      role="toolbar"
      style={[styles.bar, items.length > 0 && styles.wide, { bottom, transform: [{ translateY: offset }] }]}
    >
      {items.map(({ icon, label, onPress }) => (
        <Touch key={icon} label={label} onPress={onPress} style={styles.item}>
          <LormoIcons name={icon} size={LormoImages.medium} style={{ color: Tones.onColor }} />
          {hasRoom && (
            <Text numberOfLines={1} style={styles.label}>
              {label}
            </Text>
          )}
        </Touch>
      ))}
      <LiveChatButton langCode={langCode} style={styles.chat}>
        <LormoIcons name="chat" size={LormoImages.large} style={{ color: Tones.onColor }} />
      </LiveChatButton>
    </Animated.View>
  );
}

/** Browsers don't tell when a scroll ends: the list rests when it hasn't moved for a moment. */
const rest = 200;
function useHiding(ref?: Ref<BarHandle>) {
  const [offset] = useState(() => new Animated.Value(0));
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const spring = (toValue: number) =>
    movement(1) &&
    Animated.spring(offset, {
      toValue,
      velocity: 5,
      tension: 2,
      friction: 10,
      // Else the list would draw its further cards only afterwards
      isInteraction: false,
      useNativeDriver: typeof document === 'undefined',
    }).start();
  useImperativeHandle(ref, () => ({
    scrollHandle: () => {
      if (timer.current) clearTimeout(timer.current);
      else spring(100);
      timer.current = setTimeout(() => {
        timer.current = undefined;
        spring(0);
      }, rest);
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
    backgroundColor: Tones.action,
    boxShadow: '0 4px 16px #2121214d',
  },
  wide: { left: 12 },
  chat: { width: 48, alignItems: 'center', justifyContent: 'center' },
  item: { flexGrow: 1, paddingHorizontal: 4, alignItems: 'center', justifyContent: 'center', gap: 3 },
  label: { fontSize: LormoFonts.xsmall_1, fontWeight: '600', color: Tones.onColor },
});
