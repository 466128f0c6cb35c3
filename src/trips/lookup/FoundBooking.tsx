import dayjs from 'dayjs';
import { StyleSheet, View } from 'react-native';
import type { Baskets, Kind } from '@/basket/calls';
import { areOver } from '@/basket/flown';
import { StayCard } from '@/basket/hotel/StayCard';
import { Stay } from '@/basket/hotel/stay';
import { openReservation } from '@/basket/reservation';
import { useText } from '@/core/dictionary';
import { openRefundOperations, openReissueOperations } from '@/core/links';
import { navigate } from '@/core/navigation';
import { type Step, useDispatch, useSelector } from '@/core/state';
import { userLanguage } from '@/core/user';
import { useShownMoney } from '@/refdata/currency';
import { showMoney } from '@/refdata/money';
import { Warning } from '@/ui/InfoBox';
import { Live } from '@/ui/Live';
import { Text } from '@/ui/Text';
import { TextButton } from '@/ui/TextButton';
import { Corners, Letters, Space, Tones } from '@/ui/theme';
import { accessTo, idOf, useBasket } from '../detail/useBasket';
import { StatusAndPrice } from '../StatusAndPrice';
import { busSummary, flightSummary, type Summary } from './found';

type Found = { readonly [Name in Kind]: { readonly kind: Name; readonly basket?: Baskets[Name] } }[Kind];
const detailOf = {
  flight: 'ReservationControlDetail',
  bus: 'BusReservationControlDetail',
  hotel: 'HotelReservationControlDetail',
} as const;

interface Action {
  readonly key: string;
  readonly step: Step<unknown>;
}
const isAhead = ({ products }: Baskets['bus']) => {
  const now = dayjs().format('YYYY-MM-DDTHH:mm');
  return products.some((product) => !areOver(product) && (product.Segments[0]?.DepartureTime ?? '') >= now);
};
/** What can be done with it. What was never bought, or is over, is only read. */
function actionsOf({ kind, basket }: Found, code: string, summary?: Summary, stay?: Stay): readonly Action[] {
  if (!basket) return [];
  const basketId = idOf(basket);
  // A change may have replaced the code
  const isStillIts = 'products' in basket && basket.products.some(({ BookingCode }) => BookingCode === code);
  const by = { basketId, ...accessTo(basket), ...(isStillIts && { pnr: code }) };
  const show = { key: kind === 'flight' ? 'FlightShowFlightDetails' : 'MasterShowDetails' };
  const open = { ...show, step: navigate(detailOf[kind], { basketId }) };
  if (kind !== 'flight') {
    const refund = openRefundOperations({ ...by, product: kind });
    const canGiveBack = kind === 'bus' ? isAhead(basket) : !stay?.closed;
    return canGiveBack ? [open, { key: kind === 'bus' ? 'BusRefund' : 'HotelRefund', step: refund }] : [open];
  }
  if (summary?.isHeld) return [{ key: 'FlightPayment', step: openReservation(basket) }];
  if (!summary?.isBought) return [open];
  return [
    open,
    { key: 'FlightOnlineCheckin', step: navigate('OnlineCheckin', { ...by, basketId: `${basketId}` }) },
    { key: 'UserMakeOperation', step: openRefundOperations(by) },
    { key: 'UserReissueOfferOperation', step: openReissueOperations(by) },
  ];
}

interface Props {
  readonly kind: Kind;
  readonly basketId: number | string;
  readonly code: string;
}
/** The booking that was found, as it stands now, and the ways on. */
export function FoundBooking({ kind, basketId, code }: Props) {
  const dispatch = useDispatch();
  const text = useText();
  const langCode = useSelector(userLanguage);
  const { basket, isMissing } = useBasket(kind, basketId, true);
  const found = { kind, basket } as Found;
  if (!found.basket) return null;
  const stay = found.kind === 'hotel' ? Stay(found.basket.Products, 'ticket', { text, langCode }) : undefined;
  const summary =
    found.kind === 'flight'
      ? flightSummary(found.basket, text)
      : found.kind === 'bus'
        ? busSummary(found.basket, text)
        : undefined;
  const names = stay ? [stay.hotelName] : summary?.rows.map(({ title }) => title);
  return (
    <Live says={names?.join(', ')} style={styles.card}>
      {isMissing && <Warning text={text('TripsNotCurrent')} />}
      {stay && <StayCard stay={stay} />}
      {summary && <Short {...summary} />}
      <View style={styles.buttons}>
        {actionsOf(found, code, summary, stay).map(({ key, step }) => (
          <TextButton
            key={key}
            text={text(key)}
            textStyle={styles.link}
            wrapperStyle={styles.button}
            onPress={() => dispatch(step)}
          />
        ))}
      </View>
    </Live>
  );
}

const Short = ({ rows, people, amount, status, heldUntil }: Summary) => {
  const text = useText();
  const shown = useShownMoney();
  return (
    <>
      {rows.map(({ code, title, date, note }, index) => (
        <View key={index} style={styles.row}>
          <View style={styles.fill}>
            <Text style={Letters.name}>{title}</Text>
            <Text style={Letters.text}>{date}</Text>
            {!!note && <Text style={styles.note}>{note}</Text>}
          </View>
          <Text style={styles.code}>{code}</Text>
        </View>
      ))}
      {people.map((person, index) => (
        <Text key={index} style={Letters.text}>
          {person}
        </Text>
      ))}
      {!!heldUntil && (
        <Text style={styles.held}>
          {text('FlightLastReservationDate')}: {heldUntil}
        </Text>
      )}
      <StatusAndPrice status={status} price={showMoney(shown(amount))} />
    </>
  );
};

const styles = StyleSheet.create({
  card: {
    gap: 8,
    marginTop: Space.field,
    padding: Space.edge,
    borderWidth: 1,
    borderColor: Tones.border,
    borderRadius: Corners.card,
  },
  row: { flexDirection: 'row', alignItems: 'center', gap: Space.field },
  fill: { flex: 1 },
  note: { ...Letters.small, color: Tones.quiet },
  held: { ...Letters.text, color: Tones.error },
  code: { ...Letters.title, letterSpacing: 2 },
  buttons: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  button: {
    flexGrow: 1,
    flexBasis: '45%',
    justifyContent: 'center',
    borderWidth: 1,
    borderColor: Tones.action,
    borderRadius: Corners.field,
  },
  link: { ...Letters.text, color: Tones.action, textAlign: 'center' },
});
