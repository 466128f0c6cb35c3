import { createNavigatorFactory, DrawerActions, DrawerRouter, useNavigationBuilder } from '@react-navigation/native';
import { type ReactNode, useEffect, useRef, useState } from 'react';
import { Animated, Keyboard, StyleSheet, useWindowDimensions, View } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import { MenuStatus } from '@/ui/menuStatus';
import { movement } from '@/ui/motion';
import { Touch } from '@/ui/Touch';
import { Tones } from '@/ui/theme';

interface Props {
  readonly drawerContent: () => ReactNode;
  readonly children: ReactNode;
  /** What a screen reader calls the way out. */
  readonly closeLabel?: string;
}
/** A finger that comes from this far at the side pulls the menu in. */
const edge = 32;

const slide = (shown: Animated.Value, isOpen: boolean) =>
  Animated.timing(shown, { toValue: Number(isOpen), duration: movement(250), useNativeDriver: true }).start();

/** A screen and the side menu, which slides over it. */
function Sides({ drawerContent, closeLabel, ...props }: Props) {
  const { state, descriptors, navigation, render } = useNavigationBuilder(DrawerRouter, props);
  const isOpen = state.history.some(({ type }) => type === 'drawer');
  const { render: draw, options } = descriptors[state.routes[state.index]!.key]!;
  const width = Math.min(360, useWindowDimensions().width - 56);
  const [shown] = useState(() => new Animated.Value(Number(isOpen)));
  const wasOpen = useRef(isOpen);
  useEffect(() => {
    if (wasOpen.current === isOpen) return;
    wasOpen.current = isOpen;
    if (isOpen) Keyboard.dismiss();
    slide(shown, isOpen);
  }, [isOpen, shown]);
  const set = (willOpen: boolean) => {
    const action = willOpen ? DrawerActions.openDrawer() : DrawerActions.closeDrawer();
    if (willOpen === isOpen) slide(shown, isOpen);
    else navigation.dispatch({ ...action, target: state.key });
  };
  const pull = Gesture.Pan()
    .runOnJS(true)
    .enabled(isOpen || (options as { readonly mayOpen?: boolean }).mayOpen === true)
    .hitSlop({ right: 0, width: isOpen ? undefined : edge })
    .activeOffsetX([-5, 5])
    .failOffsetY([-5, 5])
    .onUpdate(({ translationX }) => shown.setValue(Math.min(1, Math.max(0, Number(isOpen) - translationX / width))))
    .onEnd(({ translationX, velocityX }) => {
      const way = Math.abs(velocityX) > 500 ? velocityX : Math.abs(translationX) > 60 ? translationX : 0;
      set(way ? way < 0 : isOpen);
    });
  return render(
    <MenuStatus value={isOpen}>
      <GestureDetector gesture={pull}>
        <View style={styles.whole}>
          <View style={styles.whole} aria-hidden={isOpen}>
            {draw()}
          </View>
          <View style={StyleSheet.absoluteFill} pointerEvents={isOpen ? 'auto' : 'none'} aria-hidden={!isOpen}>
            <Animated.View style={[StyleSheet.absoluteFill, styles.veil, { opacity: shown }]} />
            <Touch style={styles.whole} label={closeLabel} onPress={() => set(false)} />
          </View>
          <Animated.View
            aria-hidden={!isOpen}
            onAccessibilityEscape={() => set(false)}
            style={[
              styles.menu,
              {
                width,
                transform: [{ translateX: shown.interpolate({ inputRange: [0, 1], outputRange: [width, 0] }) }],
              },
            ]}
          >
            {drawerContent()}
          </Animated.View>
        </View>
      </GestureDetector>
    </MenuStatus>,
  );
}
export const createSides = createNavigatorFactory(Sides);

const styles = StyleSheet.create({
  whole: { flex: 1, overflow: 'hidden' },
  veil: { backgroundColor: 'rgba(0, 0, 0, 0.5)' },
  menu: {
    position: 'absolute',
    top: 0,
    bottom: 0,
    right: 0,
    overflow: 'hidden',
    borderTopLeftRadius: 16,
    borderBottomLeftRadius: 16,
    backgroundColor: Tones.card,
  },
});
