import { StyleSheet, View } from 'react-native';
import { useText } from '@/core/dictionary';
import { windowHeight } from '@/platform/window';
import { chatAddress } from './chatAddress';
import { FullFrame } from './Frame';
import { IconButton } from './IconButton';
import { LormoIcons } from './LormoIcons';
import { LormoWebView } from './LormoWebView';
import { LormoImages, Tones } from './theme';

interface Props {
  readonly langCode?: string;
  readonly close: () => void;
}
/** The live chat over the whole screen. */
export function Chat({ langCode, close }: Props) {
  const text = useText();
  return (
    <FullFrame label={text('LabelLiveChat')} closeModal={close}>
      <View style={styles.window}>
        <LormoWebView url={chatAddress(langCode)} />
        <IconButton label={text('LabelClose') ?? ''} wrapperStyle={styles.close} onPress={close}>
          <LormoIcons name="cancel" size={LormoImages.medium} style={{ color: Tones.onColor }} />
        </IconButton>
      </View>
    </FullFrame>
  );
}

const isTall = windowHeight > 800;
const styles = StyleSheet.create({
  window: { flex: 1, paddingTop: isTall ? 50 : 0, backgroundColor: Tones.card },
  close: {
    position: 'absolute',
    top: windowHeight * (isTall ? 0.08 : 0.03),
    right: 10,
    width: 44,
    height: 44,
    borderRadius: 22,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: Tones.action,
  },
});
