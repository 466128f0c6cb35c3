import { addDays, type Day, today } from '@/core/day';
import { counted, useText } from '@/core/dictionary';
import { useDispatch, useSelector } from '@/core/state';
import { userLanguage } from '@/core/user';
import type { FlightSearchCriteria } from '@/criteria/flightSearch';
import { setChooseCurrencyVisibility } from '@/refdata/choosers/slice';
import { dateParts } from '@/ui/calendarNames';
import { dayText } from '@/ui/dayText';
import { DayButton, DayTitle, ResultsHead } from '@/ui/results/ResultsHead';
import { changeDate, checkDepartureWillLost, onBackPress } from '../steps';
import { isCombined } from './order';

/** What was searched, with ways to another day. Its height stays the same while flights come and are chosen. */
export function SearchResultsHeader() {
  const dispatch = useDispatch();
  const text = useText();
  const langCode = useSelector(userLanguage);
  const criteria = useSelector(({ Flight }) => Flight.search.searchCriteria);
  const { results, chosenFlights } = useSelector(({ Flight }) => Flight.search.base);
  const goBack = () => dispatch(onBackPress());
  if (!criteria) return <ResultsHead title="" goBack={goBack} />;
  const { originDestination, date, preferences, tripType } = criteria;
  const isReturn = tripType.roundTrip.isSelected && !!chosenFlights.departure;
  const isBundleRT = isCombined(criteria, results);
  const { cabin, paxes } = preferences.passengerAndClass;
  const codes = [originDestination.origin.code, originDestination.destination.code];
  const short = (day: Day) => dateParts(day, langCode).dateShort;
  const dates = `${short(isReturn ? date.return : date.departure)}${isBundleRT ? ` - ${short(date.return)}` : ''}`;
  const count = Object.values(paxes).reduce((sum, one) => sum + one, 0);
  const route = (isReturn ? [codes[1], codes[0]] : codes).join(' - ');
  const about = `${dates}, ${counted(text, count, 'FlightPassenger')}`;
  return (
    <ResultsHead
      title={criteria.isReissue ? (text('FlightChooseNewFlight') ?? '') : route}
      subtitle={criteria.isReissue ? `${route}, ${about}` : `${about}, ${text(cabin) ?? ''}`}
      goBack={goBack}
      menu={[{ label: text('MasterChooseCurrency'), onPress: () => dispatch(setChooseCurrencyVisibility(true)) }]}
    >
      <DateNavSection criteria={criteria} isReturn={isReturn} isBundleRT={isBundleRT} />
    </ResultsHead>
  );
}

interface SectionProps {
  readonly criteria: FlightSearchCriteria;
  /** The traveller is picking the way back. */
  readonly isReturn: boolean;
  readonly isBundleRT: boolean;
}
function DateNavSection({ criteria, isReturn, isBundleRT }: SectionProps) {
  const dispatch = useDispatch();
  const text = useText();
  const langCode = useSelector(userLanguage);
  const { departure, return: back } = criteria.date;
  const label = (day: Day, isLong = false) => (isLong ? dayText(day, langCode) : dateParts(day, langCode).dateShort);
  const button = (days: -1 | 1, isDeparture: boolean) => {
    const day = addDays(isDeparture ? departure : back, days);
    const change = () => dispatch(changeDate(day, isDeparture));
    const press = isDeparture ? change : () => dispatch(checkDepartureWillLost(change));
    return (
      <DayButton isNext={days > 0} isNarrow={isBundleRT} day={label(day)} isOver={day < today()} onPress={press} />
    );
  };
  if (isBundleRT)
    return (
      <>
        {button(-1, true)}
        {button(1, true)}
        <DayTitle title={`${label(departure)} - ${label(back)}`} subtitle={text('FlightRoundTrip')} />
        {button(-1, false)}
        {button(1, false)}
      </>
    );
  const title = isReturn ? 'FlightPleaseSelectReturnFlight' : 'FlightPleaseSelectDepartureFlight';
  return (
    <>
      {button(-1, !isReturn)}
      <DayTitle title={text(title)} subtitle={label(isReturn ? back : departure, true)} />
      {button(1, !isReturn)}
    </>
  );
}
