import { addDays, today } from '@/core/day';
import { useText } from '@/core/dictionary';
import { navigate } from '@/core/navigation';
import { useDispatch, useSelector } from '@/core/state';
import { userLanguage } from '@/core/user';
import { getDateParts } from '@/ui/calendarNames';
import { formatDay } from '@/ui/formatDay';
import { DayBar, DayButton, ResultsHeader } from '@/ui/results/ResultsHeader';
import { changeDate } from '../search/thunks';

/** Route and day, with buttons for other days. */
export function BusSearchResultsHeader() {
  const dispatch = useDispatch();
  const text = useText();
  const langCode = useSelector(userLanguage);
  const criteria = useSelector(({ Bus }) => Bus.search.searchCriteria);
  const goBack = () => dispatch(navigate('BACK'));
  if (!criteria) return <ResultsHeader title="" goBack={goBack} />;
  const { originDestination, date } = criteria;
  const getDayButton = (days: -1 | 1) => {
    const other = addDays(date.departure, days);
    const dayLabel = getDateParts(other, langCode).dateShort;
    return { day: dayLabel, isOver: other < today(), onPress: () => dispatch(changeDate(other)) };
  };
  return (
    <ResultsHeader title={`${originDestination.origin.value} - ${originDestination.destination.value}`} goBack={goBack}>
      <DayBar
        title={text('BusPleaseSelectDepartureBusTrip')}
        subtitle={formatDay(date.departure, langCode)}
        previous={<DayButton {...getDayButton(-1)} />}
        next={<DayButton isNext {...getDayButton(1)} />}
      />
    </ResultsHeader>
  );
}
