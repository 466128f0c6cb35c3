import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useText } from '@/core/dictionary';
import { LormoIcons } from '@/ui/LormoIcons';
import { Text } from '@/ui/Text';
import { Letters, Tones } from '@/ui/theme';

interface Props {
  readonly isFree: boolean;
  readonly children?: ReactNode;
}
/** Whether a room can be given back for nothing. */
export function TermsMark({ isFree, children }: Props) {
  const text = useText();
  const look = isFree ? styles.free : styles.fixed;
  return (
    <View style={styles.row}>
      <LormoIcons name={isFree ? 'check' : 'cancel'} size={11} style={look} />
      <Text style={[Letters.small, styles.words, look]}>
        {text(isFree ? 'HotelHasFreeCancellation' : 'HotelHasNotFreeCancellation')}
      </Text>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 5 },
  words: { flexShrink: 1 },
  free: { fontWeight: '600', color: Tones.good },
  fixed: { color: Tones.quiet },
});
