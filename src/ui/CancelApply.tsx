import { StyleSheet, View } from 'react-native';
import { useText } from '@/core/dictionary';
import { TextButton } from './TextButton';
import { Letters, Tones } from './theme';

interface Props {
  readonly cancel: () => unknown;
  readonly apply: () => unknown;
}
/** The buttons under something that counts only once it is applied. */
export function CancelApply({ cancel, apply }: Props) {
  const text = useText();
  const button = (key: string, onPress: () => unknown, color: string) => (
    <TextButton text={text(key)} textStyle={[styles.text, { color }]} wrapperStyle={styles.button} onPress={onPress} />
  );
  return (
    <View style={styles.buttons}>
      {button('MasterCancel', cancel, Tones.quiet)}
      {button('FlightFilterApply', apply, Tones.action)}
    </View>
  );
}

const styles = StyleSheet.create({
  buttons: { flexDirection: 'row', justifyContent: 'flex-end', gap: 8, marginTop: 8, marginRight: -12 },
  button: { minWidth: 80, minHeight: 48, paddingHorizontal: 12, alignItems: 'center', justifyContent: 'center' },
  text: Letters.name,
});
