import { Image, StyleSheet, View } from 'react-native';
import { CopyCode } from '@/basket/CopyCode';
import { useText } from '@/core/dictionary';
import { openRefundOperations, openReissueOperations } from '@/core/links';
import { navigate } from '@/core/navigation';
import { type Step, useDispatch } from '@/core/state';
import { LormoIcons } from '@/ui/LormoIcons';
import { Text } from '@/ui/Text';
import { TextButton } from '@/ui/TextButton';
import { Touch } from '@/ui/Touch';
import { Corners, Letters, Space, Tones } from '@/ui/theme';
import { details } from '../routes';
import { StatusAndPrice } from '../StatusAndPrice';
import type { CardLeg, TripCard } from './card';
import { cancelReserve } from './steps';

interface Action {
  readonly key: string;
  readonly step: Step<unknown>;
  /** What one has come for. */
  readonly isMain?: boolean;
}
/** What can be done with a booking, the most wanted first. */
function actionsOf({ tab, basketId, productId, pnr, held, heldUntil, isBought, isAhead }: TripCard): readonly Action[] {
  const show = { key: 'FlightDetails', step: navigate(details[tab], { basketId }) };
  if (tab !== 'flight') {
    const refund = openRefundOperations({ basketId, productId, product: tab });
    return isAhead ? [show, { key: tab === 'bus' ? 'BusRefund' : 'HotelRefund', step: refund }] : [show];
  }
  if (heldUntil && held)
    return [
      { key: 'FlightPayment', step: navigate('Payment', { basketId }), isMain: true },
      { key: 'FlightCancel2', step: cancelReserve(held) },
    ];
  if (!isBought) return [show];
  return [
    show,
    { key: 'FlightOnlineCheckin', step: navigate('OnlineCheckin', { basketId: `${basketId}`, pnr }) },
    { key: 'UserReissueOfferOperation', step: openReissueOperations({ basketId }) },
    { key: 'UserMakeOperation', step: openRefundOperations({ basketId }) },
  ];
}

interface Props {
  readonly card: TripCard;
  readonly isOpen: boolean;
  readonly toggle: () => unknown;
}
/** A booking: when and where to, its code, and below what can be done with it. */
export function TripCardView({ card, isOpen, toggle }: Props) {
  const dispatch = useDispatch();
  const text = useText();
  const { legs, hotel, pnr, heldUntil, name, status, price } = card;
  return (
    <View style={styles.card}>
      <Touch state={{ expanded: isOpen }} onPress={toggle} style={styles.head}>
        <View style={styles.fill}>
          {legs.map((leg, index) => (
            <Leg key={index} leg={leg} />
          ))}
          {hotel && (
            <View>
              <Text style={Letters.name}>{hotel.name}</Text>
              <Text style={styles.quiet}>{hotel.place}</Text>
              <Text style={Letters.text}>{hotel.date}</Text>
            </View>
          )}
        </View>
        <LormoIcons name={isOpen ? 'chevron_up' : 'chevron_down'} size={16} style={{ color: Tones.quiet }} />
      </Touch>
      {!!heldUntil && (
        <Text style={styles.held}>
          {text('FlightLastReservationDate')}: {heldUntil}
        </Text>
      )}
      <View style={styles.code}>
        <Text style={styles.quiet}>{text(hotel ? 'HotelReservationCode' : 'UserYourPnr')}</Text>
        <CopyCode code={pnr} isLarge />
      </View>
      {isOpen && (
        <View style={styles.body}>
          <Text style={Letters.text}>{name}</Text>
          <StatusAndPrice status={status} price={price} />
          <View style={styles.buttons}>
            {actionsOf(card).map(({ key, step, isMain }) => (
              <TextButton
                key={key}
                text={text(key)}
                textStyle={[styles.link, isMain && styles.white]}
                wrapperStyle={[styles.button, isMain && styles.main]}
                onPress={() => dispatch(step)}
              />
            ))}
          </View>
        </View>
      )}
    </View>
  );
}

const Leg = ({ leg }: { readonly leg: CardLeg }) => (
  <View style={styles.leg}>
    <Image source={leg.logo ? { uri: leg.logo } : undefined} resizeMode="contain" style={styles.logo} />
    <View style={styles.fill}>
      <Text style={Letters.name}>
        {leg.from} – {leg.to}
      </Text>
      <Text style={Letters.text}>
        {leg.date} <Text style={styles.time}>{leg.time}</Text>
      </Text>
      <Text style={styles.quiet}>{leg.company}</Text>
    </View>
  </View>
);

const styles = StyleSheet.create({
  card: { borderRadius: Corners.card, backgroundColor: Tones.card },
  head: { flexDirection: 'row', gap: Space.field, padding: Space.edge, paddingBottom: 8 },
  fill: { flex: 1, gap: 8 },
  leg: { flexDirection: 'row', gap: Space.field },
  logo: { width: 32, height: 32 },
  time: { fontWeight: '700' },
  quiet: { ...Letters.small, color: Tones.quiet },
  held: { ...Letters.text, paddingHorizontal: Space.edge, color: Tones.error },
  code: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    gap: 8,
    paddingHorizontal: Space.edge,
    paddingBottom: 8,
  },
  body: { gap: 8, padding: Space.edge, borderTopWidth: 1, borderTopColor: Tones.line },
  buttons: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  button: {
    flexGrow: 1,
    flexBasis: '45%',
    justifyContent: 'center',
    borderWidth: 1,
    borderColor: Tones.action,
    borderRadius: Corners.field,
  },
  main: { backgroundColor: Tones.action },
  link: { ...Letters.text, color: Tones.action, textAlign: 'center' },
  white: { color: Tones.onColor },
});
