import { ScrollView, StyleSheet, View } from 'react-native';
import { useText } from '@/core/dictionary';
import { useDispatch, useSelector } from '@/core/state';
import { BaseScreen } from '@/ui/BaseScreen';
import { Checkbox } from '@/ui/Checkbox';
import { FootBar } from '@/ui/FootBar';
import { ScreenHeader } from '@/ui/ScreenHeader';
import { Colors, Letters } from '@/ui/theme';
import { useModel } from '@/ui/useModel';
import { applyButtonPressed } from '../filters/steps';
import type { FlightSort } from '../slice';
import { getValue, SortTypes } from '../sort';

const { PRICE_LH, PRICE_HL, TOTAL_JOURNEY_TIME, AIRLINE_COMPANY, ...times } = SortTypes;
const { DEPARTURE_DEPART_EL, DEPARTURE_DEPART_LE, DEPARTURE_ARRIVE_EL, DEPARTURE_ARRIVE_LE } = times;
const { RETURN_DEPART_EL, RETURN_DEPART_LE, RETURN_ARRIVE_EL, RETURN_ARRIVE_LE } = times;
const departures = [DEPARTURE_DEPART_EL, DEPARTURE_DEPART_LE, DEPARTURE_ARRIVE_EL, DEPARTURE_ARRIVE_LE];
const returns = [RETURN_DEPART_EL, RETURN_DEPART_LE, RETURN_ARRIVE_EL, RETURN_ARRIVE_LE];

/** Both lists store the ids of departures; only the titles differ. */
const choices = (isDepartureSort: boolean) =>
  [PRICE_LH, PRICE_HL, ...departures, TOTAL_JOURNEY_TIME, AIRLINE_COMPANY].map((type) => ({
    id: type.id,
    type: isDepartureSort ? type : (returns[departures.indexOf(type)] ?? type),
  }));

interface Inputs {
  readonly sort: FlightSort;
  readonly isDepartureSort: boolean;
}
const Model = ({ sort, isDepartureSort }: Inputs) => ({
  selectedItemId: isDepartureSort ? sort.departureSortType : sort.returnSortType,
});

/** The order of the list that is on show; going back without "apply" changes nothing. */
export function FlightSortScreen() {
  const dispatch = useDispatch();
  const text = useText();
  const sort = useSelector(({ Flight }) => Flight.search.filterAndSort.sort);
  const isDepartureSort = useSelector(({ Flight }) => {
    const { results, chosenFlights } = Flight.search.base;
    return !(results?.isRoundTrip && chosenFlights.departure);
  });
  const [{ selectedItemId }, patch] = useModel(Model, { sort, isDepartureSort });
  return (
    <View style={styles.screen}>
      <ScreenHeader titleKey="FlightMakeFlightOrder" />
      <BaseScreen>
        <ScrollView role="radiogroup" style={styles.fill}>
          {choices(isDepartureSort).map(({ id, type }) => (
            <Checkbox
              key={id}
              title={getValue(type, text)}
              checked={id === selectedItemId}
              isRadio
              uncheckedColor={Colors.grey_6}
              size={24}
              parentStyle={styles.row}
              wrapperStyle={styles.choice}
              textStyle={[styles.title, id === selectedItemId && styles.selected]}
              onPress={() => patch({ selectedItemId: id })}
            />
          ))}
        </ScrollView>
        <FootBar
          text={text('FlightFilterApply')}
          onPress={() => dispatch(applyButtonPressed(selectedItemId, isDepartureSort))}
        />
      </BaseScreen>
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Colors.white },
  fill: { flex: 1 },
  row: { alignItems: 'stretch', borderBottomWidth: 1, borderBottomColor: Colors.grey_3 },
  choice: { minHeight: 56, paddingHorizontal: 20, gap: 14 },
  title: Letters.text,
  selected: { fontWeight: '600' },
});
