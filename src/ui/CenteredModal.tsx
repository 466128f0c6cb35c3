import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { CornerCloseButton } from './CornerCloseButton';
import { KeyboardScroll } from './KeyboardScroll';
import { SlidingModal, type SlidingModalProps } from './SlidingModal';
import { Text } from './Text';
import { Palette, Radius, Spacing, Typography } from './theme';

interface Props extends SlidingModalProps {
  readonly beforeHeaderView?: ReactNode;
  readonly title?: string;
  readonly description?: ReactNode;
  readonly headerTitleStyle?: StyleProp<TextStyle>;
  readonly headerDescription?: StyleProp<TextStyle>;
  readonly scrollViewInner?: StyleProp<ViewStyle>;
  readonly content?: ReactNode;
}

export function CenteredModal({ beforeHeaderView, title, description, content, ...props }: Props) {
  const { headerTitleStyle, headerDescription, scrollViewInner, ...frame } = props;
  return (
    <SlidingModal placement="center" label={title} {...frame}>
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
        <CornerCloseButton onPress={frame.closeModal} />
      </View>
    </SlidingModal>
  );
}

const styles = StyleSheet.create({
  card: { flexShrink: 1, borderRadius: Radius.popup, overflow: 'hidden', backgroundColor: Palette.card },
  scroll: { flexGrow: 0, flexShrink: 1 },
  inner: { padding: Spacing.sheet, paddingBottom: Spacing.group },
  title: { ...Typography.title, paddingRight: 32 },
  description: { ...Typography.body, marginTop: 5, color: Palette.muted },
});
