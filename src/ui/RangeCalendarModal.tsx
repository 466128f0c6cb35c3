/*
 * Shows a full-screen calendar below a tab for the departure and, unless `isSingleDate`, one for
 * the return. `Calendar` keeps only which tab is active. That choice sets the earliest day to
 * pick, decides what `getMarkedDates` marks, and is reported along with the tapped day. As
 * `Calendar` is mounted only while visible, the active tab starts from the `isDeparture` prop at
 * every opening.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { addDays, today } from '@/core/day';
import { useText } from '@/core/dictionary';
import { frameWidth, scaledWidth } from '@/platform/window';
import { getCalendarNames } from './calendarNames';
import { formatDay } from './formatDay';
import { IconButton } from './IconButton';
import { LormoIcons } from './LormoIcons';
import { addMonths, MonthCalendar } from './MonthCalendar';
import type { DayMark } from './MonthDays';
import { FullScreenModal, useTopInset } from './SlidingModal';
import { Text } from './Text';
import { Touchable } from './Touchable';
import { LormoImages, Palette, Radius, Typography } from './theme';

// Days are strings, "2026-12-24"; a missing one may be "Invalid date".

const isDay = (text?: string): text is string => /^\d{4}-\d{2}-\d{2}$/.test(text ?? '');

interface Range {
  readonly departureDate?: string;
  readonly returnDate?: string;
  /**
   * While true, the return isn't marked, even if there is one.
   */
  readonly isDeparture: boolean;
}
/**
 * Maps days to their marks. "2026-12-24" to "2026-12-27" gives a `start`, two days `between` and
 * an `end`. The departure stands alone as `both` while it is being picked, or if the return is
 * missing, malformed or earlier; without a valid departure nothing is marked.
 */
export function getMarkedDates({ departureDate, returnDate, isDeparture }: Range) {
  const marks: { [day: string]: DayMark } = {};
  if (!isDay(departureDate)) return marks;
  // Days written as year, month and day sort like dates, so comparing the strings is enough. That
  // holds only for this form, hence `isDay` comes first.
  const hasReturn = !isDeparture && isDay(returnDate) && departureDate <= returnDate;
  const start = hasReturn ? 'start' : 'both';
  marks[departureDate] = { fill: Palette.action, text: Palette.onColor, place: start };
  if (!hasReturn) return marks;
  // Leaves out both ends, which have marks of their own. If the return is on the same or the next
  // day, the loop doesn't run.
  for (let day = addDays(departureDate, 1); day < returnDate; day = addDays(day, 1))
    marks[day] = { fill: Palette.highlight, place: 'between' };
  // On a day trip, this mark replaces the `start` set above for the same day, so it has to be
  // written last.
  const end = departureDate === returnDate ? 'both' : 'end';
  marks[returnDate] = { fill: Palette.action, text: Palette.onColor, place: end };
  return marks;
}

interface Props extends Range {
  readonly isVisible: boolean;
  /** How many months before the departure are shown. */
  readonly pastScrollRange?: number;
  readonly maxDate?: string;
  readonly langCode?: string;
  /** `header`: shown if there is no date. */
  readonly departureProps?: { readonly header?: string };
  readonly returnProps?: { readonly header?: string };
  /**
   * Locks the two tabs; the days below don't depend on it.
   */
  readonly changeDateDisabled?: boolean;
  /** Only the departure can be picked. */
  readonly isSingleDate?: boolean;
  readonly dismiss: () => unknown;
  /** The tapped day, and whether it is the departure. */
  readonly onDateChanged: (choice: { readonly date: string; readonly isDeparture: boolean }) => unknown;
}

/** Full-screen calendar for travel dates. The caller stores the date and closes the modal. */
export const RangeCalendarModal = (props: Props) => (props.isVisible ? <Calendar {...props} /> : null);

