import { NavigationContext, NavigationRouteContext } from '@react-navigation/native';
import { type ReactNode, use, useEffect, useLayoutEffect, useRef, useState } from 'react';
import { Animated, Easing, Modal, StyleSheet, View } from 'react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import { pressBack } from '@/core/backButton';
import { createObservable, useObservable } from '@/core/observable';
import { windowHeight } from '@/platform/window';
import { BaseScreen } from './BaseScreen';
import { Covered } from './covered';
import { focusView, getLastTouched } from './focus';
import { getAnimationDuration } from './motion';

export interface ModalPortalProps {
  /** Accessibility label. */
  readonly label?: string;
  /** Announced as an alert. */
  readonly isAlert?: boolean;
  /** Slides in from the bottom; others animate themselves. */
  readonly slides?: boolean;
  readonly children: ReactNode;
}
interface OpenModal extends ModalPortalProps {
  readonly id: number;
}
const openModals = createObservable<readonly OpenModal[]>([]);
const hostCount = createObservable(0);
let count = 0;
const nextId = () => {
  count += 1;
  return count;
};

/** Covers the whole app while mounted; later modals cover earlier ones. */
export function ModalPortal({ label, slides, children }: ModalPortalProps) {
  const [id] = useState(nextId);
  const navigation = use(NavigationContext);
  const route = use(NavigationRouteContext);
  const hasHost = useObservable(hostCount, (value) => value > 0);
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
    const modal = { id, label, slides, children: content };
    openModals.update((all) =>
      all.some((other) => other.id === id) ? all.map((other) => (other.id === id ? modal : other)) : [...all, modal],
    );
  }, [hasHost, id, label, slides, content]);
  useLayoutEffect(() => () => openModals.update((all) => all.filter((other) => other.id !== id)), [id]);
  if (hasHost) return null;
  return (
    <Modal
      visible
      transparent
      statusBarTranslucent
      navigationBarTranslucent
      animationType={slides && getAnimationDuration(1) ? 'slide' : 'none'}
      aria-label={label}
      onRequestClose={pressBack}
    >
      {content}
    </Modal>
  );
}

function HostedModal({ label, slides, isHidden, children }: ModalPortalProps & { readonly isHidden: boolean }) {
  const layer = useRef<View>(null);
  const [height] = useState(() => new Animated.Value(slides ? windowHeight : 0));
  useEffect(() => {
    const easing = Easing.out(Easing.cubic);
    Animated.timing(height, { toValue: 0, duration: getAnimationDuration(250), easing, useNativeDriver: true }).start();
  }, [height]);
  useEffect(() => {
    const opener = getLastTouched();
    focusView(layer.current);
    return () => focusView(opener);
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
      <Covered isCovered={isHidden}>{children}</Covered>
    </Animated.View>
  );
}

/** Renders the app and all modals above it: iOS shows only one native modal, and none of a covered screen. */
export function ModalPortalHost({ children }: { readonly children: ReactNode }) {
  const open = useObservable(openModals, (all) => all);
  useEffect(() => {
    hostCount.update((value) => value + 1);
    return () => hostCount.update((value) => value - 1);
  }, []);
  return (
    <View style={styles.fill}>
      <View style={styles.fill} aria-hidden={open.length > 0}>
        <Covered isCovered={open.length > 0}>{children}</Covered>
      </View>
      {open.map(({ id, ...held }, index) => (
        <HostedModal key={id} {...held} isHidden={index < open.length - 1} />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
