/*
 * Shows a message that the saved cards are missing, with a button that calls `retry`. It keeps no
 * state, so the parent decides when it appears and goes away.
 */
import { StyleSheet, View } from 'react-native';
import { useText } from '@/core/dictionary';
import { Text } from '@/ui/Text';
import { TextButton } from '@/ui/TextButton';
import { Colors, Corners, Letters, Space } from '@/ui/theme';

/** In place of saved cards whose list didn't come. A new card pays all the same. */
export function CardsMissing({ retry }: { readonly retry: () => unknown }) {
  const text = useText();
  return (
    <View style={styles.box}>
      <Text aria-live="polite" style={styles.text}>
        {text('PaymentCardsMissing')}
      </Text>
      <TextButton text={text('PaymentTryAgain')} textStyle={styles.link} onPress={retry} />
    </View>
  );
}

/**
 * The message can shrink and break into lines, and the button moves below it when both don't fit
 * in one row.
 */
const styles = StyleSheet.create({
  box: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'space-between',
    columnGap: Space.field,
    paddingHorizontal: Space.field,
    borderRadius: Corners.field,
    backgroundColor: Colors.grey_2,
  },
  text: { ...Letters.text, flexShrink: 1, paddingVertical: 8 },
  link: { ...Letters.text, color: Colors.blue_7, textDecorationLine: 'underline' },
});
