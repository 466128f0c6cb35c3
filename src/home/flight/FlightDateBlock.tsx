/*
 * Shows the departure and return dates of the flight form and changes both through one shared
 * calendar. Pressing a row stores which date is being picked, and that value both opens the
 * calendar and sets its mode. A chosen day goes to choose, which updates the form and closes the
 * calendar by setting the value back to null.
 */
import { useState } from 'react';
import { type Day, getLastSearchDay, today } from '@/core/day';
import { useText } from '@/core/dictionary';
import { useDispatch, useSelector } from '@/core/state';
import { userLanguage } from '@/core/user';
import { setDepartureDate, setReturnDate, setRoundTrip } from '@/criteria/flightForm';
import { getPastMonths } from '@/criteria/pastMonths';
import { useSearchForm } from '@/criteria/searchForm';
import { formatDay } from '@/ui/formatDay';
import { RangeCalendarModal } from '@/ui/RangeCalendarModal';
import { DateRow } from '../DateRow';

export function FlightDateBlock() {
  const dispatch = useDispatch();
  const text = useText();
  const languageCode = useSelector(userLanguage);
  // The form holds a return date for one-way trips too; the row and the calendar are given
  // undefined in its place.
  const { date, tripType } = useSearchForm(({ flight }) => flight);
  const [picked, setPicked] = useState<'departure' | 'return' | null>(null);
  const isDeparture = picked === 'departure';
  const headers = { departure: text('FlightDepartureDate'), return: text('FlightReturnDate') };

  const choose = (day: Day, isOfDeparture: boolean) => {
    if (isOfDeparture) {
      dispatch(setDepartureDate(day));
      // Keeps the return from falling before the departure: with 10 to 12 May stored, choosing 15
      // May makes both dates 15 May. This also runs for one-way trips, though their return date is
      // not shown.
      if (day > date.return) dispatch(setReturnDate(day));
    } else {
      dispatch(setReturnDate(day));
      // Picking a return date on a one-way trip makes it a round trip, so that the new date counts
      // and is shown.
      dispatch(setRoundTrip());
    }
    setPicked(null);
  };
  const isOneWay = tripType.oneWay.isSelected;
  return (
    <>
      <DateRow
        dates={[
          {
            header: headers.departure,
            date: formatDay(date.departure, languageCode),
            onPress: () => setPicked('departure'),
          },
          {
            header: headers.return,
            date: isOneWay ? undefined : formatDay(date.return, languageCode),
            onPress: () => setPicked('return'),
          },
        ]}
      />
      <RangeCalendarModal
        isVisible={!!picked}
        isDeparture={isDeparture}
        departureDate={date.departure}
        returnDate={isOneWay ? undefined : date.return}
        isSingleDate={isOneWay && isDeparture}
        departureProps={{ header: headers.departure }}
        returnProps={{ header: headers.return }}
        pastScrollRange={
          isDeparture
            ? getPastMonths(date.departure, today(), today())
            : getPastMonths(date.return, date.departure, today())
        }
        maxDate={getLastSearchDay()}
        langCode={languageCode}
        dismiss={() => setPicked(null)}
        onDateChanged={(choice) => choose(choice.date, choice.isDeparture)}
      />
    </>
  );
}
