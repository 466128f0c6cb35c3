/*
 * Renders the top panel of a success page: a picture, a heading, the given messages, a contact
 * sentence with a pressable phone number, and the offer to save the card. If the picture can't be
 * loaded, an icon takes its place. The texts come from the dictionary and are stripped of their
 * markers before they are shown.
 */
import { useState } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { useText } from '@/core/dictionary';
import { URL_PAYMENT_SUCCESS_IMAGE } from '@/core/settings';
import { callPhone } from '@/core/systemLinks';
import { LormoIcons } from '@/ui/LormoIcons';
import { Text } from '@/ui/Text';
import { Palette, Radius, Spacing, Typography } from '@/ui/theme';
import { toNonBreaking } from '@/ui/toNonBreaking';
import { SaveCardOffer } from './SaveCardOffer';

/**
 * The message keys also serve as React keys, so they must differ from each other.
 */
interface Props {
  /** Text keys of the messages. Defaults to those for flights. */
  readonly messages?: readonly string[];
  /** The paid card, if it can be saved. */
  readonly mask?: string;
}
/**
 * Kept outside the component, so the default is the same array on each render.
 */
const flight = [
  'PaymentPaymentSuccesfulMessage',
  'PaymentPaymentSuccesfulETicketMessage',
  'PaymentPaymentSuccesfulHaveANiceFlightMessageApp',
];

/** Top of the success pages: confirmation, next steps and phone number. */
export function Congratulations({ messages = flight, mask }: Props) {
  const text = useText();
  // Once set, it stays set until the panel is mounted again; the picture isn't retried.
  const [isPictureMissing, setPictureMissing] = useState(false);
  // Shown with non-breaking characters to keep the number on one line, but dialled without
  // whitespace: "12 34" is called as "1234".
  const phone = text('MasterInfoPhoneNumber') ?? '';
  const contact = text('PaymentPaymentSuccesfulContactMessage')?.replaceAll(/<\/?span>/g, '');
  // Splits the sentence around the phone number: "Call {0} today" gives "Call " and " today".
  // Without "{0}", the number follows the whole sentence; without a sentence, it stands alone.
  const [before, after] = contact?.split('{0}') ?? [];
  return (
    <View style={styles.panel}>
      {isPictureMissing ? (
        <LormoIcons name="check-circle" size={48} style={{ color: Palette.action }} />
      ) : (
        <Image
          source={{ uri: URL_PAYMENT_SUCCESS_IMAGE }}
          resizeMethod="resize"
          resizeMode="contain"
          onError={() => setPictureMissing(true)}
          style={styles.picture}
        />
      )}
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
          {toNonBreaking(phone)}
        </Text>
        {after}
      </Text>
      <View style={styles.offer}>
        <SaveCardOffer mask={mask} />
      </View>
    </View>
  );
}

/**
 * The panel centers its children at their own width. `alignSelf` exempts the offer, which takes
 * the full width.
 */
const styles = StyleSheet.create({
  panel: {
    alignItems: 'center',
    gap: 8,
    padding: Spacing.edge,
    borderRadius: Radius.card,
    backgroundColor: Palette.card,
  },
  picture: { width: '100%', height: 120 },
  title: { ...Typography.title, textAlign: 'center' },
  text: { ...Typography.body, textAlign: 'center' },
  link: { color: Palette.action, textDecorationLine: 'underline' },
  offer: { alignSelf: 'stretch' },
});
