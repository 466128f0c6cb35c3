import { useDispatch } from '@/core/state';
import { getFlightAutoComplete } from '@/criteria/autocomplete';
import type { AirportAutoCompleteItem } from '@/criteria/places';
import { useSearchForm } from '@/criteria/searchForm';
import { RouteRows } from '../RouteRows';
import { setDestination, setOrigin } from './thunks';

const row = ({ code, isCity, label, value }: AirportAutoCompleteItem) => ({ code, text: isCity ? label : value });

export function OriginDestinationBlock() {
  const dispatch = useDispatch();
  const route = useSearchForm(({ flight }) => flight.originDestination);
  return (
    <RouteRows
      {...route}
      icons={['departures', 'arrival']}
      findPlaces={getFlightAutoComplete}
      toRow={row}
      setOrigin={(place) => dispatch(setOrigin(place))}
      setDestination={(place) => dispatch(setDestination(place))}
    />
  );
}
