import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useText } from '@/core/dictionary';
import type { FindPlaces } from '@/criteria/autocomplete';
import { PlacePicker } from '@/criteria/PlacePicker';
import type { GlyphName } from '@/ui/glyphs';
import { LormoIcons } from '@/ui/LormoIcons';
import { Touchable } from '@/ui/Touchable';
import { LormoImages, Palette, Radius } from '@/ui/theme';
import { InputView } from './InputView';

interface Props<Place> {
  readonly icons: readonly [from: GlyphName, to: GlyphName];
  readonly origin: Place;
  readonly destination: Place;
  readonly history: readonly Place[];
  readonly findPlaces: FindPlaces<Place>;
  readonly toRow: (place: Place) => { readonly code?: string; readonly text: string };
  readonly setOrigin: (place: Place) => unknown;
  readonly setDestination: (place: Place) => unknown;
}

/** Origin and destination with a swap button. */
export function RouteRows<Place extends { readonly value: string }>(props: Props<Place>) {
  const { icons, origin, destination, history, findPlaces, toRow, setOrigin, setDestination } = props;
  const text = useText();
  const [openPicker, setOpenPicker] = useState<'origin' | 'destination' | null>(null);
  const from = text('FlightDeparturePoint') ?? '';
  const to = text('FlightArrivalPoint') ?? '';
  return (
    <View style={styles.rows}>
      <InputView
        icon={icons[0]}
        label={from}
        value={origin.value}
        style={styles.row}
        onPress={() => setOpenPicker('origin')}
      />
      <InputView
        icon={icons[1]}
        label={to}
        value={destination.value}
        style={styles.row}
        onPress={() => setOpenPicker('destination')}
      />
      <View pointerEvents="box-none" style={styles.between}>
        <Touchable
          label={text('LabelSwapPlaces')}
          style={styles.swap}
          onPress={() => {
            setOrigin(destination);
            setDestination(origin);
          }}
        >
          <LormoIcons name="swap_vertical" size={LormoImages.medium} style={{ color: Palette.action }} />
        </Touchable>
      </View>
      <PlacePicker
        isVisible={!!openPicker}
        placeHolder={openPicker === 'origin' ? from : to}
        history={history}
        find={findPlaces}
        row={toRow}
        onItemSelected={openPicker === 'origin' ? setOrigin : setDestination}
        onCloseListener={() => setOpenPicker(null)}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  rows: { gap: 12 },
  // Space for the swap button
  row: { paddingRight: 64 },
  between: { position: 'absolute', right: 10, top: 0, bottom: 0, justifyContent: 'center' },
  swap: {
    width: 44,
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: Radius.field,
    backgroundColor: Palette.card,
    boxShadow: '0 2px 8px #21212126',
  },
});
