/*
 * Shows one month with its trips marked and, beside it, a column of fares with one row per week.
 * The month layout gives the offset of the first day, which places each trip in a week row, and
 * the fares are then grouped by that row. The component keeps no state: arrows report the wanted
 * month and fares report the chosen trip, and the parent passes new props back.
 */
import { StyleSheet, View } from 'react-native';
import { getLastSearchDay, today } from '@/core/day';
import { useText } from '@/core/dictionary';
import { useSelector } from '@/core/state';
import { userCurrency, userLanguage } from '@/core/user';
import { formatMoney, Money } from '@/refdata/money';
import { calendar_TR, getCalendarNames } from '@/ui/calendarNames';
import { formatDay } from '@/ui/formatDay';
import { IconButton } from '@/ui/IconButton';
import { LormoIcons } from '@/ui/LormoIcons';
import { addMonths, getMonthLayout, Month, WeekdayNames } from '@/ui/MonthCalendar';
import { rowHeight } from '@/ui/MonthDays';
import { Text } from '@/ui/Text';
import { Touchable } from '@/ui/Touchable';
import { Palette, Typography } from '@/ui/theme';
import { getDayMarks, getTripsOfMonth, type Opportunity } from './opportunities';
import { getDatePart } from './thunks';

interface Props {
  /**
   * Fares must already be in the user's current currency, since they are formatted with it and not
   * converted here.
   */
  readonly items: readonly Opportunity[];
  /** "2026-12" */
  readonly month: string;
  readonly onMonthChange: (month: string) => unknown;
  readonly onSelect: (item: Opportunity) => unknown;
}

/** A month with trips as coloured periods, and their fares next to the week of departure. */
export function OpportunityCalendar({ items, month, onMonthChange, onSelect }: Props) {
  const text = useText();
  const language = useSelector(userLanguage);
  const currency = useSelector(userCurrency);
  const names = language === 'tr' ? calendar_TR : getCalendarNames(language);
  const { lead, length } = getMonthLayout(month);
  const trips = getTripsOfMonth(items, month, lead);
  // Weeks without trips stay in the array as empty lists, because each entry takes up one row
  // beside the grid. With a lead of 6 and 31 days, 37 / 7 rounds up to 6 rows; with a lead of 1 it
  // is 5.
  const weeks = Array.from({ length: Math.ceil((lead + length) / 7) }, (_, row) =>
    trips.filter((trip) => trip.row === row).map(({ item }) => item),
  );
  const renderArrow = (step: 1 | -1) => {
    const next = addMonths(month, step);
    // Months are zero-padded text such as "2026-12", so comparing them as strings follows the
    // calendar. Both limits are included: the current month and the month of the last search day
    // can be opened.
    const isAvailable = next >= today().slice(0, 7) && next <= getLastSearchDay().slice(0, 7);
    // Month names are indexed from 0, so "2027-01" reads entry 0 and the label ends in 2027.
    const name = `${names.monthNames[Number(next.slice(5)) - 1]} ${next.slice(0, 4)}`;
    // The empty view holds the place of a missing arrow. Without it, space-between would move a
    // lone right arrow to the left edge.
    return isAvailable ? (
      <IconButton label={name} onPress={() => onMonthChange(next)}>
        <LormoIcons name={step > 0 ? 'chevron_right' : 'chevron_left'} size={18} />
      </IconButton>
    ) : (
      <View />
    );
  };
  // The grid ignores touches, hence its empty day handler; trips are chosen by their fares only.
  return (
    <View>
      <View style={styles.arrows}>
        {renderArrow(-1)}
        {renderArrow(1)}
      </View>
      <View style={styles.row}>
        <View style={styles.month} pointerEvents="none">
          <WeekdayNames names={names} />
          <Month
            month={month}
            names={names}
            minDate={today()}
            maxDate={getLastSearchDay()}
            marks={getDayMarks(items)}
            onDayPress={() => {}}
          />
        </View>
        <View style={styles.prices}>
          {weeks.map((week, row) => (
            <View key={row} style={styles.week}>
              {week.map((item) => {
                // Rounded up to a whole amount, so 1234.2 is shown as 1235 and never as less than
                // the fare.
                const price = formatMoney(Money(Math.ceil(item.AdultTotalFare), currency));
                const days = [item.OutgoingDepartureDate, item.IncomingDepartureDate]
                  .map((time) => formatDay(getDatePart(time), language))
                  .join(' - ');
                // The departure time is the key, so two trips in the same week must not share it.
                return (
                  <Touchable
                    key={item.OutgoingDepartureDate}
                    label={`${price}, ${days}`}
                    style={styles.price}
                    onPress={() => onSelect(item)}
                  >
                    <Text style={styles.fare}>{price}</Text>
                  </Touchable>
                );
              })}
            </View>
          ))}
        </View>
      </View>
      {!trips.length && <Text style={styles.none}>{text('FlightNoFlights')}</Text>}
    </View>
  );
}

/**
 * Fares line up with their weeks only while the top padding of prices equals the height of the
 * grid's headings and both sides use rowHeight.
 */
const styles = StyleSheet.create({
  arrows: { flexDirection: 'row', justifyContent: 'space-between', paddingHorizontal: 8 },
  row: { flexDirection: 'row' },
  month: { width: '75%' },
  // Below the month and weekday names
  prices: { flex: 1, paddingTop: 93 },
  week: { height: rowHeight, justifyContent: 'center' },
  price: { flex: 1, justifyContent: 'center' },
  fare: { ...Typography.caption, fontWeight: '700', textDecorationLine: 'underline', color: Palette.action },
  none: { ...Typography.body, padding: 16, textAlign: 'center' },
});
