import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { StayCard } from '@/basket/hotel/StayCard';
import { Stay } from '@/basket/hotel/stay';
import { checkGuests, useGuestForm } from '@/basket/travellers/guestForm';
import { useTyped } from '@/basket/travellers/typed';
import { useText } from '@/core/dictionary';
import { useDispatch, useSelector } from '@/core/state';
import { userLanguage } from '@/core/user';
import type { GuestGroup } from '@/criteria/hotelForm';
import { agesOf, roomsOf, roomTitle, Stayers, stayersText } from '@/criteria/hotelRooms';
import { Money, showMoney } from '@/refdata/money';
import { BaseScreen } from '@/ui/BaseScreen';
import { FootBar } from '@/ui/FootBar';
import { Group } from '@/ui/Group';
import { KeyboardScroll } from '@/ui/KeyboardScroll';
import { LoginPromptCard } from '@/ui/LoginPromptCard';
import { WaitingCards } from '@/ui/results/WaitingCards';
import { SummarySection } from '@/ui/SummarySection';
import { Text } from '@/ui/Text';
import { Letters, Space, Tones } from '@/ui/theme';
import { HotelHead } from '../HotelHead';
import { reserve } from '../payment/reservation';
import { useAnswer } from '../useFresh';
import { ContactCard } from './ContactCard';
import type { Quote } from './calls';
import { GuestCard } from './GuestCard';
import { quote } from './quote';
import { SpecialRequest, type Wishes } from './SpecialRequest';

/** Who stays in the chosen room. */
export function HotelGuestsScreen() {
  const text = useText();
  const quoted = useSelector(({ Hotel }) => Hotel.guests.results);
  const isFresh = useAnswer(quote);
  return (
    <BaseScreen>
      <View style={styles.screen}>
        <HotelHead />
        {quoted ? (
          <HotelGuestsPage quoted={quoted} isFresh={isFresh} />
        ) : (
          <View style={styles.waiting}>
            <WaitingCards height={200} says={text('HotelAskingForRoom')} />
          </View>
        )}
      </View>
    </BaseScreen>
  );
}

const nobody: readonly never[] = [];
/** Room by room: a guest's place in the form, his number among the room's adults or children, a child's age. */
function guestRooms(searched: readonly GuestGroup[]) {
  let index = 0;
  return roomsOf(searched).map((room) =>
    room.flatMap((group) => agesOf([group]).map((age, at) => ({ index: index++, number: at + 1, age }))),
  );
}
interface Props {
  readonly quoted: Quote;
  /** Whether the quote is for who reads it now; if not, a new one is asked for. */
  readonly isFresh: () => boolean;
}
function HotelGuestsPage({ quoted, isFresh }: Props) {
  const dispatch = useDispatch();
  const text = useText();
  const langCode = useSelector(userLanguage);
  const searched = useSelector(({ Hotel }) => Hotel.search.searchCriteria?.preferences.guests) ?? nobody;
  const roomId = useSelector(({ Hotel }) => Hotel.allocate.chosenRoom?.RoomId);
  const ages = agesOf(searched);
  const rooms = guestRooms(searched);
  // What was typed outlives the quote: who signs in is quoted again
  const [stay] = useState(quoted.Reference);
  const form = useGuestForm(stay, ages);
  useTyped('hotel', form, stay);
  const [wishes, setWishes] = useState<Wishes>({});
  const summary = Stay([quoted], 'guests', { text, langCode, rooms: rooms.length });
  const checkIn = quoted.CheckinDate.slice(0, 10);
  // From here on to the cent, as it is paid
  const { NetPrice, GrossPrice, Currency } = quoted.SelectedRoomTypes[0].RoomPrices[0].RoomPricing;
  const continueToPayment = () => {
    if (!isFresh() || dispatch(checkGuests(form, ages, checkIn))) return;
    const { travellers, contact } = form.get();
    const stayers = rooms.map((room) => ({
      ages: room.map(({ age }) => age),
      guests: room.map(({ index }) => travellers[index]!),
    }));
    void dispatch(reserve({ rooms: stayers, contact, ...wishes }));
  };
  return (
    <>
      <KeyboardScroll contentContainerStyle={styles.page}>
        {summary && <StayCard stay={summary} />}
        <LoginPromptCard />
        <ContactCard form={form} />
        {rooms.map((room, at) => (
          <Group
            key={at}
            role={rooms.length > 1 ? 'group' : undefined}
            aria-label={rooms.length > 1 ? roomTitle(at + 1, text) : undefined}
            style={styles.room}
          >
            {rooms.length > 1 && (
              <Text role="heading" aria-level={2} style={Letters.title}>
                {roomTitle(at + 1, text)}
              </Text>
            )}
            {room.map((guest) => (
              <GuestCard key={guest.index} form={form} {...guest} checkIn={checkIn} />
            ))}
          </Group>
        ))}
        <SpecialRequest
          beds={quoted.RoomTypes?.find(({ RoomId }) => RoomId === roomId)?.BedOptions ?? nobody}
          wishes={wishes}
          change={(part) => setWishes({ ...wishes, ...part })}
        />
        <SummarySection title={text('HotelReservationInfoTitle')} icon="info_circle">
          {['HotelReservationInfo1', 'HotelReservationInfo2', 'HotelReservationInfo3'].map((key) => (
            <Text key={key} style={Letters.text}>
              {text(key)}
            </Text>
          ))}
        </SummarySection>
      </KeyboardScroll>
      <FootBar
        total={showMoney(Money(NetPrice, Currency))}
        before={GrossPrice > NetPrice ? showMoney(Money(GrossPrice, Currency)) : undefined}
        note={stayersText(Stayers(searched), text)}
        text={text('PaymentReservationPagePaymentButtonText')}
        onPress={continueToPayment}
      />
    </>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Tones.ground },
  waiting: { flex: 1, paddingTop: Space.edge, overflow: 'hidden' },
  room: { gap: Space.group },
  page: { gap: Space.group, padding: Space.edge },
});
