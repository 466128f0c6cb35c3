import { type ReactNode, useEffect, useRef } from 'react';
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
import { frameWidth } from '@/platform/window';
import { applyMask, type MaskName, masks } from './masks';
import { Text, TextInput } from './Text';
import { Touch } from './Touch';
import { Colors, LormoFonts, LormoImages } from './theme';

interface FieldProps extends Omit<TextInputProps, 'style' | 'onPress'> {
  /** Gives the field the keyboard when it turns true; its form keeps which field has it. */
  readonly focus?: boolean;
  readonly inputTextStyle?: StyleProp<TextStyle>;
}

function FocusableTextInput({ focus = false, inputTextStyle, ...rest }: FieldProps) {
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
      placeholderTextColor={Colors.inputLabelColor}
      {...rest}
      style={inputTextStyle}
    />
  );
}

interface Frame {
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
  readonly onIconPress?: () => unknown;
  /** Turns the whole box into a button that opens a picker. */
  readonly onPress?: () => unknown;
}
export interface FormInputProps extends FieldProps, Frame {}

function Box({ children, ...frame }: Frame & { readonly children: ReactNode }) {
  const { description, descriptionStyle, inputWrapperStyle, hasError, fontIcon, icon = {}, onIconPress } = frame;
  const { source, position = 'left', style } = icon;
  const picture =
    fontIcon ?? (source && <Image source={source} resizeMode="stretch" style={[styles.picture, style]} />);
  const side = picture && (
    <Touch label={frame.iconLabel} disabled={!onIconPress} onPress={onIconPress} style={styles.icon}>
      {picture}
    </Touch>
  );
  const content = (
    <>
      {position === 'left' && side}
      {children}
      {position === 'right' && side}
    </>
  );
  const box = [styles.box, inputWrapperStyle, hasError && { borderColor: Colors.errorColor }];
  return (
    <View style={styles.whole}>
      {!!description && (
        <Text numberOfLines={1} style={[styles.description, descriptionStyle]}>
          {description}
        </Text>
      )}
      {frame.onPress ? (
        <Touch label={description} onPress={frame.onPress} style={box}>
          {content}
        </Touch>
      ) : (
        <View style={box}>{content}</View>
      )}
    </View>
  );
}
const split = (props: FormInputProps) => {
  const { description, descriptionStyle, inputWrapperStyle, hasError, fontIcon, icon, iconLabel, ...rest } = props;
  const { onIconPress, onPress, ...field } = rest;
  const frame = { description, descriptionStyle, inputWrapperStyle, hasError, fontIcon, icon, iconLabel };
  const label = field.accessibilityLabel ?? description ?? field.placeholder;
  const inputTextStyle = [styles.text, field.inputTextStyle];
  // A box that is a button must not let its field take the tap
  const locked = onPress && ({ editable: false, pointerEvents: 'none', tabIndex: -1, 'aria-hidden': true } as const);
  return {
    frame: { ...frame, onIconPress, onPress },
    field: { ...field, accessibilityLabel: label, inputTextStyle, ...locked },
  };
};

/** A text field with a label, an icon and an error frame. */
export function FormInput(props: FormInputProps) {
  const { frame, field } = split(props);
  return (
    <Box {...frame}>
      <FocusableTextInput {...field} />
    </Box>
  );
}

/** The same with a mask: it shows and reports its text with the mask's signs. */
export function MaskedFormInput({ customType, ...props }: FormInputProps & { readonly customType: MaskName }) {
  const { frame, field } = split(props);
  const { pattern, maxLength } = masks[customType];
  return (
    <Box {...frame}>
      <FocusableTextInput
        inputMode={/[A*]/.test(pattern) ? 'text' : 'numeric'}
        {...field}
        // One more than fits: what is typed too much is dropped by the mask, not by the field in the middle
        maxLength={maxLength + 1}
        onChangeText={(text) => field.onChangeText?.(applyMask(text, customType))}
      />
    </Box>
  );
}

/** A filled field without a label. */
export const FilledTextInput = ({
  inputStyles,
  ...rest
}: FieldProps & { readonly inputStyles?: StyleProp<TextStyle> }) => (
  <FocusableTextInput accessibilityLabel={rest.placeholder} {...rest} inputTextStyle={[styles.filled, inputStyles]} />
);

const space = frameWidth * 0.035;
const styles = StyleSheet.create({
  whole: { alignSelf: 'stretch' },
  description: { marginBottom: 5, fontSize: LormoFonts.small, fontWeight: '500', color: Colors.black_3 },
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 48,
    borderRadius: 5,
    backgroundColor: Colors.inputColor,
  },
  icon: { minWidth: 44, minHeight: 44, alignItems: 'center', justifyContent: 'center' },
  picture: { width: LormoImages.medium, height: LormoImages.medium },
  text: { flex: 1, minWidth: 0, padding: space, fontSize: LormoFonts.small, color: Colors.black_1 },
  filled: {
    minHeight: 48,
    padding: space,
    borderRadius: 5,
    fontSize: LormoFonts.small,
    color: Colors.black_3,
    backgroundColor: Colors.inputColor,
  },
});
