/*
 * Wraps the list in an area that watches touches and lets a spinner slide in from above. `onStart`
 * decides whether a touch may pull, `onMove` turns its way down into `pulled`, and `onEnd` asks
 * for a refresh after a full pull. While the caller sets `refreshing`, the spinner stays out.
 */
import { useRef, useState } from 'react';
import { type GestureResponderEvent, StyleSheet, View } from 'react-native';
import type { PullToRefreshProps } from './PullToRefresh';
import { Spinner } from './Spinner';
import { Palette } from './theme';

const refreshThreshold = 70;
const size = 48;

/** Pull to refresh for browsers, where `RefreshControl` does nothing. */
export function PullToRefresh({ refreshing, onRefresh, children }: PullToRefreshProps) {
  // Where the finger went down, or null while the touch doesn't count as a pull.
  const start = useRef<number | null>(null);
  const [pulled, setPulled] = useState(0);
  const onStart = ({ target, nativeEvent }: GestureResponderEvent) => {
    let element = target as unknown as HTMLElement | null;
    while (element && element.scrollTop === 0) element = element.parentElement;
    // If a parent isn't at its top, the gesture scrolls it back first
    start.current = element ? null : nativeEvent.touches[0]!.pageY;
  };
  const onMove = ({ nativeEvent }: GestureResponderEvent) => {
    // Half the finger's way, from 0 up to the threshold: it takes 140 to reach 70.
    if (start.current !== null)
      setPulled(Math.max(0, Math.min(refreshThreshold, (nativeEvent.touches[0]!.pageY - start.current) / 2)));
  };
  const onEnd = () => {
    // Only a full pull counts, and none while a refresh is running.
    if (pulled >= refreshThreshold && !refreshing) onRefresh?.();
    start.current = null;
    setPulled(0);
  };
  if (!onRefresh) return children();
  // The spinner's top is `height - size`: at 20 it lies at -28, so 20 of its 48 show, and at 70 it
  // rests 22 below the edge.
  const height = refreshing ? refreshThreshold : pulled;
  return (
    <View style={styles.area} onTouchStart={onStart} onTouchMove={onMove} onTouchEnd={onEnd} onTouchCancel={onEnd}>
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
  // Over the list, to avoid a layout shift
  sign: {
    position: 'absolute',
    alignSelf: 'center',
    alignItems: 'center',
    justifyContent: 'center',
    width: size,
    height: size,
    borderRadius: size / 2,
    backgroundColor: Palette.card,
    boxShadow: '0 2px 8px #00000033',
    pointerEvents: 'none',
  },
});
