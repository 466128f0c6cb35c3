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

/** Grey cards in place of a list that is on its way. */
export const Skeleton = ({ height, count = 4, color, style }: Props) => (
  <Breathing style={[styles.list, style]}>
    {Array.from({ length: count }, (_, index) => (
      <View key={index} style={[styles.card, { height }, color && { backgroundColor: color }]}>
        <View style={[styles.line, { width: '55%' }]} />
        <View style={[styles.line, { width: '80%' }]} />
        <View style={[styles.line, { width: '35%' }]} />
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
