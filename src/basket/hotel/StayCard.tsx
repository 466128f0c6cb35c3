import { StyleSheet, View } from 'react-native';
import { counted, useText } from '@/core/dictionary';
import { showMoney } from '@/refdata/money';
import { PrimaryInfo, Success } from '@/ui/InfoBox';
import { Text } from '@/ui/Text';
import { Corners, Letters, Space, Tones } from '@/ui/theme';
import type { Stay } from './stay';
import { isFree, termsText } from './terms';

/** The stay that is being booked: where, when, for whom and on what terms. */
export function StayCard({ stay }: { readonly stay: Stay }) {
  const text = useText();
  const plain = stay.terms.kind === 'free' ? undefined : text('HotelHasNotFreeCancellation');
  const terms = stay.closed ? text(stay.closed) : (termsText(stay.terms, text) ?? plain);
  const { hotelName, address, roomName, board, checkIn, checkOut, nights, adults, children, tax } = stay;
  const day = (key: string, date: string) => (
    <View accessible style={styles.day}>
      <Text style={styles.small}>{text(key)}</Text>
      <Text style={Letters.name}>{date}</Text>
    </View>
  );
  const counts = [
    counted(text, nights, 'FlightNight'),
    ...(stay.rooms.length > 1 ? [counted(text, stay.rooms.length, 'HotelRoom')] : []),
    counted(text, adults, 'FlightAdult'),
    ...(children > 0 ? [counted(text, children, 'FlightChild')] : []),
  ];
  return (
    <View style={styles.card}>
      <View>
        <Text role="heading" style={Letters.title}>
          {hotelName}
        </Text>
        {!!address && <Text style={styles.quiet}>{address}</Text>}
      </View>
      <Text style={Letters.text}>
        <Text style={styles.bold}>{roomName}</Text>
        {!!roomName && !!board && ' · '}
        {board}
      </Text>
      <View style={styles.days}>
        {day('HotelCheckinDate', checkIn)}
        {day('HotelCheckoutDate', checkOut)}
      </View>
      <Text style={Letters.text}>{counts.join(' · ')}</Text>
      {!stay.closed && isFree(stay.terms) && <Success text={text('HotelHasFreeCancellation')} />}
      {!!terms && <PrimaryInfo text={terms} />}
      {stay.restrictions.map((restriction) => (
        <PrimaryInfo key={restriction} text={restriction} />
      ))}
      {tax && <PrimaryInfo text={`${text('HotelAccommodationTaxText') ?? ''}: ${showMoney(tax)}`} />}
    </View>
  );
}

const styles = StyleSheet.create({
  card: { gap: Space.field, padding: Space.edge, borderRadius: Corners.card, backgroundColor: Tones.card },
  small: { ...Letters.small, color: Tones.quiet },
  quiet: { ...Letters.text, color: Tones.quiet },
  bold: { fontWeight: '700' },
  // Long names of months stand below each other
  days: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    gap: Space.field,
    padding: Space.field,
    borderRadius: Corners.field,
    backgroundColor: Tones.ground,
  },
  day: { flexGrow: 1, minWidth: '45%', maxWidth: '100%', gap: 2 },
});
