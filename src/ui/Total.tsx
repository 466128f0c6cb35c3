import { type StyleProp, type TextStyle, View } from 'react-native';
import { OldPrice } from './OldPrice';
import { Text } from './Text';
import { Letters } from './theme';

interface Props {
  /** The sum with its currency. */
  readonly value?: string;
  /** What it was before it fell. */
  readonly before?: string;
  readonly style?: StyleProp<TextStyle>;
}

/** A sum that may change: a screen reader then says it, when it has nothing else to say. */
export function Total({ value = '', before, style }: Props) {
  return (
    <View>
      <OldPrice>{before}</OldPrice>
      <Text aria-live="polite" style={[Letters.title, style]}>
        {value}
      </Text>
    </View>
  );
}
