import { StyleSheet, View } from 'react-native';
import { lowerFirstLetter, useText } from '@/core/dictionary';
import { formatMoney, type Money } from '@/refdata/money';
import { Text } from '@/ui/Text';
import { Spacing, scaleWithFont, Typography } from '@/ui/theme';
import type { ObservableForm } from './form';
import { formatInstallmentCount } from './plans';
import type { Purchase } from './purchase';
import { usePaymentTotals } from './usePaymentForm';

/** Breaks down the amount that the card is charged. */
export function PriceTable({ form, purchase }: { readonly form: ObservableForm; readonly purchase: Purchase }) {
  const text = useText();
  const { toPay, worth, discount, interest, plan, isByPoints } = usePaymentTotals(form, purchase);
  const { insuranceCharge, refund, texts } = purchase;
  const row = (key: string, value: string | undefined, note?: string) => (
    <View accessible style={styles.row}>
      <View style={styles.fill}>
        <Text style={Typography.body}>{text(key)}</Text>
        {!!note && <Text style={Typography.caption}>{note}</Text>}
      </View>
      <Text style={[Typography.headline, styles.value]}>{value}</Text>
    </View>
  );
  const isPositive = (money?: Money): money is Money => !!money && money.amount > 0;
  const months =
    plan &&
    `${formatInstallmentCount(plan.InstallmentCount, plan.BonusInstallmentCount)} ${lowerFirstLetter(text('PaymentInstallment'))}`;
  return (
    <View style={styles.table}>
      {isPositive(discount) && !isByPoints && row('FlightDiscount', formatMoney(discount))}
      {isPositive(worth) && row('PaymentPaymentSummaryPointsUsed', formatMoney(worth))}
      {texts.interest && isPositive(interest) && row(texts.interest, formatMoney(interest))}
      {refund
        ? row('PaymentAmountBack', formatMoney(refund))
        : row(texts.toPay, toPay && formatMoney(toPay), isPositive(interest) ? months : undefined)}
      {insuranceCharge && row('PaymentPaymentSummaryInsurance', `+ ${formatMoney(insuranceCharge)}`)}
      {insuranceCharge && <Text style={Typography.caption}>{text('PaymentPaymentSummaryInsuranceNotice')}</Text>}
    </View>
  );
}

const styles = StyleSheet.create({
  table: { gap: 8 },
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'flex-start', columnGap: Spacing.field },
  fill: { flexGrow: 1, flexBasis: scaleWithFont(100) },
  value: { marginLeft: 'auto', textAlign: 'right' },
});
