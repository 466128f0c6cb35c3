import { type ReactNode, useEffect, useEffectEvent, useState } from 'react';
import { Animated, Easing, Pressable, StyleSheet, View, type ViewStyle } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useBackToClose } from '@/core/backButton';
import { isSecondTap } from '@/platform/tap';
import { frameWidth, windowHeight } from '@/platform/window';
import { BottomSafeArea } from './BottomSafeArea';
import { ModalPortal } from './ModalPortal';
import { canUseNativeDriver, getAnimationDuration } from './motion';
import { Palette } from './theme';

type Placement = 'bottom' | 'right' | 'center' | 'above';
export interface SlidingModalProps {
  readonly isVisible: boolean;
  /** Called by the close button, a tap on the backdrop, the back button and Escape. */
  readonly closeModal: () => unknown;
  readonly onModalHide?: () => unknown;
  /** Ignores taps on the backdrop. Sheets can't be dragged down either. */
  readonly preventBackdrop?: boolean;
  /** Accessibility label. */
  readonly label?: string;
}

/** Animates to 1 on open and back to 0 on close, then calls `onClosed`. */
function useProgress(isOpen: boolean, onClosed?: () => void) {
  const [progress] = useState(() => new Animated.Value(0));
  const end = useEffectEvent(() => onClosed?.());
  useEffect(() => {
    const run = Animated.timing(progress, {
      toValue: isOpen ? 1 : 0,
      duration: getAnimationDuration(250),
      easing: Easing.out(Easing.cubic),
      useNativeDriver: canUseNativeDriver,
    });
    run.start(({ finished }) => finished && !isOpen && end());
    return () => run.stop();
  }, [isOpen, progress]);
  return progress;
}

/** A modal that slides in: a sheet at the bottom or the side, or a card in the middle, which may also zoom in. */
export function SlidingModal(props: SlidingModalProps & PlacementProps) {
  const [isMounted, setMounted] = useState(props.isVisible);
  if (props.isVisible && !isMounted) setMounted(true);
  return isMounted ? <Content {...props} unmount={() => setMounted(false)} /> : null;
}

interface PlacementProps {
  readonly placement: Placement;
  readonly dragOffset?: Animated.Value;
  readonly children: ReactNode;
}
function Content({
  isVisible,
  closeModal,
  placement,
  ...rest
}: SlidingModalProps & PlacementProps & { unmount: () => void }) {
  const { onModalHide, preventBackdrop, label, dragOffset, children, unmount } = rest;
  const slide = useProgress(isVisible, () => {
    unmount();
    onModalHide?.();
  });
  useBackToClose(isVisible, () => void closeModal());
  const { bottom } = useSafeAreaInsets();
  const between = (from: number, to: number) => slide.interpolate({ inputRange: [0, 1], outputRange: [from, to] });
  const distance = between(distances[placement], 0);
  return (
    <ModalPortal label={label}>
      <Animated.View
        pointerEvents="box-none"
        style={[
          styles.front,
          placementStyles[placement],
          {
            transform: [
              placement === 'right'
                ? { translateX: distance }
                : { translateY: dragOffset ? Animated.add(distance, dragOffset) : distance },
              { scale: between(placement === 'above' ? 0.3 : 1, 1) },
            ],
          },
        ]}
      >
        {/* Takes the initial focus, so that no field opens the keyboard */}
        <View tabIndex={-1} style={[styles.noRing, sizes[placement]]}>
          {children}
          {placement === 'bottom' && <View style={{ height: bottom, backgroundColor: Palette.card }} />}
        </View>
      </Animated.View>
      {/* Last, or it would take the initial focus */}
      <Animated.View style={[StyleSheet.absoluteFill, { backgroundColor: 'black', opacity: between(0, 0.6) }]}>
        <Pressable
          testID="backdrop"
          aria-hidden
          tabIndex={-1}
          style={styles.fill}
          onPress={(event) => void (isSecondTap(event) || preventBackdrop || closeModal())}
        />
      </Animated.View>
    </ModalPortal>
  );
}

interface FullScreenModalProps {
  readonly label?: string;
  readonly closeModal: () => unknown;
  readonly children: ReactNode;
}
/** Open while mounted. */
export function FullScreenModal({ label, closeModal, children }: FullScreenModalProps) {
  useBackToClose(true, () => void closeModal());
  return (
    <ModalPortal label={label} slides>
      <View tabIndex={-1} style={[styles.page, styles.noRing]}>
        <BottomSafeArea>{children}</BottomSafeArea>
      </View>
    </ModalPortal>
  );
}
/** The top safe-area inset, but at least 8. */
export const useTopInset = () => Math.max(8, useSafeAreaInsets().top);

const styles = StyleSheet.create({
  fill: { flex: 1 },
  page: { flex: 1, backgroundColor: Palette.card },
  front: { flex: 1, zIndex: 1 },
  noRing: { outlineStyle: 'solid', outlineWidth: 0 },
});
const distances: Record<Placement, number> = {
  bottom: windowHeight,
  right: frameWidth,
  center: windowHeight,
  above: -windowHeight,
};
const middle: ViewStyle = { justifyContent: 'center', alignItems: 'center' };
const placementStyles: Record<Placement, ViewStyle> = {
  bottom: { justifyContent: 'flex-end' },
  right: { flexDirection: 'row', justifyContent: 'flex-end' },
  center: middle,
  above: middle,
};
const sizes: Record<Placement, ViewStyle> = {
  bottom: { width: '100%', maxHeight: '80%' },
  right: { height: '100%' },
  center: { width: '90%', maxHeight: '80%' },
  above: { width: '90%', maxHeight: '80%' },
};
