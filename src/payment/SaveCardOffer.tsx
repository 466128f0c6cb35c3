import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useText } from '@/core/dictionary';
import { useObservable } from '@/core/observable';
import { URL_MOBILE_EXPRESS } from '@/core/settings';
import { useDispatch, useSelector } from '@/core/state';
import { openUrl } from '@/core/systemLinks';
import { userIsMember } from '@/core/user';
import { getTurkishDigits } from '@/refdata/phoneNumber';
import { Checkbox } from '@/ui/Checkbox';
import { FormInput } from '@/ui/FormInput';
import { Html } from '@/ui/Html';
import { applyMask } from '@/ui/masks';
import { Sheet } from '@/ui/Sheet';
import { Text } from '@/ui/Text';
import { SubmitButtonBlue, SubmitButtonWhite } from '@/ui/TextButton';
import { Palette, Spacing, Typography } from '@/ui/theme';
import { activePayment } from './activePayment';
import { createSaveCardCalls, finalizeSaveCard, getUnsavedMask, prepareSaveCard, type SaveCardCalls } from './saveCard';
import { SmsCode } from './verification/SmsCode';

interface Props {
  /** The paid card, "5400-61**-****-0001"; absent if it can't be saved. */
  readonly mask?: string;
}
/** Offers to save the card that was just used, on success pages. */
export function SaveCardOffer({ mask }: Props) {
  const text = useText();
  const isMember = useSelector(userIsMember);
  const cards = useSelector(({ Payment }) => Payment.savedCards);
  const [isSaved, setSaved] = useState(false);
  const [isOpen, setOpen] = useState(false);
  const isBySavedCard = useObservable(activePayment, (current) => current?.isBySavedCard);
  const unsaved = getUnsavedMask(mask, cards);
  if (!isMember || !unsaved || isBySavedCard) return null;
  if (isSaved)
    return (
      <Text role="status" style={Typography.headline}>
        {text('SaveCardCreditCardSavedSuccessfully')}
      </Text>
    );
  const [bold, rest] = text('SaveCardSaveButtonDescriptionApp')?.split('%') ?? [];
  return (
    <View style={[styles.offer, styles.apart]}>
      <Text style={Typography.body}>
        {unsaved} {text('SaveCardDescription')}
      </Text>
      {isOpen ? (
        <SaveCardForm
          calls={createSaveCardCalls(activePayment.get()?.purchase.basket?.())}
          onSaved={() => setSaved(true)}
        />
      ) : (
        <SubmitButtonWhite text={text('SaveCardTitle')} onPress={() => setOpen(true)} />
      )}
      <Text style={Typography.caption}>
        <Text style={styles.bold}>{bold}</Text>
        {rest}
      </Text>
    </View>
  );
}

interface FormProps {
  readonly onSaved: (cardId?: number) => unknown;
  readonly calls: SaveCardCalls;
}
/** Card name, phone for the SMS code, and the agreement with the card storage service. */
export function SaveCardForm({ onSaved, calls }: FormProps) {
  const dispatch = useDispatch();
  const text = useText();
  const number = getTurkishDigits(useSelector(({ SessionTracer }) => SessionTracer.user.phoneNumber));
  const [form, setForm] = useState({ cardName: '', phoneNumber: number ? applyMask(`0${number}`, 'phoneNumber') : '' });
  const [isAccepted, setAccepted] = useState(false);
  const [error, setError] = useState<{ readonly field: string; readonly text: string }>();
  const [isSent, setSent] = useState(false);
  const field = (name: keyof typeof form) => ({
    value: form[name],
    error: error?.field === name ? error : undefined,
    onChangeText: (typed: string) => {
      setForm((old) => ({ ...old, [name]: typed }));
      setError(undefined);
    },
  });
  const send = async () => {
    const sent = await dispatch(prepareSaveCard(form, isAccepted, calls));
    setError(sent === true ? undefined : sent);
    setSent(sent === true);
    return sent === true;
  };
  const submit = async (code: string) => {
    const isCorrect = await dispatch(finalizeSaveCard(form, code, calls));
    if (isCorrect) {
      setSent(false);
      onSaved();
    }
    return isCorrect;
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
        <Text style={[Typography.caption, styles.fill]}>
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
          <SmsCode mask="otpToken" placeholder="__ __ __ __" onSubmit={submit} onResend={send}>
            <Html html={text('SaveCardSmsModalDescription') ?? ''} />
            <Text style={Typography.headline}>{form.phoneNumber}</Text>
          </SmsCode>
        )}
      </Sheet>
    </View>
  );
}

const styles = StyleSheet.create({
  offer: { gap: Spacing.field },
  apart: { marginTop: 8, paddingTop: Spacing.edge, borderTopWidth: 1, borderColor: Palette.divider },
  row: { flexDirection: 'row', alignItems: 'center' },
  fill: { flex: 1 },
  bold: { fontWeight: '700' },
  link: { color: Palette.action, textDecorationLine: 'underline' },
});
