import { Children, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { scaledWidth } from '@/platform/window';
import { Spacing } from './theme';

interface Props {
  readonly flexWeights?: readonly number[];
  readonly children: ReactNode;
}
const isWide = scaledWidth >= 360;
/** Places short fields side by side, or stacked on narrow screens. */
export const FieldRow = ({ children, flexWeights }: Props) => (
  <View style={styles.row}>
    {Children.map(children, (field, index) => (
      <View style={isWide && { flex: flexWeights?.[index] ?? 1 }}>{field}</View>
    ))}
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: isWide ? 'row' : 'column', gap: Spacing.field },
});
