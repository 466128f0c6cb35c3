import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { frameWidth } from '@/platform/window';
import { Colors } from './theme';

/** The grey rounded frame of an input row of the search forms. */
export const RowWrapper = ({ style, children }: { style?: StyleProp<ViewStyle>; children?: ReactNode }) => (
  <View style={[styles.row, style]}>{children}</View>
);

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 48,
    marginBottom: frameWidth * 0.03,
    paddingHorizontal: frameWidth * 0.03,
    borderRadius: 5,
    backgroundColor: Colors.input_color,
  },
});
