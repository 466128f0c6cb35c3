import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { useText } from '@/core/dictionary';
import { type Live, useLive } from '@/core/live';
import { useSelector } from '@/core/state';
import { openUrl } from '@/core/systemLinks';
import { LANGUAGE_CODE_TR, userLanguage } from '@/core/user';
import { Checkbox } from '@/ui/Checkbox';
import { FieldFrame } from '@/ui/FieldFrame';
import { Text } from '@/ui/Text';
import { Letters, Tones } from '@/ui/theme';
import type { PaymentForm } from './form';
import type { Agreement } from './purchase';

/** The piece between two "%" leads to the page; of two pieces it is the one that names the agreement. */
const linkPlace = (pieces: readonly string[], languageCode: string) =>
  pieces.length > 2 || languageCode !== LANGUAGE_CODE_TR ? 1 : 0;

interface Props {
  readonly form: Live<PaymentForm>;
  readonly agreements: readonly Agreement[];
}
/** What the traveller agrees to: by paying, or by a tick where the agency insists on one. */
export function Agreements({ form, agreements }: Props) {
  const text = useText();
  const languageCode = useSelector(userLanguage);
  const accepted = useLive(form, (all) => all.accepted);
  const mistake = useLive(form, ({ mistakes }) => mistakes.agreement);
  const box = useRef<View>(null);
  return agreements.map(({ text: key, link, refusal }, place) => {
    const whole = text(key) ?? '';
    const pieces = whole.split('%');
    const linked = linkPlace(pieces, languageCode);
    const isAccepted = accepted.includes(place);
    const toggle = () =>
      form.change((old) => ({
        ...old,
        accepted: isAccepted ? old.accepted.filter((one) => one !== place) : [...old.accepted, place],
      }));
    const sentence = (
      <Text style={Letters.small}>
        {pieces.map((piece, index) =>
          index === linked ? (
            <Text key={index} role="link" style={styles.link} onPress={() => openUrl(link)}>
              {piece}
            </Text>
          ) : (
            <Text key={index} onPress={refusal ? toggle : undefined}>
              {piece}
            </Text>
          ),
        )}
      </Text>
    );
    if (!refusal) return <View key={key}>{sentence}</View>;
    return (
      <FieldFrame key={key} error={isAccepted ? undefined : mistake} control={box}>
        {({ 'aria-invalid': _, ...said }) => (
          <View style={styles.row}>
            <Checkbox
              ref={box}
              {...said}
              checked={isAccepted}
              accessibilityLabel={whole.replaceAll('%', '')}
              onPress={toggle}
            />
            <View style={styles.fill}>{sentence}</View>
          </View>
        )}
      </FieldFrame>
    );
  });
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  fill: { flex: 1 },
  link: { color: Tones.action, textDecorationLine: 'underline' },
});
