import { StyleSheet, View } from 'react-native';
import { StayGuests } from '@/basket/hotel/StayGuests';
import { StaySections } from '@/basket/hotel/StaySections';
import { type HotelBasket, Stay } from '@/basket/hotel/stay';
import { PaymentsSection } from '@/basket/PaymentsSection';
import { getPaidCardMask } from '@/basket/paidCard';
import { PaymentInfoModel } from '@/basket/payments';
import { getHotelPrice } from '@/basket/prices/hotelPrice';
import { PriceSection } from '@/basket/prices/PriceSection';
import { usePriceContext } from '@/basket/prices/usePriceContext';
import { useText } from '@/core/dictionary';
import { useSelector } from '@/core/state';
import { userLanguage } from '@/core/user';
import { Completion } from '@/payment/Completion';
import { PaymentSuccessPage } from '@/payment/PaymentSuccessPage';
import { BaseScreen } from '@/ui/BaseScreen';
import { Palette } from '@/ui/theme';

/** The stay, shown after the payment. */
export const HotelCheckoutScreen = () => (
  <BaseScreen>
    <View style={styles.screen}>
      <Completion<HotelBasket>>{(basket) => <PaidStay basket={basket} />}</Completion>
    </View>
  </BaseScreen>
);

function PaidStay({ basket }: { readonly basket: HotelBasket }) {
  const text = useText();
  const langCode = useSelector(userLanguage);
  // If the reply to the payment was lost, the basket was loaded like that of a ticket
  const page = basket.Products[0]?.PriceSummary ? 'paid' : 'ticket';
  const stay = Stay(basket.Products, page, { text, langCode });
  const context = usePriceContext(stay?.fare.currency);
  const payments = {
    creditCardPayments: basket.CreditCardPayments,
    loyaltyPointPayments: basket.LoyaltyPointPayments,
  };
  return (
    <PaymentSuccessPage
      product="hotel"
      basketId={basket.BasketId ?? ''}
      codes={stay?.code ? [{ code: stay.code, routes: [stay.hotelName] }] : []}
      mask={getPaidCardMask(payments.creditCardPayments)}
    >
      <PaymentsSection payments={PaymentInfoModel(payments, text)} />
      {stay && (
        <>
          <PriceSection price={getHotelPrice(stay, context)} />
          <StaySections stay={stay} />
        </>
      )}
      <StayGuests guests={basket.Guests} />
    </PaymentSuccessPage>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: Palette.background } });
