import { type ReactNode, useState } from 'react';
import { Image, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useText } from '@/core/dictionary';
import * as settings from '@/core/settings';
import { device } from '@/platform/device';
import { windowHeight } from '@/platform/window';
import { FullFrame } from './Frame';
import { IconButton } from './IconButton';
import { LormoIcons } from './LormoIcons';
import { LormoWebView } from './LormoWebView';
import { Colors, LormoImages } from './theme';

const addresses: Record<typeof device.os, { readonly [langCode: string]: string }> = {
  ios: { tr: settings.URL_LIVE_CHAT_IOS_TR, en: settings.URL_LIVE_CHAT_IOS_EN, de: settings.URL_LIVE_CHAT_IOS_DE },
  android: {
    tr: settings.URL_LIVE_CHAT_ANDROID_TR,
    en: settings.URL_LIVE_CHAT_ANDROID_EN,
    de: settings.URL_LIVE_CHAT_ANDROID_DE,
  },
};
export const chatAddress = (langCode = '') => addresses[device.os][langCode] ?? addresses[device.os].tr;

interface Props {
  readonly langCode?: string;
  readonly style?: StyleProp<ViewStyle>;
  /** What it shows where it has a place of its own; without it the button floats over the screen's corner. */
  readonly children?: ReactNode;
}
/** Opens the chat without leaving the screen. */
export function LiveChatButton({ langCode, style, children }: Props) {
  const [isOpen, setOpen] = useState(false);
  const label = useText()('LabelLiveChat') ?? '';
  return (
    <>
      <IconButton label={label} wrapperStyle={children ? style : [style, styles.button]} onPress={() => setOpen(true)}>
        {children ?? <Image source={{ uri: settings.LIVE_CHAT_ICON_URL }} style={styles.picture} />}
      </IconButton>
      {isOpen && <Chat url={chatAddress(langCode)} close={() => setOpen(false)} />}
    </>
  );
}

function Chat({ url, close }: { readonly url?: string; readonly close: () => void }) {
  const text = useText();
  return (
    <FullFrame label={text('LabelLiveChat')} closeModal={close}>
      <View style={styles.window}>
        <LormoWebView url={url} />
        <IconButton label={text('LabelClose') ?? ''} wrapperStyle={styles.close} onPress={close}>
          <LormoIcons name="cancel" size={LormoImages.medium} style={{ color: Colors.white }} />
        </IconButton>
      </View>
    </FullFrame>
  );
}

const isTall = windowHeight > 800;
const styles = StyleSheet.create({
  button: {
    position: 'absolute',
    right: 25,
    bottom: 100,
    zIndex: 10,
    width: 60,
    height: 60,
    borderRadius: 30,
    overflow: 'hidden',
    backgroundColor: Colors.lormo_red,
    boxShadow: '0 4px 12px #00000040',
  },
  picture: { width: 60, height: 60 },
  window: { flex: 1, paddingTop: isTall ? 50 : 0, backgroundColor: Colors.white },
  close: {
    position: 'absolute',
    top: windowHeight * (isTall ? 0.08 : 0.03),
    right: 10,
    width: 44,
    height: 44,
    borderRadius: 22,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: Colors.lormo_red,
  },
});
