import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { CornerClose } from '@/ui/CornerClose';
import { Frame } from '@/ui/Frame';
import { KeyboardScroll } from '@/ui/KeyboardScroll';
import { Colors } from '@/ui/theme';

interface Props {
  readonly isVisible: boolean;
  readonly closePopup: () => unknown;
  readonly onModalHide?: () => unknown;
  readonly children: ReactNode;
}

/** A scrolling sheet of at most four fifths of the screen. */
export const Sheet = ({ isVisible, closePopup, onModalHide, children }: Props) => (
  <Frame place="bottom" isVisible={isVisible} closeModal={closePopup} onModalHide={onModalHide}>
    <View style={styles.sheet}>
      <KeyboardScroll contentContainerStyle={styles.content}>{children}</KeyboardScroll>
      <CornerClose onPress={closePopup} />
    </View>
  </Frame>
);

const styles = StyleSheet.create({
  sheet: {
    maxHeight: '100%',
    borderTopLeftRadius: 20,
    borderTopRightRadius: 20,
    overflow: 'hidden',
    backgroundColor: Colors.white,
  },
  content: { padding: 20, paddingBottom: 32 },
});
