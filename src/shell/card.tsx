import { type ReactNode, useEffectEvent, useLayoutEffect, useState } from 'react';
import { Animated, Keyboard, Platform, StyleSheet, useWindowDimensions, View } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import { pressBack } from '@/core/back';

export interface CardProps {
  readonly isOpen: boolean;
  /** Nothing lies below it. */
  readonly isFirst: boolean;
  readonly isSeen: boolean;
  readonly slides?: 'in' | 'out';
  readonly onMoved: () => void;
  readonly onPull: () => void;
  readonly onBack: () => void;
  readonly children: ReactNode;
}
/** A finger that comes from this far at the side pulls the screen aside. */
const edge = 50;
/** As an iPhone's own screens move. */
const spring = { stiffness: 1000, damping: 500, mass: 3, overshootClamping: true, useNativeDriver: true };
/** When a movement counts as done, in parts of the screen's width. */
const rest = { restDisplacementThreshold: 0.01, restSpeedThreshold: 0.01 };

/** `aside`: how far the screen stands at the right, in parts of its width. */
function useWayBack(aside: Animated.Value, { isOpen, isFirst, onMoved, onPull, onBack }: CardProps) {
  const { width } = useWindowDimensions();
  return Gesture.Pan()
    .runOnJS(true)
    .enabled(isOpen && !isFirst)
    .hitSlop({ left: 0, width: edge })
    .activeOffsetX(5)
    .failOffsetY([-20, 20])
    .onStart(() => {
      Keyboard.dismiss();
      onPull();
    })
    .onUpdate(({ translationX }) => aside.setValue(Math.max(0, translationX / width)))
    .onEnd(({ translationX, velocityX }, isWhole) => {
      // A screen may refuse to go: then it stays on its way back, else this movement gives way to the one that closes it
      Animated.spring(aside, { toValue: 0, ...spring, ...rest }).start(({ finished }) => finished && onMoved());
      if (isWhole && translationX + velocityX * 0.3 > width / 2) onBack();
    });
}
function PulledBack({ card, ...props }: CardProps & { readonly card: Animated.Value }) {
  return <GestureDetector gesture={useWayBack(card, props)}>{props.children}</GestureDetector>;
}

export function Card(props: CardProps) {
  const { isOpen, isFirst, isSeen, slides, onMoved, children } = props;
  const { width } = useWindowDimensions();
  const [aside] = useState(() => new Animated.Value(Number(slides === 'in')));
  const moved = useEffectEvent(onMoved);
  useLayoutEffect(() => {
    if (!isOpen) Keyboard.dismiss();
  }, [isOpen]);
  useLayoutEffect(() => {
    if (!slides) return;
    const toValue = Number(slides === 'out');
    Animated.spring(aside, { toValue, ...spring, ...rest }).start(({ finished }) => finished && moved());
    // One that another screen covers on its way in has arrived; a closed one stays aside, or it would flash as it goes
    return () => {
      if (slides === 'in') aside.setValue(0);
    };
  }, [aside, slides]);
  const card = (
    <Animated.View
      testID="card"
      aria-hidden={!isOpen}
      onAccessibilityEscape={isFirst ? undefined : pressBack}
      pointerEvents={isOpen ? 'auto' : 'none'}
      style={[
        StyleSheet.absoluteFill,
        styles.card,
        !isFirst && styles.upper,
        // Without a place in the layout, lists would forget how far they were scrolled
        { opacity: Number(isSeen), transform: [{ translateX: Animated.multiply(aside, width) }] },
      ]}
    >
      {children}
    </Animated.View>
  );
  return Platform.OS === 'ios' ? (
    <PulledBack {...props} card={aside}>
      {card}
    </PulledBack>
  ) : (
    card
  );
}

export const Table = ({ children }: { readonly children: ReactNode }) => <View style={styles.table}>{children}</View>;

const styles = StyleSheet.create({
  card: { backgroundColor: '#f2f2f2' },
  upper: { boxShadow: '0 0 16px rgba(0, 0, 0, 0.2)' },
  table: { flex: 1, overflow: 'hidden' },
});
