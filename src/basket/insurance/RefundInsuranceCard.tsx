import { View } from 'react-native';
import { counted, fill, useText } from '@/core/dictionary';
import { navigate } from '@/core/navigation';
import { useDispatch } from '@/core/state';
import { useMoney } from '@/refdata/currency';
import { Text } from '@/ui/Text';
import { TextButton } from '@/ui/TextButton';
import { Letters } from '@/ui/theme';
import { priceText } from '../prices/price';
import { Bullets, InsuranceCard, insuranceStyles } from './InsuranceCard';
import type { RefundInsuranceModel } from './refund';

interface Props {
  readonly offer: RefundInsuranceModel;
  readonly product: 'flight' | 'bus';
  readonly isSelected: boolean;
  /** Absent once it is bought: then there is nothing to choose. */
  readonly toggle?: () => unknown;
}
/** The guarantee to get the fare back: offered, or bought. */
export function RefundInsuranceCard({ offer, product, isSelected, toggle }: Props) {
  const dispatch = useDispatch();
  const text = useText();
  const convert = useMoney();
  const isBus = product === 'bus';
  const after = isBus ? 'TicketAssuranceBusAfterHeaderText' : 'TicketAssuranceAfterHeaderMobileText';
  return (
    <InsuranceCard title={text('TicketAssuranceHeaderText')} isSelected={isSelected} toggle={toggle}>
      <Text style={Letters.text}>{text(after)}</Text>
      <Bullets texts={[1, 2, 3].map((at) => text(`TicketAssuranceD-${isBus ? 'Bus' : ''}BulletList-${at}`) ?? '')} />
      <View style={insuranceStyles.foot}>
        <TextButton
          text={text('TicketAssuranceDetailsLinkText')}
          textStyle={insuranceStyles.link}
          onPress={() => dispatch(navigate('RefundInsuranceDetail'))}
        />
        <View style={insuranceStyles.price}>
          <Text style={insuranceStyles.quiet}>
            {fill(text('TicketAssurancePriceInfoText'), counted(text, offer.passengerCount, 'FlightPassenger'))}:
          </Text>
          <Text style={Letters.title}>{priceText(convert(offer.price))}</Text>
        </View>
      </View>
    </InsuranceCard>
  );
}
