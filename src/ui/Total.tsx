import { View } from 'react-native';
import { OldPrice } from './OldPrice';
import { Text } from './Text';
import { Typography } from './theme';

interface Props {
  /** Includes the currency. */
  readonly value?: string;
  /** Value before a discount. */
  readonly before?: string;
}

/** An amount whose changes are announced. */
export function Total({ value = '', before }: Props) {
  return (
    <View>
      <OldPrice>{before}</OldPrice>
      <Text aria-live="polite" style={Typography.title}>
        {value}
      </Text>
    </View>
  );
}
