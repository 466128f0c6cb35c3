import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { Text } from './Text';
import { Touchable } from './Touchable';
import { Palette, Radius, Typography } from './theme';

export interface TextButtonProps {
  readonly onPress?: () => unknown;
  readonly text?: string;
  readonly textStyle?: StyleProp<TextStyle>;
  readonly wrapperStyle?: StyleProp<ViewStyle>;
  readonly parentStyle?: StyleProp<ViewStyle>;
  readonly numberOfLines?: number;
  /** Accessibility label, if the text alone is ambiguous. */
  readonly label?: string;
  /** See `Touchable`. */
  readonly preventDoubleTap?: boolean;
}

export const TextButton = ({ text, textStyle, wrapperStyle, parentStyle, numberOfLines, ...rest }: TextButtonProps) => (
  <Touchable style={[styles.row, styles.target, wrapperStyle]} {...rest}>
    <View style={[styles.row, parentStyle]}>
      <Text numberOfLines={numberOfLines} style={[styles.text, textStyle]}>
        {text}
      </Text>
    </View>
  </Touchable>
);

export const TextButtonBordered = ({ textStyle, wrapperStyle, parentStyle, ...rest }: TextButtonProps) => (
  <TextButton
    wrapperStyle={[styles.bordered, wrapperStyle]}
    parentStyle={[styles.inner, parentStyle]}
    textStyle={[styles.text, textStyle]}
    {...rest}
  />
);

interface SubmitProps extends TextButtonProps {
  readonly backgroundStyle: ViewStyle;
  readonly labelStyle: TextStyle;
}
/** Submits or navigates: ignores double taps. */
const SubmitButton = ({ backgroundStyle, labelStyle, wrapperStyle, textStyle, parentStyle, ...rest }: SubmitProps) => (
  <TextButton
    preventDoubleTap
    wrapperStyle={[styles.submit, backgroundStyle, wrapperStyle]}
    parentStyle={[styles.shrink, parentStyle]}
    textStyle={[styles.label, labelStyle, textStyle]}
    {...rest}
  />
);
const white: TextStyle = { color: Palette.onColor };
/** The primary action of a screen. */
export const SubmitButtonBlue = (props: TextButtonProps) => (
  <SubmitButton backgroundStyle={{ backgroundColor: Palette.action }} labelStyle={white} {...props} />
);
export const SubmitButtonOrange = (props: TextButtonProps) => (
  <SubmitButton backgroundStyle={{ backgroundColor: Palette.action }} labelStyle={white} {...props} />
);
/** For destructive actions. */
export const SubmitButtonRed = (props: TextButtonProps) => (
  <SubmitButton backgroundStyle={{ backgroundColor: Palette.error }} labelStyle={white} {...props} />
);
export const SubmitButtonWhite = (props: TextButtonProps) => (
  <SubmitButton backgroundStyle={styles.white} labelStyle={{ color: Palette.action }} {...props} />
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  target: { minWidth: 44, minHeight: 44, alignItems: 'center' },
  shrink: { flexShrink: 1 },
  text: { ...Typography.headline, flexShrink: 1, fontWeight: '400' },
  bordered: { backgroundColor: Palette.card, borderWidth: 1, borderColor: Palette.border, borderRadius: Radius.field },
  inner: { flex: 1, padding: 10, alignItems: 'center' },
  submit: { minHeight: 52, padding: 10, justifyContent: 'center', borderRadius: Radius.field },
  white: { backgroundColor: Palette.card, borderWidth: 1, borderColor: Palette.action },
  label: { ...Typography.headline, textAlign: 'center' },
});
