import { type Day, lastDay, today } from '@/core/day';
import { useText } from '@/core/dictionary';
import { confirm } from '@/core/popups';
import { type Step, useDispatch, useSelector } from '@/core/state';
import { userLanguage } from '@/core/user';
import { RangeCalendarModal } from '@/ui/RangeCalendarModal';
import { changeDate } from '../steps';

/** Searches again with the picked day. Where returns have a list of their own, another return is asked about first. */
export const startSearch =
  (date: Day, isDeparture: boolean): Step =>
  (dispatch, getState) => {
    const change = () => dispatch(changeDate(date, isDeparture));
    if (isDeparture || getState().Flight.search.base.results?.isBundle) change();
    else dispatch(confirm('FlightAskOnUserChangedReturnDate', 'MasterNo', 'AutomatedOfferMasterYes', change));
  };

const monthOf = (day: Day) => 12 * Number(day.slice(0, 4)) + Number(day.slice(5, 7));

interface Props {
  readonly isOpen: boolean;
  readonly close: () => void;
}
/** Moves the search to another day. */
export function ChangeDatePicker({ isOpen, close }: Props) {
  const dispatch = useDispatch();
  const text = useText();
  const langCode = useSelector(userLanguage);
  const criteria = useSelector(({ Flight }) => Flight.search.searchCriteria);
  const isDeparture = useSelector(({ Flight }) => !Flight.search.base.chosenFlights.departure);
  if (!criteria) return null;
  const { date, tripType } = criteria;
  return (
    <RangeCalendarModal
      isVisible={isOpen}
      isDeparture={isDeparture}
      departureDate={date.departure}
      returnDate={tripType.roundTrip.isSelected ? date.return : undefined}
      departureProps={{ header: text('FlightDepartureDate') }}
      returnProps={{ header: text('FlightReturnDate') }}
      // It opens at the departure; also from a return one can go over to an earlier one
      pastScrollRange={Math.max(0, monthOf(date.departure) - monthOf(today()))}
      maxDate={lastDay()}
      langCode={langCode}
      // As many ways change as were chosen
      isSingle={criteria.isReissue && !tripType.roundTrip.isSelected}
      dismiss={close}
      onDateChanged={(choice) => {
        close();
        dispatch(startSearch(choice.date, choice.isDeparture));
      }}
    />
  );
}
