import { StyleSheet, View } from 'react-native';
import { lastFreeDay } from '@/basket/hotel/stay';
import { useText } from '@/core/dictionary';
import { CenteredModal } from '@/ui/CenteredModal';
import { Text } from '@/ui/Text';
import { Letters, Space, ViewCurrency } from '@/ui/theme';
import type { RoomPrice } from './allocation';

interface Props {
  readonly price?: RoomPrice;
  readonly isVisible: boolean;
  readonly close: () => unknown;
}
/** Until when a room can be given back for nothing, and what it costs then. */
export function Terms({ price, isVisible, close }: Props) {
  const text = useText();
  const { CancellationPrice = 0, Deadline, Currency } = price?.CancellationPolicy?.CancellationPenalties ?? {};
  const currency = ViewCurrency(Currency || (price?.RoomPricing.Currency ?? ''));
  const line = (key: string, value: string) => (
    <Text style={Letters.text}>
      {text(key)}: <Text style={styles.bold}>{value}</Text>
    </Text>
  );
  return (
    <CenteredModal
      isVisible={isVisible}
      closeModal={close}
      title={text('HotelHasFreeCancellation')}
      content={
        <View style={styles.content}>
          {CancellationPrice && Deadline ? (
            <>
              <Text style={Letters.text}>{text('HotelHasFreeCancellationTextUntilDate')}</Text>
              {line('HotelCancellationDeadline', `${lastFreeDay(Deadline).split('-').reverse().join('.')} 23:00`)}
              {line('HotelCancellationAmount', `${Math.round(CancellationPrice)} ${currency}`)}
            </>
          ) : (
            <Text style={Letters.text}>{text('HotelHasFreeCancellationText')}</Text>
          )}
        </View>
      }
    />
  );
}

const styles = StyleSheet.create({
  content: { gap: Space.field, marginTop: Space.field },
  bold: { fontWeight: '700' },
});
