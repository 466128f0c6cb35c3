import { Image, StyleSheet, View } from 'react-native';
import { useBackButton } from '@/core/back';
import { useText } from '@/core/dictionary';
import { type Step, useDispatch } from '@/core/state';
import { BaseScreen } from '@/ui/BaseScreen';
import { FootBar } from '@/ui/FootBar';
import { HeaderChat } from '@/ui/HeaderChat';
import { ImageAssets, type ImageName } from '@/ui/ImageAssets';
import { KeyboardScroll } from '@/ui/KeyboardScroll';
import { Live } from '@/ui/Live';
import { ScreenHeader } from '@/ui/ScreenHeader';
import { Text } from '@/ui/Text';
import { Letters, Space, Tones } from '@/ui/theme';

interface Props {
  readonly titleKey: string;
  readonly image: ImageName;
  /** Keys of texts. */
  readonly title: string;
  readonly subtitle: string;
  readonly button: string;
  readonly onNewSearchClick: () => Step<unknown>;
  /** Back leads out of the whole flow: nothing is sent twice. */
  readonly leave: () => Step<unknown>;
}
/** How a demand or an answer went. */
export function OfferResultPage({ titleKey, image, title, subtitle, button, onNewSearchClick, leave }: Props) {
  const dispatch = useDispatch();
  const text = useText();
  useBackButton(() => {
    dispatch(leave());
    return true;
  });
  return (
    <BaseScreen>
      <View style={styles.screen}>
        <ScreenHeader titleKey={titleKey} onBackPress={leave}>
          <HeaderChat />
        </ScreenHeader>
        <KeyboardScroll contentContainerStyle={styles.page}>
          <Image source={ImageAssets[image]} resizeMode="contain" style={styles.image} />
          <Live says={`${text(title) ?? ''}. ${text(subtitle) ?? ''}`} style={styles.words}>
            <Text role="heading" style={styles.title}>
              {text(title)}
            </Text>
            <Text style={styles.text}>{text(subtitle)}</Text>
          </Live>
        </KeyboardScroll>
        <FootBar text={text(button)} onPress={() => dispatch(onNewSearchClick())} />
      </View>
    </BaseScreen>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Tones.card },
  page: { flexGrow: 1, justifyContent: 'center', alignItems: 'center', gap: Space.group, padding: Space.group },
  image: { width: 200, height: 150 },
  words: { gap: 8, maxWidth: 320 },
  title: { ...Letters.title, textAlign: 'center' },
  text: { ...Letters.text, textAlign: 'center', color: Tones.quiet },
});
