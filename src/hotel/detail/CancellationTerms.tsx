import { StyleSheet, View } from 'react-native';
import { formatCancellationCost, formatDeadline, formatFee, isFreeToCancel } from '@/basket/hotel/cancellationCost';
import type { RoomPrice } from '@/basket/hotel/stay';
import { useText } from '@/core/dictionary';
import { CenteredModal } from '@/ui/CenteredModal';
import { Text } from '@/ui/Text';
import { Spacing, Typography } from '@/ui/theme';
import { getCancellationCost } from './allocation';

interface Props {
  readonly price?: RoomPrice;
  readonly isVisible: boolean;
  readonly onClose: () => unknown;
}
export function CancellationTerms({ price, isVisible, onClose }: Props) {
  const text = useText();
  const terms = getCancellationCost(price);
  const line = (key: string, value: string) => (
    <Text style={Typography.body}>
      {text(key)}: <Text style={styles.bold}>{value}</Text>
    </Text>
  );
  return (
    <CenteredModal
      isVisible={isVisible}
      closeModal={onClose}
      title={text(isFreeToCancel(terms) ? 'HotelHasFreeCancellation' : 'HotelHasNotFreeCancellation')}
      content={
        <View style={styles.content}>
          {terms.kind === 'until' && terms.deadline ? (
            <>
              <Text style={Typography.body}>{text('HotelHasFreeCancellationTextUntilDate')}</Text>
              {line('HotelCancellationDeadline', formatDeadline(terms.deadline, text))}
              {line('HotelCancellationAmount', formatFee(terms))}
            </>
          ) : (
            <Text style={Typography.body}>
              {formatCancellationCost(terms, text) ??
                text(isFreeToCancel(terms) ? 'HotelHasFreeCancellationText' : 'HotelCannotRefund')}
            </Text>
          )}
        </View>
      }
    />
  );
}

const styles = StyleSheet.create({
  content: { gap: Spacing.field, marginTop: Spacing.field },
  bold: { fontWeight: '700' },
});
