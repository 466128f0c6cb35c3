import { StyleSheet, View } from 'react-native';
import { formatCount, useText } from '@/core/dictionary';
import { formatMoney } from '@/refdata/money';
import { PrimaryInfo, Success } from '@/ui/InfoBox';
import { Text } from '@/ui/Text';
import { Palette, Radius, Spacing, Typography } from '@/ui/theme';
import { formatCancellationCost, isFreeToCancel } from './cancellationCost';
import type { Stay } from './stay';

/** The stay to book, with its dates, guests and cancellation terms. */
export function StayCard({ stay }: { readonly stay: Stay }) {
  const text = useText();
  const { terms } = stay;
  const conditionsKey = stay.cannotCancelKey ?? (terms?.kind === 'all' ? 'HotelHasNotFreeCancellation' : undefined);
  const conditions = conditionsKey ? text(conditionsKey) : terms && formatCancellationCost(terms, text);
  const { hotelName, address, roomName, board, checkIn, checkOut, nights, adults, children, tax } = stay;
  const day = (key: string, date: string) => (
    <View accessible style={styles.day}>
      <Text style={styles.small}>{text(key)}</Text>
      <Text style={Typography.headline}>{date}</Text>
    </View>
  );
  const counts = [
    formatCount(text, nights, 'FlightNight'),
    // Only stays booked elsewhere
    ...(stay.rooms.length > 1 ? [formatCount(text, stay.rooms.length, 'HotelRoom')] : []),
    formatCount(text, adults, 'FlightAdult'),
    ...(children > 0 ? [formatCount(text, children, 'FlightChild')] : []),
  ];
  return (
    <View style={styles.card}>
      <View>
        <Text role="heading" style={Typography.title}>
          {hotelName}
        </Text>
        {!!address && <Text style={styles.quiet}>{address}</Text>}
      </View>
      <Text style={Typography.body}>
        <Text style={styles.bold}>{roomName}</Text>
        {!!roomName && !!board && ' · '}
        {board}
      </Text>
      <View style={styles.days}>
        {day('HotelCheckinDate', checkIn)}
        {day('HotelCheckoutDate', checkOut)}
      </View>
      <Text style={Typography.body}>{counts.join(' · ')}</Text>
      {!stay.cannotCancelKey && terms && isFreeToCancel(terms) && <Success text={text('HotelHasFreeCancellation')} />}
      {!!conditions && <PrimaryInfo text={conditions} />}
      {stay.restrictions.map((restriction) => (
        <PrimaryInfo key={restriction} text={restriction} />
      ))}
      {tax && <PrimaryInfo text={`${text('HotelAccommodationTaxText') ?? ''}: ${formatMoney(tax)}`} />}
    </View>
  );
}

const styles = StyleSheet.create({
  card: { gap: Spacing.field, padding: Spacing.edge, borderRadius: Radius.card, backgroundColor: Palette.card },
  small: { ...Typography.caption, color: Palette.muted },
  quiet: { ...Typography.body, color: Palette.muted },
  bold: { fontWeight: '700' },
  // Wraps if long month names don't fit
  days: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    gap: Spacing.field,
    padding: Spacing.field,
    borderRadius: Radius.field,
    backgroundColor: Palette.background,
  },
  day: { flexGrow: 1, minWidth: '45%', maxWidth: '100%', gap: 2 },
});
