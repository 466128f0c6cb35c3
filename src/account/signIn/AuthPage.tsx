import type { ReactNode } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import type { Thunk } from '@/core/state';
import { frameWidth } from '@/platform/window';
import { BaseScreen } from '@/ui/BaseScreen';
import { useBottomInset } from '@/ui/BottomSafeArea';
import { ImageAssets } from '@/ui/ImageAssets';
import { KeyboardScroll } from '@/ui/KeyboardScroll';
import { ModalCloseHeader } from '@/ui/ModalHeaders';
import { Text } from '@/ui/Text';
import { SubmitButtonWhite } from '@/ui/TextButton';
import { Title } from '@/ui/Title';
import { Touchable } from '@/ui/Touchable';
import { Palette, Spacing, Typography } from '@/ui/theme';

interface Props {
  readonly title: ReactNode;
  readonly note?: string;
  /** Shows the city at night above the title. */
  readonly hasPicture?: boolean;
  readonly onClose?: () => Thunk<unknown>;
  /** Text above `foot`. */
  readonly question?: string;
  readonly foot: ReactNode;
  readonly children: ReactNode;
}

/** Layout of the sign-in pages. */
export function AuthPage({ title, note, hasPicture, onClose, question, foot, children }: Props) {
  const bar = (
    <ModalCloseHeader
      onCloseListener={onClose}
      wrapperStyle={hasPicture ? styles.over : styles.plain}
      iconStyle={{ color: hasPicture ? Palette.onColor : Palette.muted }}
    />
  );
  return (
    <BaseScreen>
      <View style={styles.page}>
        {!hasPicture && bar}
        <KeyboardScroll
          keyboardShouldPersistTaps="handled"
          contentContainerStyle={[styles.content, { paddingBottom: Spacing.group + useBottomInset() }]}
        >
          {hasPicture && (
            <View style={styles.frame}>
              <Image source={ImageAssets.login_background_image_large} style={styles.picture} />
            </View>
          )}
          <Title textStyle={styles.title}>{title}</Title>
          <Text style={styles.note}>{note}</Text>
          {children}
          <View style={styles.foot}>
            {!!question && <Text style={styles.question}>{question}</Text>}
            {foot}
          </View>
          {hasPicture && bar}
        </KeyboardScroll>
      </View>
    </BaseScreen>
  );
}

export const Link = ({ text, onPress }: { readonly text?: string; readonly onPress: () => unknown }) => (
  <Touchable onPress={onPress} style={styles.link}>
    <Text style={styles.linkText}>{text}</Text>
  </Touchable>
);

/** Links the sign-in and sign-up pages to each other. */
export const SwitchPageButton = ({ text, onPress }: { readonly text?: string; readonly onPress: () => unknown }) => (
  <SubmitButtonWhite text={text} onPress={onPress} />
);

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Palette.card },
  plain: { backgroundColor: Palette.card },
  over: { position: 'absolute', top: 0, left: 0, right: 0, backgroundColor: Palette.transparent },
  frame: {
    height: frameWidth * 0.56,
    marginHorizontal: -Spacing.edge,
    marginBottom: 4,
    overflow: 'hidden',
    // Placeholder for the night sky
    backgroundColor: Palette.night,
  },
  // Keeps the aeroplane below the close button
  picture: { width: '100%', height: frameWidth * 0.75, marginTop: -12 },
  content: {
    flexGrow: 1,
    gap: Spacing.field,
    paddingHorizontal: Spacing.edge,
  },
  title: { textAlign: 'center', color: Palette.text },
  note: { ...Typography.body, marginBottom: 12, textAlign: 'center', color: Palette.muted },
  link: { alignSelf: 'center', minHeight: 44, justifyContent: 'center', paddingHorizontal: 12 },
  linkText: { ...Typography.body, fontWeight: '600', color: Palette.action },
  question: { ...Typography.body, textAlign: 'center', color: Palette.muted },
  foot: { flexGrow: 1, justifyContent: 'flex-end', gap: 12 },
});
