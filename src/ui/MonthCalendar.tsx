import { useEffect, useLayoutEffect, useRef, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import type { CalendarNames } from './calendarNames';
import { type DayMark, MonthDays, rowHeight } from './MonthDays';
import { Text } from './Text';
import { maxLabelScale, Palette, Typography } from './theme';

interface MonthProps {
  readonly names: CalendarNames;
  /** First and last selectable day, "2026-12-24". */
  readonly minDate?: string;
  readonly maxDate?: string;
  readonly marks?: { readonly [day: string]: DayMark };
  readonly onDayPress: (day: string) => unknown;
}
interface Props extends MonthProps {
  /** The first month, "2026-12", and the number of months. */
  readonly firstMonth: string;
  readonly count: number;
  readonly openAt?: string;
}

const titleHeight = 60;
const padTwo = (value: number) => `${value}`.padStart(2, '0');

export const addMonths = (month: string, n: number) => {
  const count = Number(month.slice(0, 4)) * 12 + Number(month.slice(5, 7)) - 1 + n;
  return `${Math.floor(count / 12)}-${padTwo((count % 12) + 1)}`;
};
/** `length`: days in the month; `lead`: empty cells before the first, from Monday. */
export const getMonthLayout = (month: string) => {
  const [year = 0, number = 1] = month.split('-').map(Number);
  const lead = (new Date(Date.UTC(year, number - 1, 1)).getUTCDay() + 6) % 7;
  return { lead, length: new Date(Date.UTC(year, number, 0)).getUTCDate() };
};
const getMonthHeight = (month: string) => {
  const { lead, length } = getMonthLayout(month);
  return titleHeight + Math.ceil((lead + length) / 7) * rowHeight;
};

/** Also used outside of `MonthCalendar`. */
export function Month({ month, names, ...props }: MonthProps & { readonly month: string }) {
  const { minDate = '', maxDate = '9999', marks = {}, onDayPress } = props;
  const [year, number] = month.split('-');
  const title = `${names.monthNames[Number(number) - 1]} ${year}`;
  const { lead, length } = getMonthLayout(month);
  const cells = Array.from({ length }, (_, index) => {
    const day = `${month}-${padTwo(index + 1)}`;
    const label = `${index + 1}${names.ordinalMark ?? ''} ${title}`;
    return { day, label, isDisabled: day < minDate || day > maxDate, mark: marks[day] };
  });
  return (
    <View style={[styles.month, { height: getMonthHeight(month) }]}>
      <Text role="heading" maxFontSizeMultiplier={maxLabelScale} style={styles.title}>
        {title}
      </Text>
      <MonthDays lead={lead} cells={cells} onDayPress={onDayPress} />
    </View>
  );
}

export const WeekdayNames = ({ names }: { readonly names: CalendarNames }) => (
  <View style={styles.week} aria-hidden>
    {[1, 2, 3, 4, 5, 6, 0].map((day) => (
      <Text key={day} maxFontSizeMultiplier={maxLabelScale} style={styles.dayName}>
        {names.dayNamesShort[day]}
      </Text>
    ))}
  </View>
);

/** A list of months. Fixed heights let it open at any month before the others are rendered. */
export function MonthCalendar({ firstMonth, count, openAt = firstMonth, ...month }: Props) {
  const months = Array.from({ length: count }, (_, index) => addMonths(firstMonth, index));
  const [first] = useState(() => Math.max(0, months.indexOf(openAt.slice(0, 7))));
  const [y] = useState(() => months.slice(0, first).reduce((sum, name) => sum + getMonthHeight(name), 0));
  const [isFullyRendered, setFullyRendered] = useState(false);
  const list = useRef<ScrollView>(null);
  // No `contentOffset` on the web
  useLayoutEffect(() => list.current?.scrollTo({ y, animated: false }), [y]);
  // Render the other months right after the first frame
  useEffect(() => {
    const timer = setTimeout(() => setFullyRendered(true), 16);
    return () => clearTimeout(timer);
  }, []);
  return (
    <View style={styles.calendar}>
      <WeekdayNames names={month.names} />
      <ScrollView ref={list} contentOffset={{ x: 0, y }}>
        {months.map((name, index) =>
          isFullyRendered || (index >= first && index < first + 3) ? (
            <Month key={name} month={name} {...month} />
          ) : (
            <View key={name} style={{ height: getMonthHeight(name) }} />
          ),
        )}
      </ScrollView>
    </View>
  );
}

const styles = StyleSheet.create({
  calendar: { flex: 1, backgroundColor: Palette.card },
  week: {
    flexDirection: 'row',
    paddingVertical: 8,
    paddingHorizontal: 6,
    borderBottomWidth: 1,
    borderBottomColor: Palette.divider,
  },
  dayName: { ...Typography.caption, width: '14.28%', textAlign: 'center', color: Palette.muted },
  month: { paddingHorizontal: 6 },
  title: {
    ...Typography.headline,
    height: titleHeight,
    paddingTop: (titleHeight - Typography.headline.lineHeight) / 2,
    textAlign: 'center',
  },
});
