import { type Ref, useEffect, useImperativeHandle, useRef, useState } from 'react';
import { Animated, StyleSheet, useWindowDimensions } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useText } from '@/core/dictionary';
import { navigate } from '@/core/navigation';
import { useDispatch, useSelector } from '@/core/state';
import { userLanguage } from '@/core/user';
import type { GlyphName } from '@/ui/glyphs';
import { LiveChatButton } from '@/ui/LiveChatButton';
import { LormoIcons } from '@/ui/LormoIcons';
import { movement } from '@/ui/motion';
import { Text } from '@/ui/Text';
import { Touch } from '@/ui/Touch';
import { Colors, LormoFonts, LormoImages } from '@/ui/theme';
import { ChangeDatePicker } from './ChangeDatePicker';
import { FlightPriceAlarm } from './FlightPriceAlarm';

export interface MenuHandle {
  /** Called at each move of the list: the menu is out of its way until it rests. */
  readonly scrollHandle: () => void;
}
interface Props {
  readonly ref?: Ref<MenuHandle>;
}
/** The room that lists keep for the menu at their end. */
export const menuSpace = 84;

/** Floats at the foot of the results. The chat at its right end is there before they are. */
export function ResultsMenu({ ref }: Props) {
  const dispatch = useDispatch();
  const langCode = useSelector(userLanguage);
  const hasResults = useSelector(({ Flight }) => !!Flight.search.base.results);
  // Enlarged letters leave room for the pictures alone
  const hasRoom = useWindowDimensions().width >= 300;
  const bottom = 12 + useSafeAreaInsets().bottom;
  const text = useText();
  const [opened, open] = useState<'date' | 'alarm'>();
  const close = () => open(undefined);
  const offset = useHiding(ref);

  const item = (icon: GlyphName, titleKey: string, onPress: () => unknown) => (
    <Touch label={text(titleKey)} onPress={onPress} style={styles.item}>
      <LormoIcons name={icon} size={LormoImages.medium} style={{ color: Colors.white }} />
      {hasRoom && (
        <Text numberOfLines={1} style={styles.label}>
          {text(titleKey)}
        </Text>
      )}
    </Touch>
  );
  return (
    <>
      <Animated.View
        role="toolbar"
        style={[styles.menu, hasResults && styles.wide, { bottom, transform: [{ translateY: offset }] }]}
      >
        {hasResults && (
          <>
            {item('sort', 'FlightMakeFlightOrderApp', () => dispatch(navigate('FlightSort')))}
            {item('filter', 'FlightFilterApp', () => dispatch(navigate('FlightFilter')))}
            {item('calendar', 'FlightFlightChangeDateApp', () => open('date'))}
            {item('alarm', 'FlightFlightPriceAlarm', () => open('alarm'))}
          </>
        )}
        <LiveChatButton langCode={langCode} style={styles.chat}>
          <LormoIcons name="chat" size={LormoImages.large} style={{ color: Colors.white }} />
        </LiveChatButton>
      </Animated.View>
      <ChangeDatePicker isOpen={opened === 'date'} close={close} />
      <FlightPriceAlarm isOpen={opened === 'alarm'} close={close} />
    </>
  );
}

/** Browsers don't tell when a scroll ends: the list rests when it hasn't moved for a moment. */
const rest = 200;
function useHiding(ref?: Ref<MenuHandle>) {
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
  menu: {
    position: 'absolute',
    right: 12,
    flexDirection: 'row',
    height: 56,
    paddingHorizontal: 4,
    borderRadius: 28,
    backgroundColor: Colors.blue_7,
    boxShadow: '0 4px 16px #2121214d',
  },
  wide: { left: 12 },
  chat: { width: 48, alignItems: 'center', justifyContent: 'center' },
  item: { flexGrow: 1, minWidth: 44, paddingHorizontal: 4, alignItems: 'center', justifyContent: 'center', gap: 3 },
  label: { fontSize: LormoFonts.xsmall_1, fontWeight: '600', color: Colors.white },
});
