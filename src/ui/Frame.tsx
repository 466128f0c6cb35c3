import { type ReactNode, useEffect, useEffectEvent, useState } from 'react';
import { Animated, Easing, Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useBackToClose } from '@/core/back';
import { isSecondTap } from '@/platform/tap';
import { frameWidth, windowHeight } from '@/platform/window';
import { isDrivenNatively, movement } from './motion';
import { PageEnd } from './PageEnd';
import { Tones } from './theme';
import { Window } from './Window';

type Place = 'bottom' | 'right' | 'center' | 'above';
export interface FrameProps {
  readonly isVisible: boolean;
  /** Asked for by the close button, a tap beside the frame, the back button and Escape. */
  readonly closeModal: () => unknown;
  readonly onModalHide?: () => unknown;
  /** A tap beside the frame does nothing. */
  readonly preventBackdrop?: boolean;
  /** What a screen reader calls the frame. */
  readonly label?: string;
}

/** Runs a value to 1 while something is open and back to 0; tells when it has arrived there. */
function useProgress(isOpen: boolean, arrived?: () => void) {
  const [progress] = useState(() => new Animated.Value(0));
  const end = useEffectEvent(() => arrived?.());
  useEffect(() => {
    const run = Animated.timing(progress, {
      toValue: isOpen ? 1 : 0,
      duration: movement(250),
      easing: Easing.out(Easing.cubic),
      useNativeDriver: isDrivenNatively,
    });
    run.start(({ finished }) => finished && !isOpen && end());
    return () => run.stop();
  }, [isOpen, progress]);
  return progress;
}

/** What slides over a screen: a sheet at the bottom or the side, or a card in the middle, also zooming in from above. */
export function Frame(props: FrameProps & PlaceProps) {
  const [isMounted, setMounted] = useState(props.isVisible);
  if (props.isVisible && !isMounted) setMounted(true);
  return isMounted ? <Content {...props} unmount={() => setMounted(false)} /> : null;
}

interface PlaceProps {
  readonly place: Place;
  /** How far a finger has drawn it down. */
  readonly pulled?: Animated.Value;
  /** Its size, where the content doesn't give it. */
  readonly style?: StyleProp<ViewStyle>;
  readonly children: ReactNode;
}
function Content({ isVisible, closeModal, place, ...rest }: FrameProps & PlaceProps & { unmount: () => void }) {
  const { onModalHide, preventBackdrop, label, pulled, style, children, unmount } = rest;
  const slide = useProgress(isVisible, () => {
    unmount();
    onModalHide?.();
  });
  useBackToClose(isVisible, () => void closeModal());
  const { bottom } = useSafeAreaInsets();
  const between = (from: number, to: number) => slide.interpolate({ inputRange: [0, 1], outputRange: [from, to] });
  const away = between(distances[place], 0);
  return (
    <Window label={label}>
      <Animated.View
        pointerEvents="box-none"
        style={[
          styles.front,
          places[place],
          {
            transform: [
              place === 'right' ? { translateX: away } : { translateY: pulled ? Animated.add(away, pulled) : away },
              { scale: between(place === 'above' ? 0.3 : 1, 1) },
            ],
          },
        ]}
      >
        {/* It takes the focus: a field would bring up the keyboard unasked */}
        <View tabIndex={-1} style={[styles.noRing, sizes[place], style]}>
          {children}
          {place === 'bottom' && <View style={{ height: bottom, backgroundColor: Tones.card }} />}
        </View>
      </Animated.View>
      {/* After the content, or the focus would go here */}
      <Animated.View style={[StyleSheet.absoluteFill, { backgroundColor: 'black', opacity: between(0, 0.6) }]}>
        <Pressable
          testID="backdrop"
          aria-hidden
          tabIndex={-1}
          style={styles.fill}
          onPress={(event) => void (isSecondTap(event) || preventBackdrop || closeModal())}
        />
      </Animated.View>
    </Window>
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
    <Window label={label} slides>
      <View tabIndex={-1} style={[styles.page, styles.noRing]}>
        <PageEnd>{children}</PageEnd>
      </View>
    </Window>
  );
}
/** The space that a window keeps free for the phone's status bar. */
export const useTopSpace = () => Math.max(8, useSafeAreaInsets().top);

const styles = StyleSheet.create({
  fill: { flex: 1 },
  page: { flex: 1, backgroundColor: Tones.card },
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
  bottom: { width: '100%', maxHeight: '80%' },
  right: { height: '100%' },
  center: { width: '90%', maxHeight: '80%' },
  above: { width: '90%', maxHeight: '80%' },
};
