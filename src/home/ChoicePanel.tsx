/*
 * Lays out a panel for making a choice: a heading, the given controls and two buttons, with
 * `ChoiceRow` for a line that pairs a label with its input. Neither component keeps state, so the
 * parent holds the pending choice and decides what Cancel and Apply do.
 */
import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { CancelApplyButtons } from '@/ui/CancelApplyButtons';
import { Text } from '@/ui/Text';
import { Palette, Spacing, scaleWithFont, Typography } from '@/ui/theme';

/**
 * `children` come between the heading and the buttons in one scroll view, so with long content the
 * buttons scroll along.
 */
interface Props {
  readonly title?: string;
  readonly onCancel: () => unknown;
  readonly onApply: () => unknown;
  readonly children: ReactNode;
}
/** The content of a bottom sheet with Cancel and Apply buttons. */
export const ChoicePanel = ({ title, onCancel, onApply, children }: Props) => (
  <View style={styles.panel}>
    <ScrollView contentContainerStyle={styles.inner}>
      <Text role="heading" style={styles.title}>
        {title}
      </Text>
      {children}
      <CancelApplyButtons cancel={onCancel} apply={onApply} />
    </ScrollView>
  </View>
);

interface RowProps {
  readonly name?: string;
  /** Age range. */
  readonly range?: string;
  /** Input control. */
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

/**
 * `overflow: 'hidden'` clips the content to the rounded corners. In a row, the name takes the free
 * width; once the input no longer fits beside it, the input moves to the next line, where
 * `flex-end` keeps it at the end.
 */
const styles = StyleSheet.create({
  // Shrinks and scrolls on small screens
  panel: {
    flexShrink: 1,
    borderTopLeftRadius: 20,
    borderTopRightRadius: 20,
    overflow: 'hidden',
    backgroundColor: Palette.card,
  },
  inner: { padding: Spacing.sheet, paddingBottom: 16 },
  // With large fonts, the input wraps
  row: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'flex-end',
    gap: 8,
    minHeight: 56,
  },
  name: { ...Typography.body, flexGrow: 1, flexBasis: scaleWithFont(85), maxWidth: '100%' },
  range: { ...Typography.caption, color: Palette.muted },
  title: { ...Typography.title, marginBottom: 8 },
});
