import { type ReactNode, useEffect, useEffectEvent, useState } from 'react';
import { Animated, Easing, Modal, Pressable, StyleSheet, View, type ViewStyle } from 'react-native';
import { pressBack, useBackToClose } from '@/core/back';
import { frameWidth, windowHeight } from '@/platform/window';

type Place = 'bottom' | 'right' | 'center';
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
}

/** Runs a value to 1 while something is open and back to 0; tells when it has arrived there. */
function useProgress(isOpen: boolean, inTiming: number, outTiming: number, arrived?: () => void) {
  const [progress] = useState(() => new Animated.Value(0));
  const end = useEffectEvent(() => arrived?.());
  useEffect(() => {
    const run = Animated.timing(progress, {
      toValue: isOpen ? 1 : 0,
      duration: (isOpen ? inTiming : outTiming) || 500,
      easing: Easing.out(Easing.cubic),
      useNativeDriver: false,
    });
    run.start(({ finished }) => finished && !isOpen && end());
    return () => run.stop();
  }, [isOpen, progress, inTiming, outTiming]);
  return progress;
}

/** What slides over a screen: a sheet at the bottom or the side, or a card in the middle. */
export function Frame({ isVisible, place, children, ...rest }: FrameProps & { place: Place; children: ReactNode }) {
  const [isMounted, mount] = useState(isVisible);
  if (isVisible && !isMounted) mount(true);
  if (!isMounted) return null;
  return (
    <Content isVisible={isVisible} place={place} unmount={() => mount(false)} {...rest}>
      {children}
    </Content>
  );
}

interface ContentProps extends FrameProps {
  readonly place: Place;
  readonly children: ReactNode;
  readonly unmount: () => void;
}
function Content({
  isVisible,
  closeModal,
  onModalHide,
  preventBackdrop,
  place,
  children,
  unmount,
  ...rest
}: ContentProps) {
  const { animationInTiming = 500, animationOutTiming = 500, backdropColor = 'black' } = rest;
  const { backdropTransitionInTiming = 500, backdropTransitionOutTiming = 500 } = rest;
  const hidden = () => {
    unmount();
    onModalHide?.();
  };
  const slide = useProgress(isVisible, animationInTiming, animationOutTiming, hidden);
  const shade = useProgress(isVisible, backdropTransitionInTiming, backdropTransitionOutTiming);
  useBackToClose(isVisible, () => void closeModal());
  const away = slide.interpolate({
    inputRange: [0, 1],
    outputRange: [place === 'right' ? frameWidth : windowHeight, 0],
  });
  const opacity = shade.interpolate({ inputRange: [0, 1], outputRange: [0, 0.7] });
  return (
    <Modal visible transparent animationType="none" onRequestClose={pressBack} statusBarTranslucent>
      <Animated.View style={[StyleSheet.absoluteFill, { backgroundColor: backdropColor, opacity }]}>
        <Pressable
          testID="backdrop"
          aria-hidden
          tabIndex={-1}
          style={styles.fill}
          onPress={() => void (preventBackdrop || closeModal())}
        />
      </Animated.View>
      <Animated.View
        pointerEvents="box-none"
        style={[
          styles.fill,
          places[place],
          { transform: [place === 'right' ? { translateX: away } : { translateY: away }] },
        ]}
      >
        <View role="dialog" aria-modal pointerEvents="box-none" style={sizes[place]}>
          {children}
        </View>
      </Animated.View>
    </Modal>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
const places: Record<Place, ViewStyle> = {
  bottom: { justifyContent: 'flex-end' },
  right: { flexDirection: 'row', justifyContent: 'flex-end' },
  center: { justifyContent: 'center', alignItems: 'center' },
};
const sizes: Record<Place, ViewStyle> = {
  bottom: { width: '100%', maxHeight: '100%' },
  right: { height: '100%' },
  center: { width: '90%', maxHeight: '80%' },
};
