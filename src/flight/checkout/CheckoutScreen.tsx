import { StyleSheet, View } from 'react-native';
import { flightCodes } from '@/basket/codes';
import type { BasketModel } from '@/basket/flightBasket';
import { ExtraBaggageTable, ExtraHandBaggageTable, SeatAndMealTable } from '@/basket/flights/ExtrasTables';
import { FlightSection } from '@/basket/flights/FlightSection';
import { freeBaggage } from '@/basket/flights/freeBaggage';
import { InsuranceSection } from '@/basket/insurance/InsuranceSection';
import { getTravelInsuranceInfo } from '@/basket/insurance/policy';
import { RefundInsuranceModel } from '@/basket/insurance/refund';
import { PaymentsSection } from '@/basket/PaymentsSection';
import { paidCardMask } from '@/basket/paidCard';
import { PaymentInfoModel } from '@/basket/payments';
import { flightPrice } from '@/basket/prices/flightPrice';
import { PriceSection } from '@/basket/prices/PriceSection';
import { priceNotes } from '@/basket/prices/priceNotes';
import { usePriceMeans } from '@/basket/prices/usePriceMeans';
import { BookedTravellers } from '@/basket/travellers/BookedTravellers';
import { Completion } from '@/payment/Completion';
import { PaidPage } from '@/payment/PaidPage';
import { BaseScreen } from '@/ui/BaseScreen';
import { Tones } from '@/ui/theme';

/** The ticket, right after it was paid. Back leads home, never to the bank. */
export const CheckoutScreen = () => (
  <BaseScreen>
    <View style={styles.screen}>
      <Completion<BasketModel>>{(basket) => <PaidFlight basket={basket} />}</Completion>
    </View>
  </BaseScreen>
);

function PaidFlight({ basket }: { readonly basket: BasketModel }) {
  const means = usePriceMeans();
  const { text } = means;
  const purchased = { page: 'paid', purchase: basket } as const;
  const { products, notices, hasZelviFlight } = basket;
  const price = { page: 'paid', products, hasZelviFlight, baggage: freeBaggage(basket, 'paid', text) } as const;
  return (
    <PaidPage
      product="flight"
      basketId={basket.basketId}
      codes={flightCodes(products)}
      mask={paidCardMask(basket.creditCardPayments)}
    >
      <PaymentsSection payments={PaymentInfoModel(basket, text)} />
      <PriceSection
        price={flightPrice(price, means)}
        notes={priceNotes({ page: 'paid', products, notices, isMember: !means.isGuest }, text)}
      />
      <ExtraBaggageTable {...purchased} />
      <ExtraHandBaggageTable {...purchased} />
      <FlightSection {...purchased} />
      <BookedTravellers page="paid" basket={basket} />
      <SeatAndMealTable {...purchased} />
      <InsuranceSection
        product="flight"
        refund={RefundInsuranceModel(products)}
        travel={getTravelInsuranceInfo(basket, text)}
      />
    </PaidPage>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: Tones.ground } });
