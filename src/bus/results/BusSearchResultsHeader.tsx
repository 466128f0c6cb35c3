import { StyleSheet, View } from 'react-native';
import { addDays } from '@/core/day';
import { useText } from '@/core/dictionary';
import { navigate } from '@/core/navigation';
import { useDispatch, useSelector } from '@/core/state';
import { userLanguage } from '@/core/user';
import { dateParts } from '@/ui/calendarNames';
import { DayButton, ResultsHead } from '@/ui/results/ResultsHead';
import { Text } from '@/ui/Text';
import { Colors, Letters } from '@/ui/theme';
import { changeDate } from '../search/steps';

/** What was searched, with ways to another day. */
export function BusSearchResultsHeader() {
  const dispatch = useDispatch();
  const text = useText();
  const langCode = useSelector(userLanguage);
  const criteria = useSelector(({ Bus }) => Bus.search.searchCriteria);
  const goBack = () => dispatch(navigate('BACK'));
  if (!criteria) return <ResultsHead title="" goBack={goBack} />;
  const { originDestination, date } = criteria;
  const day = (days: -1 | 1) => {
    const other = addDays(date.departure, days);
    return { day: dateParts(other, langCode).dateShort, onPress: () => dispatch(changeDate(other)) };
  };
  return (
    <ResultsHead title={`${originDestination.origin.value} - ${originDestination.destination.value}`} goBack={goBack}>
      <View style={styles.dates}>
        <DayButton {...day(-1)} />
        <View style={styles.middle}>
          <Text style={styles.title}>{text('BusPleaseSelectDepartureBusTrip')}</Text>
          <Text style={styles.date}>{dateParts(date.departure, langCode).date}</Text>
        </View>
        <DayButton isNext {...day(1)} />
      </View>
    </ResultsHead>
  );
}

const styles = StyleSheet.create({
  dates: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', paddingHorizontal: 8 },
  middle: { flex: 1, alignItems: 'center' },
  title: { ...Letters.text, fontWeight: '700', textAlign: 'center', color: Colors.white },
  date: { ...Letters.small, color: Colors.white },
});
