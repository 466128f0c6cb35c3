import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useText } from '@/core/dictionary';
import { Skeleton } from '@/ui/Skeleton';
import { Text } from '@/ui/Text';
import { Letters, Space, Tones } from '@/ui/theme';

interface Props {
  /** The key of what is being done. */
  readonly says: string;
  /** Milliseconds until it is said. */
  readonly after?: number;
}
/** Grey cards in place of a page that is on its way. */
export function Waiting({ says, after = 8000 }: Props) {
  const text = useText();
  const [isLong, setLong] = useState(!after);
  useEffect(() => {
    if (!after) return;
    const timer = setTimeout(() => setLong(true), after);
    return () => clearTimeout(timer);
  }, [after]);
  return (
    <View aria-busy style={styles.page}>
      <View role="status">{isLong && <Text style={styles.text}>{text(says)}</Text>}</View>
      <Skeleton height={150} count={5} />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, overflow: 'hidden', backgroundColor: Tones.card },
  text: { ...Letters.name, padding: Space.edge, paddingBottom: 0 },
});
