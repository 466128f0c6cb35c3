/*
 * Draws a frame around an optional icon and a text input, and highlights the frame while the input
 * has focus. The text itself belongs to the parent, through `value` and `onChangeText`. The
 * placeholder doubles as the accessibility label.
 */
import { type ReactNode, useState } from 'react';
import { type StyleProp, StyleSheet, type TextInputProps, type TextStyle, View, type ViewStyle } from 'react-native';
import { TextInput } from './Text';
import { Colors, LormoFonts } from './theme';

interface Props
  extends Pick<
    TextInputProps,
    | 'value'
    | 'placeholder'
    | 'onChangeText'
    | 'secureTextEntry'
    | 'editable'
    | 'autoFocus'
    | 'maxLength'
    | 'keyboardType'
    | 'autoCapitalize'
    | 'enterKeyHint'
    | 'submitBehavior'
    | 'onSubmitEditing'
  > {
  /** Stands before the text. */
  readonly fontIcon?: ReactNode;
  /**
   * Can't change the border colour during focus, as the highlight is applied after it.
   */
  readonly wrapperStyle?: StyleProp<ViewStyle>;
  readonly inputTextStyle?: StyleProp<TextStyle>;
}

/** A plain framed text field; it never corrects what is typed. */
export function EditText({ fontIcon, wrapperStyle, inputTextStyle, ...rest }: Props) {
  // The input's props depend on their order: keyboard type and capitalization stand before `rest`
  // as defaults that a caller can replace, while `autoCorrect` and the focus handlers come after
  // it and are fixed.
  const [hasFocus, setFocus] = useState(false);
  return (
    <View style={[styles.frame, wrapperStyle, hasFocus && { borderColor: Colors.blue_6 }]}>
      {fontIcon}
      <TextInput
        accessibilityLabel={rest.placeholder}
        placeholderTextColor={Colors.grey_6}
        keyboardType="default"
        autoCapitalize="none"
        {...rest}
        autoCorrect={false}
        onFocus={() => setFocus(true)}
        onBlur={() => setFocus(false)}
        style={[styles.text, inputTextStyle, styles.bare]}
      />
    </View>
  );
}

/**
 * `bare` is applied last, so `inputTextStyle` can't bring back a border, margin or padding inside
 * the frame. Its `alignSelf: 'stretch'` makes the input as tall as the frame's content, which
 * leaves more room to tap. `minWidth: 0` lets the input shrink beside the icon.
 */
const styles = StyleSheet.create({
  frame: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    minHeight: 44,
    paddingHorizontal: 10,
    borderWidth: 1,
    borderColor: Colors.grey_5,
    backgroundColor: Colors.white,
  },
  text: { flex: 1, minWidth: 0, fontSize: LormoFonts.medium, color: Colors.black_1 },
  bare: { alignSelf: 'stretch', padding: 0, margin: 0, borderWidth: 0, outlineStyle: 'solid', outlineWidth: 0 },
});
