import { type ReactNode, type RefObject, useEffect, useRef, useState } from 'react';
import {
  Image,
  type ImageSourcePropType,
  type ImageStyle,
  type TextInput as NativeInput,
  Platform,
  type StyleProp,
  StyleSheet,
  type TextInputProps,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';
import { normalizeTurkishI } from '@/core/normalizeTurkishI';
import { type FieldAriaProps, FieldFrame, type FieldMessage, isInvalid } from './FieldFrame';
import { focusView } from './focus';
import { InputBox, inputBoxFill } from './InputBox';
import { applyMask, type MaskName, masks } from './masks';
import { Text, TextInput } from './Text';
import { Touchable } from './Touchable';
import { LormoImages, Palette, Radius, Typography } from './theme';

export interface FormInputProps extends Omit<TextInputProps, 'style' | 'onChange'> {
  /** The label above the field. */
  readonly description?: string;
  readonly descriptionStyle?: StyleProp<TextStyle>;
  /** The message under the field. A new one scrolls to the field and focuses it. */
  readonly error?: FieldMessage;
  /** Focuses the field when it becomes true. */
  readonly focus?: boolean;
  /** `value` and `onChangeText` use the masked text. */
  readonly mask?: MaskName;
  readonly inputTextStyle?: StyleProp<TextStyle>;
  readonly inputWrapperStyle?: StyleProp<ViewStyle>;
  /** Overrides `icon.source`. */
  readonly fontIcon?: ReactNode;
  readonly icon?: {
    readonly source?: ImageSourcePropType;
    readonly position?: 'left' | 'right';
    readonly style?: StyleProp<ImageStyle>;
  };
  readonly iconLabel?: string;
  readonly onIconPress?: () => unknown;
  /** Turns the whole field into a button that opens a picker. */
  readonly onPress?: () => unknown;
}

/** The text field of all forms. Set `autoComplete` and `inputMode` for autofill and the right keyboard. */
export function FormInput(props: FormInputProps) {
  const { description, descriptionStyle, error, focus, mask, inputTextStyle, inputWrapperStyle, ...rest } = props;
  const { fontIcon, icon = {}, iconLabel, onIconPress, onPress, ...field } = rest;
  const { value, placeholder, onFocus, onBlur } = field;
  const input = useRef<NativeInput>(null);
  const button = useRef<View>(null);
  const [hasFocus, setFocus] = useState(false);
  const isMounted = useRef(false);
  useEffect(() => {
    // Not on mount: use `autoFocus` for that
    if (focus && isMounted.current) focusView(input.current ?? button.current);
    isMounted.current = true;
  }, [focus]);

  const { source, position = 'left', style } = icon;
  const picture =
    fontIcon ?? (source && <Image source={source} resizeMode="stretch" style={[styles.picture, style]} />);
  const iconElement = onIconPress ? (
    <Touchable label={iconLabel} onPress={onIconPress} style={styles.icon}>
      {picture}
    </Touchable>
  ) : (
    <View style={styles.icon}>{picture}</View>
  );
  const iconPadding = !!picture && (position === 'left' ? styles.afterIcon : styles.beforeIcon);
  const textStyles = [styles.text, iconPadding, field.editable === false && styles.quiet, inputTextStyle];
  const withPicture = (content: ReactNode) => (
    <>
      {picture && position === 'left' && iconElement}
      {content}
      {picture && position === 'right' && iconElement}
    </>
  );
  const box = [styles.box, inputWrapperStyle, hasFocus && styles.focused, isInvalid(error) && styles.wrong];

  const renderInput = (ariaProps: FieldAriaProps, labelId?: string) => {
    // With its own label, Android would announce that instead of the typed text
    const name =
      Platform.OS === 'android' ? { 'aria-labelledby': labelId } : { accessibilityLabel: description ?? placeholder };
    const text = (
      <MaskedTextInput
        {...name}
        {...field}
        {...ariaProps}
        input={input}
        mask={mask}
        textStyles={field.multiline ? [textStyles, styles.typed] : [textStyles, styles.typed, inputBoxFill]}
        onFocus={(event) => {
          setFocus(true);
          onFocus?.(event);
        }}
        onBlur={(event) => {
          setFocus(false);
          onBlur?.(event);
        }}
      />
    );
    return <View style={box}>{withPicture(field.multiline ? text : <InputBox>{text}</InputBox>)}</View>;
  };
  // Buttons don't support `aria-invalid`
  const renderButton = ({ 'aria-invalid': _, ...ariaProps }: FieldAriaProps) => (
    <Touchable
      ref={button}
      label={[description ?? field.accessibilityLabel, value || placeholder].filter(Boolean).join(', ')}
      onPress={onPress}
      style={box}
      {...ariaProps}
    >
      {withPicture(
        <Text numberOfLines={3} style={[textStyles, styles.picked, !value && styles.quiet]}>
          {value || placeholder}
        </Text>,
      )}
    </Touchable>
  );
  return (
    <FieldFrame
      label={description}
      labelStyle={descriptionStyle}
      error={error}
      control={onPress ? button : input}
      isButton={!!onPress}
    >
      {onPress ? renderButton : renderInput}
    </FieldFrame>
  );
}

/** Restores the caret: browsers move it to the end when the value is rewritten. */
const keepCaret = (field: unknown) => {
  if (typeof HTMLInputElement === 'undefined' || !(field instanceof HTMLInputElement)) return;
  if (field.selectionStart === null) return;
  const after = field.value.length - field.selectionStart;
  queueMicrotask(() => {
    const caret = field.value.length - after;
    if (field.selectionStart !== caret) field.setSelectionRange(caret, caret);
  });
};

interface MaskedTextInputProps extends Omit<TextInputProps, 'style'> {
  readonly input: RefObject<NativeInput | null>;
  readonly mask?: MaskName;
  readonly textStyles: StyleProp<TextStyle>;
}
function MaskedTextInput({ input, mask, textStyles, onChangeText, ...rest }: MaskedTextInputProps) {
  const change = (typed: string, name: MaskName, target: unknown) => {
    const masked = applyMask(typed, name);
    // When React sets the masked value, browsers move the caret to the end: set both here first
    if (typeof HTMLInputElement !== 'undefined' && target instanceof HTMLInputElement) {
      const caret = applyMask(typed.slice(0, target.selectionStart ?? undefined), name).length;
      target.value = masked;
      target.setSelectionRange(caret, caret);
    }
    onChangeText?.(masked);
  };
  const isCode = rest.autoCapitalize === 'characters';
  const masked = mask && {
    inputMode: /[A*]/.test(masks[mask].pattern) ? ('text' as const) : ('numeric' as const),
    // Pasted or autofilled text may have other separators
    maxLength: masks[mask].maxLength + 4,
    onChange: ({
      nativeEvent,
      target,
    }: {
      readonly nativeEvent: { readonly text: string };
      readonly target: unknown;
    }) => change(nativeEvent.text, mask, target),
  };
  return (
    <TextInput
      ref={input}
      returnKeyType="done"
      autoCapitalize="none"
      autoCorrect={false}
      selectionColor={rest.cursorColor ?? undefined}
      placeholderTextColor={Palette.muted}
      onChangeText={mask ? undefined : isCode ? (typed) => onChangeText?.(normalizeTurkishI(typed)) : onChangeText}
      onChange={({ target }) => keepCaret(target)}
      {...masked}
      {...rest}
      style={textStyles}
    />
  );
}

const side = 12;
const styles = StyleSheet.create({
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 52,
    borderWidth: 1,
    borderColor: Palette.border,
    borderRadius: Radius.field,
    backgroundColor: Palette.field,
  },
  focused: { borderColor: Palette.action, boxShadow: `0 0 0 1px ${Palette.action}` },
  wrong: { borderColor: Palette.error, boxShadow: `0 0 0 1px ${Palette.error}` },
  icon: { minWidth: 44, minHeight: 44, alignItems: 'center', justifyContent: 'center' },
  picture: { width: LormoImages.medium, height: LormoImages.medium },
  typed: { flex: 1 },
  // No `flex: 1`: without a given width, the box fits its text
  picked: { flexGrow: 1, flexShrink: 1 },
  text: {
    minWidth: 0,
    paddingVertical: side,
    paddingHorizontal: side,
    fontSize: Typography.headline.fontSize,
    color: Palette.text,
    // The box shows the focus
    outlineStyle: 'solid',
    outlineWidth: 0,
  },
  quiet: { color: Palette.muted },
  afterIcon: { paddingLeft: 0 },
  beforeIcon: { paddingRight: 0 },
});
