import { StyleSheet, View } from 'react-native';
import { BusTripSection } from '@/basket/bus/BusTripSection';
import type { CheckoutModel } from '@/basket/bus/busBasket';
import { busCodes } from '@/basket/codes';
import { InsuranceSection } from '@/basket/insurance/InsuranceSection';
import { getTravelInsuranceInfo } from '@/basket/insurance/policy';
import { RefundInsuranceModel } from '@/basket/insurance/refund';
import { PaymentsSection } from '@/basket/PaymentsSection';
import { paidCardMask } from '@/basket/paidCard';
import { isPaidToCompany, PaymentInfoModel } from '@/basket/payments';
import { busPrice } from '@/basket/prices/busPrice';
import { PriceSection } from '@/basket/prices/PriceSection';
import { usePriceMeans } from '@/basket/prices/usePriceMeans';
import { BookedTravellers } from '@/basket/travellers/BookedTravellers';
import { Completion } from '@/payment/Completion';
import { PaidPage } from '@/payment/PaidPage';
import { BaseScreen } from '@/ui/BaseScreen';
import { LoginPromptCard } from '@/ui/LoginPromptCard';
import { Tones } from '@/ui/theme';

/** The bus ticket, right after it was paid. */
export const BusCheckoutScreen = () => (
  <BaseScreen>
    <View style={styles.screen}>
      <Completion<CheckoutModel>>{(basket) => <PaidBus basket={basket} />}</Completion>
    </View>
  </BaseScreen>
);

/** Where the bus company collects the fare at departure. */
const keptMessages = ['BusSeatKept', 'PaymentPaymentSuccesfulETicketMessage'];

function PaidBus({ basket }: { readonly basket: CheckoutModel }) {
  const means = usePriceMeans();
  const { text } = means;
  const { products } = basket;
  const offer = RefundInsuranceModel(products);
  const travel = getTravelInsuranceInfo(basket, text);
  const isKept = basket.creditCardPayments.some(isPaidToCompany);
  return (
    <PaidPage
      product="bus"
      basketId={basket.basketId}
      codes={busCodes(products)}
      messages={isKept ? keptMessages : undefined}
      mask={paidCardMask(basket.creditCardPayments)}
    >
      <LoginPromptCard reason="PaymentPointsNextTime" />
      <PaymentsSection payments={PaymentInfoModel(basket, text)} />
      <PriceSection
        price={busPrice({ products, bought: { refund: { offer, isSelected: offer.isSelected }, travel } }, means)}
      />
      <BusTripSection page="booked" purchase={basket} />
      <BookedTravellers page="bus" basket={basket} />
      <InsuranceSection product="bus" refund={offer} travel={travel} />
    </PaidPage>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: Tones.ground } });
