import { useState } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { useText } from '@/core/dictionary';
import { ImageAssets } from '@/ui/ImageAssets';
import { Sheet } from '@/ui/Sheet';
import { SpokenText } from '@/ui/SpokenText';
import { Text } from '@/ui/Text';
import { Palette, Radius, Typography } from '@/ui/theme';
import { FlightSegmentItem } from './FlightSegmentCard';
import type { LegModel } from './legs';
import { ZelviFlightPopup } from './ZelviFlightPopup';

const FlightDetailLegHeader = ({ flightType, isDeparture }: LegModel['header']) => (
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

const FlightDetailLegFooter = ({ details, notes }: LegModel['footer']) => (
  <View style={styles.footer}>
    {details.map(({ tag, value }, index) => (
      <View key={index} accessible style={styles.row}>
        <Text style={styles.tag}>{tag}</Text>
        {!!value && <SpokenText style={styles.value}>{value}</SpokenText>}
      </View>
    ))}
    {notes
      .filter(({ tag, value }) => tag || value)
      .map(({ tag, value }, index) => (
        <View key={index} style={styles.note}>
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

/** Flight details, with a link to the explanation of self transfers. */
export function FlightDetailPopup({ legs, isVisible, closePopup }: Props) {
  const text = useText();
  const [explanation, setExplanation] = useState<'closed' | 'next' | 'open'>('closed');
  const openZelviFlight = () => {
    setExplanation('next');
    closePopup();
  };
  return (
    <>
      <Sheet
        isVisible={isVisible && !!legs}
        closeModal={closePopup}
        title={text('FlightDetails')}
        onModalHide={() => setExplanation((state) => (state === 'next' ? 'open' : state))}
      >
        {legs?.map(({ header, segments, footer }, legIndex) => (
          <View key={legIndex}>
            <FlightDetailLegHeader {...header} />
            {segments.map((segment, index) => (
              <FlightSegmentItem key={index} {...segment} openZelviFlight={openZelviFlight} />
            ))}
            <FlightDetailLegFooter {...footer} />
          </View>
        ))}
      </Sheet>
      <ZelviFlightPopup isVisible={explanation === 'open'} closePopup={() => setExplanation('closed')} />
    </>
  );
}

const styles = StyleSheet.create({
  header: { flexDirection: 'row', alignItems: 'center', gap: 12, height: 56 },
  pill: { paddingHorizontal: 14, paddingVertical: 6, borderRadius: 14, backgroundColor: Palette.action },
  plane: { width: 18, height: 16 },
  type: { ...Typography.headline, fontWeight: '700' },
  footer: { gap: 10, marginBottom: 16, padding: 14, borderRadius: Radius.card, backgroundColor: Palette.background },
  // Long values wrap below their label
  row: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 12 },
  tag: { ...Typography.body, maxWidth: '100%', fontWeight: '700' },
  value: { ...Typography.body, maxWidth: '100%', marginLeft: 'auto', textAlign: 'right' },
  note: { gap: 4, padding: 10, borderRadius: Radius.field, backgroundColor: Palette.placeholder },
  noteText: Typography.body,
});
