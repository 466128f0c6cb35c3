import { type Ref, useEffect, useImperativeHandle, useRef, useState } from 'react';
import { Animated, Image, type ImageSourcePropType, StyleSheet } from 'react-native';
import { useText } from '@/core/dictionary';
import { navigate } from '@/core/navigation';
import { useDispatch, useSelector } from '@/core/state';
import { ImageAssets } from '@/ui/ImageAssets';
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
/** The floating menu at the foot of the results; it is there as long as they are. */
export const ResultsMenu = (props: Props) =>
  useSelector(({ Flight }) => !!Flight.search.base.results) ? <FlightResultsBottomMenu {...props} /> : null;

function FlightResultsBottomMenu({ ref }: Props) {
  const dispatch = useDispatch();
  const text = useText();
  const [opened, open] = useState<'date' | 'alarm'>();
  const close = () => open(undefined);
  const offset = useHiding(ref);

  const item = (icon: ImageSourcePropType, titleKey: string, onPress: () => unknown) => (
    <Touch onPress={onPress} style={styles.item}>
      <Image source={icon} resizeMode="contain" style={styles.icon} />
      <Text numberOfLines={1} style={styles.label}>
        {text(titleKey)}
      </Text>
    </Touch>
  );
  return (
    <>
      <Animated.View role="toolbar" style={[styles.menu, { transform: [{ translateY: offset }] }]}>
        {item(ImageAssets.icon_sort, 'FlightMakeFlightOrderApp', () => dispatch(navigate('FlightSort')))}
        {item(ImageAssets.icon_filter, 'FlightFilterApp', () => dispatch(navigate('FlightFilter')))}
        {item(ImageAssets.icon_date, 'FlightFlightChangeDateApp', () => open('date'))}
        {item(ImageAssets.icon_alarm, 'FlightFlightPriceAlarm', () => open('alarm'))}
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
    left: 30,
    right: 30,
    bottom: 15,
    flexDirection: 'row',
    height: 56,
    paddingHorizontal: 8,
    borderRadius: 28,
    backgroundColor: Colors.blue_7,
    boxShadow: '0 4px 16px #2121214d',
  },
  item: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 3 },
  icon: { width: LormoImages.medium, height: LormoImages.medium },
  label: { fontSize: LormoFonts.xsmall_1, fontWeight: '600', color: Colors.white },
});
