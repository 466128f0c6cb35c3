import { type ReactNode, useEffect, useState } from 'react';
import { Animated, Easing, type StyleProp, type ViewStyle } from 'react-native';
import { movement } from './motion';

export interface BreathingProps {
  readonly style?: StyleProp<ViewStyle>;
  readonly children: ReactNode;
}

/** Fades a little and comes back, for as long as something is awaited. */
export function Breathing({ style, children }: BreathingProps) {
  const [light] = useState(() => new Animated.Value(1));
  useEffect(() => {
    const duration = movement(800);
    if (!duration) return;
    const go = (toValue: number) =>
      Animated.timing(light, { toValue, duration, easing: Easing.inOut(Easing.quad), useNativeDriver: true });
    const breath = Animated.loop(Animated.sequence([go(0.5), go(1)]));
    breath.start();
    return () => breath.stop();
  }, [light]);
  return (
    <Animated.View aria-hidden testID="skeleton" style={[style, { opacity: light }]}>
      {children}
    </Animated.View>
  );
}
