/*
 * Shows the insurances that were bought, with the travel policy above the refund guarantee. Both
 * reuse the cards of the offer but pass no toggle, so they appear without a checkbox. Whether a
 * policy that wasn't issued is shown is up to the caller, and the section disappears if neither
 * insurance is left.
 */
import { StyleSheet, View } from 'react-native';
import { useText } from '@/core/dictionary';
import { formatMoney } from '@/refdata/money';
import { SummarySection } from '@/ui/SummarySection';
import { Text } from '@/ui/Text';
import { Spacing, scaleWithFont, Typography } from '@/ui/theme';
import { InsuranceCard } from './InsuranceCard';
import type { TravelInsuranceInfoModel } from './policy';
import { RefundInsuranceCard } from './RefundInsuranceCard';
import type { RefundInsuranceModel } from './refund';
import { insuranceTitles } from './titles';

interface Props {
  readonly product: 'flight' | 'bus';
  readonly refund: RefundInsuranceModel;
  readonly travel?: TravelInsuranceInfoModel;
  /** Also shows policies that weren't issued, as on flight tickets. */
  readonly showsEveryPolicy?: boolean;
}
/** Purchased insurances; hidden if there are none. */
export function InsuranceSection({ product, refund, travel, showsEveryPolicy }: Props) {
  const text = useText();
  // Without a status text there is no policy to show, whatever the flag says. A failed one, with
  // isValid false, passes only with showsEveryPolicy.
  const policy = travel?.statusText && (travel.isValid || showsEveryPolicy) ? travel : undefined;
  if (!policy && !refund.isSelected) return null;
  return (
    <SummarySection title={text(insuranceTitles[product])} icon="umbrella">
      {policy && <Policy {...policy} />}
      {refund.isSelected && <RefundInsuranceCard product={product} offer={refund} isSelected />}
    </SummarySection>
  );
}

/**
 * Names, number and price appear only for an issued policy; the status text is there in either
 * case and is all that a failed one shows.
 */
function Policy({ isValid, names, policyNumber, price, statusText }: TravelInsuranceInfoModel) {
  const text = useText();
  // Being accessible as a whole, a row is read out as one item, the tag together with its value.
  const row = (key: string, value: string) => (
    <View accessible style={styles.row}>
      <Text style={[Typography.body, styles.tag]}>{text(key)}</Text>
      <Text style={[Typography.body, styles.value]}>{value}</Text>
    </View>
  );
  return (
    <InsuranceCard title={text('ShoppingTravelInsurance')} isSelected={isValid}>
      {isValid && (
        <>
          {row('ShoppingInsuredPassengers', names)}
          {row('ShoppingInsurancePolicyNumber', policyNumber)}
          {price && row('ShoppingInsurancePolicyPaymentAmount', formatMoney(price))}
        </>
      )}
      <Text style={Typography.body}>{statusText}</Text>
    </InsuranceCard>
  );
}

/**
 * A value too long to fit beside its tag wraps onto the next line, where the automatic margin
 * keeps it at the right. The tag's basis grows with the font size, so large fonts wrap sooner.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', columnGap: Spacing.field },
  tag: { flexGrow: 1, flexBasis: scaleWithFont(120), fontWeight: '700' },
  value: { maxWidth: '100%', marginLeft: 'auto', textAlign: 'right' },
});
