import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useText } from '@/core/dictionary';
import { frameWidth } from '@/platform/window';
import { calendarOf } from './calendarNames';
import { dayText } from './dayText';
import { FullFrame, useTopSpace } from './Frame';
import { IconButton } from './IconButton';
import { LormoIcons } from './LormoIcons';
import { MonthCalendar, monthAfter } from './MonthCalendar';
import type { DayMark } from './MonthDays';
import { Text } from './Text';
import { Touch } from './Touch';
import { Corners, Letters, LormoImages, Tones } from './theme';

// Days are texts "2026-12-24"; a missing one may also come as "Invalid date".

const isDay = (text?: string): text is string => /^\d{4}-\d{2}-\d{2}$/.test(text ?? '');
const nextDay = (day: string) => new Date(Date.parse(`${day}T00:00:00Z`) + 86_400_000).toISOString().slice(0, 10);

interface Range {
  readonly departureDate?: string;
  readonly returnDate?: string;
  readonly isDeparture: boolean;
}
export function getMarkedDates({ departureDate, returnDate, isDeparture }: Range) {
  const marks: { [day: string]: DayMark } = {};
  if (!isDay(departureDate)) return marks;
  const hasReturn = !isDeparture && isDay(returnDate) && departureDate <= returnDate;
  const start = hasReturn ? 'start' : 'both';
  marks[departureDate] = { fill: Tones.action, text: Tones.onColor, place: start };
  if (!hasReturn) return marks;
  for (let day = nextDay(departureDate); day < returnDate; day = nextDay(day))
    marks[day] = { fill: Tones.pale, place: 'between' };
  const end = departureDate === returnDate ? 'both' : 'end';
  marks[returnDate] = { fill: Tones.action, text: Tones.onColor, place: end };
  return marks;
}

interface Props extends Range {
  readonly isVisible: boolean;
  /** How many months before the departure's can be scrolled to. */
  readonly pastScrollRange?: number;
  readonly maxDate?: string;
  readonly langCode?: string;
  /** `header`: shown in place of a missing date. */
  readonly departureProps?: { readonly header?: string };
  readonly returnProps?: { readonly header?: string };
  readonly changeDateDisabled?: boolean;
  /** Only a departure is asked for: the return has no button. */
  readonly isSingle?: boolean;
  readonly dismiss: () => unknown;
  /** The tapped day, and which date was being picked. */
  readonly onDateChanged: (choice: { readonly date: string; readonly isDeparture: boolean }) => unknown;
}

/** The full-screen calendar for the days of a trip. Its caller stores the day and closes it. */
export const RangeCalendarModal = (props: Props) => (props.isVisible ? <Calendar {...props} /> : null);

function Calendar({ departureDate, returnDate, langCode, dismiss, onDateChanged, ...props }: Props) {
  const { pastScrollRange = 0, maxDate, departureProps, returnProps, changeDateDisabled, isSingle } = props;
  const [given, setGiven] = useState(props.isDeparture);
  const [isDeparture, setDeparture] = useState(given);
  if (given !== props.isDeparture) {
    setGiven(props.isDeparture);
    setDeparture(props.isDeparture);
  }
  const text = useText();
  const paddingTop = useTopSpace();
  const today = new Date(Date.now() - new Date().getTimezoneOffset() * 60_000).toISOString().slice(0, 10);
  const openAt = isDay(departureDate) ? departureDate : today;

  const button = (isOfDeparture: boolean, date?: string, header?: string) => {
    const isPicked = isDeparture === isOfDeparture;
    return (
      <Touch
        role="tab"
        label={`${header ?? ''} ${isDay(date) ? dayText(date, langCode) : ''}`.trim()}
        state={{ selected: isPicked }}
        disabled={changeDateDisabled}
        onPress={() => setDeparture(isOfDeparture)}
        style={[styles.date, isPicked && styles.picked]}
      >
        {isPicked && <LormoIcons name="check" size={LormoImages.xsmall} style={{ color: Tones.action }} />}
        <Text style={[styles.dateText, isPicked && { color: Tones.action }]}>
          {isDay(date) ? dayText(date, langCode) : header}
        </Text>
      </Touch>
    );
  };
  return (
    <FullFrame label={(isDeparture ? departureProps : returnProps)?.header} closeModal={dismiss}>
      <View style={styles.screen}>
        <View style={[styles.bar, { paddingTop }]}>
          <IconButton label={text('LabelBack') ?? ''} wrapperStyle={styles.back} onPress={dismiss}>
            <LormoIcons name="arrow_left" size={LormoImages.large} style={{ color: Tones.onColor }} />
          </IconButton>
          <View role="tablist" style={styles.dates}>
            {button(true, departureDate, departureProps?.header)}
            {!isSingle && button(false, returnDate, returnProps?.header)}
          </View>
        </View>
        <MonthCalendar
          names={calendarOf(langCode)}
          firstMonth={monthAfter(openAt, -pastScrollRange)}
          count={pastScrollRange + 13}
          openAt={openAt}
          minDate={isDeparture || !isDay(departureDate) ? today : departureDate}
          maxDate={maxDate}
          marks={getMarkedDates({ departureDate, returnDate, isDeparture })}
          onDayPress={(date) => onDateChanged({ date, isDeparture })}
        />
      </View>
    </FullFrame>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Tones.card },
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingBottom: 12,
    paddingRight: 12,
    backgroundColor: Tones.brand,
  },
  back: { width: Math.max(44, frameWidth * 0.13), height: 50, alignItems: 'center', justifyContent: 'center' },
  dates: { flex: 1, flexDirection: 'row', gap: 10 },
  date: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 4,
    minHeight: 52,
    paddingHorizontal: 4,
    borderWidth: 1,
    borderColor: Tones.onColor,
    borderRadius: Corners.field,
  },
  picked: { backgroundColor: Tones.card },
  dateText: { ...Letters.text, flexShrink: 1, fontWeight: '600', textAlign: 'center', color: Tones.onColor },
});
