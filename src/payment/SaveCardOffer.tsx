import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useText } from '@/core/dictionary';
import { useLive } from '@/core/live';
import { URL_MOBILE_EXPRESS } from '@/core/settings';
import { useDispatch, useSelector } from '@/core/state';
import { openUrl } from '@/core/systemLinks';
import { userIsMember } from '@/core/user';
import { turkishDigits } from '@/refdata/phoneNumber';
import { Checkbox } from '@/ui/Checkbox';
import { FormInput } from '@/ui/FormInput';
import { Html } from '@/ui/Html';
import { applyMask } from '@/ui/masks';
import { Sheet } from '@/ui/Sheet';
import { Text } from '@/ui/Text';
import { SubmitButtonBlue, SubmitButtonWhite } from '@/ui/TextButton';
import { Letters, Space, Tones } from '@/ui/theme';
import { payment } from './pay';
import { finalizeSaveCard, prepareSaveCard, type SavingCalls, savingFor, unsavedMask } from './saveCard';
import { SmsCode } from './verification/SmsCode';

interface Props {
  /** The paid card, "5400-61**-****-0001"; none: there is nothing to save. */
  readonly mask?: string;
}
/** On success pages: keeps the card just paid with for the next time. */
export function SaveCardOffer({ mask }: Props) {
  const text = useText();
  const isMember = useSelector(userIsMember);
  const cards = useSelector(({ Payment }) => Payment.savedCards);
  const [isSaved, setSaved] = useState(false);
  const [isOpen, setOpen] = useState(false);
  const isBySavedCard = useLive(payment, (current) => current?.isBySavedCard);
  const unsaved = unsavedMask(mask, cards);
  if (!isMember || !unsaved || isBySavedCard) return null;
  if (isSaved)
    return (
      <Text aria-live="polite" style={Letters.name}>
        {text('SaveCardCreditCardSavedSuccessfully')}
      </Text>
    );
  const [bold, rest] = text('SaveCardSaveButtonDescriptionApp')?.split('%') ?? [];
  return (
    <View style={[styles.offer, styles.apart]}>
      <Text style={Letters.text}>
        {unsaved} {text('SaveCardDescription')}
      </Text>
      {isOpen ? (
        <SaveCardForm calls={savingFor(payment.get()?.purchase.basket?.())} saved={() => setSaved(true)} />
      ) : (
        <SubmitButtonWhite text={text('SaveCardTitle')} onPress={() => setOpen(true)} />
      )}
      <Text style={Letters.small}>
        <Text style={styles.bold}>{bold}</Text>
        {rest}
      </Text>
    </View>
  );
}

interface FormProps {
  readonly saved: (cardId?: number) => unknown;
  readonly calls: SavingCalls;
}
/** A name for the card and a phone for the code; the agreement with the service that stores it. */
export function SaveCardForm({ saved, calls }: FormProps) {
  const dispatch = useDispatch();
  const text = useText();
  const number = turkishDigits(useSelector(({ SessionTracer }) => SessionTracer.user.phoneNumber));
  const [form, setForm] = useState({ cardName: '', phoneNumber: number ? applyMask(`0${number}`, 'phoneNumber') : '' });
  const [isAccepted, setAccepted] = useState(false);
  const [mistake, setMistake] = useState<{ readonly field: string; readonly text: string }>();
  const [isSent, setSent] = useState(false);
  const field = (name: keyof typeof form) => ({
    value: form[name],
    error: mistake?.field === name ? mistake : undefined,
    onChangeText: (typed: string) => {
      setForm((old) => ({ ...old, [name]: typed }));
      setMistake(undefined);
    },
  });
  const send = async () => {
    const sent = await dispatch(prepareSaveCard(form, isAccepted, calls));
    setMistake(sent === true ? undefined : sent);
    setSent(sent === true);
    return sent === true;
  };
  const submit = async (code: string) => {
    const isRight = await dispatch(finalizeSaveCard(form, code, calls));
    if (isRight) {
      setSent(false);
      saved();
    }
    return isRight;
  };
  const [before, link, after] = text('SaveCardAgreementApp')?.split('%') ?? [];
  const toggle = () => setAccepted(!isAccepted);
  return (
    <View style={styles.offer}>
      <FormInput
        description={text('SaveCardSelectACardName')}
        placeholder={text('SaveCardCardNamePlaceholder')}
        autoComplete="off"
        {...field('cardName')}
      />
      <FormInput
        description={text('FlightContactPhoneNumber')}
        placeholder={text('SaveCardPhoneNumberPlaceHolder')}
        mask="phoneNumber"
        autoComplete="tel-national"
        {...field('phoneNumber')}
      />
      <View style={styles.row}>
        <Checkbox checked={isAccepted} accessibilityLabel={[before, link, after].join('')} onPress={toggle} />
        <Text style={[Letters.small, styles.fill]}>
          <Text onPress={toggle}>{before}</Text>
          <Text role="link" style={styles.link} onPress={() => openUrl(URL_MOBILE_EXPRESS)}>
            {link}
          </Text>
          <Text onPress={toggle}>{after}</Text>
        </Text>
      </View>
      <SubmitButtonBlue text={text('SaveCardSaveButton')} onPress={send} />
      <Sheet title={text('SaveCardSmsModalTitle')} isVisible={isSent} closeModal={() => setSent(false)} preventBackdrop>
        {isSent && (
          <SmsCode mask="otpToken" placeholder="__ __ __ __" submit={submit} again={send}>
            <Html html={text('SaveCardSmsModalDescription') ?? ''} />
            <Text style={Letters.name}>{form.phoneNumber}</Text>
          </SmsCode>
        )}
      </Sheet>
    </View>
  );
}

const styles = StyleSheet.create({
  offer: { gap: Space.field },
  apart: { marginTop: 8, paddingTop: Space.edge, borderTopWidth: 1, borderColor: Tones.line },
  row: { flexDirection: 'row', alignItems: 'center' },
  fill: { flex: 1 },
  bold: { fontWeight: '700' },
  link: { color: Tones.action, textDecorationLine: 'underline' },
});
