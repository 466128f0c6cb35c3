import { useText } from '@/core/dictionary';
import { useDispatch, useSelector } from '@/core/state';
import { getValue } from '@/criteria/filter/sortOrder';
import { SortPage } from '@/ui/results/SortPage';
import { applyButtonPressed } from '../filters/thunks';
import { SortTypes } from '../sort';
import { selectIsChoosingReturn } from '../thunks';

const { PRICE_LH, PRICE_HL, TOTAL_JOURNEY_TIME, AIRLINE_COMPANY, ...times } = SortTypes;
const { DEPARTURE_DEPART_EL, DEPARTURE_DEPART_LE, DEPARTURE_ARRIVE_EL, DEPARTURE_ARRIVE_LE } = times;
const { RETURN_DEPART_EL, RETURN_DEPART_LE, RETURN_ARRIVE_EL, RETURN_ARRIVE_LE } = times;
const departures = [DEPARTURE_DEPART_EL, DEPARTURE_DEPART_LE, DEPARTURE_ARRIVE_EL, DEPARTURE_ARRIVE_LE];
const returns = [RETURN_DEPART_EL, RETURN_DEPART_LE, RETURN_ARRIVE_EL, RETURN_ARRIVE_LE];

/** Both lists use the departure sort ids; only the titles differ. */
const getChoices = (isDepartureSort: boolean) =>
  [PRICE_LH, PRICE_HL, ...departures, TOTAL_JOURNEY_TIME, AIRLINE_COMPANY].map((type) => ({
    id: type.id,
    type: isDepartureSort ? type : (returns[departures.indexOf(type)] ?? type),
  }));

export function FlightSortScreen() {
  const dispatch = useDispatch();
  const text = useText();
  const { departureSortType, returnSortType } = useSelector(({ Flight }) => Flight.search.filterAndSort.sort);
  const isDepartureSort = !useSelector(selectIsChoosingReturn);
  return (
    <SortPage
      titleKey="FlightMakeFlightOrder"
      orders={getChoices(isDepartureSort).map(({ id, type }) => ({ id, title: getValue(type, text) }))}
      current={isDepartureSort ? departureSortType : returnSortType}
      onApply={(id) => dispatch(applyButtonPressed(id, isDepartureSort))}
    />
  );
}
