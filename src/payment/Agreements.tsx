/*
 * Renders the agreements of a purchase as sentences with a link inside. Agreements with a
 * `refusal` get a checkbox whose state lives in the form as indexes in `accepted`; the others are
 * shown as plain text. Pressing a checkbox or the words beside it updates the form, and the
 * observed values then bring the new state back into the render.
 */
import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { useText } from '@/core/dictionary';
import { type Observable, useObservable } from '@/core/observable';
import { useSelector } from '@/core/state';
import { openUrl } from '@/core/systemLinks';
import { LANGUAGE_CODE_TR, userLanguage } from '@/core/user';
import { Checkbox } from '@/ui/Checkbox';
import { FieldFrame } from '@/ui/FieldFrame';
import { Text } from '@/ui/Text';
import { Palette, Typography } from '@/ui/theme';
import type { PaymentForm } from './form';
import type { Agreement } from './purchase';

/** Index of the link in a text split at "%": the second part, or the first of two in Turkish. */
const getLinkIndex = (parts: readonly string[], languageCode: string) =>
  parts.length > 2 || languageCode !== LANGUAGE_CODE_TR ? 1 : 0;

interface Props {
  readonly form: Observable<PaymentForm>;
  /**
   * The form stores positions in this list, so its order must stay the same while the form is in
   * use.
   */
  readonly agreements: readonly Agreement[];
}
/** Agreements of a purchase. Those with a `refusal` need a checkbox. */
export function Agreements({ form, agreements }: Props) {
  const text = useText();
  const languageCode = useSelector(userLanguage);
  const accepted = useObservable(form, (all) => all.accepted);
  const error = useObservable(form, ({ errors }) => errors.agreement);
  const box = useRef<View>(null);
  return agreements.map(({ text: key, link, refusal }, agreementIndex) => {
    const fullText = text(key) ?? '';
    // "Read the %terms% first" gives three parts with the link at 1. With a single "%", the link
    // is part 1, or part 0 in Turkish.
    const parts = fullText.split('%');
    const linkIndex = getLinkIndex(parts, languageCode);
    const isAccepted = accepted.includes(agreementIndex);
    // Adds or removes this index only, leaving the other accepted agreements as they are.
    const toggle = () =>
      form.update((old) => ({
        ...old,
        accepted: isAccepted
          ? old.accepted.filter((index) => index !== agreementIndex)
          : [...old.accepted, agreementIndex],
      }));
    // The link is nested in the sentence, so pressing it opens the page and doesn't toggle the
    // checkbox. The other parts toggle only where there is a checkbox.
    const sentence = (
      <Text style={Typography.caption}>
        {parts.map((part, index) =>
          index === linkIndex ? (
            <Text key={index} role="link" style={styles.link} onPress={() => openUrl(link)}>
              {part}
            </Text>
          ) : (
            <Text key={index} onPress={refusal ? toggle : undefined}>
              {part}
            </Text>
          ),
        )}
      </Text>
    );
    if (!refusal) return <View key={key}>{sentence}</View>;
    // The form has one error for all agreements, so it is hidden at those already accepted.
    return (
      <FieldFrame key={key} error={isAccepted ? undefined : error} control={box}>
        {({ 'aria-invalid': _, ...ariaProps }) => (
          <View style={styles.row}>
            <Checkbox
              ref={box}
              {...ariaProps}
              checked={isAccepted}
              accessibilityLabel={fullText.replaceAll('%', '')}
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
  link: { color: Palette.action, textDecorationLine: 'underline' },
});
