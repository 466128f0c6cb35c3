import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { formatRoomsAndGuests, Stay } from '@/basket/hotel/stay';
import { useText } from '@/core/dictionary';
import { navigate, useParams } from '@/core/navigation';
import type { Id } from '@/core/reply';
import { useDispatch, useSelector } from '@/core/state';
import { userLanguage } from '@/core/user';
import { EmptyState } from '@/ui/EmptyState';
import { PrimaryInfo } from '@/ui/InfoBox';
import { Text } from '@/ui/Text';
import { Palette, Radius, Spacing, Typography } from '@/ui/theme';
import { toNonBreaking } from '@/ui/toNonBreaking';
import { NoOpenRequest } from '../NoOpenRequest';
import { OfferPassengerList } from '../OfferPassengerList';
import { OfferStep } from '../OfferStep';
import { selectCancelledBus, selectCancelledStay } from '../slice';
import { onContinueClick as cancelBus } from './bus';
import { onContinueClick as cancelStay, refundDescriptionText } from './hotel';
import { getSeatRows } from './seats';

declare module '@/core/routes' {
  interface RouteParams {
    readonly BusRefund: { readonly productId?: Id };
  }
}

export function BusRefundChoosePassengerScreen() {
  const dispatch = useDispatch();
  const text = useText();
  const langCode = useSelector(userLanguage);
  const { productId: opened } = useParams('BusRefund');
  const basket = useSelector(selectCancelledBus);
  const productIds = useSelector(({ Shared }) => Shared.recentBaskets.products);
  const [choice, setChoice] = useState<{ readonly of?: object; readonly rows: readonly number[] }>({ rows: [] });
  if (!basket) return <NoOpenRequest titleKey="UserMakeOperation" />;
  const passengers = getSeatRows(basket, { productIds, opened, text, langCode });
  // Reset the selection when the booking has changed
  const chosen = choice.of === basket ? choice.rows : [];
  const toggle = (index: number) =>
    setChoice({
      of: basket,
      rows: chosen.includes(index) ? chosen.filter((one) => one !== index) : [...chosen, index],
    });
  if (!passengers.length)
    return (
      <OfferStep titleKey="UserMakeOperation">
        <EmptyState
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

/** Shows the cancellation terms and cancels the stay. */
export function HotelRefundChoosePassengerScreen() {
  const dispatch = useDispatch();
  const text = useText();
  const langCode = useSelector(userLanguage);
  const booking = useSelector(selectCancelledStay);
  if (!booking) return <NoOpenRequest titleKey="HotelRefund" />;
  const stay = Stay(booking.Products, 'ticket', { text, langCode });
  const cannotCancel = !!stay?.cannotCancelKey;
  return (
    <OfferStep
      titleKey="HotelRefund"
      title={text('HotelHotelRefundTitle')}
      subtitle={cannotCancel ? undefined : text('HotelHotelRefundSubTitle')}
      button={text('PaymentContinue')}
      onPress={cannotCancel ? undefined : () => dispatch(cancelStay(booking))}
    >
      {stay && (
        <View style={styles.stay}>
          <Text style={Typography.title}>{stay.hotelName}</Text>
          <Text style={Typography.body}>{stay.place}</Text>
          <Text style={Typography.body}>{`${toNonBreaking(stay.checkIn)} – ${toNonBreaking(stay.checkOut)}`}</Text>
          {stay.rooms.length > 1 && <Text style={Typography.body}>{formatRoomsAndGuests(stay, text)}</Text>}
        </View>
      )}
      <PrimaryInfo text={refundDescriptionText(booking, text)} />
    </OfferStep>
  );
}

const styles = StyleSheet.create({
  stay: { gap: 4, padding: Spacing.edge, borderRadius: Radius.card, backgroundColor: Palette.card },
});
