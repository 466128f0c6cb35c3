import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useText } from '@/core/dictionary';
import { SummarySection } from '@/ui/SummarySection';
import { Text } from '@/ui/Text';
import { forWords, Letters, Tones } from '@/ui/theme';
import { CopyCode } from '../CopyCode';
import type { Stay } from './stay';
import { isFree, termsText } from './terms';

const Fact = ({ titleKey, children }: { readonly titleKey: string; readonly children: ReactNode }) => (
  <View accessible={typeof children === 'string'}>
    <Text style={styles.small}>{useText()(titleKey)}:</Text>
    {typeof children === 'string' ? <Text style={Letters.name}>{children}</Text> : children}
  </View>
);

/** A booked stay, as one shows it at the reception, and on what terms it can be cancelled. */
export function StaySections({ stay }: { readonly stay: Stay }) {
  const text = useText();
  const { hotelName, roomName, board, code, checkIn, checkOut, place, terms, cancellationText } = stay;
  const room = [roomName, board].filter(Boolean).join(' · ');
  const conditions = stay.closed
    ? text(stay.closed)
    : (termsText(terms, text) ??
      cancellationText ??
      text(isFree(terms) ? 'HotelHasFreeCancellation' : 'HotelHasNotFreeCancellation'));
  return (
    <>
      <SummarySection title={text('HotelReservationInformation')} icon="hotel">
        <Fact titleKey="HotelHotelName">{hotelName}</Fact>
        {!!room && <Fact titleKey="HotelRoom">{room}</Fact>}
        {!!code && (
          <Fact titleKey="HotelReservationCode">
            <View style={styles.code}>
              <CopyCode code={code} notice="HotelHotelCopy" />
            </View>
          </Fact>
        )}
        <Fact titleKey="HotelCheckinDate">{checkIn}</Fact>
        <Fact titleKey="HotelCheckoutDate">{checkOut}</Fact>
        {!!place && <Fact titleKey="HotelHotelLocation">{place}</Fact>}
      </SummarySection>
      <SummarySection title={text('HotelCancellationInfoTitle')} icon="cancel_guard">
        <Text style={Letters.text}>{conditions}</Text>
      </SummarySection>
    </>
  );
}

const styles = StyleSheet.create({
  small: { ...Letters.small, color: Tones.quiet },
  // The copy button is taller than what one sees of it
  code: { marginVertical: Math.min(0, (forWords(Letters.name.lineHeight) - 44) / 2) },
});
