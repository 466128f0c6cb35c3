import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Corners, Space, Tones } from './theme';

/** The grey rounded frame of an input row of the search forms. */
export const RowWrapper = ({ style, children }: { style?: StyleProp<ViewStyle>; children?: ReactNode }) => (
  <View style={[styles.row, style]}>{children}</View>
);

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 52,
    marginBottom: Space.field,
    paddingHorizontal: Space.field,
    borderWidth: 1,
    borderColor: Tones.border,
    borderRadius: Corners.field,
    backgroundColor: Tones.field,
  },
});
