/*
 * Draws a row of dots for a card carousel, with the active one opaque and the others faded.
 */
import { StyleSheet, View } from 'react-native';
import { Palette } from '@/ui/theme';

interface Props {
  readonly items: readonly unknown[];
  readonly activeSlide: number;
  /** Horizontal scroll offset of the dots. */
  readonly offset: number;
}
/** Dots get smaller away from the active card, except at the start of the row. */
const getDotSize = (index: number, activeSlide: number) => {
  const distance = Math.abs(index - activeSlide);
  // With card 0 active, dots 0 to 2 are 10 wide and dot 3 is 6. With card 5 active, dot 4 is 10,
  // dot 3 is 8 and dot 2 is 6.
  if (distance < 2 || (index > activeSlide && index < 3)) return 10;
  return distance === 2 ? 8 : 6;
};

export function PaginationDots({ items, activeSlide, offset }: Props) {
  // The row shows a window of 70 and clips the rest. The dots follow the offset only from the
  // third card on; before that they stay in place.
  return (
    <View aria-hidden style={styles.row}>
      <View style={[styles.dots, activeSlide >= 2 && { transform: [{ translateX: -offset }] }]}>
        {items.map((_, index) => {
          const size = getDotSize(index, activeSlide);
          const dotStyle = { width: size, height: size, opacity: index === activeSlide ? 1 : 0.4 };
          return <View key={index} style={[styles.dot, dotStyle]} />;
        })}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { width: 70, height: 12, flexGrow: 0, alignSelf: 'center', overflow: 'hidden' },
  dots: { flexGrow: 1, flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 6 },
  dot: { borderRadius: 5, backgroundColor: Palette.action },
});
