import { useState } from 'react';
import { View } from 'react-native';
import { getLastSearchDay, today } from '@/core/day';
import { useText } from '@/core/dictionary';
import { useDispatch, useSelector } from '@/core/state';
import { userLanguage } from '@/core/user';
import { getHotelAutoComplete } from '@/criteria/autocomplete';
import type { HotelPlace } from '@/criteria/hotelForm';
import { PlacePicker } from '@/criteria/PlacePicker';
import { getPastMonths } from '@/criteria/pastMonths';
import { useSearchForm } from '@/criteria/searchForm';
import { formatDay } from '@/ui/formatDay';
import { RangeCalendarModal } from '@/ui/RangeCalendarModal';
import { SubmitButtonBlue } from '@/ui/TextButton';
import { DateRow } from '../DateRow';
import { InputView } from '../InputView';
import { HotelPreferencesBlock } from './HotelPreferencesBlock';
import { getTownName, setLocation, setStayDate, startHotelSearch } from './thunks';

type Place = HotelPlace['history'][number];
const row = (place: Place) => ({ text: 'code' in place ? getTownName(place) : place.label });
/** Airports of the same town have the same hotels. */
const dedupeTowns = (history: readonly Place[]) =>
  history.filter((place, index) => history.findIndex((other) => getTownName(other) === getTownName(place)) === index);

export function HotelSearchTab() {
  const dispatch = useDispatch();
  const text = useText();
  return (
    <View style={{ gap: 12 }}>
      <HotelLocationBlock />
      <HotelDateBlock />
      <HotelPreferencesBlock />
      <SubmitButtonBlue
        text={text('HotelFindHotels')}
        wrapperStyle={{ marginTop: 12 }}
        onPress={() => dispatch(startHotelSearch())}
      />
    </View>
  );
}

function HotelLocationBlock() {
  const dispatch = useDispatch();
  const text = useText();
  const { location, history } = useSearchForm(({ hotel }) => hotel.location);
  const [isOpen, setOpen] = useState(false);
  const placeHolder = text('HotelSearchPlaceHolder') ?? '';
  return (
    <>
      <InputView icon="search" label={placeHolder} value={location.value} onPress={() => setOpen(true)} />
      <PlacePicker<Place>
        isVisible={isOpen}
        placeHolder={placeHolder}
        history={dedupeTowns(history)}
        find={getHotelAutoComplete}
        row={row}
        onItemSelected={(place) => dispatch(setLocation(place))}
        onCloseListener={() => setOpen(false)}
      />
    </>
  );
}

function HotelDateBlock() {
  const dispatch = useDispatch();
  const text = useText();
  const languageCode = useSelector(userLanguage);
  const { checkIn, checkOut } = useSearchForm(({ hotel }) => hotel.date);
  const [picked, setPicked] = useState<'checkIn' | 'checkOut' | null>(null);
  const headers = { checkIn: text('HotelCheckinDate'), checkOut: text('HotelCheckoutDate') };
  return (
    <>
      <DateRow
        dates={[
          { header: headers.checkIn, date: formatDay(checkIn, languageCode), onPress: () => setPicked('checkIn') },
          { header: headers.checkOut, date: formatDay(checkOut, languageCode), onPress: () => setPicked('checkOut') },
        ]}
      />
      <RangeCalendarModal
        isVisible={!!picked}
        isDeparture={picked === 'checkIn'}
        departureDate={checkIn}
        returnDate={checkOut}
        departureProps={{ header: headers.checkIn }}
        returnProps={{ header: headers.checkOut }}
        pastScrollRange={
          picked === 'checkIn' ? getPastMonths(checkIn, today(), today()) : getPastMonths(checkOut, checkIn, today())
        }
        maxDate={getLastSearchDay()}
        langCode={languageCode}
        dismiss={() => setPicked(null)}
        onDateChanged={({ date, isDeparture }) => {
          dispatch(setStayDate(date, isDeparture));
          setPicked(null);
        }}
      />
    </>
  );
}
