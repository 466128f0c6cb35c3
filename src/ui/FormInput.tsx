import { type ReactNode, type Ref, useEffect, useRef, useState } from 'react';
import {
  Image,
  type ImageSourcePropType,
  type ImageStyle,
  type TextInput as NativeInput,
  type StyleProp,
  StyleSheet,
  type TextInputProps,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';
import { device } from '@/platform/device';
import { frameWidth } from '@/platform/window';
import { applyMask, type MaskName, masks } from './masks';
import { Text, TextInput } from './Text';
import { Touch } from './Touch';
import { Colors, LormoFonts, LormoImages } from './theme';

interface FieldProps extends Omit<TextInputProps, 'style'> {
  /** Gives the field the keyboard when it turns true; its form keeps which field has it. */
  readonly focus?: boolean;
  readonly inputTextStyle?: StyleProp<TextStyle>;
  readonly ref?: Ref<NativeInput>;
}

function FocusableTextInput({ focus = false, inputTextStyle, cursorColor, ...rest }: FieldProps) {
  const input = useRef<NativeInput>(null);
  const isDrawn = useRef(false);
  useEffect(() => {
    // The first display leaves the keyboard where it is: that is what `autoFocus` is for
    if (focus && isDrawn.current) input.current?.focus();
    isDrawn.current = true;
  }, [focus]);
  return (
    <TextInput
      ref={input}
      returnKeyType="done"
      autoCapitalize="none"
      cursorColor={cursorColor}
      selectionColor={cursorColor ?? undefined}
      placeholderTextColor={Colors.grey_8}
      {...rest}
      style={inputTextStyle}
    />
  );
}

export interface FormInputProps extends Omit<FieldProps, 'ref'> {
  readonly description?: string;
  readonly descriptionStyle?: StyleProp<TextStyle>;
  readonly inputWrapperStyle?: StyleProp<ViewStyle>;
  readonly hasError?: boolean;
  /** A ready view; it wins over the picture. */
  readonly fontIcon?: ReactNode;
  readonly icon?: {
    readonly source?: ImageSourcePropType;
    readonly position?: 'left' | 'right';
    readonly style?: StyleProp<ImageStyle>;
  };
  readonly iconLabel?: string;
  readonly iconWrapper?: StyleProp<ViewStyle>;
  readonly onIconPress?: () => unknown;
  /** Turns the whole box into a button that opens a picker. */
  readonly onPress?: () => unknown;
}

function LabelledBox({ draw, ...props }: FormInputProps & { readonly draw: (field: FieldProps) => ReactNode }) {
  const { description, descriptionStyle, inputWrapperStyle, hasError, fontIcon, icon = {}, iconLabel, ...rest } = props;
  const { iconWrapper, onIconPress, onPress, ...field } = rest;
  const { value, placeholder, onFocus, onBlur } = field;
  const { source, position = 'left', style } = icon;
  const [hasFocus, setFocus] = useState(false);

  const picture =
    fontIcon ?? (source && <Image source={source} resizeMode="stretch" style={[styles.picture, style]} />);
  const side = onIconPress ? (
    <Touch label={iconLabel} onPress={onIconPress} style={[styles.icon, iconWrapper]}>
      {picture}
    </Touch>
  ) : (
    <View style={[styles.icon, iconWrapper]}>{picture}</View>
  );
  const near = !!picture && (position === 'left' ? { paddingLeft: 0 } : { paddingRight: 0 });
  const inputTextStyle = [styles.text, near, field.inputTextStyle];
  const content = (
    <>
      {picture && position === 'left' && side}
      {onPress ? (
        <Text numberOfLines={1} style={[inputTextStyle, !value && { color: Colors.grey_8 }]}>
          {value || placeholder}
        </Text>
      ) : (
        draw({
          accessibilityLabel: description ?? placeholder,
          ...field,
          ...{ 'aria-invalid': hasError },
          inputTextStyle,
          onFocus: (event) => {
            setFocus(true);
            onFocus?.(event);
          },
          onBlur: (event) => {
            setFocus(false);
            onBlur?.(event);
          },
        })
      )}
      {picture && position === 'right' && side}
    </>
  );
  const box = [
    styles.box,
    inputWrapperStyle,
    hasFocus && { borderColor: Colors.blue_6 },
    hasError && { borderColor: Colors.errorColor },
  ];
  return (
    <View style={styles.whole}>
      {!!description && (
        <Text numberOfLines={1} style={[styles.description, descriptionStyle]}>
          {description}
        </Text>
      )}
      {onPress ? (
        <Touch label={[description, value || placeholder].filter(Boolean).join(', ')} onPress={onPress} style={box}>
          {content}
        </Touch>
      ) : (
        <View style={box}>{content}</View>
      )}
    </View>
  );
}

/** A text field with a label, an icon and an error frame. */
export const FormInput = (props: FormInputProps) => (
  <LabelledBox {...props} draw={(field) => <FocusableTextInput {...field} />} />
);

/** The same with a mask: it shows and reports its text with the mask's signs. */
export const MaskedFormInput = ({ customType, ...props }: FormInputProps & { readonly customType: MaskName }) => (
  <LabelledBox {...props} draw={(field) => <MaskedTextInput customType={customType} {...field} />} />
);
function MaskedTextInput({ customType, focus, onChangeText, ...rest }: FieldProps & { readonly customType: MaskName }) {
  const { pattern, maxLength } = masks[customType];
  const isOnIos = device.os === 'ios';
  const change = (typed: string, target: unknown) => {
    const masked = applyMask(typed, customType);
    // A browser moves the caret to the end when it is handed another text than the typed one: it gets it here, in time
    if (typeof HTMLInputElement !== 'undefined' && target instanceof HTMLInputElement) {
      const caret = applyMask(typed.slice(0, target.selectionStart ?? undefined), customType).length;
      target.value = masked;
      target.setSelectionRange(caret, caret);
    }
    onChangeText?.(masked);
  };
  return (
    <FocusableTextInput
      inputMode={/[A*]/.test(pattern) ? 'text' : 'numeric'}
      autoCorrect={!isOnIos}
      {...rest}
      // On Android a masked field takes the keyboard by a tap or by `autoFocus` only
      focus={isOnIos && focus}
      maxLength={maxLength}
      onChange={({ nativeEvent, target }) => change(nativeEvent.text, target)}
    />
  );
}

/** A filled field without a label. */
export const FilledTextInput = ({
  inputStyles,
  ...rest
}: FieldProps & { readonly inputStyles?: StyleProp<TextStyle> }) => (
  <FocusableTextInput
    accessibilityLabel={rest.placeholder}
    placeholderTextColor={Colors.inputLabelColor}
    {...rest}
    inputTextStyle={[styles.filled, inputStyles]}
  />
);

const space = frameWidth * 0.035;
const styles = StyleSheet.create({
  whole: { alignSelf: 'stretch' },
  description: { marginBottom: 5, fontSize: LormoFonts.small, fontWeight: '500', color: Colors.black_3 },
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 48,
    borderWidth: 1,
    borderColor: Colors.transparent,
    borderRadius: 5,
    backgroundColor: Colors.inputColor,
  },
  icon: { padding: space, alignItems: 'center', justifyContent: 'center' },
  picture: { width: LormoImages.medium, height: LormoImages.medium },
  text: {
    flex: 1,
    minWidth: 0,
    padding: space,
    fontSize: LormoFonts.small,
    color: Colors.black_1,
    // The box shows the focus
    outlineStyle: 'solid',
    outlineWidth: 0,
  },
  filled: {
    minHeight: 48,
    padding: space,
    borderRadius: 5,
    fontSize: LormoFonts.small,
    color: Colors.black_3,
    backgroundColor: Colors.inputColor,
    outlineColor: Colors.blue_6,
  },
});
