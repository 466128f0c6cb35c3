import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { addDays, getLastSearchDay, today } from '@/core/day';
import { useText } from '@/core/dictionary';
import { useDispatch, useSelector } from '@/core/state';
import { userLanguage } from '@/core/user';
import { useToday } from '@/core/useToday';
import { getBusAutoComplete } from '@/criteria/autocomplete';
import { SET_BUS_SEARCH_FORM_DEPATURE_DATE } from '@/criteria/busForm';
import { getPastMonths } from '@/criteria/pastMonths';
import type { BusLocationItem } from '@/criteria/places';
import { useSearchForm } from '@/criteria/searchForm';
import { formatDay } from '@/ui/formatDay';
import { LormoIcons } from '@/ui/LormoIcons';
import { RangeCalendarModal } from '@/ui/RangeCalendarModal';
import { Text } from '@/ui/Text';
import { SubmitButtonBlue } from '@/ui/TextButton';
import { Touchable } from '@/ui/Touchable';
import { LormoImages, Palette, Typography } from '@/ui/theme';
import { InputView } from '../InputView';
import { RouteRows } from '../RouteRows';
import { setDestination, setOrigin, startBusScene } from './thunks';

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
        findPlaces={getBusAutoComplete}
        toRow={row}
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

  const renderDayChip = (key: string, daysAhead: number) => {
    const isChosen = addDays(shownToday, daysAhead) === departure;
    return (
      <Touchable
        key={key}
        role="radio"
        state={{ checked: isChosen }}
        onPress={() => setDeparture(addDays(today(), daysAhead))}
        style={[styles.chip, isChosen && styles.chosen]}
      >
        {isChosen && <LormoIcons name="check" size={LormoImages.xsmall} style={{ color: Palette.action }} />}
        <Text style={[styles.chipText, isChosen && { color: Palette.action }]}>{text(key)}</Text>
      </Touchable>
    );
  };
  return (
    <View style={styles.date}>
      <InputView
        icon="calendar"
        label={header}
        value={formatDay(departure, languageCode)}
        onPress={() => setOpen(true)}
      />
      <View role="radiogroup" style={styles.chips}>
        {renderDayChip('BaseToday', 0)}
        {renderDayChip('BaseTomorrow', 1)}
      </View>
      <RangeCalendarModal
        isVisible={isOpen}
        isDeparture
        isSingleDate
        departureDate={departure}
        departureProps={{ header }}
        pastScrollRange={getPastMonths(departure, today(), today())}
        maxDate={getLastSearchDay()}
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
    borderColor: Palette.border,
  },
  chosen: { borderColor: Palette.action, backgroundColor: Palette.highlight },
  chipText: { ...Typography.body, fontWeight: '600' },
});
