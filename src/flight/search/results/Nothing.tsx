/*
 * Explains an empty choice of flights and offers one action for each cause. Missing results are
 * handled first, then filters, and what remains is treated as a departure without a matching
 * return.
 */
import { useText } from '@/core/dictionary';
import { navigate } from '@/core/navigation';
import { useDispatch, useSelector } from '@/core/state';
import { Empty } from '@/ui/Empty';
import { NotLoaded } from '@/ui/NotLoaded';
import { resetFilters } from '../filters/steps';
import { onBackPress, search } from '../steps';

/** Why there are no flights to choose from, and the way on. */
export function Nothing({ isFiltered }: { readonly isFiltered: boolean }) {
  const dispatch = useDispatch();
  const text = useText();
  const { results, lack } = useSelector(({ Flight }) => Flight.search.base);
  const wanted = useSelector(({ Flight }) => Flight.search.searchCriteria?.preferences);
  // The cabin is tested first, so a nonstop search in business class still gets the business text.
  // Missing criteria lead to the general key.
  const why =
    wanted?.passengerAndClass.cabin === 'FlightBusiness'
      ? 'FlightNoBusinessClass'
      : `ErrorCodeFlightSearch${wanted?.nonStop ? 'NoDirectFlightsFound' : 'NoFlightsFound'}`;
  // Silence repeats the same search; any other lack of results falls through to the next check.
  if (!results && lack === 'silence') return <NotLoaded retry={() => dispatch(search())} />;
  // This button navigates back directly, while the last state goes through `onBackPress`.
  if (!results)
    return (
      <Empty
        icon="airplane"
        title={text('FlightNoFlights')}
        text={text(why)}
        buttonText={text('FlightChangeSearch')}
        onPress={() => dispatch(navigate('BACK'))}
      />
    );
  if (isFiltered)
    return (
      <Empty
        icon="filter"
        title={text('ErrorCodeFlightSearchFilterNoResult')}
        buttonText={text('FlightResetAllFilters')}
        onPress={() => dispatch(resetFilters())}
      />
    );
  return (
    <Empty
      icon="airplane"
      title={text('FlightNoConnectingReturn')}
      text={text('FlightNoConnectingReturnText')}
      buttonText={text('FlightChooseOtherDeparture')}
      onPress={() => dispatch(onBackPress())}
    />
  );
}
