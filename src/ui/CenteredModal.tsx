import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { frameWidth } from '@/platform/window';
import { CornerClose } from './CornerClose';
import { Frame, type FrameProps } from './Frame';
import { KeyboardScroll } from './KeyboardScroll';
import { Text } from './Text';
import { Colors, LormoFonts } from './theme';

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
        <KeyboardScroll contentContainerStyle={[styles.inner, scrollViewInner]}>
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

const _edge = frameWidth * 0.03;
const styles = StyleSheet.create({
  card: { flexShrink: 1, borderRadius: 5, overflow: 'hidden', backgroundColor: Colors.white },
  inner: { padding: 20, paddingBottom: 50 },
  title: { paddingRight: 32, fontSize: LormoFonts.medium, fontWeight: '700', color: Colors.black_3 },
  description: { marginTop: 5, fontSize: LormoFonts.small, lineHeight: 20, color: Colors.grey_8 },
});
