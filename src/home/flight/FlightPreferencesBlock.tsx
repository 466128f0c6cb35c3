/*
 * Shows the passenger count with the cabin class, and a switch for non-stop flights, all taken
 * from the preferences of the flight form. The first row opens PassengerClassModal, which writes
 * its result to the form itself, so the new values come back through useSearchForm and not through
 * a callback. The switch has no confirming step: a press dispatches the opposite of the stored
 * value at once.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { formatCount, useText } from '@/core/dictionary';
import { useDispatch } from '@/core/state';
import { setNonStop } from '@/criteria/flightForm';
import { countPassengers } from '@/criteria/passengers';
import { useSearchForm } from '@/criteria/searchForm';
import { LormoIcons } from '@/ui/LormoIcons';
import { Text } from '@/ui/Text';
import { Touchable } from '@/ui/Touchable';
import { LormoImages, Palette, Typography } from '@/ui/theme';
import { InputView } from '../InputView';
import { PassengerClassModal } from './PassengerClassModal';

export function FlightPreferencesBlock() {
  const dispatch = useDispatch();
  const text = useText();
  // The cabin is held as a text key, so it is looked up with text() each time it is shown.
  const { passengerAndClass, nonStop } = useSearchForm(({ flight }) => flight.preferences);
  const [isOpen, setOpen] = useState(false);
  const count = countPassengers(passengerAndClass.paxes);
  return (
    <View>
      <InputView
        icon="person"
        label={text('FlightPassengerInformation') ?? ''}
        value={`${formatCount(text, count, 'FlightPassenger')} / ${text(passengerAndClass.cabin) ?? ''}`}
        onPress={() => setOpen(true)}
      >
        <LormoIcons name="settings" size={LormoImages.medium} style={{ color: Palette.muted }} />
      </InputView>
      <Touchable
        role="switch"
        state={{ checked: nonStop }}
        onPress={() => void dispatch(setNonStop(!nonStop))}
        style={styles.line}
      >
        <Text style={styles.label}>{text('FlightOnlyNonStopFlights')}</Text>
        <View style={[styles.track, nonStop && styles.on]}>
          <View style={styles.thumb} />
        </View>
      </Touchable>
      <PassengerClassModal isVisible={isOpen} onCloseListener={() => setOpen(false)} />
    </View>
  );
}

/**
 * The switch is drawn by layout alone. Inside the 44 wide track with 3 padding, 38 remain for the
 * 20 wide thumb, so flex-end moves it 18 to the right. The radius of 13 is half the track's height
 * of 26, which is 20 plus twice 3.
 */
const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 12, minHeight: 48 },
  label: { ...Typography.body, flexShrink: 1 },
  track: { flexDirection: 'row', width: 44, padding: 3, borderRadius: 13, backgroundColor: Palette.disabled },
  on: { justifyContent: 'flex-end', backgroundColor: Palette.action },
  thumb: { width: 20, height: 20, borderRadius: 10, backgroundColor: Palette.card },
});
