import { useEffect, useLayoutEffect, useRef, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import type { CalendarNames } from './calendarNames';
import { type DayMark, type DayNote, MonthDays, rowHeight } from './MonthDays';
import { Text } from './Text';
import { Letters, Tones } from './theme';

interface MonthProps {
  readonly names: CalendarNames;
  /** First and last day that can be picked, as texts "2026-12-24". */
  readonly minDate?: string;
  readonly maxDate?: string;
  readonly marks?: { readonly [day: string]: DayMark };
  /** A short note under a day: its price. */
  readonly notes?: { readonly [day: string]: DayNote };
  readonly onDayPress: (day: string) => unknown;
}
interface Props extends MonthProps {
  /** The first month, "2026-12", and how many follow each other. */
  readonly firstMonth: string;
  readonly count: number;
  readonly openAt?: string;
}

const head = 60;
const two = (value: number) => `${value}`.padStart(2, '0');

/** The n-th month after a month. */
export const monthAfter = (month: string, n: number) => {
  const count = Number(month.slice(0, 4)) * 12 + Number(month.slice(5, 7)) - 1 + n;
  return `${Math.floor(count / 12)}-${two((count % 12) + 1)}`;
};
/** How many days a month has, and how many weekdays from Monday on lie before its first. */
export const monthShape = (month: string) => {
  const [year = 0, number = 1] = month.split('-').map(Number);
  const lead = (new Date(Date.UTC(year, number - 1, 1)).getUTCDay() + 6) % 7;
  return { lead, length: new Date(Date.UTC(year, number, 0)).getUTCDate() };
};
const heightOf = (month: string) => {
  const { lead, length } = monthShape(month);
  return head + Math.ceil((lead + length) / 7) * rowHeight;
};

/** One month, for a page that isn't a calendar as a whole. */
export function Month({ month, names, ...props }: MonthProps & { readonly month: string }) {
  const { minDate = '', maxDate = '9999', marks = {}, notes = {}, onDayPress } = props;
  const [year, number] = month.split('-');
  const title = `${names.monthNames[Number(number) - 1]} ${year}`;
  const { lead, length } = monthShape(month);
  const cells = Array.from({ length }, (_, index) => {
    const day = `${month}-${two(index + 1)}`;
    const note = notes[day];
    const label = `${index + 1} ${title}${note ? `, ${note.text}` : ''}`;
    return { day, label, isDisabled: day < minDate || day > maxDate, mark: marks[day], note };
  });
  return (
    <View style={[styles.month, { height: heightOf(month) }]}>
      <Text role="heading" style={styles.title}>
        {title}
      </Text>
      <MonthDays lead={lead} cells={cells} onDayPress={onDayPress} />
    </View>
  );
}

/** The row of short day names over the weeks. */
export const WeekNames = ({ names }: { readonly names: CalendarNames }) => (
  <View style={styles.week} aria-hidden>
    {[1, 2, 3, 4, 5, 6, 0].map((day) => (
      <Text key={day} style={styles.dayName}>
        {names.dayNamesShort[day]}
      </Text>
    ))}
  </View>
);

/** Months below each other. Every height is known beforehand, so it opens at any month at once; the others follow. */
export function MonthCalendar({ firstMonth, count, openAt = firstMonth, ...month }: Props) {
  const months = Array.from({ length: count }, (_, index) => monthAfter(firstMonth, index));
  const [first] = useState(() => Math.max(0, months.indexOf(openAt.slice(0, 7))));
  const [y] = useState(() => months.slice(0, first).reduce((sum, name) => sum + heightOf(name), 0));
  const [isWhole, setWhole] = useState(false);
  const list = useRef<ScrollView>(null);
  // Browsers know no first offset
  useLayoutEffect(() => list.current?.scrollTo({ y, animated: false }), [y]);
  // Right behind the first frame: a fast scroll shows no empty months
  useEffect(() => {
    const drawn = setTimeout(() => setWhole(true), 16);
    return () => clearTimeout(drawn);
  }, []);
  return (
    <View style={styles.calendar}>
      <WeekNames names={month.names} />
      <ScrollView ref={list} contentOffset={{ x: 0, y }}>
        {months.map((name, index) =>
          isWhole || (index >= first && index < first + 3) ? (
            <Month key={name} month={name} {...month} />
          ) : (
            <View key={name} style={{ height: heightOf(name) }} />
          ),
        )}
      </ScrollView>
    </View>
  );
}

const styles = StyleSheet.create({
  calendar: { flex: 1, backgroundColor: Tones.card },
  week: {
    flexDirection: 'row',
    paddingVertical: 8,
    paddingHorizontal: 6,
    borderBottomWidth: 1,
    borderBottomColor: Tones.line,
  },
  dayName: { ...Letters.small, width: '14.28%', textAlign: 'center', color: Tones.quiet },
  month: { paddingHorizontal: 6 },
  title: { ...Letters.name, height: head, paddingTop: (head - Letters.name.lineHeight) / 2, textAlign: 'center' },
});
