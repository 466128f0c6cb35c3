import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useText } from '@/core/dictionary';
import type { FindPlaces } from '@/criteria/autocomplete';
import { PlacePicker } from '@/criteria/PlacePicker';
import { LormoIcons } from '@/ui/LormoIcons';
import { Touch } from '@/ui/Touch';
import { Colors, LormoImages } from '@/ui/theme';
import { InputView } from './InputView';

interface Props<Place> {
  readonly origin: Place;
  readonly destination: Place;
  readonly history: readonly Place[];
  readonly find: FindPlaces<Place>;
  readonly row: (place: Place) => { readonly code?: string; readonly text: string };
  readonly setOrigin: (place: Place) => unknown;
  readonly setDestination: (place: Place) => unknown;
}

/** From and to, with a button that swaps them. */
export function RouteRows<Place extends { readonly value: string }>(props: Props<Place>) {
  const { origin, destination, history, find, row, setOrigin, setDestination } = props;
  const text = useText();
  const [open, setOpen] = useState<'origin' | 'destination' | null>(null);
  const from = text('FlightDeparturePoint') ?? '';
  const to = text('FlightArrivalPoint') ?? '';
  return (
    <View>
      <InputView icon="departures" label={from} value={origin.value} onPress={() => setOpen('origin')} />
      <InputView icon="arrival" label={to} value={destination.value} onPress={() => setOpen('destination')} />
      <Touch
        label={text('LabelSwapPlaces')}
        style={styles.swap}
        onPress={() => {
          setOrigin(destination);
          setDestination(origin);
        }}
      >
        <LormoIcons name="swap_vertical" size={LormoImages.medium} style={{ color: Colors.lormo_red }} />
      </Touch>
      <PlacePicker
        isVisible={!!open}
        placeHolder={open === 'origin' ? from : to}
        history={history}
        find={find}
        row={row}
        onItemSelected={open === 'origin' ? setOrigin : setDestination}
        onCloseListener={() => setOpen(null)}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  swap: {
    position: 'absolute',
    right: 14,
    top: 38,
    width: 44,
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 8,
    backgroundColor: Colors.white,
    boxShadow: '0 2px 8px #21212126',
  },
});
