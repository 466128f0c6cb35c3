import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { Text } from './Text';
import { Touch } from './Touch';
import { Corners, Letters, Tones } from './theme';

export interface TextButtonProps {
  readonly onPress?: () => unknown;
  readonly text?: string;
  readonly textStyle?: StyleProp<TextStyle>;
  readonly wrapperStyle?: StyleProp<ViewStyle>;
  readonly parentStyle?: StyleProp<ViewStyle>;
  readonly numberOfLines?: number;
  readonly testID?: string;
  /** What a screen reader says, where the text alone doesn't tell what it belongs to. */
  readonly label?: string;
  /** As of `Touch`. */
  readonly isOnce?: boolean;
}

export const TextButton = ({ text, textStyle, wrapperStyle, parentStyle, numberOfLines, ...rest }: TextButtonProps) => (
  <Touch style={[styles.row, styles.target, wrapperStyle]} {...rest}>
    <View style={[styles.row, parentStyle]}>
      <Text numberOfLines={numberOfLines} style={[styles.text, textStyle]}>
        {text}
      </Text>
    </View>
  </Touch>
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
  readonly ground: ViewStyle;
  readonly letters: TextStyle;
}
/** It leads on, so that a double tap is one tap. */
const SubmitButton = ({ ground, letters, wrapperStyle, textStyle, parentStyle, ...rest }: SubmitProps) => (
  <TextButton
    isOnce
    wrapperStyle={[styles.submit, ground, wrapperStyle]}
    parentStyle={[styles.shrink, parentStyle]}
    textStyle={[styles.label, letters, textStyle]}
    {...rest}
  />
);
const white: TextStyle = { color: Tones.onColor };
/** The primary action of a screen. */
export const SubmitButtonBlue = (props: TextButtonProps) => (
  <SubmitButton ground={{ backgroundColor: Tones.action }} letters={white} {...props} />
);
export const SubmitButtonOrange = (props: TextButtonProps) => (
  <SubmitButton ground={{ backgroundColor: Tones.action }} letters={white} {...props} />
);
/** Gives something up: an account, an offer. */
export const SubmitButtonRed = (props: TextButtonProps) => (
  <SubmitButton ground={{ backgroundColor: Tones.error }} letters={white} {...props} />
);
export const SubmitButtonWhite = (props: TextButtonProps) => (
  <SubmitButton ground={styles.white} letters={{ color: Tones.action }} {...props} />
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  target: { minWidth: 44, minHeight: 44, alignItems: 'center' },
  shrink: { flexShrink: 1 },
  text: { ...Letters.name, flexShrink: 1, fontWeight: '400' },
  bordered: { backgroundColor: Tones.card, borderWidth: 1, borderColor: Tones.border, borderRadius: Corners.field },
  inner: { flex: 1, padding: 10, alignItems: 'center' },
  submit: { minHeight: 52, padding: 10, justifyContent: 'center', borderRadius: Corners.field },
  white: { backgroundColor: Tones.card, borderWidth: 1, borderColor: Tones.action },
  label: { ...Letters.name, textAlign: 'center' },
});
