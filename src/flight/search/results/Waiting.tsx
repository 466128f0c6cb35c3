import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useText } from '@/core/dictionary';
import { useSelector } from '@/core/state';
import { Skeleton } from '@/ui/Skeleton';
import { Text } from '@/ui/Text';
import { Colors, Corners, Letters, Space } from '@/ui/theme';
import { isCombined } from './order';

/** Cards to come, as high as the real ones; when it takes long, a word about what is being done. */
export function Waiting() {
  const text = useText();
  const isTall = useSelector(
    ({ Flight: { search } }) => !!search.searchCriteria && isCombined(search.searchCriteria, null),
  );
  const [isLong, setLong] = useState(false);
  useEffect(() => {
    const patience = setTimeout(() => setLong(true), 8000);
    return () => clearTimeout(patience);
  }, []);
  return (
    <View role="progressbar" aria-label={text('FlightStillSearching')}>
      <Skeleton height={isTall ? 240 : 158} color={Colors.white} style={styles.cards} />
      {isLong && (
        <Text role="status" style={styles.word}>
          {text('FlightStillSearching')}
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
    backgroundColor: Colors.white,
  },
});
