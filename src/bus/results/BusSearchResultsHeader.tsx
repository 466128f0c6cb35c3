import { addDays, today } from '@/core/day';
import { useText } from '@/core/dictionary';
import { navigate } from '@/core/navigation';
import { useDispatch, useSelector } from '@/core/state';
import { userLanguage } from '@/core/user';
import { dateParts } from '@/ui/calendarNames';
import { dayText } from '@/ui/dayText';
import { DayButton, DayTitle, ResultsHead } from '@/ui/results/ResultsHead';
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
    const shown = dateParts(other, langCode).dateShort;
    return { day: shown, isOver: other < today(), onPress: () => dispatch(changeDate(other)) };
  };
  return (
    <ResultsHead title={`${originDestination.origin.value} - ${originDestination.destination.value}`} goBack={goBack}>
      <DayButton {...day(-1)} />
      <DayTitle title={text('BusPleaseSelectDepartureBusTrip')} subtitle={dayText(date.departure, langCode)} />
      <DayButton isNext {...day(1)} />
    </ResultsHead>
  );
}
