import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { StayCard } from '@/basket/hotel/StayCard';
import { Stay } from '@/basket/hotel/stay';
import { ContactFields } from '@/basket/travellers/ContactFields';
import { useGuestForm, validateGuests } from '@/basket/travellers/guestForm';
import { useTravelDraft } from '@/basket/travellers/travelDrafts';
import { useText } from '@/core/dictionary';
import { isSameId } from '@/core/reply';
import { useDispatch, useSelector } from '@/core/state';
import { userLanguage } from '@/core/user';
import { formatGuestCounts, GuestCounts, getGuestAges } from '@/criteria/hotelGuests';
import { formatMoney, Money } from '@/refdata/money';
import { BaseScreen } from '@/ui/BaseScreen';
import { FooterBar } from '@/ui/FooterBar';
import { KeyboardScroll } from '@/ui/KeyboardScroll';
import { LoginPromptCard } from '@/ui/LoginPromptCard';
import { SkeletonCards } from '@/ui/results/SkeletonCards';
import { SummarySection } from '@/ui/SummarySection';
import { Text } from '@/ui/Text';
import { Palette, Spacing, Typography } from '@/ui/theme';
import { HotelHeader } from '../HotelHeader';
import { reserve } from '../payment/reservation';
import { useFetchForUser } from '../useRefetchForUser';
import type { Quote } from './api';
import { GuestCard } from './GuestCard';
import { quote } from './quote';
import { SpecialRequest, type SpecialRequestValues } from './SpecialRequest';

export function HotelGuestsScreen() {
  const text = useText();
  const quoted = useSelector(({ Hotel }) => Hotel.guests.results);
  const refetchIfStale = useFetchForUser(quote);
  return (
    <BaseScreen>
      <View style={styles.screen}>
        <HotelHeader />
        {quoted ? (
          <HotelGuestsPage quoted={quoted} refetchIfStale={refetchIfStale} />
        ) : (
          <View style={styles.waiting}>
            <SkeletonCards height={200} message={text('HotelAskingForRoom')} />
          </View>
        )}
      </View>
    </BaseScreen>
  );
}

const noGuests: readonly never[] = [];
interface Props {
  readonly quoted: Quote;
  /** Returns whether the quote is up to date; if not, requests a new one. */
  readonly refetchIfStale: () => boolean;
}
function HotelGuestsPage({ quoted, refetchIfStale }: Props) {
  const dispatch = useDispatch();
  const text = useText();
  const langCode = useSelector(userLanguage);
  const searched = useSelector(({ Hotel }) => Hotel.search.searchCriteria?.preferences.guests) ?? noGuests;
  const checkIn = useSelector(({ Hotel }) => Hotel.search.searchCriteria?.date.checkIn) ?? '';
  const roomId = useSelector(({ Hotel }) => Hotel.allocate.chosenRoom?.RoomId);
  const ages = getGuestAges(searched);
  const counts = GuestCounts(searched);
  // The form survives a new quote, for example after signing in
  const form = useGuestForm(ages);
  useTravelDraft('hotel', form, quoted.Reference);
  const [specialRequest, setSpecialRequest] = useState<SpecialRequestValues>({});
  const summary = Stay([quoted], 'guests', { text, langCode });
  // The exact price from here on, as charged
  const { NetPrice, GrossPrice, Currency } = quoted.price.RoomPricing;
  const continueToPayment = () => {
    if (!refetchIfStale() || dispatch(validateGuests(form, ages, checkIn))) return;
    const { travellers, contact } = form.get();
    void dispatch(reserve({ guests: travellers, ages, contact, ...specialRequest }));
  };
  return (
    <>
      <KeyboardScroll contentContainerStyle={styles.page}>
        {summary && <StayCard stay={summary} />}
        <LoginPromptCard />
        <SummarySection title={text('FlightContactInformation')} icon="menu_contact">
          <ContactFields hasCountryName form={form} phoneLabelKey="FlightContactPhoneNumber" />
        </SummarySection>
        {ages.map((age, index) => (
          <GuestCard
            key={index}
            form={form}
            index={index}
            number={age === undefined ? index + 1 : index + 1 - counts.adults}
            age={age}
            checkIn={checkIn}
          />
        ))}
        <SpecialRequest
          beds={quoted.RoomTypes.find(({ RoomId }) => isSameId(RoomId, roomId))?.BedOptions ?? noGuests}
          values={specialRequest}
          onChange={(part) => setSpecialRequest({ ...specialRequest, ...part })}
        />
        <SummarySection title={text('HotelReservationInfoTitle')} icon="info_circle">
          {['HotelReservationInfo1', 'HotelReservationInfo2', 'HotelReservationInfo3'].map((key) => (
            <Text key={key} style={Typography.body}>
              {text(key)}
            </Text>
          ))}
        </SummarySection>
      </KeyboardScroll>
      <FooterBar
        total={formatMoney(Money(NetPrice, Currency))}
        before={GrossPrice > NetPrice ? formatMoney(Money(GrossPrice, Currency)) : undefined}
        note={formatGuestCounts(counts, text)}
        text={text('PaymentReservationPagePaymentButtonText')}
        onPress={continueToPayment}
      />
    </>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Palette.background },
  waiting: { flex: 1, paddingTop: Spacing.edge, overflow: 'hidden' },
  page: { gap: Spacing.group, padding: Spacing.edge },
});
