/*
 * Shows the end of a flow on a full page: image, heading and text in the middle, one button in the
 * footer. There are two exits: the header and the device's back button use `onLeave`, while the
 * footer button uses `onNewSearchClick`. Both props create a thunk, so they are called first and
 * the result is dispatched.
 */
import { Image, StyleSheet, View } from 'react-native';
import { useBackButton } from '@/core/backButton';
import { useText } from '@/core/dictionary';
import { type Thunk, useDispatch } from '@/core/state';
import { BaseScreen } from '@/ui/BaseScreen';
import { FooterBar } from '@/ui/FooterBar';
import { HeaderChatButton } from '@/ui/HeaderChatButton';
import { ImageAssets, type ImageName } from '@/ui/ImageAssets';
import { KeyboardScroll } from '@/ui/KeyboardScroll';
import { LiveRegion } from '@/ui/LiveRegion';
import { ScreenHeader } from '@/ui/ScreenHeader';
import { Text } from '@/ui/Text';
import { Palette, Spacing, Typography } from '@/ui/theme';

interface Props {
  readonly titleKey: string;
  /**
   * Name of an entry in ImageAssets, not a path.
   */
  readonly image: ImageName;
  /** Text keys. */
  readonly title: string;
  readonly subtitle: string;
  readonly button: string;
  readonly onNewSearchClick: () => Thunk<unknown>;
  /** Leaves the whole flow, so that nothing is sent twice. */
  readonly onLeave: () => Thunk<unknown>;
}
export function OfferResultPage({ titleKey, image, title, subtitle, button, onNewSearchClick, onLeave }: Props) {
  const dispatch = useDispatch();
  const text = useText();
  // True marks the press as handled, by the convention of React Native's BackHandler, so that the
  // usual step back doesn't run on top of `onLeave`.
  useBackButton(() => {
    dispatch(onLeave());
    return true;
  });
  // Heading and text are joined into one announcement. The fallback to an empty string keeps the
  // word "undefined" out of it when a text is missing.
  return (
    <BaseScreen>
      <View style={styles.screen}>
        <ScreenHeader titleKey={titleKey} onBackPress={onLeave}>
          <HeaderChatButton />
        </ScreenHeader>
        <KeyboardScroll contentContainerStyle={styles.page}>
          <Image source={ImageAssets[image]} resizeMode="contain" style={styles.image} />
          <LiveRegion announcement={`${text(title) ?? ''}. ${text(subtitle) ?? ''}`} style={styles.words}>
            <Text role="heading" style={styles.title}>
              {text(title)}
            </Text>
            <Text style={styles.text}>{text(subtitle)}</Text>
          </LiveRegion>
        </KeyboardScroll>
        <FooterBar text={text(button)} onPress={() => dispatch(onNewSearchClick())} />
      </View>
    </BaseScreen>
  );
}

/**
 * `flexGrow` stretches the content to the height of the scroll view, without which
 * `justifyContent` would have no space to centre in. Longer content still scrolls.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Palette.card },
  page: { flexGrow: 1, justifyContent: 'center', alignItems: 'center', gap: Spacing.group, padding: Spacing.group },
  image: { width: 200, height: 150 },
  words: { gap: 8, maxWidth: 320 },
  title: { ...Typography.title, textAlign: 'center' },
  text: { ...Typography.body, textAlign: 'center', color: Palette.muted },
});
