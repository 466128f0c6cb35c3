import { StyleSheet, View } from 'react-native';
import { useText } from '@/core/dictionary';
import { showMoney } from '@/refdata/money';
import { SummarySection } from '@/ui/SummarySection';
import { Text } from '@/ui/Text';
import { forWords, Letters, Space } from '@/ui/theme';
import { InsuranceCard } from './InsuranceCard';
import type { TravelInsuranceInfoModel } from './policy';
import { RefundInsuranceCard } from './RefundInsuranceCard';
import type { RefundInsuranceModel } from './refund';
import { insuranceTitles } from './titles';

interface Props {
  readonly product: 'flight' | 'bus';
  readonly refund: RefundInsuranceModel;
  readonly travel?: TravelInsuranceInfoModel;
  /** Flight tickets tell what became of a policy, others only of one that was issued. */
  readonly showsEveryPolicy?: boolean;
}
/** The insurances that were bought; nothing without any. */
export function InsuranceSection({ product, refund, travel, showsEveryPolicy }: Props) {
  const text = useText();
  const policy = travel?.statusText && (travel.isValid || showsEveryPolicy) ? travel : undefined;
  if (!policy && !refund.isSelected) return null;
  return (
    <SummarySection title={text(insuranceTitles[product])} icon="umbrella">
      {policy && <Policy {...policy} />}
      {refund.isSelected && <RefundInsuranceCard product={product} offer={refund} isSelected />}
    </SummarySection>
  );
}

function Policy({ isValid, names, policyNumber, price, statusText }: TravelInsuranceInfoModel) {
  const text = useText();
  const row = (key: string, value: string) => (
    <View accessible style={styles.row}>
      <Text style={[Letters.text, styles.tag]}>{text(key)}</Text>
      <Text style={[Letters.text, styles.value]}>{value}</Text>
    </View>
  );
  return (
    <InsuranceCard title={text('ShoppingTravelInsurance')} isSelected={isValid}>
      {isValid && (
        <>
          {row('ShoppingInsuredPassengers', names)}
          {row('ShoppingInsurancePolicyNumber', policyNumber)}
          {row('ShoppingInsurancePolicyPaymentAmount', showMoney(price))}
        </>
      )}
      <Text style={Letters.text}>{statusText}</Text>
    </InsuranceCard>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', columnGap: Space.field },
  tag: { flexGrow: 1, flexBasis: forWords(120), fontWeight: '700' },
  value: { maxWidth: '100%', marginLeft: 'auto', textAlign: 'right' },
});
