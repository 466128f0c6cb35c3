import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Palette, Radius, Spacing } from './theme';

/** The grey rounded frame of a row in the search forms. */
export const RowWrapper = ({ style, children }: { style?: StyleProp<ViewStyle>; children?: ReactNode }) => (
  <View style={[styles.row, style]}>{children}</View>
);

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 52,
    marginBottom: Spacing.field,
    paddingHorizontal: Spacing.field,
    borderWidth: 1,
    borderColor: Palette.border,
    borderRadius: Radius.field,
    backgroundColor: Palette.field,
  },
});
