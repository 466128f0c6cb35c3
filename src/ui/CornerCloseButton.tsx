/*
 * Draws a small disc in the middle of a larger transparent button, so that the area that reacts to
 * a press exceeds what is seen. Closing is up to `onPress`.
 */
import { StyleSheet, View } from 'react-native';
import { useText } from '@/core/dictionary';
import { IconButton } from './IconButton';
import { LormoIcons } from './LormoIcons';
import { LormoImages, Palette } from './theme';

export const CornerCloseButton = ({ onPress }: { readonly onPress: () => unknown }) => (
  <IconButton label={useText()('LabelClose') ?? ''} wrapperStyle={styles.close} onPress={onPress}>
    <View style={styles.disc}>
      <LormoIcons name="cancel" size={LormoImages.xsmall} style={{ color: Palette.text }} />
    </View>
  </IconButton>
);

/**
 * The disc appears 6 + (48 - 32) / 2 = 14 from the top and right. Resizing the button moves the
 * disc unless `top` and `right` change too.
 */
const styles = StyleSheet.create({
  close: {
    position: 'absolute',
    top: 6,
    right: 6,
    width: 48,
    height: 48,
    alignItems: 'center',
    justifyContent: 'center',
  },
  disc: {
    width: 32,
    height: 32,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 16,
    backgroundColor: Palette.background,
  },
});
