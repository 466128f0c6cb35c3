/*
 * Picks one of four messages for an empty list, each with an action that leads on. The checks run
 * from the most basic cause to the most specific, and the first match wins, so their order
 * matters.
 */
import { useText } from '@/core/dictionary';
import { useDispatch, useSelector } from '@/core/state';
import { EmptyState } from '@/ui/EmptyState';
import { LoadError } from '@/ui/LoadError';
import { resetFilters } from '../filters/thunks';
import { onBackPress, search } from '../thunks';

/** The empty and error states of the flight list. */
export function NoFlights({ isFiltered }: { readonly isFiltered: boolean }) {
  const dispatch = useDispatch();
  const text = useText();
  const { results, emptyReason } = useSelector(({ Flight }) => Flight.search.base);
  const preferences = useSelector(({ Flight }) => Flight.search.searchCriteria?.preferences);
  // A business cabin takes precedence over the wish for nonstop flights. Otherwise the key is put
  // together, for example as ErrorCodeFlightSearchNoDirectFlightsFound.
  const reason =
    preferences?.passengerAndClass.cabin === 'FlightBusiness'
      ? 'FlightNoBusinessClass'
      : `ErrorCodeFlightSearch${preferences?.nonStop ? 'NoDirectFlightsFound' : 'NoFlightsFound'}`;
  // Has to precede the general check for missing results, which would hide the retry.
  if (!results && emptyReason === 'noResponse') return <LoadError onRetry={() => dispatch(search())} />;
  if (!results)
    return (
      <EmptyState
        icon="airplane"
        title={text('FlightNoFlights')}
        text={text(reason)}
        buttonText={text('FlightChangeSearch')}
        onPress={() => dispatch(onBackPress())}
      />
    );
  if (isFiltered)
    return (
      <EmptyState
        icon="filter"
        title={text('ErrorCodeFlightSearchFilterNoResult')}
        buttonText={text('FlightResetAllFilters')}
        onPress={() => dispatch(resetFilters())}
      />
    );
  // Reached only when results exist and the filters aren't the cause.
  return (
    <EmptyState
      icon="airplane"
      title={text('FlightNoConnectingReturn')}
      text={text('FlightNoConnectingReturnText')}
      buttonText={text('FlightChooseOtherDeparture')}
      onPress={() => dispatch(onBackPress())}
    />
  );
}
