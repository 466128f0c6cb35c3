import { type ReactNode, type RefObject, useEffect, useEffectEvent, useId, useRef } from 'react';
import { Platform, type StyleProp, StyleSheet, type TextInput, type TextStyle, View } from 'react-native';
import { focusView } from './focus';
import { useScrollTo } from './KeyboardScroll';
import { Text } from './Text';
import { Palette, Spacing, Typography } from './theme';

/** The message under a field. Each new error scrolls to the topmost invalid field and focuses it. */
export type FieldMessage =
  | string
  | {
      readonly text: string;
      /** Shown while typing: doesn't move the page. */
      readonly isHint?: boolean;
      /** An explanation, not an error. */
      readonly isNote?: boolean;
    };
export const isInvalid = (error?: FieldMessage) => !!error && !(typeof error === 'object' && error.isNote);

/** Links a control to its message. */
export interface FieldAriaProps {
  readonly 'aria-invalid'?: boolean;
  readonly 'aria-describedby'?: string;
  readonly accessibilityHint?: string;
}
interface Props {
  /** Shown above the control. */
  readonly label?: string;
  readonly labelStyle?: StyleProp<TextStyle>;
  readonly error?: FieldMessage;
  /** Takes the focus on an error. */
  readonly control: RefObject<TextInput | View | null>;
  /** The control announces the label itself. */
  readonly isButton?: boolean;
  readonly children: (ariaProps: FieldAriaProps, labelId?: string) => ReactNode;
}

let isFocusPending = false;
/** Several fields can fail at once: only the first one takes the focus. */
const focusFirstInvalid = (moveFocus: () => void) => {
  if (isFocusPending) return;
  isFocusPending = true;
  setTimeout(() => {
    isFocusPending = false;
  });
  moveFocus();
};

/** Label, control and message: the layout of every form field. */
export function FieldFrame({ label, labelStyle, error, control, isButton, children }: Props) {
  const frame = useRef<View>(null);
  const id = useId();
  const scrollTo = useScrollTo();
  const moveFocus = useEffectEvent(() => {
    scrollTo(frame.current);
    focusView(control.current);
  });
  useEffect(() => {
    if (isInvalid(error) && !(typeof error === 'object' && error.isHint)) focusFirstInvalid(moveFocus);
  }, [error]);
  const sentence = (typeof error === 'string' ? error : error?.text)?.trim();
  return (
    <View ref={frame} style={styles.frame}>
      {/* Controls already announce this label; Android looks it up by its `nativeID` */}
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
          'aria-invalid': !!sentence && isInvalid(error),
          ...(sentence && { 'aria-describedby': id, accessibilityHint: sentence }),
        },
        label ? `${id}label` : undefined,
      )}
      {!!sentence && (
        <Text id={id} style={[styles.error, !isInvalid(error) && styles.note]}>
          {sentence}
        </Text>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  frame: { alignSelf: 'stretch' },
  label: { ...Typography.body, marginBottom: Spacing.label },
  error: { ...Typography.body, marginTop: Spacing.label, color: Palette.error },
  note: { color: Palette.muted },
});
