import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useText } from '@/core/dictionary';
import type { FindPlaces } from '@/criteria/autocomplete';
import { PlacePicker } from '@/criteria/PlacePicker';
import type { GlyphName } from '@/ui/glyphs';
import { LormoIcons } from '@/ui/LormoIcons';
import { Touch } from '@/ui/Touch';
import { Corners, LormoImages, Tones } from '@/ui/theme';
import { InputView } from './InputView';

interface Props<Place> {
  readonly icons: readonly [from: GlyphName, to: GlyphName];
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
  const { icons, origin, destination, history, find, row, setOrigin, setDestination } = props;
  const text = useText();
  const [open, setOpen] = useState<'origin' | 'destination' | null>(null);
  const from = text('FlightDeparturePoint') ?? '';
  const to = text('FlightArrivalPoint') ?? '';
  return (
    <View style={styles.rows}>
      <InputView
        icon={icons[0]}
        label={from}
        value={origin.value}
        style={styles.row}
        onPress={() => setOpen('origin')}
      />
      <InputView
        icon={icons[1]}
        label={to}
        value={destination.value}
        style={styles.row}
        onPress={() => setOpen('destination')}
      />
      <View pointerEvents="box-none" style={styles.between}>
        <Touch
          label={text('LabelSwapPlaces')}
          style={styles.swap}
          onPress={() => {
            setOrigin(destination);
            setDestination(origin);
          }}
        >
          <LormoIcons name="swap_vertical" size={LormoImages.medium} style={{ color: Tones.action }} />
        </Touch>
      </View>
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
  rows: { gap: 12 },
  // Room for the button that stands between them
  row: { paddingRight: 64 },
  between: { position: 'absolute', right: 10, top: 0, bottom: 0, justifyContent: 'center' },
  swap: {
    width: 44,
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: Corners.field,
    backgroundColor: Tones.card,
    boxShadow: '0 2px 8px #21212126',
  },
});
