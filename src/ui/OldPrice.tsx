import { type StyleProp, StyleSheet, type TextStyle } from 'react-native';
import { Text } from './Text';
import { Palette, Typography } from './theme';

interface Props {
  readonly children?: string;
  readonly style?: StyleProp<TextStyle>;
}
/** The price before a discount. Screen readers skip it, since they don't announce the strike-through. */
export const OldPrice = ({ children, style }: Props) =>
  children ? (
    <Text aria-hidden style={[styles.old, style]}>
      {children}
    </Text>
  ) : null;

const styles = StyleSheet.create({
  old: { ...Typography.caption, color: Palette.muted, textDecorationLine: 'line-through' },
});
