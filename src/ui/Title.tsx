import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { Text } from './Text';
import { maxLabelScale, Palette, Typography } from './theme';
import { useTitleFocus } from './useTitleFocus';

interface Props {
  readonly children?: ReactNode;
  readonly style?: StyleProp<ViewStyle>;
  readonly textStyle?: StyleProp<TextStyle>;
}

/** A screen title. Takes the accessibility focus on open and returns it on close. */
export function Title({ children, style, textStyle }: Props) {
  const title = useTitleFocus();
  return (
    <View ref={title} role="heading" aria-level={1} accessible tabIndex={-1} style={[styles.title, style]}>
      <Text maxFontSizeMultiplier={maxLabelScale} style={[styles.text, textStyle]}>
        {children}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  title: { outlineStyle: 'solid', outlineWidth: 0 },
  text: { ...Typography.title, color: Palette.onColor },
});
