import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { useText } from '@/core/dictionary';
import { frameWidth } from '@/platform/window';
import { Frame, type FrameProps } from './Frame';
import { IconButton } from './IconButton';
import { KeyboardScroll } from './KeyboardScroll';
import { LormoIcons } from './LormoIcons';
import { Text } from './Text';
import { Colors, LormoFonts, LormoImages } from './theme';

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
  const text = useText();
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
        <IconButton label={text('LabelClose') ?? ''} wrapperStyle={styles.close} onPress={frame.closeModal}>
          <LormoIcons name="cancel" size={LormoImages.xsmall} style={{ color: Colors.black_3 }} />
        </IconButton>
      </View>
    </Frame>
  );
}

const edge = frameWidth * 0.03;
const styles = StyleSheet.create({
  card: { flexShrink: 1, borderRadius: 5, overflow: 'hidden', backgroundColor: Colors.white },
  inner: { padding: 20, paddingBottom: 50 },
  title: { paddingRight: 32, fontSize: LormoFonts.medium, fontWeight: '700', color: Colors.black_3 },
  description: { marginTop: 5, fontSize: LormoFonts.small, lineHeight: 20, color: Colors.grey_8 },
  close: {
    position: 'absolute',
    top: edge,
    right: edge,
    width: 32,
    height: 32,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 16,
    backgroundColor: Colors.white,
  },
});
