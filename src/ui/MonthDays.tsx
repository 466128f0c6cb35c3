/*
 * Draws one month as a wrapping row of pressable cells, seven to a line. A spacer as wide as
 * `lead` cells pushes the first day under its weekday; with `lead` 3 it takes 42.84% and the month
 * starts in the fourth column, on Thursday. The component keeps no state: marks and disabled days
 * come in with `cells`, and a press hands the cell's day string back through `onDayPress`.
 */
import { Pressable, StyleSheet, View, type ViewStyle } from 'react-native';
import { unreachable, useIsCovered } from './covered';
import { Text } from './Text';
import { Palette, Typography } from './theme';

export interface DayMark {
  readonly fill: string;
  readonly text?: string;
  /** Position in a period; `both`: a one-day period. */
  readonly place: 'start' | 'end' | 'both' | 'between';
}
export interface DayCell {
  /** "2026-12-24" */
  readonly day: string;
  readonly label: string;
  readonly isDisabled: boolean;
  readonly mark?: DayMark;
}
export interface MonthDaysProps {
  /** Number of empty cells before the first day, from Monday. */
  readonly lead: number;
  readonly cells: readonly DayCell[];
  readonly onDayPress: (day: string) => unknown;
}
/**
 * Height of a week with its gap: a cell of 44 plus a margin of 6.
 */
export const rowHeight = 50;

/** A month's days in weeks starting on Monday. */
export function MonthDays({ lead, cells, onDayPress }: MonthDaysProps) {
  const isCovered = useIsCovered();
  return (
    <View style={styles.days}>
      <View style={{ width: `${lead * 14.28}%` }} />
      {cells.map(({ day, label, isDisabled, mark }) => {
        // Only the ends of a period are bold and announced as selected; the days between them just
        // get the fill.
        const isEnd = mark && mark.place !== 'between';
        // Being disabled wins over the mark's text colour, and a mark without `text` keeps the
        // normal one.
        const color = isDisabled ? Palette.disabled : (mark?.text ?? Palette.text);
        return (
          <Pressable
            key={day}
            role="button"
            accessibilityLabel={label}
            accessibilityState={{ selected: isEnd, disabled: isDisabled }}
            disabled={isDisabled}
            onPress={() => void onDayPress(day)}
            {...(isCovered && unreachable)}
            style={[styles.cell, mark && { backgroundColor: mark.fill }, mark && ends[mark.place]]}
          >
            <Text style={[styles.number, { color, fontWeight: isEnd ? '700' : '400' }]}>{Number(day.slice(8))}</Text>
          </Pressable>
        );
      })}
    </View>
  );
}

/**
 * Half of the cell's height of 44, so that a period ends in half circles. It doesn't follow
 * `rowHeight` by itself.
 */
const radius = 22;
const ends: Record<DayMark['place'], ViewStyle> = {
  start: { borderTopLeftRadius: radius, borderBottomLeftRadius: radius },
  end: { borderTopRightRadius: radius, borderBottomRightRadius: radius },
  both: { borderRadius: radius },
  between: {},
};
const styles = StyleSheet.create({
  days: { flexDirection: 'row', flexWrap: 'wrap' },
  cell: {
    // One seventh, rounded down: rounded up, only six cells would fit
    width: '14.28%',
    height: rowHeight - 6,
    marginBottom: 6,
    alignItems: 'center',
    justifyContent: 'center',
  },
  number: Typography.headline,
});
