import { FlatList, Text as Plain, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import type { CalendarNames } from './calendarNames';
import { Day } from './Day';
import { Text } from './Text';
import { Colors, LormoFonts } from './theme';

/** `between`: an inner day of a period. */
export interface DayMark {
  readonly fill: string;
  readonly text?: string;
  readonly place?: 'start' | 'end' | 'both' | 'between';
}
interface MonthProps {
  readonly names: CalendarNames;
  /** First and last day that can be picked, as texts "2026-12-24". */
  readonly minDate?: string;
  readonly maxDate?: string;
  readonly marks?: { readonly [day: string]: DayMark };
  /** A short note under a day: its price. */
  readonly notes?: { readonly [day: string]: { readonly text: string; readonly color?: string } };
  readonly onDayPress: (day: string) => unknown;
}
interface Props extends MonthProps {
  /** The first month, "2026-12", and how many follow each other. */
  readonly firstMonth: string;
  readonly count: number;
  readonly openAt?: string;
  /** Hears which months come into sight. */
  readonly onMonthsSeen?: (months: readonly string[]) => unknown;
}

const row = 50;
const head = 76;
const two = (value: number) => `${value}`.padStart(2, '0');

/** The n-th month after a month. */
export const monthAfter = (month: string, n: number) => {
  const count = Number(month.slice(0, 4)) * 12 + Number(month.slice(5, 7)) - 1 + n;
  return `${Math.floor(count / 12)}-${two((count % 12) + 1)}`;
};
/** The days of a month as texts, after as many empty cells as its first week, from Monday on, lacks. */
export const monthDays = (month: string): readonly string[] => {
  const [year = 0, number = 1] = month.split('-').map(Number);
  const lead = (new Date(Date.UTC(year, number - 1, 1)).getUTCDay() + 6) % 7;
  const length = new Date(Date.UTC(year, number, 0)).getUTCDate();
  return [...Array(lead).fill(''), ...Array.from({ length }, (_, day) => `${month}-${two(day + 1)}`)];
};
const heightOf = (month: string) => head + Math.ceil(monthDays(month).length / 7) * row;

function Month({
  month,
  names,
  minDate = '',
  maxDate = '9999',
  marks = {},
  notes = {},
  onDayPress,
}: MonthProps & { readonly month: string }) {
  const [year, number] = month.split('-');
  const title = `${names.monthNames[Number(number) - 1]} ${year}`;
  const cell = (day: string, index: number) => {
    if (!day) return <View key={`${index}`} style={styles.cell} />;
    const isDisabled = day < minDate || day > maxDate;
    const mark = marks[day];
    const note = notes[day];
    const letters: TextStyle = {
      color: isDisabled ? Colors.grey_5 : (mark?.text ?? Colors.black_1),
      fontWeight: mark && mark.place !== 'between' ? '700' : '400',
    };
    return (
      <Day
        key={day}
        label={`${Number(day.slice(8))} ${title}${note ? `, ${note.text}` : ''}`}
        isSelected={!!mark && mark.place !== 'between'}
        isDisabled={isDisabled}
        onPress={() => onDayPress(day)}
        style={[styles.cell, mark && { backgroundColor: mark.fill }, ends[mark?.place ?? 'between']]}
      >
        <Plain style={[styles.number, letters]}>{Number(day.slice(8))}</Plain>
        {note && (
          <Plain numberOfLines={1} style={[styles.note, { color: mark?.text ?? note.color ?? Colors.grey_8 }]}>
            {note.text}
          </Plain>
        )}
      </Day>
    );
  };
  return (
    <View style={{ height: heightOf(month) }}>
      <Text role="heading" style={styles.title}>
        {title}
      </Text>
      <View style={styles.week} aria-hidden>
        {[1, 2, 3, 4, 5, 6, 0].map((day) => (
          <Text key={day} style={styles.dayName}>
            {names.dayNamesShort[day]}
          </Text>
        ))}
      </View>
      <View style={styles.days}>{monthDays(month).map(cell)}</View>
    </View>
  );
}

/** Months below each other. Every height is known beforehand, so it opens at any month at once. */
export function MonthCalendar({ firstMonth, count, openAt = firstMonth, onMonthsSeen, ...month }: Props) {
  const months = Array.from({ length: count }, (_, index) => monthAfter(firstMonth, index));
  const tops = months.reduce<number[]>((sums, name) => [...sums, sums.at(-1)! + heightOf(name)], [0]);
  return (
    <FlatList
      style={styles.list}
      data={months}
      keyExtractor={(name) => name}
      extraData={month}
      initialNumToRender={2}
      // All of a year is kept: a fast scroll then shows no empty months
      windowSize={41}
      maxToRenderPerBatch={2}
      updateCellsBatchingPeriod={16}
      initialScrollIndex={Math.max(0, months.indexOf(openAt.slice(0, 7)))}
      getItemLayout={(_, index) => ({ index, offset: tops[index]!, length: tops[index + 1]! - tops[index]! })}
      onViewableItemsChanged={
        onMonthsSeen && (({ viewableItems }) => void onMonthsSeen(viewableItems.map(({ item }) => item)))
      }
      renderItem={({ item }) => <Month month={item} {...month} />}
    />
  );
}

const radius = 22;
const ends: Record<NonNullable<DayMark['place']>, ViewStyle> = {
  start: { borderTopLeftRadius: radius, borderBottomLeftRadius: radius },
  end: { borderTopRightRadius: radius, borderBottomRightRadius: radius },
  both: { borderRadius: radius },
  between: {},
};
const styles = StyleSheet.create({
  list: { flex: 1, backgroundColor: Colors.white },
  title: { paddingTop: 16, textAlign: 'center', fontSize: LormoFonts.medium, fontWeight: '700', color: Colors.black_1 },
  week: { position: 'absolute', top: head - 26, left: 8, right: 8, flexDirection: 'row' },
  dayName: { width: `${100 / 7}%`, textAlign: 'center', fontSize: LormoFonts.xsmall_2, color: Colors.grey_8 },
  days: { position: 'absolute', top: head, left: 8, right: 8, flexDirection: 'row', flexWrap: 'wrap' },
  cell: { width: `${100 / 7}%`, height: row - 6, marginBottom: 6, alignItems: 'center', justifyContent: 'center' },
  number: { fontFamily: 'Circular', fontSize: LormoFonts.medium },
  note: { fontFamily: 'Circular', fontSize: LormoFonts.xsmall },
});
