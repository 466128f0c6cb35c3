import { StyleSheet, View } from 'react-native';
import { Live } from '../Live';
import { Skeleton } from '../Skeleton';
import { Text } from '../Text';
import { Corners, Letters, Space, Tones } from '../theme';
import { useLongWait } from '../useLongWait';

interface Props {
  /** Of a real card. */
  readonly height: number;
  /** What is being done. */
  readonly says?: string;
}
/** Cards to come; when it takes long, a word about what is being done. */
export function WaitingCards({ height, says }: Props) {
  const word = useLongWait(says);
  return (
    <View>
      <View accessible role="progressbar" aria-label={says}>
        <Skeleton height={height} color={Tones.card} style={styles.cards} />
      </View>
      {!!word && (
        <Live role="status" says={word} style={styles.place}>
          <Text style={styles.word}>{word}</Text>
        </Live>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  cards: { paddingVertical: 0 },
  // Over the first card, so that nothing moves
  place: { position: 'absolute', top: 40, left: 0, right: 0, alignItems: 'center', paddingHorizontal: Space.group },
  word: {
    ...Letters.text,
    paddingVertical: Space.field,
    paddingHorizontal: Space.edge,
    borderRadius: Corners.card,
    overflow: 'hidden',
    textAlign: 'center',
    color: Tones.onColor,
    backgroundColor: Tones.dark,
  },
});
