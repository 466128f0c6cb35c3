/*
 * Builds the results header from the search criteria: route, dates, passengers and cabin, plus
 * buttons that move a date by one day. Whether a return is being chosen and whether the trip is
 * bundled are worked out once and passed down, so the title and the date buttons always refer to
 * the same direction. The buttons dispatch a date change and keep no state of their own.
 */
import { StyleSheet, View } from 'react-native';
import { addDays, type Day, today } from '@/core/day';
import { formatCount, useText } from '@/core/dictionary';
import { useDispatch, useSelector } from '@/core/state';
import { userLanguage } from '@/core/user';
import type { FlightSearchCriteria } from '@/criteria/flightSearch';
import { countPassengers } from '@/criteria/passengers';
import { setChooseCurrencyVisibility } from '@/refdata/choosers/slice';
import { getDateParts } from '@/ui/calendarNames';
import { formatDay } from '@/ui/formatDay';
import { DayBar, DayButton, DayPair, ResultsHeader } from '@/ui/results/ResultsHeader';
import { changeDate, checkDepartureWillLost, onBackPress } from '../thunks';
import { isBundledRoundTrip } from './offerList';

/** The search criteria, with buttons for other days. Its height never changes, to avoid layout shifts. */
export function SearchResultsHeader() {
  const dispatch = useDispatch();
  const text = useText();
  const langCode = useSelector(userLanguage);
  const criteria = useSelector(({ Flight }) => Flight.search.searchCriteria);
  const { results, chosenFlights } = useSelector(({ Flight }) => Flight.search.base);
  const goBack = () => dispatch(onBackPress());
  // Without criteria only the back button remains. The return comes after the hooks, whose order
  // must not vary.
  if (!criteria) return <ResultsHeader title="" goBack={goBack} />;
  const { originDestination, date, preferences, tripType } = criteria;
  // Needs both a round trip and a chosen departure; until then the header describes the outbound
  // flight.
  const isReturn = tripType.roundTrip.isSelected && !!chosenFlights.departure;
  const isBundleRT = isBundledRoundTrip(criteria, results);
  const { cabin, paxes } = preferences.passengerAndClass;
  const codes = [originDestination.origin.code, originDestination.destination.code];
  const formatShortDay = (day: Day) => getDateParts(day, langCode).dateShort;
  // A bundled trip shows both dates joined by a dash, any other just the date of the current
  // direction.
  const dates = `${formatShortDay(isReturn ? date.return : date.departure)}${isBundleRT ? ` - ${formatShortDay(date.return)}` : ''}`;
  const count = countPassengers(paxes);
  // The codes are swapped for the return: A and B read as A - B first and as B - A afterwards.
  const route = (isReturn ? [codes[1], codes[0]] : codes).join(' - ');
  const summary = `${dates}, ${formatCount(text, count, 'FlightPassenger')}`;
  // In a reissue a fixed title takes the place of the route, which moves into the subtitle, and
  // the cabin is left out.
  return (
    <ResultsHeader
      title={criteria.isReissue ? (text('FlightChooseNewFlight') ?? '') : route}
      subtitle={criteria.isReissue ? `${route}, ${summary}` : `${summary}, ${text(cabin) ?? ''}`}
      goBack={goBack}
      menu={[{ label: text('MasterChooseCurrency'), onPress: () => dispatch(setChooseCurrencyVisibility(true)) }]}
    >
      <DateNavSection criteria={criteria} isReturn={isReturn} isBundleRT={isBundleRT} />
    </ResultsHeader>
  );
}

interface SectionProps {
  readonly criteria: FlightSearchCriteria;
  /** Choosing the return flight. */
  readonly isReturn: boolean;
  /**
   * Both directions are chosen together, so both dates get their own buttons.
   */
  readonly isBundleRT: boolean;
}
function DateNavSection({ criteria, isReturn, isBundleRT }: SectionProps) {
  const dispatch = useDispatch();
  const text = useText();
  const langCode = useSelector(userLanguage);
  const { departure, return: back } = criteria.date;
  const label = (day: Day, isLong = false) =>
    isLong ? formatDay(day, langCode) : getDateParts(day, langCode).dateShort;
  // Makes the button for the day before or after one of the two dates: with a departure on the
  // 10th, 1 leads to the 11th and -1 to the 9th.
  const renderButton = (days: -1 | 1, isDeparture: boolean, tripName?: string) => {
    const day = addDays(isDeparture ? departure : back, days);
    const change = () => dispatch(changeDate(day, isDeparture));
    // A new return date isn't dispatched directly: the change is handed to
    // `checkDepartureWillLost` as a callback.
    const press = isDeparture ? change : () => dispatch(checkDepartureWillLost(change));
    // Only days before today count as over, so today can still be reached from tomorrow.
    return <DayButton isNext={days > 0} tripName={tripName} day={label(day)} isOver={day < today()} onPress={press} />;
  };
  const renderPair = (isDeparture: boolean) => {
    const tripName = text(isDeparture ? 'FlightDeparture2' : 'FlightReturn') ?? '';
    return (
      <DayPair title={`${tripName}: ${label(isDeparture ? departure : back)}`}>
        {renderButton(-1, isDeparture, tripName)}
        {renderButton(1, isDeparture, tripName)}
      </DayPair>
    );
  };
  if (isBundleRT)
    return (
      <View style={styles.pairs}>
        {renderPair(true)}
        {renderPair(false)}
      </View>
    );
  // Here `!isReturn` is passed as `isDeparture`, so the buttons change the same date that the
  // subtitle shows.
  const title = isReturn ? 'FlightPleaseSelectReturnFlight' : 'FlightPleaseSelectDepartureFlight';
  return (
    <DayBar
      title={text(title)}
      subtitle={label(isReturn ? back : departure, true)}
      previous={renderButton(-1, !isReturn)}
      next={renderButton(1, !isReturn)}
    />
  );
}

/**
 * Lets the two pairs wrap below each other when they don't fit side by side.
 */
const styles = StyleSheet.create({ pairs: { flex: 1, flexDirection: 'row', flexWrap: 'wrap' } });
