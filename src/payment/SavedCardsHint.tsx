import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useText } from '@/core/dictionary';
import { focusView } from '@/ui/focus';
import { Text } from '@/ui/Text';
import { TextButton } from '@/ui/TextButton';
import { Palette, Radius, Spacing, Typography } from '@/ui/theme';

interface Props {
  /** Text keys. */
  readonly textKey: string;
  readonly button: string;
  readonly onPress: () => unknown;
}
/** Explains why saved cards are missing, with a button to get them. */
export function SavedCardsHint({ textKey, button, onPress }: Props) {
  const text = useText();
  // The button disappears when pressed
  useEffect(() => () => focusView(null), []);
  return (
    <View style={styles.box}>
      <Text aria-live="polite" style={styles.text}>
        {text(textKey)}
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
    columnGap: Spacing.field,
    paddingHorizontal: Spacing.field,
    borderRadius: Radius.field,
    backgroundColor: Palette.background,
  },
  text: { ...Typography.body, flexShrink: 1, paddingVertical: 8 },
  link: { ...Typography.body, color: Palette.action, textDecorationLine: 'underline' },
});
