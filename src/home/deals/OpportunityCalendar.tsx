import { StyleSheet, View } from 'react-native';
import { lastDay, today } from '@/core/day';
import { useText } from '@/core/dictionary';
import { useSelector } from '@/core/state';
import { userCurrency, userLanguage } from '@/core/user';
import { Money, showMoney } from '@/refdata/money';
import { calendar_TR, calendarOf } from '@/ui/calendarNames';
import { dayText } from '@/ui/dayText';
import { IconButton } from '@/ui/IconButton';
import { LormoIcons } from '@/ui/LormoIcons';
import { Month, monthAfter, monthShape, WeekNames } from '@/ui/MonthCalendar';
import { rowHeight } from '@/ui/MonthDays';
import { Text } from '@/ui/Text';
import { Touch } from '@/ui/Touch';
import { Letters, Tones } from '@/ui/theme';
import { marksOf, type Opportunity, tripsOfMonth } from './opportunities';
import { dayWritten } from './steps';

interface Props {
  readonly items: readonly Opportunity[];
  /** "2026-12" */
  readonly month: string;
  readonly showMonth: (month: string) => unknown;
  readonly choose: (item: Opportunity) => unknown;
}

/** A month with each trip as a coloured period; beside the week in which it begins stands its fare. */
export function OpportunityCalendar({ items, month, showMonth, choose }: Props) {
  const text = useText();
  const language = useSelector(userLanguage);
  const currency = useSelector(userCurrency);
  const names = language === 'tr' ? calendar_TR : calendarOf(language);
  const { lead, length } = monthShape(month);
  const trips = tripsOfMonth(items, month, lead);
  const weeks = Array.from({ length: Math.ceil((lead + length) / 7) }, (_, row) =>
    trips.filter((trip) => trip.row === row).map(({ item }) => item),
  );
  const arrow = (step: 1 | -1) => {
    const next = monthAfter(month, step);
    const isThere = next >= today().slice(0, 7) && next <= lastDay().slice(0, 7);
    const name = `${names.monthNames[Number(next.slice(5)) - 1]} ${next.slice(0, 4)}`;
    return isThere ? (
      <IconButton label={name} onPress={() => showMonth(next)}>
        <LormoIcons name={step > 0 ? 'chevron_right' : 'chevron_left'} size={18} />
      </IconButton>
    ) : (
      <View />
    );
  };
  return (
    <View>
      <View style={styles.arrows}>
        {arrow(-1)}
        {arrow(1)}
      </View>
      <View style={styles.row}>
        <View style={styles.month} pointerEvents="none">
          <WeekNames names={names} />
          <Month
            month={month}
            names={names}
            minDate={today()}
            maxDate={lastDay()}
            marks={marksOf(items)}
            onDayPress={() => {}}
          />
        </View>
        <View style={styles.prices}>
          {weeks.map((week, row) => (
            <View key={row} style={styles.week}>
              {week.map((item) => {
                const price = showMoney(Money(Math.ceil(item.AdultTotalFare), currency));
                const days = [item.OutgoingDepartureDate, item.IncomingDepartureDate]
                  .map((time) => dayText(dayWritten(time), language))
                  .join(' - ');
                return (
                  <Touch
                    key={item.OutgoingDepartureDate}
                    label={`${price}, ${days}`}
                    style={styles.price}
                    onPress={() => choose(item)}
                  >
                    <Text style={styles.fare}>{price}</Text>
                  </Touch>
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

const styles = StyleSheet.create({
  arrows: { flexDirection: 'row', justifyContent: 'space-between', paddingHorizontal: 8 },
  row: { flexDirection: 'row' },
  month: { width: '75%' },
  // Below the names of the days and of the month
  prices: { flex: 1, paddingTop: 93 },
  week: { height: rowHeight, justifyContent: 'center' },
  price: { flex: 1, justifyContent: 'center' },
  fare: { ...Letters.small, fontWeight: '700', textDecorationLine: 'underline', color: Tones.action },
  none: { ...Letters.text, padding: 16, textAlign: 'center' },
});
