import { StyleSheet, View } from 'react-native';
import { useText } from '@/core/dictionary';
import { Text } from '@/ui/Text';
import { TextButton } from '@/ui/TextButton';
import { Corners, Letters, Space, Tones } from '@/ui/theme';

interface Props {
  /** Keys of texts. */
  readonly says: string;
  readonly button: string;
  readonly onPress: () => unknown;
}
/** In place of saved cards: why they aren't there, and what brings them. A new card pays all the same. */
export function CardsHint({ says, button, onPress }: Props) {
  const text = useText();
  return (
    <View style={styles.box}>
      <Text aria-live="polite" style={styles.text}>
        {text(says)}
      </Text>
      <TextButton text={text(button)} textStyle={styles.link} onPress={onPress} />
    </View>
  );
}

const styles = StyleSheet.create({
  box: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'space-between',
    columnGap: Space.field,
    paddingHorizontal: Space.field,
    borderRadius: Corners.field,
    backgroundColor: Tones.ground,
  },
  text: { ...Letters.text, flexShrink: 1, paddingVertical: 8 },
  link: { ...Letters.text, color: Tones.action, textDecorationLine: 'underline' },
});
