import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { fill, useText } from '@/core/dictionary';
import { useDispatch, useSelector } from '@/core/state';
import { phoneAfterTyping, turkishDigits } from '@/refdata/phoneNumber';
import { FormInput } from '@/ui/FormInput';
import { applyMask } from '@/ui/masks';
import { oneLine } from '@/ui/oneLine';
import { Sheet } from '@/ui/Sheet';
import { Text } from '@/ui/Text';
import { SubmitButtonBlue } from '@/ui/TextButton';
import { Letters, Space } from '@/ui/theme';
import { SmsCode } from './SmsCode';
import { sendVerificationCode, verifyOtpToken } from './steps';

interface Props {
  readonly isVisible: boolean;
  readonly close: () => void;
  /** Only after the server has confirmed the code; the member's details are new by then. */
  readonly onVerified?: () => unknown;
  /** In place of the stored number. */
  readonly phone?: string;
}
/** Proves by an SMS code that a Turkish mobile number is the member's own. */
export function PhoneVerification(props: Props) {
  const text = useText();
  const title = text('ShoppingVerifyYourPhoneNumber');
  return (
    <Sheet title={title} isVisible={props.isVisible} closeModal={props.close} preventBackdrop>
      {props.isVisible && <Content {...props} />}
    </Sheet>
  );
}

function Content({ close, onVerified, phone }: Props) {
  const dispatch = useDispatch();
  const text = useText();
  const stored = turkishDigits(useSelector(({ SessionTracer }) => SessionTracer.user.phoneNumber));
  const [digits, setDigits] = useState(() => phoneAfterTyping(phone || stored, '+90'));
  const [isSent, setSent] = useState(false);
  const [mistake, setMistake] = useState<{ readonly text: string }>();
  const send = async () => {
    const sent = await dispatch(sendVerificationCode(digits));
    setMistake(sent === true ? undefined : sent);
    setSent(sent === true);
    return sent === true;
  };
  const submit = async (code: string) => {
    const isRight = await dispatch(verifyOtpToken(digits, code));
    if (isRight) {
      close();
      onVerified?.();
    }
    return isRight;
  };
  if (isSent)
    return (
      <SmsCode mask="verificationToken" placeholder="__ __ __ __ __ __" submit={submit} again={send}>
        <Text style={Letters.text}>
          {fill(text('PaymentPleaseEnterVerificationCodeMobile'), oneLine(applyMask(digits, 'phoneNumber2')))}
        </Text>
      </SmsCode>
    );
  return (
    <View style={styles.content}>
      <Text style={Letters.text}>{text('ShoppingEnterPhoneNumberAndVerify')}</Text>
      <FormInput
        description={`${text('FlightMobile')} (+90)`}
        inputMode="tel"
        autoComplete="tel-national"
        value={digits}
        error={mistake}
        onChangeText={(typed) => {
          setDigits(phoneAfterTyping(typed, '+90'));
          setMistake(undefined);
        }}
        onSubmitEditing={send}
      />
      <Text style={Letters.small}>{text('PaymentPhoneVerificationRegularInfo')}</Text>
      <SubmitButtonBlue text={text('PaymentDoVerify')} onPress={send} />
    </View>
  );
}

const styles = StyleSheet.create({ content: { gap: Space.field, paddingBottom: Space.sheet } });
