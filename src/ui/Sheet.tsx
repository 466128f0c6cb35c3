import { type ReactNode, useRef, useState } from 'react';
import { Animated, type GestureResponderEvent, StyleSheet, View } from 'react-native';
import { CornerCloseButton } from './CornerCloseButton';
import { KeyboardFoot } from './KeyboardFoot';
import { KeyboardScroll } from './KeyboardScroll';
import { canUseNativeDriver, getAnimationDuration } from './motion';
import { SlidingModal, type SlidingModalProps } from './SlidingModal';
import { Text } from './Text';
import { Palette, Radius, Spacing, Typography } from './theme';

interface Props extends SlidingModalProps {
  readonly title?: string;
  readonly description?: string;
  /** Fixed below the scrolling content. */
  readonly footer?: ReactNode;
  /** Set if the children contain a scrolling list. */
  readonly hasList?: boolean;
  readonly children?: ReactNode;
}

/** For short content: as high as needed, up to 80% of the window. */
export const Sheet = ({ title, description, footer, hasList, children, ...frame }: Props) => {
  const { pulled, handlers } = useDragToClose(frame.closeModal);
  const canDrag = !frame.preventBackdrop;
  const [footHeight, setFootHeight] = useState(0);
  return (
    <SlidingModal placement="bottom" label={title} dragOffset={pulled} {...frame}>
      <View style={styles.sheet}>
        <View {...(canDrag && handlers)} style={[styles.head, canDrag && noBrowserScroll]}>
          {canDrag && <View style={styles.grip} />}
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
        {footer && (
          <KeyboardFoot style={styles.foot} onLayout={({ nativeEvent }) => setFootHeight(nativeEvent.layout.height)}>
            {footer}
          </KeyboardFoot>
        )}
        <CornerCloseButton onPress={frame.closeModal} />
      </View>
    </SlidingModal>
  );
};

/** Lets the user drag the sheet down by its header; a long or fast drag closes it. */
function useDragToClose(close: () => unknown) {
  const [pulled] = useState(() => new Animated.Value(0));
  const start = useRef({ y: 0, time: 0 });
  const getDragDistance = ({ nativeEvent }: GestureResponderEvent) => Math.max(0, nativeEvent.pageY - start.current.y);
  const snapBack = () => {
    Animated.timing(pulled, {
      toValue: 0,
      duration: getAnimationDuration(200),
      useNativeDriver: canUseNativeDriver,
    }).start();
  };
  return {
    pulled,
    handlers: {
      onStartShouldSetResponder: () => true,
      onResponderTerminationRequest: () => false,
      onResponderGrant: ({ nativeEvent }: GestureResponderEvent) => {
        start.current = { y: nativeEvent.pageY, time: Date.now() };
      },
      onResponderMove: (event: GestureResponderEvent) => pulled.setValue(getDragDistance(event)),
      onResponderTerminate: snapBack,
      onResponderRelease: (event: GestureResponderEvent) => {
        const distance = getDragDistance(event);
        if (distance > 80 || (distance > 20 && Date.now() - start.current.time < 200)) close();
        snapBack();
      },
    },
  };
}

const noBrowserScroll: object = { touchAction: 'none' };
const styles = StyleSheet.create({
  sheet: {
    flexShrink: 1,
    borderTopLeftRadius: Radius.sheet,
    borderTopRightRadius: Radius.sheet,
    overflow: 'hidden',
    backgroundColor: Palette.card,
  },
  // Leaves room for the close button
  head: { gap: 4, minHeight: 56, paddingTop: 20, paddingLeft: Spacing.sheet, paddingRight: 60, paddingBottom: 12 },
  grip: {
    position: 'absolute',
    top: 8,
    left: '50%',
    width: 36,
    height: 4,
    marginLeft: -18,
    borderRadius: 2,
    backgroundColor: Palette.border,
  },
  title: Typography.title,
  description: { ...Typography.body, color: Palette.muted },
  scroll: { flexGrow: 0, flexShrink: 1 },
  list: { flexShrink: 1, paddingHorizontal: Spacing.sheet },
  content: { paddingHorizontal: Spacing.sheet, paddingBottom: Spacing.sheet },
  foot: {
    paddingTop: Spacing.field,
    paddingHorizontal: Spacing.sheet,
    paddingBottom: Spacing.sheet,
    backgroundColor: Palette.card,
  },
});
