import { type ReactNode, Suspense, useState } from 'react';
import { Image, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { useText } from '@/core/dictionary';
import { lazyComponents } from '@/core/lazyComponents';
import { LIVE_CHAT_ICON_URL } from '@/core/settings';
import { IconButton } from './IconButton';
import { Palette } from './theme';

const Chat = lazyComponents(() => import('./Chat'))('Chat');

interface Props {
  readonly langCode?: string;
  readonly style?: StyleProp<ViewStyle>;
  /** The button's content. If absent, the button floats in the corner of the screen. */
  readonly children?: ReactNode;
}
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
    backgroundColor: Palette.action,
    boxShadow: '0 4px 12px #00000040',
  },
  picture: { width: 60, height: 60 },
});
