import { StyleSheet, View } from 'react-native';
import { useText } from '@/core/dictionary';
import { TextButton } from './TextButton';
import { Palette, Typography } from './theme';

interface Props {
  readonly cancel: () => unknown;
  readonly apply: () => unknown;
}
export function CancelApplyButtons({ cancel, apply }: Props) {
  const text = useText();
  const button = (key: string, onPress: () => unknown, color: string) => (
    <TextButton text={text(key)} textStyle={[styles.text, { color }]} wrapperStyle={styles.button} onPress={onPress} />
  );
  return (
    <View style={styles.buttons}>
      {button('MasterCancel', cancel, Palette.muted)}
      {button('FlightFilterApply', apply, Palette.action)}
    </View>
  );
}

const styles = StyleSheet.create({
  // Wraps at large font sizes
  buttons: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'flex-end',
    gap: 8,
    marginTop: 8,
    marginRight: -12,
  },
  button: { minWidth: 80, minHeight: 48, paddingHorizontal: 12, alignItems: 'center', justifyContent: 'center' },
  text: Typography.headline,
});
