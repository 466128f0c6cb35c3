/*
 * Renders up to two buttons in a row and reports a press through one callback, with true for
 * accept and false for decline. A button exists only when its text key is given, so the caller
 * controls by the keys which answers are possible.
 */
import { StyleSheet, View } from 'react-native';
import { useText } from '@/core/dictionary';
import { SubmitButtonBlue, SubmitButtonWhite } from '@/ui/TextButton';
import { Palette, Spacing, scaleWithFont } from '@/ui/theme';

interface Props {
  /** Text keys. */
  readonly decline?: string;
  readonly accept?: string;
  readonly onAnswer: (isAccept: boolean) => unknown;
}
/** Accepts or declines an offer, or withdraws a request. */
export function OfferAnswerButtons({ decline, accept, onAnswer }: Props) {
  const text = useText();
  // Without either key there is not even an empty row, which would still take up a gap in a parent
  // that spaces its children.
  if (!decline && !accept) return null;
  return (
    <View style={styles.buttons}>
      {decline && (
        <SubmitButtonWhite
          text={text(decline)}
          textStyle={styles.red}
          wrapperStyle={[styles.button, styles.redFrame]}
          onPress={() => onAnswer(false)}
        />
      )}
      {accept && <SubmitButtonBlue text={text(accept)} wrapperStyle={styles.button} onPress={() => onAnswer(true)} />}
    </View>
  );
}

/**
 * Both buttons grow from a basis that scales with the font, so they share a row while they fit and
 * wrap when they don't.
 */
const styles = StyleSheet.create({
  buttons: { flexDirection: 'row', flexWrap: 'wrap', gap: Spacing.field },
  button: { flexGrow: 1, flexBasis: scaleWithFont(120) },
  red: { color: Palette.error },
  redFrame: { borderColor: Palette.error },
});
