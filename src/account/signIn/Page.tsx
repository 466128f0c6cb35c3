import type { ReactNode } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import type { Step } from '@/core/state';
import { frameWidth } from '@/platform/window';
import { BaseScreen } from '@/ui/BaseScreen';
import { ImageAssets } from '@/ui/ImageAssets';
import { KeyboardScroll } from '@/ui/KeyboardScroll';
import { ModalCloseHeader } from '@/ui/ModalHeaders';
import { useBottomSpace } from '@/ui/PageEnd';
import { Text } from '@/ui/Text';
import { SubmitButtonWhite } from '@/ui/TextButton';
import { Title } from '@/ui/Title';
import { Touch } from '@/ui/Touch';
import { Letters, Space, Tones } from '@/ui/theme';

interface Props {
  readonly title: ReactNode;
  readonly note?: string;
  /** Draws the city at night above the title. */
  readonly hasPicture?: boolean;
  readonly close?: () => Step<unknown>;
  /** A question before what stands at the foot of the page. */
  readonly question?: string;
  readonly foot: ReactNode;
  readonly children: ReactNode;
}

/** A page of someone who isn't signed in. */
export function Page({ title, note, hasPicture, close, question, foot, children }: Props) {
  const bar = (
    <ModalCloseHeader
      onCloseListener={close}
      wrapperStyle={hasPicture ? styles.over : styles.plain}
      iconStyle={{ color: hasPicture ? Tones.onColor : Tones.quiet }}
    />
  );
  return (
    <BaseScreen>
      <View style={styles.page}>
        {!hasPicture && bar}
        <KeyboardScroll
          keyboardShouldPersistTaps="handled"
          contentContainerStyle={[styles.content, { paddingBottom: Space.group + useBottomSpace() }]}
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
  <Touch onPress={onPress} style={styles.link}>
    <Text style={styles.linkText}>{text}</Text>
  </Touch>
);

/** Leads those who are on the wrong page to the right one. */
export const OtherPage = ({ text, onPress }: { readonly text?: string; readonly onPress: () => unknown }) => (
  <SubmitButtonWhite text={text} onPress={onPress} />
);

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Tones.card },
  plain: { backgroundColor: Tones.card },
  over: { position: 'absolute', top: 0, left: 0, right: 0, backgroundColor: Tones.transparent },
  frame: {
    height: frameWidth * 0.56,
    marginHorizontal: -Space.edge,
    marginBottom: 4,
    overflow: 'hidden',
    // The night sky, until it comes
    backgroundColor: Tones.night,
  },
  // The aeroplane flies below the close button
  picture: { width: '100%', height: frameWidth * 0.75, marginTop: -12 },
  content: {
    flexGrow: 1,
    gap: Space.field,
    paddingHorizontal: Space.edge,
  },
  title: { textAlign: 'center', color: Tones.text },
  note: { ...Letters.text, marginBottom: 12, textAlign: 'center', color: Tones.quiet },
  link: { alignSelf: 'center', minHeight: 44, justifyContent: 'center', paddingHorizontal: 12 },
  linkText: { ...Letters.text, fontWeight: '600', color: Tones.action },
  question: { ...Letters.text, textAlign: 'center', color: Tones.quiet },
  foot: { flexGrow: 1, justifyContent: 'flex-end', gap: 12 },
});
