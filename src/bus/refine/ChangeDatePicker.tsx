import { today } from '@/core/day';
import { useText } from '@/core/dictionary';
import { useDispatch, useSelector } from '@/core/state';
import { userLanguage } from '@/core/user';
import { monthsBack } from '@/criteria/monthsBack';
import { RangeCalendarModal } from '@/ui/RangeCalendarModal';
import { changeDate } from '../search/steps';

interface Props {
  readonly isOpen: boolean;
  readonly close: () => void;
}
/** Moves the search to another day. */
export function ChangeDatePicker({ isOpen, close }: Props) {
  const dispatch = useDispatch();
  const text = useText();
  const langCode = useSelector(userLanguage);
  const departure = useSelector(({ Bus }) => Bus.search.searchCriteria?.date.departure);
  if (!departure) return null;
  return (
    <RangeCalendarModal
      isVisible={isOpen}
      isDeparture
      isSingle
      departureDate={departure}
      departureProps={{ header: text('FlightDepartureDate') }}
      pastScrollRange={monthsBack(departure, today(), today())}
      langCode={langCode}
      dismiss={close}
      onDateChanged={({ date }) => {
        close();
        dispatch(changeDate(date));
      }}
    />
  );
}
