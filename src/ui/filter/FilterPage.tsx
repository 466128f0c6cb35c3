import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { BaseScreen } from '../BaseScreen';
import { MultiSlider, useEnds } from '../MultiSlider';
import { Spinner } from '../Spinner';
import { Text } from '../Text';
import { Letters, Space, Tones } from '../theme';

interface PageProps {
  readonly isBuilt: boolean;
  readonly bar: ReactNode;
  readonly children: ReactNode;
}
/** A tab's page under its bar. */
export const FilterPage = ({ isBuilt, bar, children }: PageProps) => (
  <BaseScreen>
    {isBuilt ? (
      <>
        {bar}
        <ScrollView style={styles.fill} contentContainerStyle={styles.content}>
          {children}
        </ScrollView>
      </>
    ) : (
      <Spinner style={styles.fill} />
    )}
  </BaseScreen>
);

export const FilterTitle = ({ children }: { readonly children: ReactNode }) => (
  <Text role="heading" style={styles.title}>
    {children}
  </Text>
);

interface RangeProps {
  readonly title?: string;
  readonly subtitle?: string;
  readonly value: string;
  readonly min: number;
  readonly max: number;
  readonly values: readonly number[];
  readonly valueText: (value: number) => string;
  readonly onValuesChange: (values: number[]) => unknown;
}
/** What a slider stands for and what is chosen on it. */
export function FilterRange({ title, subtitle, value, ...slider }: RangeProps) {
  const ends = useEnds(title);
  return (
    <View style={styles.range}>
      <View style={styles.heads}>
        <View style={styles.names}>
          <Text style={styles.rangeTitle}>{title}</Text>
          {!!subtitle && (
            <Text numberOfLines={1} style={styles.subtitle}>
              {subtitle}
            </Text>
          )}
        </View>
        <Text style={styles.value}>{value}</Text>
      </View>
      <MultiSlider
        labels={slider.values.length > 1 ? ends : [title ?? '']}
        containerStyle={styles.slider}
        {...slider}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  content: { paddingBottom: 32 },
  title: { ...Letters.name, paddingTop: Space.group, paddingBottom: 8, paddingHorizontal: Space.sheet },
  range: { padding: Space.sheet, borderBottomWidth: 1, borderBottomColor: Tones.line },
  // Where both don't fit, the value stands below
  heads: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 12 },
  names: { flexGrow: 1, maxWidth: '100%' },
  rangeTitle: Letters.name,
  subtitle: { ...Letters.text, marginTop: 4, color: Tones.quiet },
  value: { ...Letters.text, fontWeight: '600', color: Tones.action },
  slider: { marginTop: 12 },
});
