import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useBottomSpace } from './PageEnd';
import { Text } from './Text';
import { SubmitButtonBlue } from './TextButton';
import { Total } from './Total';
import { forWords, Letters, Space, Tones } from './theme';

interface Props {
  /** The one way on. */
  readonly text?: string;
  /** Absent: something else has to be chosen first. */
  readonly onPress?: () => unknown;
  /** What there is to pay so far. */
  readonly total?: string;
  /** The total before it fell. */
  readonly before?: string;
  /** Who the total is for. */
  readonly note?: string;
  /** Stands over the button: a box to tick, a hint. */
  readonly children?: ReactNode;
}

/** Stays at the foot of a page, below what scrolls, and leads on. */
export const FootBar = ({ text, onPress, total, before, note, children }: Props) => (
  <View style={[styles.bar, { paddingBottom: Math.max(Space.field, useBottomSpace()) }]}>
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
    gap: Space.field,
    paddingTop: Space.field,
    paddingHorizontal: Space.edge,
    borderTopWidth: 1,
    borderTopColor: Tones.line,
    backgroundColor: Tones.card,
  },
  // Enlarged, the button goes under the total
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: Space.field },
  total: { flexGrow: 1 },
  note: { ...Letters.small, maxWidth: 160, color: Tones.quiet },
  button: { flexGrow: 1, flexBasis: forWords(140) },
});
