import { useEffect, useState } from 'react';
import { Animated, StyleSheet } from 'react-native';
import { useText } from '@/core/dictionary';
import { FootBar } from '@/ui/FootBar';
import { isDrivenNatively, movement } from '@/ui/motion';
import { wholePrices } from '../stayTexts';
import type { RoomType } from './allocation';

/** The room that the page keeps for it at its end. */
export const footSpace = 76;

/** Where it waits, also with enlarged letters. */
const below = 200;

interface Props {
  readonly rooms: readonly RoomType[];
  /** Not while the rooms are in view. */
  readonly isShown: boolean;
  readonly onPress: () => unknown;
}
/** What the hotel costs at least, and the way to its rooms. */
export function RoomsFoot({ rooms, isShown, onPress }: Props) {
  const text = useText();
  const [shift] = useState(() => new Animated.Value(isShown ? 0 : below));
  const [isDrawn, setDrawn] = useState(isShown);
  if (isShown && !isDrawn) setDrawn(true);
  useEffect(() => {
    const move = Animated.timing(shift, {
      toValue: isShown ? 0 : below,
      duration: movement(200),
      useNativeDriver: isDrivenNatively,
    });
    move.start(({ finished }) => finished && setDrawn(isShown));
    return () => move.stop();
  }, [isShown, shift]);
  const [lowest] = rooms
    .flatMap(({ RoomPrices }) => RoomPrices.map(({ RoomPricing }) => RoomPricing))
    .sort((a, b) => a.NetPrice - b.NetPrice);
  if (!isDrawn || !lowest) return null;
  const { price, before } = wholePrices(lowest, (money) => money);
  return (
    <Animated.View style={[styles.foot, { transform: [{ translateY: shift }] }]}>
      <FootBar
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
