import { Image, StyleSheet, View } from 'react-native';
import { CopyableCode } from '@/basket/CopyableCode';
import { useText } from '@/core/dictionary';
import { openBookingChange, openBookingRefund } from '@/core/links';
import { navigate } from '@/core/navigation';
import { type Thunk, useDispatch } from '@/core/state';
import { scaledWidth } from '@/platform/window';
import { LormoIcons } from '@/ui/LormoIcons';
import { Text } from '@/ui/Text';
import { TextButton } from '@/ui/TextButton';
import { Touchable } from '@/ui/Touchable';
import { Palette, Radius, Spacing, Typography } from '@/ui/theme';
import { details } from '../routes';
import { StatusAndPrice } from '../StatusAndPrice';
import { cancelReserve } from './thunks';
import type { CardLeg, TripCard } from './tripCard';

interface Action {
  readonly key: string;
  readonly thunk: Thunk<unknown>;
  /** The primary action. */
  readonly isMain?: boolean;
}
/** Actions for a booking, most common first. */
function getActions({
  tab,
  basketId,
  productId,
  pnr,
  cancelRequest,
  isHeld,
  isBought,
  isUpcoming,
}: TripCard): readonly Action[] {
  const show = { key: 'FlightDetails', thunk: navigate(details[tab], { basketId }) };
  if (tab !== 'flight') {
    const refund = openBookingRefund({ basketId, productId, product: tab });
    return isUpcoming ? [show, { key: tab === 'bus' ? 'BusRefund' : 'HotelRefund', thunk: refund }] : [show];
  }
  if (isHeld && cancelRequest)
    return [
      { key: 'FlightPayment', thunk: navigate('Payment', { basketId }), isMain: true },
      { key: 'FlightCancel2', thunk: cancelReserve(cancelRequest) },
    ];
  if (!isBought) return [show];
  return [
    show,
    { key: 'FlightOnlineCheckin', thunk: navigate('OnlineCheckin', { basketId, pnr }) },
    { key: 'UserReissueOfferOperation', thunk: openBookingChange({ basketId }) },
    { key: 'UserMakeOperation', thunk: openBookingRefund({ basketId }) },
  ];
}

interface Props {
  readonly card: TripCard;
  readonly isOpen: boolean;
  readonly onToggle: () => unknown;
}
/** A booking with its trips and code. Expands to show details and actions. */
export function TripCardView({ card, isOpen, onToggle }: Props) {
  const dispatch = useDispatch();
  const text = useText();
  const { legs, hotel, pnr, heldUntil, name, status, price } = card;
  return (
    <View style={styles.card}>
      <Touchable state={{ expanded: isOpen }} onPress={onToggle} style={styles.head}>
        <View style={styles.fill}>
          {legs.map((leg, index) => (
            <Leg key={index} leg={leg} />
          ))}
          {hotel && (
            <View>
              <Text style={Typography.headline}>{hotel.name}</Text>
              <Text style={styles.quiet}>{hotel.place}</Text>
              <Text style={Typography.body}>{hotel.date}</Text>
            </View>
          )}
        </View>
        <LormoIcons name={isOpen ? 'chevron_up' : 'chevron_down'} size={16} style={{ color: Palette.muted }} />
      </Touchable>
      {!!heldUntil && (
        <Text style={styles.held}>
          {text('FlightLastReservationDate')}: {heldUntil}
        </Text>
      )}
      <View style={styles.code}>
        <Text style={styles.quiet}>{text(hotel ? 'HotelReservationCode' : 'UserYourPnr')}</Text>
        <CopyableCode code={pnr} isLarge />
      </View>
      {isOpen && (
        <View style={styles.body}>
          <Text style={Typography.body}>{name}</Text>
          <StatusAndPrice status={status} price={price} />
          <View style={styles.buttons}>
            {getActions(card).map(({ key, thunk, isMain }) => (
              <TextButton
                key={key}
                text={text(key)}
                textStyle={[styles.link, isMain && styles.white]}
                wrapperStyle={[styles.button, isMain && styles.main]}
                parentStyle={styles.label}
                onPress={() => dispatch(thunk)}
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
      <Text style={Typography.headline}>
        {leg.from} – {leg.to}
      </Text>
      <Text style={Typography.body}>
        {leg.date} <Text style={styles.time}>{leg.time}</Text>
      </Text>
      <Text style={styles.quiet}>{leg.company}</Text>
    </View>
  </View>
);

const styles = StyleSheet.create({
  card: { borderRadius: Radius.card, backgroundColor: Palette.card },
  head: { flexDirection: 'row', gap: Spacing.field, padding: Spacing.edge, paddingBottom: 8 },
  fill: { flex: 1, gap: 8 },
  leg: { flexDirection: 'row', gap: Spacing.field },
  logo: { width: 32, height: 32 },
  time: { fontWeight: '700' },
  quiet: { ...Typography.caption, color: Palette.muted },
  held: { ...Typography.body, paddingHorizontal: Spacing.edge, color: Palette.error },
  code: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    gap: 8,
    paddingHorizontal: Spacing.edge,
    paddingBottom: 8,
  },
  body: { gap: 8, padding: Spacing.edge, borderTopWidth: 1, borderTopColor: Palette.divider },
  buttons: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  button: {
    flexGrow: 1,
    // With large fonts, each button has a row of its own
    flexBasis: scaledWidth < 310 ? '100%' : '45%',
    justifyContent: 'center',
    borderWidth: 1,
    borderColor: Palette.action,
    borderRadius: Radius.field,
  },
  label: { flexShrink: 1, marginHorizontal: 2 },
  main: { backgroundColor: Palette.action },
  link: { ...Typography.body, color: Palette.action, textAlign: 'center' },
  white: { color: Palette.onColor },
});
