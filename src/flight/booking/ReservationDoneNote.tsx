import type { RefObject } from 'react';
import { StyleSheet, View } from 'react-native';
import { getFlightCodes } from '@/basket/codes';
import { formatHoldExpiry } from '@/basket/flights/holdExpiry';
import type { ReserveResult } from '@/basket/reservation';
import { useText } from '@/core/dictionary';
import { useSelector } from '@/core/state';
import { userLanguage } from '@/core/user';
import { useScrollTo } from '@/ui/KeyboardScroll';
import { LiveRegion } from '@/ui/LiveRegion';
import { LormoIcons } from '@/ui/LormoIcons';
import { Text } from '@/ui/Text';
import { TextButton } from '@/ui/TextButton';
import { LormoImages, Palette, Radius, Spacing, Typography } from '@/ui/theme';
import { toNonBreaking } from '@/ui/toNonBreaking';

interface Props {
  readonly reservation: ReserveResult;
  /** The payment form. */
  readonly payment: RefObject<View | null>;
}
/** Confirms a reservation that isn't paid yet. */
export function ReservationDoneNote({ reservation: { passengers, products }, payment }: Props) {
  const text = useText();
  const langCode = useSelector(userLanguage);
  const scrollTo = useScrollTo();
  const codes = getFlightCodes(products)
    .map(({ code }) => code)
    .join(', ');
  const until = formatHoldExpiry(products, langCode);
  const [before = '', after = ''] = (text('PaymentReservationDoneNote') ?? '').split('{0}');
  const email = passengers.find(({ IsContact }) => IsContact)?.Email;
  return (
    <LiveRegion role="status" announcement={`${before}${email ?? ''}${after}`} style={styles.note}>
      <View style={styles.row}>
        <View style={styles.badge}>
          <LormoIcons name="check" size={LormoImages.small} style={{ color: Palette.onColor }} />
        </View>
        <Text style={[Typography.body, styles.fill]}>
          {before}
          <Text style={styles.bold}>{email}</Text>
          {after}
        </Text>
      </View>
      {!!codes && <Text style={Typography.headline}>{`${text('FlightFlightDetailsPnrNumber') ?? ''}: ${codes}`}</Text>}
      {!!until && (
        <Text
          style={Typography.headline}
        >{`${text('FlightReservationExpiryDate') ?? ''}: ${toNonBreaking(until)}`}</Text>
      )}
      <TextButton
        text={text('FlightMakePaymentAndComplete')}
        textStyle={styles.link}
        onPress={() => scrollTo(payment.current)}
      />
    </LiveRegion>
  );
}

const styles = StyleSheet.create({
  note: { gap: 8, padding: Spacing.edge, borderRadius: Radius.card, backgroundColor: Palette.successPale },
  row: { flexDirection: 'row', gap: Spacing.field },
  badge: {
    width: 28,
    height: 28,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 14,
    backgroundColor: Palette.action,
  },
  fill: { flex: 1 },
  bold: { fontWeight: '700' },
  link: { ...Typography.headline, color: Palette.action, textDecorationLine: 'underline' },
});
