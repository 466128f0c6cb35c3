import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Skeleton } from '../Skeleton';
import { Text } from '../Text';
import { Corners, Letters, Space, Tones } from '../theme';

interface Props {
  /** Of a real card. */
  readonly height: number;
  /** What is being done. */
  readonly says?: string;
}
/** Cards to come; when it takes long, a word about what is being done. */
export function WaitingCards({ height, says }: Props) {
  const [isLong, setLong] = useState(false);
  useEffect(() => {
    const patience = setTimeout(() => setLong(true), 8000);
    return () => clearTimeout(patience);
  }, []);
  return (
    <View role="progressbar" aria-label={says}>
      <Skeleton height={height} color={Tones.onColor} style={styles.cards} />
      {isLong && (
        <Text role="status" style={styles.word}>
          {says}
        </Text>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  cards: { paddingVertical: 0 },
  // Over the first card, so that nothing moves
  word: {
    ...Letters.text,
    position: 'absolute',
    top: 40,
    alignSelf: 'center',
    paddingVertical: Space.field,
    paddingHorizontal: Space.edge,
    borderRadius: Corners.card,
    textAlign: 'center',
    backgroundColor: Tones.card,
  },
});
