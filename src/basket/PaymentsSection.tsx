import { StyleSheet, View } from 'react-native';
import { useText } from '@/core/dictionary';
import { oneLine } from '@/ui/oneLine';
import { SummarySection } from '@/ui/SummarySection';
import { Text } from '@/ui/Text';
import { forWords, Letters, Space, Tones } from '@/ui/theme';
import type { PaymentRow } from './payments';

/** How it was paid: by cards and by points; nothing where the company collects the fare itself. */
export function PaymentsSection({ payments }: { readonly payments: readonly PaymentRow[] }) {
  const text = useText();
  if (!payments.length) return null;
  return (
    <SummarySection title={text('PaymentPaymentInformation')} icon="credit_card">
      {payments.map((payment, index) => (
        <View key={index} style={[styles.payment, index > 0 && styles.next]}>
          <View style={styles.start}>
            <Text style={[Letters.text, styles.bold]}>{payment.type}</Text>
            <Text style={styles.quiet}>{payment.date}</Text>
            {!!payment.installmentValue && <Text style={styles.quiet}>{payment.installmentValue}</Text>}
          </View>
          <View style={styles.end}>
            {!!payment.name && (
              <Text numberOfLines={1} style={styles.quiet}>
                {payment.name}
              </Text>
            )}
            {!!payment.cardNumber && <Text style={styles.quiet}>{payment.cardNumber}</Text>}
            {!!payment.usedLormoPoint && <Text style={[styles.quiet, styles.right]}>{payment.usedLormoPoint}</Text>}
            <Text style={[Letters.text, styles.right]}>
              {`${text('PaymentPaidAmount') ?? ''}: `}
              <Text style={styles.bold}>{oneLine(payment.amount)}</Text>
            </Text>
          </View>
        </View>
      ))}
    </SummarySection>
  );
}

const styles = StyleSheet.create({
  payment: { flexDirection: 'row', flexWrap: 'wrap', gap: Space.field },
  next: { paddingTop: Space.field, borderTopWidth: 1, borderColor: Tones.line },
  start: { flexGrow: 1, flexBasis: forWords(110), gap: 2 },
  // What is left beside the dates, so that a sum keeps to its line
  end: { flexGrow: 99, flexBasis: forWords(130), gap: 2, alignItems: 'flex-end' },
  right: { textAlign: 'right' },
  bold: { fontWeight: '700' },
  quiet: { ...Letters.small, color: Tones.quiet },
});
