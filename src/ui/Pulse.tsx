/*
 * Fades its content between full and half opacity for as long as it is mounted. The effect starts
 * a loop on one `Animated.Value` and stops it on unmounting.
 */
import { type ReactNode, useEffect, useState } from 'react';
import { Animated, Easing, type StyleProp, type ViewStyle } from 'react-native';
import { getAnimationDuration } from './motion';

export interface PulseProps {
  readonly style?: StyleProp<ViewStyle>;
  readonly children: ReactNode;
}

/** Pulses its content while something is loading. */
export function Pulse({ style, children }: PulseProps) {
  // Kept in state, so that later renders use the value that the loop is changing.
  const [opacity] = useState(() => new Animated.Value(1));
  useEffect(() => {
    const duration = getAnimationDuration(800);
    // Without a duration, the content just stays fully visible.
    if (!duration) return;
    const animateTo = (toValue: number) =>
      Animated.timing(opacity, { toValue, duration, easing: Easing.inOut(Easing.quad), useNativeDriver: true });
    const animation = Animated.loop(Animated.sequence([animateTo(0.5), animateTo(1)]));
    animation.start();
    return () => animation.stop();
  }, [opacity]);
  return (
    <Animated.View aria-hidden testID="skeleton" style={[style, { opacity }]}>
      {children}
    </Animated.View>
  );
}
