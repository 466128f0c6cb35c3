import { useState } from 'react';
import { type Day, lastDay, today } from '@/core/day';
import { useText } from '@/core/dictionary';
import { useDispatch, useSelector } from '@/core/state';
import { userLanguage } from '@/core/user';
import { setDepartureDate, setReturnDate, setRoundTrip } from '@/criteria/flightForm';
import { monthsBack } from '@/criteria/monthsBack';
import { useSearchForm } from '@/criteria/searchForm';
import { dayText } from '@/ui/dayText';
import { RangeCalendarModal } from '@/ui/RangeCalendarModal';
import { DateRow } from '../DateRow';

export function FlightDateBlock() {
  const dispatch = useDispatch();
  const text = useText();
  const languageCode = useSelector(userLanguage);
  const { date, tripType } = useSearchForm(({ flight }) => flight);
  const [picked, setPicked] = useState<'departure' | 'return' | null>(null);
  const isDeparture = picked === 'departure';
  const headers = { departure: text('FlightDepartureDate'), return: text('FlightReturnDate') };

  const choose = (day: Day, isOfDeparture: boolean) => {
    if (isOfDeparture) {
      dispatch(setDepartureDate(day));
      if (day > date.return) dispatch(setReturnDate(day));
    } else {
      dispatch(setReturnDate(day));
      dispatch(setRoundTrip());
    }
    setPicked(null);
  };
  const isOneWay = tripType.oneWay.isSelected;
  return (
    <>
      <DateRow
        halves={[
          {
            header: headers.departure,
            date: dayText(date.departure, languageCode),
            onPress: () => setPicked('departure'),
          },
          {
            header: headers.return,
            date: isOneWay ? undefined : dayText(date.return, languageCode),
            onPress: () => setPicked('return'),
          },
        ]}
      />
      <RangeCalendarModal
        isVisible={!!picked}
        isDeparture={isDeparture}
        departureDate={date.departure}
        returnDate={isOneWay ? undefined : date.return}
        isSingle={isOneWay && isDeparture}
        departureProps={{ header: headers.departure }}
        returnProps={{ header: headers.return }}
        pastScrollRange={
          isDeparture ? monthsBack(date.departure, today(), today()) : monthsBack(date.return, date.departure, today())
        }
        maxDate={lastDay()}
        langCode={languageCode}
        dismiss={() => setPicked(null)}
        onDateChanged={(choice) => choose(choice.date, choice.isDeparture)}
      />
    </>
  );
}
