import { StyleSheet, View } from 'react-native';
import { StayGuests } from '@/basket/hotel/StayGuests';
import { StaySections } from '@/basket/hotel/StaySections';
import { type HotelBasket, Stay } from '@/basket/hotel/stay';
import { PaymentsSection } from '@/basket/PaymentsSection';
import { paidCardMask } from '@/basket/paidCard';
import { PaymentInfoModel } from '@/basket/payments';
import { hotelPrice } from '@/basket/prices/hotelPrice';
import { PriceSection } from '@/basket/prices/PriceSection';
import { usePriceMeans } from '@/basket/prices/usePriceMeans';
import { useSelector } from '@/core/state';
import { userLanguage } from '@/core/user';
import { Completion } from '@/payment/Completion';
import { PaidPage } from '@/payment/PaidPage';
import { BaseScreen } from '@/ui/BaseScreen';
import { Tones } from '@/ui/theme';

/** The stay, right after it was paid. */
export const HotelCheckoutScreen = () => (
  <BaseScreen>
    <View style={styles.screen}>
      <Completion<HotelBasket>>{(basket) => <PaidStay basket={basket} />}</Completion>
    </View>
  </BaseScreen>
);

function PaidStay({ basket }: { readonly basket: HotelBasket }) {
  const means = usePriceMeans();
  const { text } = means;
  const langCode = useSelector(userLanguage);
  const stay = Stay(basket.Products, 'paid', { text, langCode });
  const payments = {
    creditCardPayments: basket.CreditCardPayments ?? [],
    loyaltyPointPayments: basket.LoyaltyPointPayments ?? [],
  };
  return (
    <PaidPage
      product="hotel"
      basketId={basket.BasketId ?? ''}
      codes={stay?.code ? [{ code: stay.code, ways: [stay.hotelName] }] : []}
      mask={paidCardMask(payments.creditCardPayments)}
    >
      <PaymentsSection payments={PaymentInfoModel(payments, text)} />
      {stay && (
        <>
          <PriceSection price={hotelPrice(stay, means)} />
          <StaySections stay={stay} />
        </>
      )}
      <StayGuests guests={basket.Guests} rooms={stay?.rooms} />
    </PaidPage>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: Tones.ground } });
