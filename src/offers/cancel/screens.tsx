import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Stay } from '@/basket/hotel/stay';
import { useText } from '@/core/dictionary';
import { navigate, useParams } from '@/core/navigation';
import { useDispatch, useSelector } from '@/core/state';
import { userLanguage } from '@/core/user';
import { stayersText } from '@/criteria/hotelRooms';
import { Empty } from '@/ui/Empty';
import { PrimaryInfo } from '@/ui/InfoBox';
import { oneLine } from '@/ui/oneLine';
import { Text } from '@/ui/Text';
import { Corners, Letters, Space, Tones } from '@/ui/theme';
import { NothingOpen } from '../NothingOpen';
import { OfferPassengerList } from '../OfferPassengerList';
import { OfferStep } from '../OfferStep';
import { cancelledBus, cancelledStay } from '../slice';
import { onContinueClick as cancelBus } from './bus';
import { onContinueClick as cancelStay, refundDescriptionText } from './hotel';
import { seatRows } from './seats';

declare module '@/core/routes' {
  interface RouteParams {
    readonly BusRefund: { readonly productId?: number };
  }
}

/** Whose bus tickets are given back. */
export function BusRefundChoosePassengerScreen() {
  const dispatch = useDispatch();
  const text = useText();
  const langCode = useSelector(userLanguage);
  const { productId: opened } = useParams('BusRefund');
  const basket = useSelector(cancelledBus);
  const only = useSelector(({ Shared }) => Shared.recentBaskets.products);
  const [choice, setChoice] = useState<{ readonly of?: object; readonly rows: readonly number[] }>({ rows: [] });
  if (!basket) return <NothingOpen titleKey="UserMakeOperation" />;
  const passengers = seatRows(basket, { only, opened, text, langCode });
  // Rows of a booking that has changed since aren't the same
  const chosen = choice.of === basket ? choice.rows : [];
  const toggle = (index: number) =>
    setChoice({
      of: basket,
      rows: chosen.includes(index) ? chosen.filter((one) => one !== index) : [...chosen, index],
    });
  if (!passengers.length)
    return (
      <OfferStep titleKey="UserMakeOperation">
        <Empty
          icon="bus"
          title={text('ShoppingAllTicketsRefunded')}
          buttonText={text('UserTravels')}
          onPress={() => dispatch(navigate('Travels', { reservations: false }))}
        />
      </OfferStep>
    );
  return (
    <OfferStep
      titleKey="UserMakeOperation"
      title={text('AutomatedOfferSelectPassenger')}
      subtitle={text('AutomatedOfferSelectPassengersToRefund2')}
      hint={chosen.length ? undefined : text('AutomatedOfferNoPassengerSelectedYet')}
      button={text('PaymentContinue')}
      onPress={() =>
        dispatch(
          cancelBus(
            basket,
            passengers.filter(({ index }) => chosen.includes(index)),
          ),
        )
      }
    >
      <OfferPassengerList passengers={passengers} chosen={chosen} onPassengerClick={toggle} />
    </OfferStep>
  );
}

/** What cancelling a stay costs, and the way to do it. */
export function HotelRefundChoosePassengerScreen() {
  const dispatch = useDispatch();
  const text = useText();
  const langCode = useSelector(userLanguage);
  const booking = useSelector(cancelledStay);
  if (!booking) return <NothingOpen titleKey="HotelRefund" />;
  const stay = Stay(booking.Products, 'ticket', { text, langCode });
  const isOver = !!stay?.closed;
  return (
    <OfferStep
      titleKey="HotelRefund"
      title={text('HotelHotelRefundTitle')}
      subtitle={isOver ? undefined : text('HotelHotelRefundSubTitle')}
      button={text('PaymentContinue')}
      onPress={isOver ? undefined : () => dispatch(cancelStay(booking))}
    >
      {stay && (
        <View style={styles.stay}>
          <Text style={Letters.title}>{stay.hotelName}</Text>
          <Text style={Letters.text}>{stay.place}</Text>
          <Text style={Letters.text}>{`${oneLine(stay.checkIn)} – ${oneLine(stay.checkOut)}`}</Text>
          {stay.rooms.length > 1 && (
            <Text style={Letters.text}>{stayersText({ ...stay, rooms: stay.rooms.length }, text)}</Text>
          )}
        </View>
      )}
      <PrimaryInfo text={refundDescriptionText(booking, text)} />
    </OfferStep>
  );
}

const styles = StyleSheet.create({
  stay: { gap: 4, padding: Space.edge, borderRadius: Corners.card, backgroundColor: Tones.card },
});
