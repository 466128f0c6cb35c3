import { StyleSheet, View } from 'react-native';
import { useText } from '@/core/dictionary';
import { SummarySection } from '@/ui/SummarySection';
import { Text } from '@/ui/Text';
import { Palette, Spacing, scaleWithFont, Typography } from '@/ui/theme';
import { toNonBreaking } from '@/ui/toNonBreaking';
import type { PaymentRow } from './payments';

/** Card and point payments; hidden if the bus company collects the fare itself. */
export function PaymentsSection({ payments }: { readonly payments: readonly PaymentRow[] }) {
  const text = useText();
  if (!payments.length) return null;
  return (
    <SummarySection title={text('PaymentPaymentInformation')} icon="credit_card">
      {payments.map((payment, index) => (
        <View key={index} style={[styles.payment, index > 0 && styles.next]}>
          <View style={styles.start}>
            <Text style={[Typography.body, styles.bold]}>{payment.type}</Text>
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
            {!!payment.amount && (
              <Text style={[Typography.body, styles.right]}>
                {`${text('PaymentPaidAmount') ?? ''}: `}
                <Text style={styles.bold}>{toNonBreaking(payment.amount)}</Text>
              </Text>
            )}
          </View>
        </View>
      ))}
    </SummarySection>
  );
}

const styles = StyleSheet.create({
  payment: { flexDirection: 'row', flexWrap: 'wrap', gap: Spacing.field },
  next: { paddingTop: Spacing.field, borderTopWidth: 1, borderColor: Palette.divider },
  // Fits "Kartenzahlung", also on wide screens, which have larger fonts
  start: { flexGrow: 1, flexBasis: scaleWithFont(8 * Typography.body.fontSize), gap: 2 },
  // Takes the remaining width, so that amounts stay on one line
  end: { flexGrow: 99, flexBasis: scaleWithFont(130), gap: 2, alignItems: 'flex-end' },
  right: { textAlign: 'right' },
  bold: { fontWeight: '700' },
  quiet: { ...Typography.caption, color: Palette.muted },
});
