import { NavigationContext, NavigationRouteContext } from '@react-navigation/native';
import { type ReactNode, use, useEffect, useLayoutEffect, useRef, useState } from 'react';
import { Animated, Easing, Modal, StyleSheet, View } from 'react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import { pressBack } from '@/core/back';
import { live, useLive } from '@/core/live';
import { windowHeight } from '@/platform/window';
import { BaseScreen } from './BaseScreen';
import { lastTouched, takeFocus } from './focus';
import { movement } from './motion';

export interface WindowProps {
  /** What a screen reader calls it. */
  readonly label?: string;
  /** A question that can't wait. */
  readonly isAlert?: boolean;
  /** It comes up from the bottom; others move by themselves. */
  readonly slides?: boolean;
  readonly children: ReactNode;
}
interface Held extends WindowProps {
  readonly id: number;
}
const windows = live<readonly Held[]>([]);
const hosts = live(0);
let count = 0;
const nextId = () => {
  count += 1;
  return count;
};

/** Lies over the whole app while it is drawn; a later one over the earlier. */
export function Window({ label, slides, children }: WindowProps) {
  const [id] = useState(nextId);
  const navigation = use(NavigationContext);
  const route = use(NavigationRouteContext);
  const hasHost = useLive(hosts, (value) => value > 0);
  const content = (
    <NavigationContext value={navigation}>
      <NavigationRouteContext value={route}>
        <GestureHandlerRootView style={styles.fill}>
          <BaseScreen>{children}</BaseScreen>
        </GestureHandlerRootView>
      </NavigationRouteContext>
    </NavigationContext>
  );
  useLayoutEffect(() => {
    if (!hasHost) return;
    const held = { id, label, slides, children: content };
    windows.change((all) =>
      all.some((one) => one.id === id) ? all.map((one) => (one.id === id ? held : one)) : [...all, held],
    );
  }, [hasHost, id, label, slides, content]);
  useLayoutEffect(() => () => windows.change((all) => all.filter((one) => one.id !== id)), [id]);
  if (hasHost) return null;
  return (
    <Modal
      visible
      transparent
      statusBarTranslucent
      navigationBarTranslucent
      animationType={slides && movement(1) ? 'slide' : 'none'}
      aria-label={label}
      onRequestClose={pressBack}
    >
      {content}
    </Modal>
  );
}

function Layer({ label, slides, isHidden, children }: WindowProps & { readonly isHidden: boolean }) {
  const layer = useRef<View>(null);
  const [height] = useState(() => new Animated.Value(slides ? windowHeight : 0));
  useEffect(() => {
    const easing = Easing.out(Easing.cubic);
    Animated.timing(height, { toValue: 0, duration: movement(250), easing, useNativeDriver: true }).start();
  }, [height]);
  useEffect(() => {
    const opener = lastTouched();
    takeFocus(layer.current);
    return () => takeFocus(opener);
  }, []);
  return (
    <Animated.View
      ref={layer}
      role="dialog"
      aria-label={label}
      accessibilityViewIsModal={!isHidden}
      aria-hidden={isHidden}
      onAccessibilityEscape={pressBack}
      style={[StyleSheet.absoluteFill, { transform: [{ translateY: height }] }]}
    >
      {children}
    </Animated.View>
  );
}

/**
 * Draws the app and, over it, all windows. iOS would show no window of its own beside an open one, nor one that belongs
 * to a covered screen.
 */
export function WindowHost({ children }: { readonly children: ReactNode }) {
  const open = useLive(windows, (all) => all);
  useEffect(() => {
    hosts.change((value) => value + 1);
    return () => hosts.change((value) => value - 1);
  }, []);
  return (
    <View style={styles.fill}>
      <View style={styles.fill} aria-hidden={open.length > 0}>
        {children}
      </View>
      {open.map(({ id, ...held }, index) => (
        <Layer key={id} {...held} isHidden={index < open.length - 1} />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
