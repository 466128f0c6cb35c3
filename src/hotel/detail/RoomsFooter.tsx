import { useEffect, useState } from 'react';
import { Animated, StyleSheet } from 'react-native';
import { useText } from '@/core/dictionary';
import { FooterBar } from '@/ui/FooterBar';
import { canUseNativeDriver, getAnimationDuration } from '@/ui/motion';
import { formatRoundedPrices } from '../stayTexts';
import type { RoomType } from './allocation';

/** Space that the page reserves for the footer. */
export const footerSpace = 76;

/** Enough for large fonts. */
const hiddenOffset = 200;

interface Props {
  readonly rooms: readonly RoomType[];
  /** False while the rooms are in view. */
  readonly isShown: boolean;
  readonly onPress: () => unknown;
}
/** The lowest price and a button to the rooms. */
export function RoomsFooter({ rooms, isShown, onPress }: Props) {
  const text = useText();
  const [shift] = useState(() => new Animated.Value(isShown ? 0 : hiddenOffset));
  const [isMounted, setMounted] = useState(isShown);
  if (isShown && !isMounted) setMounted(true);
  useEffect(() => {
    const move = Animated.timing(shift, {
      toValue: isShown ? 0 : hiddenOffset,
      duration: getAnimationDuration(200),
      useNativeDriver: canUseNativeDriver,
    });
    move.start(({ finished }) => finished && setMounted(isShown));
    return () => move.stop();
  }, [isShown, shift]);
  const [lowest] = rooms
    .flatMap(({ RoomPrices }) => RoomPrices.map(({ RoomPricing }) => RoomPricing))
    .sort((a, b) => a.NetPrice - b.NetPrice);
  if (!isMounted || !lowest) return null;
  const { price, before } = formatRoundedPrices(lowest);
  return (
    <Animated.View style={[styles.foot, { transform: [{ translateY: shift }] }]}>
      <FooterBar
        total={price}
        before={before}
        note={text('HotelLowestPrice')}
        text={text('HotelSeeRooms')}
        onPress={onPress}
      />
    </Animated.View>
  );
}

const styles = StyleSheet.create({ foot: { position: 'absolute', bottom: 0, left: 0, right: 0 } });
