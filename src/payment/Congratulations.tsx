import { StyleSheet, View } from 'react-native';
import { useText } from '@/core/dictionary';
import { callPhone } from '@/core/systemLinks';
import { LormoIcons } from '@/ui/LormoIcons';
import { oneLine } from '@/ui/oneLine';
import { Text } from '@/ui/Text';
import { Corners, Letters, Space, Tones } from '@/ui/theme';
import { SaveCardOffer } from './SaveCardOffer';

interface Props {
  /** Keys of the product's own sentences, in place of those for flights. */
  readonly messages?: readonly string[];
  /** The paid card, where it may be saved. */
  readonly mask?: string;
}
const flight = [
  'PaymentPaymentSuccesfulMessage',
  'PaymentPaymentSuccesfulETicketMessage',
  'PaymentPaymentSuccesfulHaveANiceFlightMessageApp',
];

/** The top of every success page: it went well, what comes now, and whom to call. */
export function Congratulations({ messages = flight, mask }: Props) {
  const text = useText();
  const phone = text('MasterInfoPhoneNumber') ?? '';
  const contact = text('PaymentPaymentSuccesfulContactMessage')?.replaceAll(/<\/?span>/g, '');
  const [before, after] = contact?.split('{0}') ?? [];
  return (
    <View style={styles.panel}>
      <LormoIcons name="check-circle" size={48} style={{ color: Tones.action }} />
      <Text role="heading" aria-level={2} style={styles.title}>
        {text('PaymentCongratulations')}
      </Text>
      {messages.map((key) => (
        <Text key={key} style={styles.text}>
          {text(key)?.replaceAll('%', '')}
        </Text>
      ))}
      <Text style={styles.text}>
        {before}
        <Text role="link" style={styles.link} onPress={() => callPhone(phone.replace(/\s/g, ''))}>
          {oneLine(phone)}
        </Text>
        {after}
      </Text>
      <View style={styles.offer}>
        <SaveCardOffer mask={mask} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  panel: {
    alignItems: 'center',
    gap: 8,
    padding: Space.edge,
    borderRadius: Corners.card,
    backgroundColor: Tones.card,
  },
  title: { ...Letters.title, textAlign: 'center' },
  text: { ...Letters.text, textAlign: 'center' },
  link: { color: Tones.action, textDecorationLine: 'underline' },
  offer: { alignSelf: 'stretch' },
});
