/*
 * Connects the shared route rows to the flight form. Places are translated for display only: the
 * rows get the result of localizePlace, while the form keeps the text as chosen. A selection goes
 * through setOrigin or setDestination, which also update the history and write the route to
 * storage.
 */
import { useDispatch } from '@/core/state';
import { getFlightAutoComplete } from '@/criteria/autocomplete';
import { toAirportRow } from '@/criteria/places';
import { useSearchForm } from '@/criteria/searchForm';
import { useNames } from '@/refdata/names';
import { RouteRows } from '../RouteRows';
import { localizePlace } from './localizePlace';
import { setDestination, setOrigin } from './thunks';

export function OriginDestinationBlock() {
  const dispatch = useDispatch();
  const names = useNames();
  const { origin, destination, history } = useSearchForm(({ flight }) => flight.originDestination);
  return (
    <RouteRows
      origin={localizePlace(origin, names)}
      destination={localizePlace(destination, names)}
      history={history}
      icons={['departures', 'arrival']}
      findPlaces={getFlightAutoComplete}
      toRow={toAirportRow}
      setOrigin={(place) => dispatch(setOrigin(place))}
      setDestination={(place) => dispatch(setDestination(place))}
    />
  );
}
