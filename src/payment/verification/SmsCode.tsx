import { type ReactNode, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useText } from '@/core/dictionary';
import { FormInput } from '@/ui/FormInput';
import type { MaskName } from '@/ui/masks';
import { Text } from '@/ui/Text';
import { SubmitButtonBlue, TextButton } from '@/ui/TextButton';
import { Palette, Spacing, Typography } from '@/ui/theme';

/** Validity of an SMS code. */
const validitySeconds = 180;
/** Uses the clock: timers stop while the phone sleeps. */
function useCountdown() {
  const [start, setStart] = useState(Date.now);
  const [secondsLeft, setSecondsLeft] = useState(validitySeconds);
  useEffect(() => {
    const timer = setInterval(() => {
      const remaining = Math.max(0, validitySeconds - Math.floor((Date.now() - start) / 1000));
      setSecondsLeft(remaining);
      if (!remaining) clearInterval(timer);
    }, 1000);
    return () => clearInterval(timer);
  }, [start]);
  const restart = () => {
    setStart(Date.now());
    setSecondsLeft(validitySeconds);
  };
  return [secondsLeft, restart] as const;
}
const twoDigits = (count: number) => `${count}`.padStart(2, '0');

interface Props {
  readonly mask: MaskName;
  readonly placeholder: string;
  /** False: wrong code; undefined: not checked, error already shown. */
  readonly onSubmit: (code: string) => Promise<boolean | undefined>;
  /** Returns true if a new code was sent. */
  readonly onResend: () => Promise<boolean>;
  readonly children?: ReactNode;
}
/** Input for an SMS code, which can be resent once it has expired. */
export function SmsCode({ mask, placeholder, onSubmit, onResend, children }: Props) {
  const text = useText();
  const [code, setCode] = useState('');
  const [error, setError] = useState<{ readonly text: string }>();
  const [secondsLeft, restart] = useCountdown();
  const send = async () => {
    const isCorrect = await onSubmit(code.replace(/\s/g, ''));
    if (isCorrect === false) setError({ text: text('PaymentPhoneVerificationCodeExpired') ?? '' });
  };
  const resend = async () => {
    if (!(await onResend())) return;
    setCode('');
    setError(undefined);
    restart();
  };
  return (
    <View style={styles.content}>
      {children}
      <FormInput
        description={text('PaymentVerificationCode')}
        placeholder={placeholder}
        mask={mask}
        autoComplete="one-time-code"
        textContentType="oneTimeCode"
        autoFocus
        value={code}
        error={error}
        onChangeText={(typed) => {
          setCode(typed);
          setError(undefined);
        }}
        onSubmitEditing={send}
      />
      {secondsLeft > 0 ? (
        <>
          <Text role="timer" style={styles.time}>
            {text('PaymentRemainingTime')}{' '}
            <Text>
              {twoDigits(Math.floor(secondsLeft / 60))}:{twoDigits(secondsLeft % 60)}
            </Text>
          </Text>
          <SubmitButtonBlue text={text('PaymentSend')} onPress={send} />
        </>
      ) : (
        <View style={styles.again}>
          <Text style={Typography.body}>{text('PaymentHasAnyIssues')}</Text>
          <TextButton text={text('PaymentTryAgain')} textStyle={styles.link} onPress={resend} />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  content: { gap: Spacing.field, paddingBottom: Spacing.sheet },
  time: { ...Typography.body, fontVariant: ['tabular-nums'] },
  again: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  link: { color: Palette.action, textDecorationLine: 'underline' },
});
