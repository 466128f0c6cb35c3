import { type ReactNode, useEffectEvent, useLayoutEffect, useState } from 'react';
import { Animated, Keyboard, Platform, StyleSheet, useWindowDimensions, View } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import { pressBack } from '@/core/backButton';

export interface StackCardProps {
  readonly isOpen: boolean;
  readonly isFirst: boolean;
  readonly isVisible: boolean;
  readonly animation?: 'in' | 'out';
  readonly onSettled: () => void;
  readonly onSwipeStart: () => void;
  readonly onBack: () => void;
  readonly children: ReactNode;
}
/** Width of the edge area in which a swipe back can start. */
const swipeZone = 50;
/** Like native iOS transitions. */
const spring = { stiffness: 1000, damping: 500, mass: 3, overshootClamping: true, useNativeDriver: true };
/** When the animation counts as finished, relative to the width. */
const rest = { restDisplacementThreshold: 0.01, restSpeedThreshold: 0.01 };

/** `offset`: the shift to the right, as a fraction of the width. */
function useSwipeBack(offset: Animated.Value, { isOpen, isFirst, onSettled, onSwipeStart, onBack }: StackCardProps) {
  const { width } = useWindowDimensions();
  return Gesture.Pan()
    .runOnJS(true)
    .enabled(isOpen && !isFirst)
    .hitSlop({ left: 0, width: swipeZone })
    .activeOffsetX(5)
    .failOffsetY([-20, 20])
    .onStart(() => {
      Keyboard.dismiss();
      onSwipeStart();
    })
    .onUpdate(({ translationX }) => offset.setValue(Math.max(0, translationX / width)))
    .onEnd(({ translationX, velocityX }, hasSucceeded) => {
      // Returns the screen to its place if it refuses to close; otherwise the closing animation takes over
      Animated.spring(offset, { toValue: 0, ...spring, ...rest }).start(({ finished }) => finished && onSettled());
      if (hasSucceeded && translationX + velocityX * 0.3 > width / 2) onBack();
    });
}
function SwipeBackArea({ card, ...props }: StackCardProps & { readonly card: Animated.Value }) {
  return <GestureDetector gesture={useSwipeBack(card, props)}>{props.children}</GestureDetector>;
}

export function StackCard(props: StackCardProps) {
  const { isOpen, isFirst, isVisible, animation, onSettled, children } = props;
  const { width } = useWindowDimensions();
  const [offset] = useState(() => new Animated.Value(Number(animation === 'in')));
  const onAnimationEnd = useEffectEvent(onSettled);
  useLayoutEffect(() => {
    if (!isOpen) Keyboard.dismiss();
  }, [isOpen]);
  useLayoutEffect(() => {
    if (!animation) return;
    const toValue = Number(animation === 'out');
    Animated.spring(offset, { toValue, ...spring, ...rest }).start(({ finished }) => finished && onAnimationEnd());
    // An interrupted opening skips to the end. A closed screen stays off screen, or it would flash before it unmounts.
    return () => {
      if (animation === 'in') offset.setValue(0);
    };
  }, [offset, animation]);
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
        // Hidden by opacity: removed from the layout, lists lose their scroll position
        { opacity: Number(isVisible), transform: [{ translateX: Animated.multiply(offset, width) }] },
      ]}
    >
      {children}
    </Animated.View>
  );
  return Platform.OS === 'ios' ? (
    <SwipeBackArea {...props} card={offset}>
      {card}
    </SwipeBackArea>
  ) : (
    card
  );
}

export const StackFrame = ({ children }: { readonly children: ReactNode }) => (
  <View style={styles.table}>{children}</View>
);

const styles = StyleSheet.create({
  card: { backgroundColor: '#f2f2f2' },
  upper: { boxShadow: '0 0 16px rgba(0, 0, 0, 0.2)' },
  table: { flex: 1, overflow: 'hidden' },
});
