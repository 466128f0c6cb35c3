import { type ReactNode, useRef, useState } from 'react';
import { Animated, type GestureResponderEvent, StyleSheet, View } from 'react-native';
import { CornerClose } from './CornerClose';
import { Frame, type FrameProps } from './Frame';
import { KeyboardFoot } from './KeyboardFoot';
import { KeyboardScroll } from './KeyboardScroll';
import { isDrivenNatively, movement } from './motion';
import { Text } from './Text';
import { Corners, Letters, Space, Tones } from './theme';

interface Props extends FrameProps {
  readonly title?: string;
  readonly description?: string;
  /** Stays below what scrolls: its button. */
  readonly foot?: ReactNode;
  /** The children bring a list that scrolls by itself. */
  readonly hasList?: boolean;
  readonly children?: ReactNode;
}

/** For short choices: as high as its content, and never more than four fifths of the window. */
export const Sheet = ({ title, description, foot, hasList, children, ...frame }: Props) => {
  const { pulled, handlers } = useDrag(frame.closeModal);
  const [footHeight, setFootHeight] = useState(0);
  return (
    <Frame place="bottom" label={title} pulled={pulled} {...frame}>
      <View style={styles.sheet}>
        <View {...handlers} style={[styles.head, still]}>
          <View style={styles.grip} />
          {!!title && (
            <Text role="heading" style={styles.title}>
              {title}
            </Text>
          )}
          {!!description && <Text style={styles.description}>{description}</Text>}
        </View>
        {hasList ? (
          <View style={styles.list}>{children}</View>
        ) : (
          <KeyboardScroll
            mode="layout"
            bottomOffset={footHeight}
            style={styles.scroll}
            contentContainerStyle={styles.content}
          >
            {children}
          </KeyboardScroll>
        )}
        {foot && (
          <KeyboardFoot style={styles.foot} onLayout={({ nativeEvent }) => setFootHeight(nativeEvent.layout.height)}>
            {foot}
          </KeyboardFoot>
        )}
        <CornerClose onPress={frame.closeModal} />
      </View>
    </Frame>
  );
};

/** The head of a sheet follows the finger down; let go far enough or fast enough, it closes. */
function useDrag(close: () => unknown) {
  const [pulled] = useState(() => new Animated.Value(0));
  const start = useRef({ y: 0, time: 0 });
  const wayOf = ({ nativeEvent }: GestureResponderEvent) => Math.max(0, nativeEvent.pageY - start.current.y);
  const back = () => {
    Animated.timing(pulled, { toValue: 0, duration: movement(200), useNativeDriver: isDrivenNatively }).start();
  };
  return {
    pulled,
    handlers: {
      onStartShouldSetResponder: () => true,
      onResponderTerminationRequest: () => false,
      onResponderGrant: ({ nativeEvent }: GestureResponderEvent) => {
        start.current = { y: nativeEvent.pageY, time: Date.now() };
      },
      onResponderMove: (event: GestureResponderEvent) => pulled.setValue(wayOf(event)),
      onResponderTerminate: back,
      onResponderRelease: (event: GestureResponderEvent) => {
        const way = wayOf(event);
        if (way > 80 || (way > 20 && Date.now() - start.current.time < 200)) close();
        back();
      },
    },
  };
}

/** Keeps the browser from scrolling the page under the finger. */
const still: object = { touchAction: 'none' };
const styles = StyleSheet.create({
  sheet: {
    flexShrink: 1,
    borderTopLeftRadius: Corners.sheet,
    borderTopRightRadius: Corners.sheet,
    overflow: 'hidden',
    backgroundColor: Tones.card,
  },
  // The close button stands at its right
  head: { gap: 4, minHeight: 56, paddingTop: 20, paddingLeft: Space.sheet, paddingRight: 60, paddingBottom: 12 },
  grip: {
    position: 'absolute',
    top: 8,
    left: '50%',
    width: 36,
    height: 4,
    marginLeft: -18,
    borderRadius: 2,
    backgroundColor: Tones.border,
  },
  title: Letters.title,
  description: { ...Letters.text, color: Tones.quiet },
  scroll: { flexGrow: 0, flexShrink: 1 },
  list: { flexShrink: 1, paddingHorizontal: Space.sheet },
  content: { paddingHorizontal: Space.sheet, paddingBottom: Space.sheet },
  foot: {
    paddingTop: Space.field,
    paddingHorizontal: Space.sheet,
    paddingBottom: Space.sheet,
    backgroundColor: Tones.card,
  },
});
