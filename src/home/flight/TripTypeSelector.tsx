/*
 * Offers one-way and round trip as two radio buttons. Both follow from the single isRoundTrip
 * flag, so exactly one is checked. The flag can also change from outside, as when FlightDateBlock
 * takes a return date, and the buttons then follow the form.
 */
import { StyleSheet, View } from 'react-native';
import { useText } from '@/core/dictionary';
import { useDispatch } from '@/core/state';
import { setOneWay, setRoundTrip } from '@/criteria/flightForm';
import { useSearchForm } from '@/criteria/searchForm';
import { InlineCheckBox } from '@/ui/Checkbox';
import { Palette, Typography } from '@/ui/theme';

export function TripTypeSelector() {
  const dispatch = useDispatch();
  const text = useText();
  const isRoundTrip = useSearchForm(({ flight }) => flight.tripType.roundTrip.isSelected);
  // Takes the action creator itself and calls it on press, so that nothing is dispatched during
  // render.
  const renderRadio = (key: string, checked: boolean, choose: typeof setOneWay) => (
    <InlineCheckBox
      title={text(key)}
      checked={checked}
      isRadio
      size={20}
      textStyle={[styles.text, checked && styles.on]}
      onPress={() => dispatch(choose())}
    />
  );
  return (
    <View role="radiogroup" style={styles.row}>
      {renderRadio('FlightOneWay', !isRoundTrip, setOneWay)}
      {renderRadio('FlightRoundTrip', isRoundTrip, setRoundTrip)}
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignContent: 'center',
    alignItems: 'center',
    columnGap: 28,
    rowGap: 18,
    minHeight: 32,
  },
  text: { ...Typography.body, marginLeft: 6 },
  on: { fontWeight: '700', color: Palette.action },
});
