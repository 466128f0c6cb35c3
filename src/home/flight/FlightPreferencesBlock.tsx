import { useState } from 'react';
import { StyleSheet, Switch, View } from 'react-native';
import { counted, useText } from '@/core/dictionary';
import { useDispatch, useSelector } from '@/core/state';
import { setNonStop } from '@/criteria/flightForm';
import { LormoIcons } from '@/ui/LormoIcons';
import { Text } from '@/ui/Text';
import { Colors, LormoFonts, LormoImages } from '@/ui/theme';
import { InputView } from '../InputView';
import { PassengerClassModal } from './PassengerClassModal';

export function FlightPreferencesBlock() {
  const dispatch = useDispatch();
  const text = useText();
  const { passengerAndClass, nonStop } = useSelector(({ Home }) => Home.base.homeEntry.searchForm.flight.preferences);
  const [isOpen, open] = useState(false);
  const count = Object.values(passengerAndClass.paxes).reduce((sum, one) => sum + one, 0);
  const label = text('FlightOnlyNonStopFlights');
  return (
    <View>
      <InputView
        icon="person"
        label={text('FlightPassengerInformation') ?? ''}
        value={`${counted(text, count, 'FlightPassenger')} / ${text(passengerAndClass.cabin) ?? ''}`}
        onPress={() => open(true)}
      >
        <LormoIcons name="settings" size={LormoImages.medium} style={{ color: Colors.passive_color }} />
      </InputView>
      <View style={styles.line}>
        <Text style={[styles.label, nonStop && { color: Colors.lormo_red }]}>{label}</Text>
        <Switch
          accessibilityLabel={label}
          value={nonStop}
          trackColor={{ true: Colors.bus_female, false: Colors.grey_4 }}
          thumbColor={nonStop ? Colors.lormo_red : Colors.white}
          onValueChange={() => void dispatch(setNonStop(!nonStop))}
        />
      </View>
      <PassengerClassModal isVisible={isOpen} onCloseListener={() => open(false)} />
    </View>
  );
}

const styles = StyleSheet.create({
  line: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'flex-end',
    gap: 10,
    minHeight: 44,
    marginBottom: 14,
  },
  label: { flexShrink: 1, fontSize: LormoFonts.small, color: Colors.body_text_color },
});
