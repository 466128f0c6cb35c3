import { type ReactNode, type RefObject, useEffect, useEffectEvent, useId, useRef } from 'react';
import { Platform, type StyleProp, StyleSheet, type TextInput, type TextStyle, View } from 'react-native';
import { takeFocus } from './focus';
import { useScrollTo } from './KeyboardScroll';
import { Text } from './Text';
import { Letters, Space, Tones } from './theme';

/**
 * What was wrong with a field. A new one leads to the field, of several to the topmost; refusals are new with each check,
 * also with the same text.
 */
export type Mistake =
  | string
  | {
      readonly text: string;
      /** Told while one types there: the page stays where it is. */
      readonly isHint?: boolean;
      /** Nothing is wrong: it tells why the field shows what it shows. */
      readonly isNote?: boolean;
    };
export const isWrong = (error?: Mistake) => !!error && !(typeof error === 'object' && error.isNote);

/** What ties a control to the mistake under it. */
export interface MistakeTie {
  readonly 'aria-invalid'?: boolean;
  readonly 'aria-describedby'?: string;
  readonly accessibilityHint?: string;
}
interface Props {
  /** Stands above the control. */
  readonly label?: string;
  readonly labelStyle?: StyleProp<TextStyle>;
  readonly error?: Mistake;
  /** What takes the focus when there is a mistake. */
  readonly control: RefObject<TextInput | View | null>;
  /** It is called by its label and by what is chosen. */
  readonly isButton?: boolean;
  /** `labelId`: of the label's text. */
  readonly children: (tie: MistakeTie, labelId?: string) => ReactNode;
}

let isLeading = false;
/** Fields are drawn from the top: the first of those that turn wrong together leads, the others follow at once. */
const leadOnce = (lead: () => void) => {
  if (isLeading) return;
  isLeading = true;
  setTimeout(() => {
    isLeading = false;
  });
  lead();
};

/** The label, the control and what is wrong with it: the frame of every field, and of choices in a form. */
export function FieldFrame({ label, labelStyle, error, control, isButton, children }: Props) {
  const frame = useRef<View>(null);
  const id = useId();
  const scrollTo = useScrollTo();
  const lead = useEffectEvent(() => {
    scrollTo(frame.current);
    takeFocus(control.current);
  });
  useEffect(() => {
    if (isWrong(error) && !(typeof error === 'object' && error.isHint)) leadOnce(lead);
  }, [error]);
  const sentence = (typeof error === 'string' ? error : error?.text)?.trim();
  return (
    <View ref={frame} style={styles.frame}>
      {/* A control that bears the same words says them itself; Android looks a field's name up here */}
      {!!label && (
        <Text
          nativeID={`${id}label`}
          aria-hidden={Platform.OS === 'ios' || (Platform.OS === 'android' && isButton) || undefined}
          style={[styles.label, labelStyle]}
        >
          {label}
        </Text>
      )}
      {children(
        {
          'aria-invalid': !!sentence && isWrong(error),
          ...(sentence && { 'aria-describedby': id, accessibilityHint: sentence }),
        },
        label ? `${id}label` : undefined,
      )}
      {!!sentence && (
        <Text id={id} style={[styles.error, !isWrong(error) && styles.note]}>
          {sentence}
        </Text>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  frame: { alignSelf: 'stretch' },
  label: { ...Letters.text, marginBottom: Space.label },
  error: { ...Letters.text, marginTop: Space.label, color: Tones.error },
  note: { color: Tones.quiet },
});
