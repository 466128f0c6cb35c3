import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useText } from '@/core/dictionary';
import { LormoIcons } from '@/ui/LormoIcons';
import { Text } from '@/ui/Text';
import { Palette, Typography } from '@/ui/theme';

interface Props {
  readonly isFree: boolean;
  readonly children?: ReactNode;
}
export function CancellationBadge({ isFree, children }: Props) {
  const text = useText();
  const colorStyle = isFree ? styles.free : styles.fixed;
  return (
    <View style={styles.row}>
      <LormoIcons name={isFree ? 'check' : 'cancel'} size={11} style={colorStyle} />
      <Text style={[Typography.caption, styles.words, colorStyle]}>
        {text(isFree ? 'HotelHasFreeCancellation' : 'HotelHasNotFreeCancellation')}
      </Text>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 5 },
  words: { flexShrink: 1 },
  free: { fontWeight: '600', color: Palette.success },
  fixed: { color: Palette.muted },
});
