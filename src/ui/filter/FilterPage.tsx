import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { BaseScreen } from '../BaseScreen';
import { MultiSlider, useRangeLabels } from '../MultiSlider';
import { Spinner } from '../Spinner';
import { Text } from '../Text';
import { Palette, Spacing, Typography } from '../theme';

interface PageProps {
  readonly isBuilt: boolean;
  readonly bar: ReactNode;
  readonly children: ReactNode;
}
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
/** A slider with its title and value. */
export function FilterRange({ title, subtitle, value, ...slider }: RangeProps) {
  const ends = useRangeLabels(title);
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
  title: { ...Typography.headline, paddingTop: Spacing.group, paddingBottom: 8, paddingHorizontal: Spacing.sheet },
  range: { padding: Spacing.sheet, borderBottomWidth: 1, borderBottomColor: Palette.divider },
  // The value wraps if both don't fit
  heads: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 12 },
  names: { flexGrow: 1, maxWidth: '100%' },
  rangeTitle: Typography.headline,
  subtitle: { ...Typography.body, marginTop: 4, color: Palette.muted },
  value: { ...Typography.body, fontWeight: '600', color: Palette.action },
  slider: { marginTop: 12 },
});
