/*
 * Offers a negative and a positive answer as two buttons and passes the choice to `answer` as a
 * boolean. It keeps no state and sends nothing itself: what an answer leads to is up to the
 * caller, who also hides a button by leaving out its key.
 */
import { StyleSheet, View } from 'react-native';
import { useText } from '@/core/dictionary';
import { SubmitButtonBlue, SubmitButtonWhite } from '@/ui/TextButton';
import { forWords, Space, Tones } from '@/ui/theme';

interface Props {
  /** Keys of texts. */
  readonly decline?: string;
  readonly accept?: string;
  readonly answer: (isAccept: boolean) => unknown;
}
/** Yes or no to an offer, or taking back what was asked. */
export function OfferAnswers({ decline, accept, answer }: Props) {
  const text = useText();
  // Returns before the row is built, so that a parent with gaps between its children shows no
  // blank space here.
  if (!decline && !accept) return null;
  return (
    <View style={styles.buttons}>
      {decline && (
        <SubmitButtonWhite
          text={text(decline)}
          textStyle={styles.red}
          wrapperStyle={[styles.button, styles.redFrame]}
          onPress={() => answer(false)}
        />
      )}
      {accept && <SubmitButtonBlue text={text(accept)} wrapperStyle={styles.button} onPress={() => answer(true)} />}
    </View>
  );
}

/**
 * `flexGrow` lets a lone button fill the whole row; two of them split it, or wrap once their
 * scaled basis no longer fits.
 */
const styles = StyleSheet.create({
  buttons: { flexDirection: 'row', flexWrap: 'wrap', gap: Space.field },
  button: { flexGrow: 1, flexBasis: forWords(120) },
  red: { color: Tones.error },
  redFrame: { borderColor: Tones.error },
});
