import { StyleSheet } from 'react-native';
import { copyToClipboard } from '@/core/copyToClipboard';
import { useText } from '@/core/dictionary';
import { useDispatch } from '@/core/state';
import { LormoIcons } from '@/ui/LormoIcons';
import { Text } from '@/ui/Text';
import { Touchable } from '@/ui/Touchable';
import { LormoImages, Palette, Typography } from '@/ui/theme';

interface Props {
  readonly code: string;
  /** Text key of the confirmation. */
  readonly notice?: string;
  /** Label instead of icon. */
  readonly hasWord?: boolean;
  readonly isLarge?: boolean;
}
export function CopyableCode({ code, notice = 'FlightCopy', hasWord, isLarge }: Props) {
  const dispatch = useDispatch();
  const text = useText();
  const word = text('FlightCopyText') ?? '';
  // The code may not be set yet
  if (!code) return null;
  return (
    <Touchable
      label={`${code} (${word})`}
      onPress={() => dispatch(copyToClipboard(code, text(notice)))}
      style={styles.row}
    >
      <Text style={[styles.code, isLarge && styles.large]}>{code}</Text>
      {hasWord ? (
        <Text style={styles.word}>({word})</Text>
      ) : (
        <LormoIcons name="copy" size={LormoImages.small} style={{ color: Palette.action }} />
      )}
    </Touchable>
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
  code: { ...Typography.headline, letterSpacing: 0.5 },
  large: { ...Typography.title, letterSpacing: 2 },
  word: { ...Typography.body, color: Palette.action, textDecorationLine: 'underline' },
});
