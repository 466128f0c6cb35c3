import { StyleSheet, View } from 'react-native';
import { Tones } from '@/ui/theme';

interface Props {
  readonly items: readonly unknown[];
  readonly activeSlide: number;
  /** How far the row of dots has scrolled. */
  readonly offset: number;
}
/** The further from the shown card, the smaller; the first dots of the row stay large. */
export const dotSize = (index: number, activeSlide: number) => {
  const distance = Math.abs(index - activeSlide);
  if (distance < 2 || (index > activeSlide && index < 3)) return 10;
  return distance === 2 ? 8 : 6;
};

/** Tells which card of a row is shown. */
export function PaginationDots({ items, activeSlide, offset }: Props) {
  return (
    <View aria-hidden style={styles.row}>
      <View style={[styles.dots, activeSlide >= 2 && { transform: [{ translateX: -offset }] }]}>
        {items.map((_, index) => {
          const size = dotSize(index, activeSlide);
          const look = { width: size, height: size, opacity: index === activeSlide ? 1 : 0.4 };
          return <View key={index} style={[styles.dot, look]} />;
        })}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { width: 70, height: 12, flexGrow: 0, alignSelf: 'center', overflow: 'hidden' },
  dots: { flexGrow: 1, flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 6 },
  dot: { borderRadius: 5, backgroundColor: Tones.action },
});
