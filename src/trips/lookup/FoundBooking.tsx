import { StyleSheet, View } from 'react-native';
import { StayCard } from '@/basket/hotel/StayCard';
import { Stay } from '@/basket/hotel/stay';
import { openReservation } from '@/basket/reservation';
import { useText } from '@/core/dictionary';
import { openRefundOperations, openReissueOperations } from '@/core/links';
import { navigate } from '@/core/navigation';
import { type Step, useDispatch, useSelector } from '@/core/state';
import { userLanguage } from '@/core/user';
import { useShownMoney } from '@/refdata/currency';
import { showPrice } from '@/refdata/money';
import { Text } from '@/ui/Text';
import { TextButton } from '@/ui/TextButton';
import { Colors, Corners, Letters, Space } from '@/ui/theme';
import { accessTo, type Baskets, type Kind } from '../detail/useBasket';
import { busSummary, flightSummary, type Summary } from './found';

export type Found = { readonly [Name in Kind]: { readonly kind: Name; readonly basket?: Baskets[Name] } }[Kind];

type Route = 'ReservationControlDetail' | 'BusReservationControlDetail' | 'HotelReservationControlDetail';
interface Props {
  readonly found: Found;
  readonly open: (route: Route, basketId: number | string) => unknown;
}
/** The booking that was found, and the ways on. */
export function FoundBooking({ found, open }: Props) {
  const dispatch = useDispatch();
  const text = useText();
  const langCode = useSelector(userLanguage);
  if (!found.basket) return null;
  const button = (key: string, step: () => unknown) => (
    <TextButton key={key} text={text(key)} textStyle={styles.link} wrapperStyle={styles.button} onPress={step} />
  );
  const go = (key: string, step: Step<unknown>) => button(key, () => dispatch(step));
  const by = accessTo(found.basket);
  if (found.kind === 'hotel') {
    const stay = Stay(found.basket.Products, 'ticket', { text, langCode });
    const basketId = found.basket.BasketId ?? '';
    return (
      <View aria-live="polite" style={styles.card}>
        {stay && <StayCard stay={stay} />}
        <View style={styles.buttons}>
          {button('MasterShowDetails', () => open('HotelReservationControlDetail', basketId))}
          {go('HotelRefund', openRefundOperations({ basketId, product: 'hotel', ...by }))}
        </View>
      </View>
    );
  }
  const { basketId } = found.basket;
  const isFlight = found.kind === 'flight';
  const summary = isFlight ? flightSummary(found.basket, text) : busSummary(found.basket, text);
  return (
    <View aria-live="polite" style={styles.card}>
      <Short {...summary} />
      <View style={styles.buttons}>
        {found.kind === 'flight' && summary.isHeld && go('FlightPayment', openReservation(found.basket))}
        {isFlight &&
          !summary.isHeld && [
            button('FlightShowFlightDetails', () => open('ReservationControlDetail', basketId)),
            go('FlightOnlineCheckin', navigate('OnlineCheckin', { basketId: `${basketId}`, ...by })),
            go('UserMakeOperation', openRefundOperations({ basketId, ...by })),
            go('UserReissueOfferOperation', openReissueOperations({ basketId, ...by })),
          ]}
        {!isFlight && [
          button('MasterShowDetails', () => open('BusReservationControlDetail', basketId)),
          go('BusRefund', openRefundOperations({ basketId, product: 'bus', ...by })),
        ]}
      </View>
    </View>
  );
}

const Short = ({ rows, people, amount, status }: Summary) => {
  const shown = useShownMoney();
  return (
    <>
      {rows.map(({ code, title, date }, index) => (
        <View key={index} style={styles.row}>
          <View style={styles.fill}>
            <Text style={Letters.name}>{title}</Text>
            <Text style={Letters.text}>{date}</Text>
          </View>
          <Text style={styles.code}>{code}</Text>
        </View>
      ))}
      {people.map((person, index) => (
        <Text key={index} style={Letters.text}>
          {person}
        </Text>
      ))}
      <View style={styles.row}>
        <Text style={[Letters.text, styles.fill]}>{status}</Text>
        <Text style={Letters.name}>{showPrice(shown(amount))}</Text>
      </View>
    </>
  );
};

const styles = StyleSheet.create({
  card: {
    gap: 8,
    marginTop: Space.field,
    padding: Space.edge,
    borderWidth: 1,
    borderColor: Colors.grey_4,
    borderRadius: Corners.card,
  },
  row: { flexDirection: 'row', alignItems: 'center', gap: Space.field },
  fill: { flex: 1 },
  code: { ...Letters.title, letterSpacing: 2 },
  buttons: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  button: {
    flexGrow: 1,
    flexBasis: '45%',
    justifyContent: 'center',
    borderWidth: 1,
    borderColor: Colors.blue_8,
    borderRadius: Corners.field,
  },
  link: { ...Letters.text, color: Colors.blue_8, textAlign: 'center' },
});
