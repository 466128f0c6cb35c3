import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useText } from '@/core/dictionary';
import { Frame } from '@/ui/Frame';
import { IconButton } from '@/ui/IconButton';
import { KeyboardScroll } from '@/ui/KeyboardScroll';
import { LormoIcons } from '@/ui/LormoIcons';
import { Colors, LormoImages } from '@/ui/theme';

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
      <IconButton label={useText()('LabelClose') ?? ''} wrapperStyle={styles.close} onPress={closePopup}>
        <LormoIcons name="cancel" size={LormoImages.xsmall} style={{ color: Colors.black_3 }} />
      </IconButton>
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
  close: {
    position: 'absolute',
    top: 14,
    right: 14,
    width: 36,
    height: 36,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 18,
    backgroundColor: Colors.grey_2,
  },
});
