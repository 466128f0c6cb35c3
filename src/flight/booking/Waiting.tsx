import { StyleSheet, View } from 'react-native';
import { useText } from '@/core/dictionary';
import { Live } from '@/ui/Live';
import { Skeleton } from '@/ui/Skeleton';
import { Text } from '@/ui/Text';
import { Letters, Space, Tones } from '@/ui/theme';
import { useLongWait } from '@/ui/useLongWait';

interface Props {
  /** The key of what is being done. */
  readonly says: string;
  /** It is said from the start, connection or not. */
  readonly isSaid?: boolean;
}
/** Grey cards in place of a page that is on its way. */
export function Waiting({ says, isSaid }: Props) {
  const given = useText()(says);
  const word = useLongWait(given);
  const said = isSaid ? given : word;
  return (
    <View aria-busy style={styles.page}>
      <Live role="status" says={said}>
        {!!said && <Text style={styles.text}>{said}</Text>}
      </Live>
      <Skeleton height={150} count={5} />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, overflow: 'hidden', backgroundColor: Tones.card },
  text: { ...Letters.name, padding: Space.edge, paddingBottom: 0 },
});
