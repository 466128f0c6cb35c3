import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { interpolate, useText } from '@/core/dictionary';
import { useDispatch, useSelector } from '@/core/state';
import { getTurkishDigits, normalizePhone } from '@/refdata/phoneNumber';
import { FormInput } from '@/ui/FormInput';
import { applyMask } from '@/ui/masks';
import { Sheet } from '@/ui/Sheet';
import { Text } from '@/ui/Text';
import { SubmitButtonBlue } from '@/ui/TextButton';
import { Spacing, Typography } from '@/ui/theme';
import { toNonBreaking } from '@/ui/toNonBreaking';
import { SmsCode } from './SmsCode';
import { sendVerificationCode, verifyOtpToken } from './thunks';

interface Props {
  readonly isVisible: boolean;
  readonly close: () => void;
  /** Called once the code is confirmed and the member's details are reloaded. */
  readonly onVerified?: () => unknown;
  /** Overrides the stored number. */
  readonly phone?: string;
}
/** Verifies the member's Turkish mobile number by an SMS code. */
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
  const stored = getTurkishDigits(useSelector(({ SessionTracer }) => SessionTracer.user.phoneNumber));
  const [digits, setDigits] = useState(() => normalizePhone(phone || stored, '+90'));
  const [isSent, setSent] = useState(false);
  const [error, setError] = useState<{ readonly text: string }>();
  const send = async () => {
    const sent = await dispatch(sendVerificationCode(digits));
    setError(sent === true ? undefined : sent);
    setSent(sent === true);
    return sent === true;
  };
  const submit = async (code: string) => {
    const isCorrect = await dispatch(verifyOtpToken(digits, code));
    if (isCorrect) {
      close();
      onVerified?.();
    }
    return isCorrect;
  };
  if (isSent)
    return (
      <SmsCode mask="verificationToken" placeholder="__ __ __ __ __ __" onSubmit={submit} onResend={send}>
        <Text style={Typography.body}>
          {interpolate(
            text('PaymentPleaseEnterVerificationCodeMobile'),
            toNonBreaking(applyMask(digits, 'phoneNumber2')),
          )}
        </Text>
      </SmsCode>
    );
  return (
    <View style={styles.content}>
      <Text style={Typography.body}>{text('ShoppingEnterPhoneNumberAndVerify')}</Text>
      <FormInput
        description={`${text('FlightMobile')} (+90)`}
        inputMode="tel"
        autoComplete="tel-national"
        value={digits}
        error={error}
        onChangeText={(typed) => {
          setDigits(normalizePhone(typed, '+90'));
          setError(undefined);
        }}
        onSubmitEditing={send}
      />
      <Text style={Typography.caption}>{text('PaymentPhoneVerificationRegularInfo')}</Text>
      <SubmitButtonBlue text={text('PaymentDoVerify')} onPress={send} />
    </View>
  );
}

const styles = StyleSheet.create({ content: { gap: Spacing.field, paddingBottom: Spacing.sheet } });
