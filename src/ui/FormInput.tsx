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
import { plainI } from '@/core/plainI';
import { FieldFrame, isWrong, type Mistake, type MistakeTie } from './FieldFrame';
import { takeFocus } from './focus';
import { InputBox, inBox } from './InputBox';
import { applyMask, type MaskName, masks } from './masks';
import { Text, TextInput } from './Text';
import { Touch } from './Touch';
import { Corners, Letters, LormoImages, Tones } from './theme';

export interface FormInputProps extends Omit<TextInputProps, 'style' | 'onChange'> {
  /** The label above the field. */
  readonly description?: string;
  readonly descriptionStyle?: StyleProp<TextStyle>;
  /** The sentence under the field. A new one scrolls to the field and gives it the keyboard. */
  readonly error?: Mistake;
  /** Gives the field the keyboard when it turns true; its form keeps which field has it. */
  readonly focus?: boolean;
  /** The field shows and reports its text with the mask's signs. */
  readonly mask?: MaskName;
  readonly inputTextStyle?: StyleProp<TextStyle>;
  readonly inputWrapperStyle?: StyleProp<ViewStyle>;
  /** A ready view; it wins over the picture. */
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

/** The one text field of all forms. Name `autoComplete` and `inputMode`, so that phones help to fill it in. */
export function FormInput(props: FormInputProps) {
  const { description, descriptionStyle, error, focus, mask, inputTextStyle, inputWrapperStyle, ...rest } = props;
  const { fontIcon, icon = {}, iconLabel, onIconPress, onPress, ...field } = rest;
  const { value, placeholder, onFocus, onBlur } = field;
  const input = useRef<NativeInput>(null);
  const button = useRef<View>(null);
  const [hasFocus, setFocus] = useState(false);
  const isDrawn = useRef(false);
  useEffect(() => {
    // The first display leaves the keyboard where it is: that is what `autoFocus` is for
    if (focus && isDrawn.current) takeFocus(input.current ?? button.current);
    isDrawn.current = true;
  }, [focus]);

  const { source, position = 'left', style } = icon;
  const picture =
    fontIcon ?? (source && <Image source={source} resizeMode="stretch" style={[styles.picture, style]} />);
  const side = onIconPress ? (
    <Touch label={iconLabel} onPress={onIconPress} style={styles.icon}>
      {picture}
    </Touch>
  ) : (
    <View style={styles.icon}>{picture}</View>
  );
  const near = !!picture && (position === 'left' ? styles.afterIcon : styles.beforeIcon);
  const letters = [styles.text, near, field.editable === false && styles.quiet, inputTextStyle];
  const withPicture = (content: ReactNode) => (
    <>
      {picture && position === 'left' && side}
      {content}
      {picture && position === 'right' && side}
    </>
  );
  const box = [styles.box, inputWrapperStyle, hasFocus && styles.focused, isWrong(error) && styles.wrong];

  const typed = (tie: MistakeTie, labelId?: string) => {
    // Android would read a label of the field's own in place of what is typed there
    const name =
      Platform.OS === 'android' ? { 'aria-labelledby': labelId } : { accessibilityLabel: description ?? placeholder };
    const text = (
      <Typed
        {...name}
        {...field}
        {...tie}
        input={input}
        mask={mask}
        letters={field.multiline ? [letters, styles.typed] : [letters, styles.typed, inBox]}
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
  // A button can't be invalid, only described
  const picked = ({ 'aria-invalid': _, ...said }: MistakeTie) => (
    <Touch
      ref={button}
      label={[description ?? field.accessibilityLabel, value || placeholder].filter(Boolean).join(', ')}
      onPress={onPress}
      style={box}
      {...said}
    >
      {withPicture(
        <Text numberOfLines={2} style={[letters, styles.picked, !value && styles.quiet]}>
          {value || placeholder}
        </Text>,
      )}
    </Touch>
  );
  return (
    <FieldFrame
      label={description}
      labelStyle={descriptionStyle}
      error={error}
      control={onPress ? button : input}
      isButton={!!onPress}
    >
      {onPress ? picked : typed}
    </FieldFrame>
  );
}

/** A browser moves the caret to the end when a field's owner writes something else than was typed: it goes back. */
const keepCaret = (field: unknown) => {
  if (typeof HTMLInputElement === 'undefined' || !(field instanceof HTMLInputElement)) return;
  if (field.selectionStart === null) return;
  const after = field.value.length - field.selectionStart;
  queueMicrotask(() => {
    const caret = field.value.length - after;
    if (field.selectionStart !== caret) field.setSelectionRange(caret, caret);
  });
};

interface TypedProps extends Omit<TextInputProps, 'style'> {
  readonly input: RefObject<NativeInput | null>;
  readonly mask?: MaskName;
  readonly letters: StyleProp<TextStyle>;
}
function Typed({ input, mask, letters, onChangeText, ...rest }: TypedProps) {
  const change = (typed: string, name: MaskName, target: unknown) => {
    const masked = applyMask(typed, name);
    // A browser moves the caret to the end when it is handed another text than the typed one: it gets it here, in time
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
    // What is pasted or filled in may hold signs of its own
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
      placeholderTextColor={Tones.quiet}
      onChangeText={mask ? undefined : isCode ? (typed) => onChangeText?.(plainI(typed)) : onChangeText}
      onChange={({ target }) => keepCaret(target)}
      {...masked}
      {...rest}
      style={letters}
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
    borderColor: Tones.border,
    borderRadius: Corners.field,
    backgroundColor: Tones.field,
  },
  focused: { borderColor: Tones.action, boxShadow: `0 0 0 1px ${Tones.action}` },
  wrong: { borderColor: Tones.error, boxShadow: `0 0 0 1px ${Tones.error}` },
  icon: { minWidth: 44, minHeight: 44, alignItems: 'center', justifyContent: 'center' },
  picture: { width: LormoImages.medium, height: LormoImages.medium },
  typed: { flex: 1 },
  // The box is as wide as its words where nothing else says how wide
  picked: { flexGrow: 1, flexShrink: 1 },
  text: {
    minWidth: 0,
    paddingVertical: side,
    paddingHorizontal: side,
    fontSize: Letters.name.fontSize,
    color: Tones.text,
    // The box shows the focus
    outlineStyle: 'solid',
    outlineWidth: 0,
  },
  quiet: { color: Tones.quiet },
  afterIcon: { paddingLeft: 0 },
  beforeIcon: { paddingRight: 0 },
});
