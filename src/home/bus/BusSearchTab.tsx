import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { addDays, lastDay, today } from '@/core/day';
import { useText } from '@/core/dictionary';
import { useDispatch, useSelector } from '@/core/state';
import { userLanguage } from '@/core/user';
import { useToday } from '@/core/useToday';
import { getBusAutoComplete } from '@/criteria/autocomplete';
import { SET_BUS_SEARCH_FORM_DEPATURE_DATE } from '@/criteria/busForm';
import { monthsBack } from '@/criteria/monthsBack';
import type { BusLocationItem } from '@/criteria/places';
import { useSearchForm } from '@/criteria/searchForm';
import { dayText } from '@/ui/dayText';
import { LormoIcons } from '@/ui/LormoIcons';
import { RangeCalendarModal } from '@/ui/RangeCalendarModal';
import { Text } from '@/ui/Text';
import { SubmitButtonBlue } from '@/ui/TextButton';
import { Touch } from '@/ui/Touch';
import { Letters, LormoImages, Tones } from '@/ui/theme';
import { InputView } from '../InputView';
import { RouteRows } from '../RouteRows';
import { setDestination, setOrigin, startBusScene } from './steps';

const row = ({ value }: BusLocationItem) => ({ text: value });

export function BusSearchTab() {
  const dispatch = useDispatch();
  const text = useText();
  const route = useSearchForm(({ bus }) => bus.originDestination);
  return (
    <View style={styles.form}>
      <RouteRows
        {...route}
        icons={['bus', 'location']}
        find={getBusAutoComplete}
        row={row}
        setOrigin={(place) => dispatch(setOrigin(place))}
        setDestination={(place) => dispatch(setDestination(place))}
      />
      <BusDateBlock />
      <SubmitButtonBlue text={text('MetadataTitleBusTripSearch')} onPress={() => dispatch(startBusScene())} />
    </View>
  );
}

function BusDateBlock() {
  const dispatch = useDispatch();
  const text = useText();
  const languageCode = useSelector(userLanguage);
  const departure = useSearchForm(({ bus }) => bus.date.departure);
  const [isOpen, setOpen] = useState(false);
  const header = text('FlightDepartureDate') ?? '';
  const setDeparture = (day: string) => dispatch(SET_BUS_SEARCH_FORM_DEPATURE_DATE(day));
  const shownToday = useToday();

  const chip = (key: string, daysAhead: number) => {
    const isChosen = addDays(shownToday, daysAhead) === departure;
    return (
      <Touch
        key={key}
        role="radio"
        state={{ checked: isChosen }}
        onPress={() => setDeparture(addDays(today(), daysAhead))}
        style={[styles.chip, isChosen && styles.chosen]}
      >
        {isChosen && <LormoIcons name="check" size={LormoImages.xsmall} style={{ color: Tones.action }} />}
        <Text style={[styles.chipText, isChosen && { color: Tones.action }]}>{text(key)}</Text>
      </Touch>
    );
  };
  return (
    <View style={styles.date}>
      <InputView
        icon="calendar"
        label={header}
        value={dayText(departure, languageCode)}
        onPress={() => setOpen(true)}
      />
      <View role="radiogroup" style={styles.chips}>
        {chip('BaseToday', 0)}
        {chip('BaseTomorrow', 1)}
      </View>
      <RangeCalendarModal
        isVisible={isOpen}
        isDeparture
        isSingle
        departureDate={departure}
        departureProps={{ header }}
        pastScrollRange={monthsBack(departure, today(), today())}
        maxDate={lastDay()}
        langCode={languageCode}
        dismiss={() => setOpen(false)}
        onDateChanged={({ date }) => {
          setDeparture(date);
          setOpen(false);
        }}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  form: { gap: 12 },
  date: { gap: 12 },
  chips: { flexDirection: 'row', gap: 12, marginBottom: 12 },
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    minHeight: 44,
    paddingHorizontal: 18,
    borderRadius: 22,
    borderWidth: 1,
    borderColor: Tones.border,
  },
  chosen: { borderColor: Tones.action, backgroundColor: Tones.pale },
  chipText: { ...Letters.text, fontWeight: '600' },
});
