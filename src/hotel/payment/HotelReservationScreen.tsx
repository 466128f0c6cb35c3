import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { StayCard } from '@/basket/hotel/StayCard';
import { StayGuests } from '@/basket/hotel/StayGuests';
import { Stay } from '@/basket/hotel/stay';
import { useBackButton } from '@/core/backButton';
import { useText } from '@/core/dictionary';
import { navigate } from '@/core/navigation';
import { useDispatch, useSelector } from '@/core/state';
import { userCurrency, userIsMember, userLanguage } from '@/core/user';
import { formatGuestCounts, GuestCounts } from '@/criteria/hotelGuests';
import { PaymentFooter } from '@/payment/PaymentFooter';
import { PaymentForm } from '@/payment/PaymentForm';
import { usePaymentForm } from '@/payment/usePaymentForm';
import { useMoneyConverter } from '@/refdata/currency';
import { BaseScreen } from '@/ui/BaseScreen';
import { EmptyState } from '@/ui/EmptyState';
import { HeaderChatButton } from '@/ui/HeaderChatButton';
import { KeyboardScroll } from '@/ui/KeyboardScroll';
import { SkeletonCards } from '@/ui/results/SkeletonCards';
import { ScreenHeader } from '@/ui/ScreenHeader';
import { Palette, Spacing } from '@/ui/theme';
import type { Reservation } from './api';
import { createHotelPurchase } from './purchase';
import { backToSearchForm, isReserving } from './reservation';

/** The reserved room and its payment. */
export function HotelReservationScreen() {
  const dispatch = useDispatch();
  const text = useText();
  const reservation = useSelector(({ Hotel }) => Hotel.payment.reservation.results);
  const [isEmpty] = useState(() => !reservation && !isReserving());
  useBackButton(() => dispatch(backToSearchForm()), !isEmpty);
  const placeholder = isEmpty ? (
    <EmptyState
      icon="hotel"
      title={text('PaymentNothingHere')}
      buttonText={text('PaymentToHome')}
      onPress={() => dispatch(navigate('HomeEntry'))}
    />
  ) : (
    <View style={styles.waiting}>
      <SkeletonCards height={200} message={text('HotelReserving')} />
    </View>
  );
  return (
    <BaseScreen>
      <View style={styles.screen}>
        <ScreenHeader titleKey="PaymentPaymentInformation" onBackPress={isEmpty ? undefined : backToSearchForm}>
          <HeaderChatButton />
        </ScreenHeader>
        {reservation ? <HotelReservationPage key={reservation.basketId} reservation={reservation} /> : placeholder}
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
  const purchase = createHotelPurchase({ reservation, isMember, currency, convert: useMoneyConverter() });
  const form = usePaymentForm(purchase);
  const stay = Stay(reservation.products, 'payment', { text, langCode });
  return (
    <>
      <KeyboardScroll contentContainerStyle={styles.page}>
        {stay && <StayCard stay={stay} />}
        <StayGuests guests={reservation.guests} />
        <PaymentForm form={form} purchase={purchase} />
      </KeyboardScroll>
      <PaymentFooter form={form} purchase={purchase} note={formatGuestCounts(GuestCounts(guests), text)} />
    </>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Palette.background },
  waiting: { flex: 1, paddingTop: Spacing.edge, overflow: 'hidden' },
  page: { gap: Spacing.group, padding: Spacing.edge },
});
