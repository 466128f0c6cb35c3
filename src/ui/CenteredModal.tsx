import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { CornerClose } from './CornerClose';
import { Frame, type FrameProps } from './Frame';
import { KeyboardScroll } from './KeyboardScroll';
import { Text } from './Text';
import { Corners, Letters, Space, Tones } from './theme';

interface Props extends FrameProps {
  /** Above the title: an illustration. */
  readonly beforeHeaderView?: ReactNode;
  readonly title?: string;
  readonly description?: ReactNode;
  readonly headerTitleStyle?: StyleProp<TextStyle>;
  readonly headerDescription?: StyleProp<TextStyle>;
  readonly scrollViewInner?: StyleProp<ViewStyle>;
  readonly content?: ReactNode;
}

/** A card in the middle of the screen. */
export function CenteredModal({ beforeHeaderView, title, description, content, ...props }: Props) {
  const { headerTitleStyle, headerDescription, scrollViewInner, ...frame } = props;
  return (
    <Frame place="center" label={title} {...frame}>
      <View style={styles.card}>
        <KeyboardScroll mode="layout" style={styles.scroll} contentContainerStyle={[styles.inner, scrollViewInner]}>
          {beforeHeaderView}
          {!!title && (
            <Text role="heading" style={[styles.title, headerTitleStyle]}>
              {title}
            </Text>
          )}
          {!!description && <Text style={[styles.description, headerDescription]}>{description}</Text>}
          {content}
        </KeyboardScroll>
        <CornerClose onPress={frame.closeModal} />
      </View>
    </Frame>
  );
}

const styles = StyleSheet.create({
  card: { flexShrink: 1, borderRadius: Corners.popup, overflow: 'hidden', backgroundColor: Tones.card },
  scroll: { flexGrow: 0, flexShrink: 1 },
  inner: { padding: Space.sheet, paddingBottom: Space.group },
  title: { ...Letters.title, paddingRight: 32 },
  description: { ...Letters.text, marginTop: 5, color: Tones.quiet },
});
