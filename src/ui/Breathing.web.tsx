import { useLayoutEffect, useRef } from 'react';
import { View } from 'react-native';
import type * as Phone from './Breathing';
import { movement } from './motion';

/**
 * The browser's own animation: the toolkit's would draw the view anew for every frame, and on a slow phone the page that
 * is awaited would never get its turn.
 */
export const Breathing: typeof Phone.Breathing = ({ style, children }) => {
  const view = useRef<View>(null);
  useLayoutEffect(() => {
    const duration = movement(800);
    const element = view.current as unknown as HTMLElement | null;
    if (!duration || !element) return;
    const light = { opacity: [1, 0.5], easing: 'ease-in-out' };
    const breath = element.animate(light, { duration, direction: 'alternate', iterations: Number.POSITIVE_INFINITY });
    // Without an end the browser would keep it for ever, and what it moves
    return () => breath.cancel();
  }, []);
  return (
    <View ref={view} aria-hidden testID="skeleton" style={style}>
      {children}
    </View>
  );
};
