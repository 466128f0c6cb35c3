import { StyleSheet, View } from 'react-native';
import { useText } from '@/core/dictionary';
import { windowHeight } from '@/platform/window';
import { getChatUrl } from './chatUrl';
import { IconButton } from './IconButton';
import { LormoIcons } from './LormoIcons';
import { LormoWebView } from './LormoWebView';
import { FullScreenModal } from './SlidingModal';
import { LormoImages, Palette } from './theme';

interface Props {
  readonly langCode?: string;
  readonly close: () => void;
}
export function Chat({ langCode, close }: Props) {
  const text = useText();
  return (
    <FullScreenModal label={text('LabelLiveChat')} closeModal={close}>
      <View style={styles.window}>
        <LormoWebView url={getChatUrl(langCode)} />
        <IconButton label={text('LabelClose') ?? ''} wrapperStyle={styles.close} onPress={close}>
          <LormoIcons name="cancel" size={LormoImages.medium} style={{ color: Palette.onColor }} />
        </IconButton>
      </View>
    </FullScreenModal>
  );
}

const isTall = windowHeight > 800;
const styles = StyleSheet.create({
  window: { flex: 1, paddingTop: isTall ? 50 : 0, backgroundColor: Palette.card },
  close: {
    position: 'absolute',
    top: windowHeight * (isTall ? 0.08 : 0.03),
    right: 10,
    width: 44,
    height: 44,
    borderRadius: 22,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: Palette.action,
  },
});
