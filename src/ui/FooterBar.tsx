import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useBottomInset } from './BottomSafeArea';
import { Text } from './Text';
import { SubmitButtonBlue } from './TextButton';
import { Total } from './Total';
import { Palette, Spacing, scaleWithFont, Typography } from './theme';

interface Props {
  /** Button label. */
  readonly text?: string;
  /** If absent, there is no button. */
  readonly onPress?: () => unknown;
  readonly total?: string;
  /** Total before discount. */
  readonly before?: string;
  /** Text under the total. */
  readonly note?: string;
  /** Shown above the button: a checkbox or a hint. */
  readonly children?: ReactNode;
}

/** Footer with the total and the primary button. */
export const FooterBar = ({ text, onPress, total, before, note, children }: Props) => (
  <View style={[styles.bar, { paddingBottom: Math.max(Spacing.field, useBottomInset()) }]}>
    {children}
    <View style={styles.row}>
      {total !== undefined && (
        <View style={styles.total}>
          <Total value={total} before={before} />
          {!!note && <Text style={styles.note}>{note}</Text>}
        </View>
      )}
      {onPress && <SubmitButtonBlue text={text} onPress={onPress} wrapperStyle={styles.button} />}
    </View>
  </View>
);

const styles = StyleSheet.create({
  bar: {
    gap: Spacing.field,
    paddingTop: Spacing.field,
    paddingHorizontal: Spacing.edge,
    borderTopWidth: 1,
    borderTopColor: Palette.divider,
    backgroundColor: Palette.card,
  },
  // With large fonts, the button wraps
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: Spacing.field },
  total: { flexGrow: 1 },
  note: { ...Typography.caption, maxWidth: scaleWithFont(160), color: Palette.muted },
  button: { flexGrow: 1, flexBasis: scaleWithFont(140) },
});
