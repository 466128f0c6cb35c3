/*
 * Presents the refund guarantee for flights and buses, both as an offer and after the purchase.
 * The product decides which texts are looked up, while the frame, the checkbox and the bullets
 * come from InsuranceCard. A link leads to a screen with the details.
 */
import { View } from 'react-native';
import { interpolate, useText } from '@/core/dictionary';
import { navigate } from '@/core/navigation';
import { useDispatch } from '@/core/state';
import { useDisplayMoney } from '@/refdata/currency';
import { formatMoney } from '@/refdata/money';
import { Text } from '@/ui/Text';
import { TextButton } from '@/ui/TextButton';
import { Typography } from '@/ui/theme';
import { BulletList, InsuranceCard, insuranceStyles } from './InsuranceCard';
import type { RefundInsuranceModel } from './refund';

interface Props {
  readonly offer: RefundInsuranceModel;
  readonly product: 'flight' | 'bus';
  readonly isSelected: boolean;
  /** Absent after the purchase. */
  readonly toggle?: () => unknown;
}
export function RefundInsuranceCard({ offer, product, isSelected, toggle }: Props) {
  const dispatch = useDispatch();
  const text = useText();
  // The offer's price is in the products' currency, so it passes through this before it is
  // formatted.
  const toDisplayMoney = useDisplayMoney();
  // Also chooses the bullets: the first key is TicketAssuranceD-BusBulletList-1 for a bus and
  // TicketAssuranceD-BulletList-1 for a flight. A missing text becomes '' and is then dropped by
  // BulletList.
  const isBus = product === 'bus';
  const after = isBus ? 'TicketAssuranceBusAfterHeaderText' : 'TicketAssuranceAfterHeaderMobileText';
  return (
    <InsuranceCard title={text('TicketAssuranceHeaderText')} isSelected={isSelected} toggle={toggle}>
      <Text style={Typography.body}>{text(after)}</Text>
      <BulletList texts={[1, 2, 3].map((at) => text(`TicketAssuranceD-${isBus ? 'Bus' : ''}BulletList-${at}`) ?? '')} />
      <View style={insuranceStyles.foot}>
        <TextButton
          text={text('TicketAssuranceDetailsLinkText')}
          textStyle={insuranceStyles.link}
          onPress={() => dispatch(navigate('RefundInsuranceDetail'))}
        />
        <View style={insuranceStyles.price}>
          <Text style={insuranceStyles.quiet}>
            {interpolate(text('TicketAssurancePriceInfoText'), offer.passengerCount)}:
          </Text>
          <Text style={Typography.title}>{formatMoney(toDisplayMoney(offer.price))}</Text>
        </View>
      </View>
    </InsuranceCard>
  );
}
