import { useState } from 'react';
import { useSelector } from '@/core/state';
import { userLanguage } from '@/core/user';
import { getCalendarNames } from '../calendarNames';
import { DatePickerModal } from '../DatePickerModal';
import { FormInput } from '../FormInput';
import { Month, WeekdayNames } from '../MonthCalendar';
import { RangeCalendarModal } from '../RangeCalendarModal';
import { SubmitButtonWhite } from '../TextButton';
import { Palette } from '../theme';

const month = new Date().toISOString().slice(0, 7);

export function Calendars() {
  const langCode = useSelector(userLanguage);
  const names = getCalendarNames(langCode);
  const [dates, setDates] = useState({ departureDate: '', returnDate: '' });
  const [picking, setPicking] = useState<'departure' | 'return' | 'single' | 'birth'>();
  const [birthDate, setBirthDate] = useState('');
  const [marked, setMarked] = useState(`${month}-18`);
  const close = () => setPicking(undefined);
  return (
    <>
      <SubmitButtonWhite text={`Departure ${dates.departureDate}`} onPress={() => setPicking('departure')} />
      <SubmitButtonWhite text={`Return ${dates.returnDate}`} onPress={() => setPicking('return')} />
      <SubmitButtonWhite text="Departure only" onPress={() => setPicking('single')} />
      <RangeCalendarModal
        {...dates}
        isVisible={picking !== undefined && picking !== 'birth'}
        isDeparture={picking !== 'return'}
        isSingleDate={picking === 'single'}
        langCode={langCode}
        departureProps={{ header: 'Departure' }}
        returnProps={{ header: 'Return' }}
        dismiss={close}
        onDateChanged={({ date, isDeparture }) => {
          setDates(({ returnDate }) =>
            isDeparture
              ? { departureDate: date, returnDate: date > returnDate ? '' : returnDate }
              : { ...dates, returnDate: date },
          );
          close();
        }}
      />
      <FormInput
        description="Birth date"
        placeholder="DD.MM.YYYY"
        value={birthDate.split('-').reverse().join('.')}
        onPress={() => setPicking('birth')}
      />
      <DatePickerModal
        isVisible={picking === 'birth'}
        date={birthDate}
        startDate={new Date('1990-01-01')}
        minDate={new Date('1900-01-01')}
        maxDate={new Date()}
        dismiss={close}
        onDateChange={(date) => {
          setBirthDate(date.toISOString().slice(0, 10));
          close();
        }}
      />
      <WeekdayNames names={names} />
      <Month
        names={names}
        month={month}
        marks={{ [marked]: { fill: Palette.action, text: Palette.onColor, place: 'both' } }}
        onDayPress={setMarked}
      />
    </>
  );
}
