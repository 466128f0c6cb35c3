import { StyleSheet, View } from 'react-native';
import { inSentence, useText } from '@/core/dictionary';
import { type Money, showMoney } from '@/refdata/money';
import { Text } from '@/ui/Text';
import { forWords, Letters, Space } from '@/ui/theme';
import type { LiveForm } from './form';
import { countText } from './plans';
import type { Purchase } from './purchase';
import { useSums } from './usePaymentForm';

/** What the card is charged, and why it isn't the price. */
export function PriceTable({ form, purchase }: { readonly form: LiveForm; readonly purchase: Purchase }) {
  const text = useText();
  const { toPay, worth, discount, interest, plan, isByPoints } = useSums(form, purchase);
  const { apart, texts } = purchase;
  const row = (key: string, value: string | undefined, note?: string) => (
    <View accessible style={styles.row}>
      <View style={styles.fill}>
        <Text style={Letters.text}>{text(key)}</Text>
        {!!note && <Text style={Letters.small}>{note}</Text>}
      </View>
      <Text style={[Letters.name, styles.value]}>{value}</Text>
    </View>
  );
  const some = (money?: Money): money is Money => !!money && money.amount > 0;
  const months =
    plan && `${countText(plan.InstallmentCount, plan.BonusInstallmentCount)} ${inSentence(text('PaymentInstallment'))}`;
  return (
    <View style={styles.table}>
      {some(discount) && !isByPoints && row('FlightDiscount', showMoney(discount))}
      {some(worth) && row('PaymentPaymentSummaryPointsUsed', showMoney(worth))}
      {texts.interest && some(interest) && row(texts.interest, showMoney(interest))}
      {row(texts.toPay, toPay && showMoney(toPay), some(interest) ? months : undefined)}
      {apart && row('PaymentPaymentSummaryInsurance', `+ ${showMoney(apart)}`)}
      {apart && <Text style={Letters.small}>{text('PaymentPaymentSummaryInsuranceNotice')}</Text>}
    </View>
  );
}

const styles = StyleSheet.create({
  table: { gap: 8 },
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'flex-start', columnGap: Space.field },
  fill: { flexGrow: 1, flexBasis: forWords(100) },
  value: { marginLeft: 'auto', textAlign: 'right' },
});
