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
import type { GuestGroup } from '@/criteria/hotelForm';
import { formatGuestCounts, formatRoomTitle, GuestCounts, getGuestAges, splitByRoom } from '@/criteria/hotelRooms';
import { formatMoney, Money } from '@/refdata/money';
import { BaseScreen } from '@/ui/BaseScreen';
import { FooterBar } from '@/ui/FooterBar';
import { Group } from '@/ui/Group';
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
/** Guests by room: index in the form, number among the room's adults or children, and age of a child. */
function groupGuestsByRoom(searched: readonly GuestGroup[]) {
  let index = 0;
  return splitByRoom(searched).map((room) =>
    room.flatMap((group) => getGuestAges([group]).map((age, at) => ({ index: index++, number: at + 1, age }))),
  );
}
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
  const rooms = groupGuestsByRoom(searched);
  // The form survives a new quote, for example after signing in
  const form = useGuestForm(ages);
  useTravelDraft('hotel', form, quoted.Reference);
  const [specialRequest, setSpecialRequest] = useState<SpecialRequestValues>({});
  const summary = Stay([quoted], 'guests', { text, langCode, rooms: rooms.length });
  // The exact price from here on, as charged
  const { NetPrice, GrossPrice, Currency } = quoted.price.RoomPricing;
  const continueToPayment = () => {
    if (!refetchIfStale() || dispatch(validateGuests(form, ages, checkIn))) return;
    const { travellers, contact } = form.get();
    const guestsByRoom = rooms.map((room) => ({
      ages: room.map(({ age }) => age),
      guests: room.map(({ index }) => travellers[index]!),
    }));
    void dispatch(reserve({ rooms: guestsByRoom, contact, ...specialRequest }));
  };
  return (
    <>
      <KeyboardScroll contentContainerStyle={styles.page}>
        {summary && <StayCard stay={summary} />}
        <LoginPromptCard />
        <SummarySection title={text('FlightContactInformation')} icon="menu_contact">
          <ContactFields hasCountryName form={form} phoneLabelKey="FlightContactPhoneNumber" />
        </SummarySection>
        {rooms.map((room, at) => (
          <Group
            key={at}
            role={rooms.length > 1 ? 'group' : undefined}
            aria-label={rooms.length > 1 ? formatRoomTitle(at + 1, text) : undefined}
            style={styles.room}
          >
            {rooms.length > 1 && (
              <Text role="heading" aria-level={2} style={Typography.title}>
                {formatRoomTitle(at + 1, text)}
              </Text>
            )}
            {room.map((guest) => (
              <GuestCard key={guest.index} form={form} {...guest} checkIn={checkIn} />
            ))}
          </Group>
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
        note={formatGuestCounts(GuestCounts(searched), text)}
        text={text('PaymentReservationPagePaymentButtonText')}
        onPress={continueToPayment}
      />
    </>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Palette.background },
  waiting: { flex: 1, paddingTop: Spacing.edge, overflow: 'hidden' },
  room: { gap: Spacing.group },
  page: { gap: Spacing.group, padding: Spacing.edge },
});
