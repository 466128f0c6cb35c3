import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Pulse } from './Pulse';
import { Palette, Radius, Spacing } from './theme';

interface Props {
  /** The height of each card. */
  readonly height: number;
  readonly count?: number;
  /** The card colour, for grey pages. */
  readonly color?: string;
  readonly style?: StyleProp<ViewStyle>;
}

const widths = ['55%', '80%', '35%'] as const;

export const Skeleton = ({ height, count = 4, color, style }: Props) => (
  <Pulse style={[styles.list, style]}>
    {Array.from({ length: count }, (_, index) => (
      <View key={index} style={[styles.card, { height }, color && { backgroundColor: color }]}>
        {widths.slice(0, Math.floor(height / 32)).map((width) => (
          <View key={width} style={[styles.line, { width }]} />
        ))}
      </View>
    ))}
  </Pulse>
);

const styles = StyleSheet.create({
  list: { gap: Spacing.field, padding: Spacing.edge },
  card: {
    justifyContent: 'space-evenly',
    paddingHorizontal: Spacing.edge,
    borderRadius: Radius.card,
    overflow: 'hidden',
    backgroundColor: Palette.background,
  },
  line: { height: 12, borderRadius: Radius.field, backgroundColor: Palette.placeholder },
});
