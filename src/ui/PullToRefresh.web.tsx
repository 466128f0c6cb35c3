import { useRef, useState } from 'react';
import { type GestureResponderEvent, StyleSheet, View } from 'react-native';
import type { PullToRefreshProps } from './PullToRefresh';
import { Spinner } from './Spinner';
import { Tones } from './theme';

/** How far the list has to be pulled. */
const enough = 70;
const size = 48;

/** The browser's lists know no pull: here the finger's way down from the list's top is measured. */
export function PullToRefresh({ refreshing, onRefresh, children }: PullToRefreshProps) {
  const start = useRef<number | null>(null);
  const [pulled, setPulled] = useState(0);
  const begin = ({ target, nativeEvent }: GestureResponderEvent) => {
    let element = target as unknown as HTMLElement | null;
    while (element && element.scrollTop === 0) element = element.parentElement;
    // Something above the finger is scrolled: the way down scrolls it back first
    start.current = element ? null : nativeEvent.touches[0]!.pageY;
  };
  const move = ({ nativeEvent }: GestureResponderEvent) => {
    if (start.current !== null)
      setPulled(Math.max(0, Math.min(enough, (nativeEvent.touches[0]!.pageY - start.current) / 2)));
  };
  const end = () => {
    if (pulled >= enough && !refreshing) onRefresh?.();
    start.current = null;
    setPulled(0);
  };
  if (!onRefresh) return children();
  const height = refreshing ? enough : pulled;
  return (
    <View style={styles.area} onTouchStart={begin} onTouchMove={move} onTouchEnd={end} onTouchCancel={end}>
      {children()}
      {height > 0 && (
        <View style={[styles.sign, { top: height - size }]}>
          <Spinner />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  area: { flex: 1, overflow: 'hidden' },
  // Over the list: nothing jumps when it is there
  sign: {
    position: 'absolute',
    alignSelf: 'center',
    alignItems: 'center',
    justifyContent: 'center',
    width: size,
    height: size,
    borderRadius: size / 2,
    backgroundColor: Tones.card,
    boxShadow: '0 2px 8px #00000033',
    pointerEvents: 'none',
  },
});
