import { StyleSheet, View } from 'react-native';
import { deadlineText, feeText, isFree, termsText } from '@/basket/hotel/terms';
import { useText } from '@/core/dictionary';
import { CenteredModal } from '@/ui/CenteredModal';
import { Text } from '@/ui/Text';
import { Letters, Space } from '@/ui/theme';
import { type RoomPrice, termsOf } from './allocation';

interface Props {
  readonly price?: RoomPrice;
  readonly isVisible: boolean;
  readonly close: () => unknown;
}
/** Until when a room can be given back for nothing, and what it costs then. */
export function Terms({ price, isVisible, close }: Props) {
  const text = useText();
  const terms = termsOf(price);
  const line = (key: string, value: string) => (
    <Text style={Letters.text}>
      {text(key)}: <Text style={styles.bold}>{value}</Text>
    </Text>
  );
  return (
    <CenteredModal
      isVisible={isVisible}
      closeModal={close}
      title={text(isFree(terms) ? 'HotelHasFreeCancellation' : 'HotelHasNotFreeCancellation')}
      content={
        <View style={styles.content}>
          {terms.kind === 'until' && terms.deadline ? (
            <>
              <Text style={Letters.text}>{text('HotelHasFreeCancellationTextUntilDate')}</Text>
              {line('HotelCancellationDeadline', deadlineText(terms.deadline, text))}
              {line('HotelCancellationAmount', feeText(terms))}
            </>
          ) : (
            <Text style={Letters.text}>
              {termsText(terms, text) ?? text(isFree(terms) ? 'HotelHasFreeCancellationText' : 'HotelCannotRefund')}
            </Text>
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
