import { StyleSheet, View } from 'react-native';
import { useText } from '@/core/dictionary';
import { useDispatch, useSelector } from '@/core/state';
import { setOneWay, setRoundTrip } from '@/criteria/flightForm';
import { InlineCheckBox } from '@/ui/Checkbox';
import { Colors, LormoFonts } from '@/ui/theme';

export function TripTypeSelector() {
  const dispatch = useDispatch();
  const text = useText();
  const isRoundTrip = useSelector(({ Home }) => Home.base.homeEntry.searchForm.flight.tripType.roundTrip.isSelected);
  const radio = (key: string, checked: boolean, choose: typeof setOneWay) => (
    <InlineCheckBox
      title={text(key)}
      checked={checked}
      isRadio
      uncheckedColor={Colors.passive_color}
      size={20}
      textStyle={[styles.text, checked && styles.on]}
      onPress={() => dispatch(choose())}
    />
  );
  return (
    <View role="radiogroup" style={styles.row}>
      {radio('FlightOneWay', !isRoundTrip, setOneWay)}
      {radio('FlightRoundTrip', isRoundTrip, setRoundTrip)}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 28, minHeight: 52, alignItems: 'center' },
  text: { marginLeft: 6, fontSize: LormoFonts.small_2, color: Colors.passive_color },
  on: { fontWeight: '700', color: Colors.lormo_red },
});
