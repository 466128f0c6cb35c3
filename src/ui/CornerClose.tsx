/*
 * Positions a round icon button absolutely, 14 from the top and right of its container, and leaves
 * the closing itself to `onPress`. The label comes from the dictionary; a missing text gives an
 * empty label.
 */
import { StyleSheet } from 'react-native';
import { useText } from '@/core/dictionary';
import { IconButton } from './IconButton';
import { LormoIcons } from './LormoIcons';
import { Colors, LormoImages } from './theme';

/** Closes a sheet or card from its upper right corner. */
export const CornerClose = ({ onPress }: { readonly onPress: () => unknown }) => (
  <IconButton label={useText()('LabelClose') ?? ''} wrapperStyle={styles.close} onPress={onPress}>
    <LormoIcons name="cancel" size={LormoImages.xsmall} style={{ color: Colors.black_3 }} />
  </IconButton>
);

/**
 * The radius is half of the width, which makes a circle; change them together.
 */
const styles = StyleSheet.create({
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
