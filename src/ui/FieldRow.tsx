import { Children, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { wordWidth } from '@/platform/window';
import { Space } from './theme';

interface Props {
  /** How wide each is beside the others. */
  readonly parts?: readonly number[];
  readonly children: ReactNode;
}
const isWide = wordWidth >= 360;
/** Short fields that belong together stand side by side, on a narrow window one above the other. */
export const FieldRow = ({ children, parts }: Props) => (
  <View style={styles.row}>
    {Children.map(children, (field, index) => (
      <View style={isWide && { flex: parts?.[index] ?? 1 }}>{field}</View>
    ))}
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: isWide ? 'row' : 'column', gap: Space.field },
});
