import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Breathing } from './Breathing';
import { Corners, Space, Tones } from './theme';

interface Props {
  /** The height that a real card will have. */
  readonly height: number;
  readonly count?: number;
  /** Of the cards, on a page that is grey itself. */
  readonly color?: string;
  readonly style?: StyleProp<ViewStyle>;
}

const widths = ['55%', '80%', '35%'] as const;

/** Grey cards in place of a list that is on its way. */
export const Skeleton = ({ height, count = 4, color, style }: Props) => (
  <Breathing style={[styles.list, style]}>
    {Array.from({ length: count }, (_, index) => (
      <View key={index} style={[styles.card, { height }, color && { backgroundColor: color }]}>
        {widths.slice(0, Math.floor(height / 32)).map((width) => (
          <View key={width} style={[styles.line, { width }]} />
        ))}
      </View>
    ))}
  </Breathing>
);

const styles = StyleSheet.create({
  list: { gap: Space.field, padding: Space.edge },
  card: {
    justifyContent: 'space-evenly',
    paddingHorizontal: Space.edge,
    borderRadius: Corners.card,
    overflow: 'hidden',
    backgroundColor: Tones.ground,
  },
  line: { height: 12, borderRadius: Corners.field, backgroundColor: Tones.blank },
});