/** Large fonts leave no room for it beside the date. */
const hasCheck = scaledWidth >= 300;
function Calendar({ departureDate, returnDate, langCode, dismiss, onDateChanged, ...props }: Props) {
  const { pastScrollRange = 0, maxDate, departureProps, returnProps, changeDateDisabled, isSingleDate } = props;
  // The prop as last seen, to notice when the caller changes it.
  const [initial, setInitial] = useState(props.isDeparture);
  const [isDeparture, setDeparture] = useState(initial);
  // Follows the caller, who may switch from departure to return after a tap, but otherwise leaves
  // the tab the user chose. Setting state while rendering makes React render again before the old
  // tab is shown; without the condition it would never stop.
  if (initial !== props.isDeparture) {
    setInitial(props.isDeparture);
    setDeparture(props.isDeparture);
  }
  const text = useText();
  // Goes to the bar rather than the whole screen, so that the bar's colour fills the inset too.
  const paddingTop = useTopInset();
  // A missing or malformed departure counts as today. This day is also the earliest one for the
  // return.
  const openAt = isDay(departureDate) ? departureDate : today();

  // The tab shows its date, or the header if there is none. The label for screen readers has the
  // header in both cases, since a date alone wouldn't tell which of the two it is.
  const button = (isDepartureTab: boolean, date?: string, header?: string) => {
    const isSelected = isDeparture === isDepartureTab;
    return (
      <Touchable
        role="tab"
        label={`${header ?? ''} ${isDay(date) ? formatDay(date, langCode) : ''}`.trim()}
        state={{ selected: isSelected }}
        disabled={changeDateDisabled}
        onPress={() => setDeparture(isDepartureTab)}
        style={[styles.date, isSelected && styles.picked]}
      >
        {isSelected && hasCheck && (
          <LormoIcons name="check" size={LormoImages.xsmall} style={{ color: Palette.action }} />
        )}
        <Text style={[styles.dateText, isSelected && { color: Palette.action }]}>
          {isDay(date) ? formatDay(date, langCode) : header}
        </Text>
      </Touchable>
    );
  };
  // The calendar runs from `pastScrollRange` months before the opening month to twelve after it.
  // With 2 and an opening day in December 2026, it starts in October 2026 and has 15 months, up to
  // December 2027.
  return (
    <FullScreenModal label={(isDeparture ? departureProps : returnProps)?.header} closeModal={dismiss}>
      <View style={styles.screen}>
        <View style={[styles.bar, { paddingTop }]}>
          <IconButton label={text('LabelBack') ?? ''} wrapperStyle={styles.back} onPress={dismiss}>
            <LormoIcons name="arrow_left" size={LormoImages.large} style={{ color: Palette.onColor }} />
          </IconButton>
          <View role="tablist" style={styles.dates}>
            {button(true, departureDate, departureProps?.header)}
            {!isSingleDate && button(false, returnDate, returnProps?.header)}
          </View>
        </View>
        <MonthCalendar
          names={getCalendarNames(langCode)}
          firstMonth={addMonths(openAt, -pastScrollRange)}
          count={pastScrollRange + 13}
          openAt={openAt}
          minDate={isDeparture ? today() : openAt}
          maxDate={maxDate}
          marks={getMarkedDates({ departureDate, returnDate, isDeparture })}
          onDayPress={(date) => onDateChanged({ date, isDeparture })}
        />
      </View>
    </FullScreenModal>
  );
}

/**
 * `picked` gives a tab the light fill of a card, so the text colour has to change along with it,
 * as `button` does; `dateText` alone is meant for the coloured bar.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Palette.card },
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingBottom: 12,
    paddingRight: 12,
    backgroundColor: Palette.brand,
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
    borderColor: Palette.onColor,
    borderRadius: Radius.field,
  },
  picked: { backgroundColor: Palette.card },
  dateText: { ...Typography.body, flexShrink: 1, fontWeight: '600', textAlign: 'center', color: Palette.onColor },
});
