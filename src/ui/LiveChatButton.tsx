import { type ReactNode, Suspense, useState } from 'react';
import { Image, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { useText } from '@/core/dictionary';
import { later } from '@/core/later';
import { LIVE_CHAT_ICON_URL } from '@/core/settings';
import { IconButton } from './IconButton';
import { Tones } from './theme';

const Chat = later(() => import('./Chat'))('Chat');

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
        {children ?? <Image source={{ uri: LIVE_CHAT_ICON_URL }} style={styles.picture} />}
      </IconButton>
      <Suspense>{isOpen && <Chat langCode={langCode} close={() => setOpen(false)} />}</Suspense>
    </>
  );
}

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
    backgroundColor: Tones.action,
    boxShadow: '0 4px 12px #00000040',
  },
  picture: { width: 60, height: 60 },
});
