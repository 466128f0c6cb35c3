import type { RefObject } from 'react';
import { StyleSheet, View } from 'react-native';
import { heldUntil } from '@/basket/flights/heldUntil';
import type { ReserveResult } from '@/basket/reservation';
import { useText } from '@/core/dictionary';
import { useSelector } from '@/core/state';
import { userLanguage } from '@/core/user';
import { useScrollTo } from '@/ui/KeyboardScroll';
import { Live } from '@/ui/Live';
import { LormoIcons } from '@/ui/LormoIcons';
import { oneLine } from '@/ui/oneLine';
import { Text } from '@/ui/Text';
import { TextButton } from '@/ui/TextButton';
import { Corners, Letters, LormoImages, Space, Tones } from '@/ui/theme';

interface Props {
  readonly reservation: ReserveResult;
  /** The form further down. */
  readonly payment: RefObject<View | null>;
}
/** The reservation stands and waits to be paid. */
export function ReservationDoneNote({ reservation: { passengers, products }, payment }: Props) {
  const text = useText();
  const langCode = useSelector(userLanguage);
  const scrollTo = useScrollTo();
  const codes = [...new Set(products.map(({ BookingCode }) => BookingCode))].join(', ');
  const until = heldUntil(products, langCode);
  const [before = '', after = ''] = (text('PaymentReservationDoneNote') ?? '').split('{0}');
  const email = passengers.find(({ IsContact }) => IsContact)?.Email;
  return (
    <Live role="status" says={`${before}${email ?? ''}${after}`} style={styles.note}>
      <View style={styles.row}>
        <View style={styles.badge}>
          <LormoIcons name="check" size={LormoImages.small} style={{ color: Tones.onColor }} />
        </View>
        <Text style={[Letters.text, styles.words]}>
          {before}
          <Text style={styles.bold}>{email}</Text>
          {after}
        </Text>
      </View>
      <Text style={Letters.name}>{`${text('FlightFlightDetailsPnrNumber') ?? ''}: ${codes}`}</Text>
      {!!until && <Text style={Letters.name}>{`${text('FlightReservationExpiryDate') ?? ''}: ${oneLine(until)}`}</Text>}
      <TextButton
        text={text('FlightMakePaymentAndComplete')}
        textStyle={styles.link}
        onPress={() => scrollTo(payment.current)}
      />
    </Live>
  );
}

const styles = StyleSheet.create({
  note: { gap: 8, padding: Space.edge, borderRadius: Corners.card, backgroundColor: Tones.goodPale },
  row: { flexDirection: 'row', gap: Space.field },
  badge: {
    width: 28,
    height: 28,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 14,
    backgroundColor: Tones.action,
  },
  words: { flex: 1 },
  bold: { fontWeight: '700' },
  link: { ...Letters.name, color: Tones.action, textDecorationLine: 'underline' },
});
