import { Children, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { frameWidth } from '@/platform/window';
import { Space } from './theme';

const isWide = frameWidth >= 360;
/** Short fields that belong together stand side by side, on a narrow window one above the other. */
export const FieldRow = ({ children }: { readonly children: ReactNode }) => (
  <View style={styles.row}>
    {Children.map(children, (field) => (
      <View style={isWide && styles.field}>{field}</View>
    ))}
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: isWide ? 'row' : 'column', gap: Space.field },
  field: { flex: 1 },
});
