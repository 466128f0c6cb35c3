import { today } from '@/core/day';
import { useText } from '@/core/dictionary';
import { useDispatch, useSelector } from '@/core/state';
import { userLanguage } from '@/core/user';
import { getPastMonths } from '@/criteria/pastMonths';
import { RangeCalendarModal } from '@/ui/RangeCalendarModal';
import { changeDate } from '../search/thunks';

interface Props {
  readonly isOpen: boolean;
  readonly onClose: () => void;
}
/** Moves the search to another day. */
export function ChangeDatePicker({ isOpen, onClose }: Props) {
  const dispatch = useDispatch();
  const text = useText();
  const langCode = useSelector(userLanguage);
  const departure = useSelector(({ Bus }) => Bus.search.searchCriteria?.date.departure);
  if (!departure) return null;
  return (
    <RangeCalendarModal
      isVisible={isOpen}
      isDeparture
      isSingleDate
      departureDate={departure}
      departureProps={{ header: text('FlightDepartureDate') }}
      pastScrollRange={getPastMonths(departure, today(), today())}
      langCode={langCode}
      dismiss={onClose}
      onDateChanged={({ date }) => {
        onClose();
        dispatch(changeDate(date));
      }}
    />
  );
}
