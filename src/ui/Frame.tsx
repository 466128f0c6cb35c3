import { type ReactNode, useEffect, useEffectEvent, useState } from 'react';
import { Animated, Easing, Modal, Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { pressBack, useBackToClose } from '@/core/back';
import { frameWidth, windowHeight } from '@/platform/window';
import { Colors } from './theme';

type Place = 'bottom' | 'right' | 'center' | 'above';
export interface FrameProps {
  readonly isVisible: boolean;
  /** Asked for by the close button, a tap beside the frame, the back button and Escape. */
  readonly closeModal: () => unknown;
  readonly onModalHide?: () => unknown;
  /** A tap beside the frame does nothing. */
  readonly preventBackdrop?: boolean;
  readonly animationInTiming?: number;
  readonly animationOutTiming?: number;
  readonly backdropTransitionInTiming?: number;
  readonly backdropTransitionOutTiming?: number;
  readonly backdropColor?: string;
  /** What a screen reader calls the frame. */
  readonly label?: string;
}
/** The browser has no second thread that could draw the movements. */
const useNativeDriver = typeof document === 'undefined';

/** Runs a value to 1 while something is open and back to 0; tells when it has arrived there. */
function useProgress(isOpen: boolean, inTiming: number, outTiming: number, arrived?: () => void) {
  const [progress] = useState(() => new Animated.Value(0));
  const end = useEffectEvent(() => arrived?.());
  useEffect(() => {
    const run = Animated.timing(progress, {
      toValue: isOpen ? 1 : 0,
      duration: (isOpen ? inTiming : outTiming) || 500,
      easing: Easing.out(Easing.cubic),
      useNativeDriver,
    });
    run.start(({ finished }) => finished && !isOpen && end());
    return () => run.stop();
  }, [isOpen, progress, inTiming, outTiming]);
  return progress;
}

/** What slides over a screen: a sheet at the bottom or the side, or a card in the middle, also zooming in from above. */
export function Frame(props: FrameProps & PlaceProps) {
  const [isMounted, mount] = useState(props.isVisible);
  if (props.isVisible && !isMounted) mount(true);
  return isMounted ? <Content {...props} unmount={() => mount(false)} /> : null;
}

interface PlaceProps {
  readonly place: Place;
  /** Its size, where the content doesn't give it. */
  readonly style?: StyleProp<ViewStyle>;
  readonly children: ReactNode;
}
function Content({
  isVisible,
  closeModal,
  onModalHide,
  place,
  ...rest
}: FrameProps & PlaceProps & { unmount: () => void }) {
  const { preventBackdrop, label, style, children, unmount } = rest;
  const { animationInTiming = 500, animationOutTiming = 500, backdropColor = 'black' } = rest;
  const { backdropTransitionInTiming = 500, backdropTransitionOutTiming = 500 } = rest;
  const hidden = () => {
    unmount();
    onModalHide?.();
  };
  const slide = useProgress(isVisible, animationInTiming, animationOutTiming, hidden);
  const shade = useProgress(isVisible, backdropTransitionInTiming, backdropTransitionOutTiming);
  useBackToClose(isVisible, () => void closeModal());
  const away = slide.interpolate({ inputRange: [0, 1], outputRange: [distances[place], 0] });
  const scale = slide.interpolate({ inputRange: [0, 1], outputRange: [place === 'above' ? 0.3 : 1, 1] });
  const { bottom } = useSafeAreaInsets();
  const opacity = shade.interpolate({ inputRange: [0, 1], outputRange: [0, 0.7] });
  return (
    <Modal visible transparent animationType="none" aria-label={label} onRequestClose={pressBack} {...behindBars}>
      <Animated.View
        pointerEvents="box-none"
        style={[
          styles.front,
          places[place],
          { transform: [place === 'right' ? { translateX: away } : { translateY: away }, { scale }] },
        ]}
      >
        {/* It takes the focus: a field would bring up the keyboard unasked */}
        <View tabIndex={-1} accessibilityViewIsModal style={[styles.noRing, sizes[place], style]}>
          {children}
          {place === 'bottom' && <View style={{ height: bottom, backgroundColor: Colors.white }} />}
        </View>
      </Animated.View>
      {/* After the content, or the focus would go here */}
      <Animated.View style={[StyleSheet.absoluteFill, { backgroundColor: backdropColor, opacity }]}>
        <Pressable
          testID="backdrop"
          aria-hidden
          tabIndex={-1}
          style={styles.fill}
          onPress={() => void (preventBackdrop || closeModal())}
        />
      </Animated.View>
    </Modal>
  );
}

interface FullFrameProps {
  readonly label?: string;
  readonly closeModal: () => unknown;
  readonly children: ReactNode;
}
/** A window over the whole screen, for as long as it is drawn. */
export function FullFrame({ label, closeModal, children }: FullFrameProps) {
  useBackToClose(true, () => void closeModal());
  return (
    <Modal visible animationType="slide" aria-label={label} onRequestClose={pressBack} {...behindBars}>
      <View tabIndex={-1} style={[styles.fill, styles.noRing, { paddingBottom: useSafeAreaInsets().bottom }]}>
        {children}
      </View>
    </Modal>
  );
}
/** The space that a window keeps free for the phone's status bar. */
export const useTopSpace = () => Math.max(40, useSafeAreaInsets().top);

const behindBars = { statusBarTranslucent: true, navigationBarTranslucent: true };
const styles = StyleSheet.create({
  fill: { flex: 1 },
  front: { flex: 1, zIndex: 1 },
  noRing: { outlineStyle: 'solid', outlineWidth: 0 },
});
const distances: Record<Place, number> = {
  bottom: windowHeight,
  right: frameWidth,
  center: windowHeight,
  above: -windowHeight,
};
const middle: ViewStyle = { justifyContent: 'center', alignItems: 'center' };
const places: Record<Place, ViewStyle> = {
  bottom: { justifyContent: 'flex-end' },
  right: { flexDirection: 'row', justifyContent: 'flex-end' },
  center: middle,
  above: middle,
};
const sizes: Record<Place, ViewStyle> = {
  bottom: { width: '100%', maxHeight: '100%' },
  right: { height: '100%' },
  center: { width: '90%', maxHeight: '80%' },
  above: { width: '90%', maxHeight: '80%' },
};
