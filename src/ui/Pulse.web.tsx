import { useLayoutEffect, useRef } from 'react';
import { View } from 'react-native';
import { getAnimationDuration } from './motion';
import type * as Phone from './Pulse';

/** Uses the Web Animations API: `Animated` updates the view on every frame, which blocks slow phones. */
export const Pulse: typeof Phone.Pulse = ({ style, children }) => {
  const view = useRef<View>(null);
  useLayoutEffect(() => {
    const duration = getAnimationDuration(800);
    const element = view.current as unknown as HTMLElement | null;
    if (!duration || !element) return;
    const keyframes = { opacity: [1, 0.5], easing: 'ease-in-out' };
    const animation = element.animate(keyframes, {
      duration,
      direction: 'alternate',
      iterations: Number.POSITIVE_INFINITY,
    });
    // An infinite animation would leak, with its element
    return () => animation.cancel();
  }, []);
  return (
    <View ref={view} aria-hidden testID="skeleton" style={style}>
      {children}
    </View>
  );
};
