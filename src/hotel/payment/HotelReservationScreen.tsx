import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { StayCard } from '@/basket/hotel/StayCard';
import { StayGuests } from '@/basket/hotel/StayGuests';
import { Stay } from '@/basket/hotel/stay';
import { useBackButton } from '@/core/back';
import { useText } from '@/core/dictionary';
import { navigate } from '@/core/navigation';
import { useDispatch, useSelector } from '@/core/state';
import { userCurrency, userIsMember, userLanguage } from '@/core/user';
import { Stayers, stayersText } from '@/criteria/hotelRooms';
import { PaymentFoot } from '@/payment/PaymentFoot';
import { PaymentForm } from '@/payment/PaymentForm';
import { usePaymentForm } from '@/payment/usePaymentForm';
import { useMoney } from '@/refdata/currency';
import { BaseScreen } from '@/ui/BaseScreen';
import { Empty } from '@/ui/Empty';
import { HeaderChat } from '@/ui/HeaderChat';
import { KeyboardScroll } from '@/ui/KeyboardScroll';
import { WaitingCards } from '@/ui/results/WaitingCards';
import { ScreenHeader } from '@/ui/ScreenHeader';
import { Space, Tones } from '@/ui/theme';
import type { Reservation } from './calls';
import { hotelPurchase } from './purchase';
import { backToSearchForm, isReserving } from './reservation';

/** The reserved room, and how it is paid. */
export function HotelReservationScreen() {
  const dispatch = useDispatch();
  const text = useText();
  const reservation = useSelector(({ Hotel }) => Hotel.payment.reservation.results);
  const [isEmpty] = useState(() => !reservation && !isReserving());
  useBackButton(() => dispatch(backToSearchForm()), !isEmpty);
  const waiting = isEmpty ? (
    <Empty
      icon="hotel"
      title={text('PaymentNothingHere')}
      buttonText={text('PaymentToHome')}
      onPress={() => dispatch(navigate('HomeEntry'))}
    />
  ) : (
    <View style={styles.waiting}>
      <WaitingCards height={200} says={text('HotelReserving')} />
    </View>
  );
  return (
    <BaseScreen>
      <View style={styles.screen}>
        <ScreenHeader titleKey="PaymentPaymentInformation" onBackPress={isEmpty ? undefined : backToSearchForm}>
          <HeaderChat />
        </ScreenHeader>
        {reservation ? <HotelReservationPage key={reservation.basketId} reservation={reservation} /> : waiting}
      </View>
    </BaseScreen>
  );
}

function HotelReservationPage({ reservation }: { readonly reservation: Reservation }) {
  const text = useText();
  const langCode = useSelector(userLanguage);
  const currency = useSelector(userCurrency);
  const isMember = useSelector(userIsMember);
  const guests = useSelector(({ Hotel }) => Hotel.search.searchCriteria?.preferences.guests) ?? [];
  const purchase = hotelPurchase({ reservation, isMember, currency, convert: useMoney() });
  const form = usePaymentForm(purchase);
  const stay = Stay(reservation.products, 'payment', { text, langCode });
  return (
    <>
      <KeyboardScroll contentContainerStyle={styles.page}>
        {stay && <StayCard stay={stay} />}
        <StayGuests guests={reservation.guests} rooms={stay?.rooms} />
        <PaymentForm form={form} purchase={purchase} />
      </KeyboardScroll>
      <PaymentFoot form={form} purchase={purchase} note={stayersText(Stayers(guests), text)} />
    </>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Tones.ground },
  waiting: { flex: 1, paddingTop: Space.edge, overflow: 'hidden' },
  page: { gap: Space.group, padding: Space.edge },
});
