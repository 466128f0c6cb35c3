import { type ReactNode, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useText } from '@/core/dictionary';
import { FormInput } from '@/ui/FormInput';
import type { MaskName } from '@/ui/masks';
import { Text } from '@/ui/Text';
import { SubmitButtonBlue, TextButton } from '@/ui/TextButton';
import { Letters, Space, Tones } from '@/ui/theme';

/** How long an SMS code holds. */
const seconds = 180;
/** By the clock, so that a phone that slept doesn't count on. */
function useCountdown() {
  const [start, setStart] = useState(Date.now);
  const [left, setLeft] = useState(seconds);
  useEffect(() => {
    const timer = setInterval(() => {
      const remaining = Math.max(0, seconds - Math.floor((Date.now() - start) / 1000));
      setLeft(remaining);
      if (!remaining) clearInterval(timer);
    }, 1000);
    return () => clearInterval(timer);
  }, [start]);
  const restart = () => {
    setStart(Date.now());
    setLeft(seconds);
  };
  return [left, restart] as const;
}
const twoDigits = (count: number) => `${count}`.padStart(2, '0');

interface Props {
  readonly mask: MaskName;
  readonly placeholder: string;
  /** False: the code was wrong; undefined: nobody has looked at it, and why was said. */
  readonly submit: (code: string) => Promise<boolean | undefined>;
  /** Has another code sent; true once it is on its way. */
  readonly again: () => Promise<boolean>;
  readonly children?: ReactNode;
}
/** The code that came by SMS: it is typed, or another one is asked for. */
export function SmsCode({ mask, placeholder, submit, again, children }: Props) {
  const text = useText();
  const [code, setCode] = useState('');
  const [mistake, setMistake] = useState<{ readonly text: string }>();
  const [left, restart] = useCountdown();
  const send = async () => {
    const isRight = await submit(code.replace(/\s/g, ''));
    if (isRight === false) setMistake({ text: text('PaymentPhoneVerificationCodeExpired') ?? '' });
  };
  const repeat = async () => {
    if (!(await again())) return;
    setCode('');
    setMistake(undefined);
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
        error={mistake}
        onChangeText={(typed) => {
          setCode(typed);
          setMistake(undefined);
        }}
        onSubmitEditing={send}
      />
      {left > 0 ? (
        <>
          <Text role="timer" style={styles.time}>
            {text('PaymentRemainingTime')} {twoDigits(Math.floor(left / 60))}:{twoDigits(left % 60)}
          </Text>
          <SubmitButtonBlue text={text('PaymentSend')} onPress={send} />
        </>
      ) : (
        <View style={styles.again}>
          <Text style={Letters.text}>{text('PaymentHasAnyIssues')}</Text>
          <TextButton text={text('PaymentTryAgain')} textStyle={styles.link} onPress={repeat} />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  content: { gap: Space.field, paddingBottom: Space.sheet },
  time: { ...Letters.text, fontVariant: ['tabular-nums'] },
  again: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  link: { color: Tones.action, textDecorationLine: 'underline' },
});
