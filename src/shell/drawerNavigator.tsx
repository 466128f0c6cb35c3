import { createNavigatorFactory, DrawerActions, DrawerRouter, useNavigationBuilder } from '@react-navigation/native';
import { type ReactNode, useEffect, useRef, useState } from 'react';
import { Animated, Keyboard, StyleSheet, useWindowDimensions, View } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import { Covered } from '@/ui/covered';
import { MenuOpenContext } from '@/ui/menuStatus';
import { getAnimationDuration } from '@/ui/motion';
import { Touchable } from '@/ui/Touchable';
import { Palette } from '@/ui/theme';

interface Props {
  readonly drawerContent: () => ReactNode;
  readonly children: ReactNode;
  /** Announced by screen readers. */
  readonly closeLabel?: string;
}
/** Width of the edge area in which the menu can be swiped in. */
const swipeZone = 32;

const animate = (progress: Animated.Value, isOpen: boolean) =>
  Animated.timing(progress, {
    toValue: Number(isOpen),
    duration: getAnimationDuration(250),
    useNativeDriver: true,
  }).start();

function DrawerNavigator({ drawerContent, closeLabel, ...props }: Props) {
  const { state, descriptors, navigation, render } = useNavigationBuilder(DrawerRouter, props);
  const isOpen = state.history.some(({ type }) => type === 'drawer');
  const { render: draw, options } = descriptors[state.routes[state.index]!.key]!;
  const width = Math.min(360, useWindowDimensions().width - 56);
  const [progress] = useState(() => new Animated.Value(Number(isOpen)));
  const wasOpen = useRef(isOpen);
  useEffect(() => {
    if (wasOpen.current === isOpen) return;
    wasOpen.current = isOpen;
    if (isOpen) Keyboard.dismiss();
    animate(progress, isOpen);
  }, [isOpen, progress]);
  const set = (willOpen: boolean) => {
    const action = willOpen ? DrawerActions.openDrawer() : DrawerActions.closeDrawer();
    if (willOpen === isOpen) animate(progress, isOpen);
    else navigation.dispatch({ ...action, target: state.key });
  };
  const pull = Gesture.Pan()
    .runOnJS(true)
    .enabled(isOpen || (options as { readonly mayOpen?: boolean }).mayOpen === true)
    .hitSlop({ right: 0, width: isOpen ? undefined : swipeZone })
    .activeOffsetX([-5, 5])
    .failOffsetY([-5, 5])
    .onUpdate(({ translationX }) => progress.setValue(Math.min(1, Math.max(0, Number(isOpen) - translationX / width))))
    .onEnd(({ translationX, velocityX }) => {
      const movement = Math.abs(velocityX) > 500 ? velocityX : Math.abs(translationX) > 60 ? translationX : 0;
      set(movement ? movement < 0 : isOpen);
    });
  return render(
    <MenuOpenContext value={isOpen}>
      <GestureDetector gesture={pull}>
        <View style={styles.container}>
          <View style={styles.container} aria-hidden={isOpen}>
            <Covered isCovered={isOpen}>{draw()}</Covered>
          </View>
          <View style={StyleSheet.absoluteFill} pointerEvents={isOpen ? 'auto' : 'none'} aria-hidden={!isOpen}>
            <Animated.View style={[StyleSheet.absoluteFill, styles.veil, { opacity: progress }]} />
            <Covered isCovered={!isOpen}>
              <Touchable style={styles.container} label={closeLabel} onPress={() => set(false)} />
            </Covered>
          </View>
          <Animated.View
            aria-hidden={!isOpen}
            onAccessibilityEscape={() => set(false)}
            style={[
              styles.menu,
              {
                width,
                transform: [{ translateX: progress.interpolate({ inputRange: [0, 1], outputRange: [width, 0] }) }],
              },
            ]}
          >
            <Covered isCovered={!isOpen}>{drawerContent()}</Covered>
          </Animated.View>
        </View>
      </GestureDetector>
    </MenuOpenContext>,
  );
}
export const createDrawerNavigator = createNavigatorFactory(DrawerNavigator);

const styles = StyleSheet.create({
  container: { flex: 1, overflow: 'hidden' },
  veil: { backgroundColor: 'rgba(0, 0, 0, 0.5)' },
  menu: {
    position: 'absolute',
    top: 0,
    bottom: 0,
    right: 0,
    overflow: 'hidden',
    borderTopLeftRadius: 16,
    borderBottomLeftRadius: 16,
    backgroundColor: Palette.card,
  },
});
