import { StyleSheet } from 'react-native';
import { copy } from '@/core/copy';
import { useText } from '@/core/dictionary';
import { useDispatch } from '@/core/state';
import { LormoIcons } from '@/ui/LormoIcons';
import { Text } from '@/ui/Text';
import { Touch } from '@/ui/Touch';
import { Letters, LormoImages, Tones } from '@/ui/theme';

interface Props {
  readonly code: string;
  /** The key of what is said afterwards. */
  readonly notice?: string;
  /** In place of the glyph. */
  readonly hasWord?: boolean;
  /** To be read out in a queue. */
  readonly isLarge?: boolean;
}
/** A code that travellers type elsewhere: at the check-in, at the hotel. A tap copies it. */
export function CopyCode({ code, notice = 'FlightCopy', hasWord, isLarge }: Props) {
  const dispatch = useDispatch();
  const text = useText();
  const word = text('FlightCopyText') ?? '';
  // A booking may have none yet
  if (!code) return null;
  return (
    <Touch label={`${code} (${word})`} onPress={() => dispatch(copy(code, text(notice)))} style={styles.row}>
      <Text style={[styles.code, isLarge && styles.large]}>{code}</Text>
      {hasWord ? (
        <Text style={styles.word}>({word})</Text>
      ) : (
        <LormoIcons name="copy" size={LormoImages.small} style={{ color: Tones.action }} />
      )}
    </Touch>
  );
}

const styles = StyleSheet.create({
  row: {
    flexShrink: 1,
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    alignContent: 'center',
    columnGap: 6,
    minHeight: 44,
  },
  code: { ...Letters.name, letterSpacing: 0.5 },
  large: { ...Letters.title, letterSpacing: 2 },
  word: { ...Letters.text, color: Tones.action, textDecorationLine: 'underline' },
});
