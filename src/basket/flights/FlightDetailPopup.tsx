import { useState } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { useText } from '@/core/dictionary';
import { ImageAssets } from '@/ui/ImageAssets';
import { Sheet } from '@/ui/Sheet';
import { SpokenText } from '@/ui/SpokenText';
import { Text } from '@/ui/Text';
import { Corners, Letters, Tones } from '@/ui/theme';
import { FlightSegmentItem } from './FlightSegmentCard';
import type { LegModel } from './legs';
import { ZelviFlightPopup } from './ZelviFlightPopup';

export const FlightDetailLegHeader = ({ flightType, isDeparture }: LegModel['header']) => (
  <View style={styles.header}>
    <View style={styles.pill}>
      <Image
        source={isDeparture ? ImageAssets.departure_flight_icon_white : ImageAssets.return_flight_icon_white}
        resizeMode="contain"
        style={styles.plane}
      />
    </View>
    <Text role="heading" style={styles.type}>
      {flightType}
    </Text>
  </View>
);

export const FlightDetailLegFooter = ({ details, notes }: LegModel['footer']) => (
  <View style={styles.footer}>
    {details.map(({ tag, value }) => (
      <View key={tag} accessible style={styles.row}>
        <Text style={styles.tag}>{tag}</Text>
        {!!value && <SpokenText style={styles.value}>{value}</SpokenText>}
      </View>
    ))}
    {notes
      .filter(({ tag, value }) => tag || value)
      .map(({ tag, value }) => (
        <View key={tag + value} style={styles.note}>
          {!!tag && <Text style={styles.tag}>{tag}</Text>}
          <Text style={styles.noteText}>{value}</Text>
        </View>
      ))}
  </View>
);

interface Props {
  readonly legs?: readonly LegModel[];
  readonly isVisible: boolean;
  readonly closePopup: () => unknown;
}

/** Everything about flights; from it the guarantee of self transfers is explained. */
export function FlightDetailPopup({ legs, isVisible, closePopup }: Props) {
  const text = useText();
  const [explains, setExplains] = useState<'no' | 'next' | 'yes'>('no');
  const openZelviFlight = () => {
    setExplains('next');
    closePopup();
  };
  return (
    <>
      <Sheet
        isVisible={isVisible && !!legs}
        closeModal={closePopup}
        title={text('FlightDetails')}
        onModalHide={() => setExplains((state) => (state === 'next' ? 'yes' : state))}
      >
        {legs?.map(({ header, segments, footer }) => (
          <View key={header.flightType}>
            <FlightDetailLegHeader {...header} />
            {segments.map((segment, index) => (
              <FlightSegmentItem key={index} {...segment} openZelviFlight={openZelviFlight} />
            ))}
            <FlightDetailLegFooter {...footer} />
          </View>
        ))}
      </Sheet>
      <ZelviFlightPopup isVisible={explains === 'yes'} closePopup={() => setExplains('no')} />
    </>
  );
}

const styles = StyleSheet.create({
  header: { flexDirection: 'row', alignItems: 'center', gap: 12, height: 56 },
  pill: { paddingHorizontal: 14, paddingVertical: 6, borderRadius: 14, backgroundColor: Tones.action },
  plane: { width: 18, height: 16 },
  type: { ...Letters.name, fontWeight: '700' },
  footer: { gap: 10, marginBottom: 16, padding: 14, borderRadius: Corners.card, backgroundColor: Tones.ground },
  // A value that finds no room beside its name stands below it
  row: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 12 },
  tag: { ...Letters.text, maxWidth: '100%', fontWeight: '700' },
  value: { ...Letters.text, maxWidth: '100%', marginLeft: 'auto', textAlign: 'right' },
  note: { gap: 4, padding: 10, borderRadius: Corners.field, backgroundColor: Tones.blank },
  noteText: Letters.text,
});
