import { type StyleProp, StyleSheet, type TextStyle } from 'react-native';
import { Text } from './Text';
import { Letters, Tones } from './theme';

interface Props {
  readonly children?: string;
  readonly style?: StyleProp<TextStyle>;
}
/** What something cost before its price fell. Nobody hears that it is struck through, so screen readers leave it out. */
export const OldPrice = ({ children, style }: Props) =>
  children ? (
    <Text aria-hidden style={[styles.old, style]}>
      {children}
    </Text>
  ) : null;

const styles = StyleSheet.create({
  old: { ...Letters.small, color: Tones.quiet, textDecorationLine: 'line-through' },
});
