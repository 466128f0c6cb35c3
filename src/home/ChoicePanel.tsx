import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { CancelApply } from '@/ui/CancelApply';
import { Text } from '@/ui/Text';
import { Letters, Space, Tones } from '@/ui/theme';

interface Props {
  readonly title?: string;
  readonly cancel: () => unknown;
  readonly apply: () => unknown;
  readonly children: ReactNode;
}
/** What a sheet holds in which something is chosen and then applied. */
export const ChoicePanel = ({ title, cancel, apply, children }: Props) => (
  <View style={styles.panel}>
    <ScrollView contentContainerStyle={styles.inner}>
      <Text role="heading" style={styles.title}>
        {title}
      </Text>
      {children}
      <CancelApply cancel={cancel} apply={apply} />
    </ScrollView>
  </View>
);

interface RowProps {
  readonly name?: string;
  /** Who counts. */
  readonly range?: string;
  /** What chooses. */
  readonly children: ReactNode;
}
export const ChoiceRow = ({ name, range, children }: RowProps) => (
  <View style={styles.row}>
    <Text style={styles.name}>
      {name} <Text style={styles.range}>{range}</Text>
    </Text>
    {children}
  </View>
);

const styles = StyleSheet.create({
  // Many rooms are higher than the sheet: then they scroll
  panel: {
    flexShrink: 1,
    borderTopLeftRadius: 20,
    borderTopRightRadius: 20,
    overflow: 'hidden',
    backgroundColor: Tones.card,
  },
  inner: { padding: Space.sheet, paddingBottom: 16 },
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 8, minHeight: 56 },
  name: { ...Letters.text, flexShrink: 1 },
  range: { ...Letters.small, color: Tones.quiet },
  title: { ...Letters.title, marginBottom: 8 },
});
