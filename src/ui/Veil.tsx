import { useEffect, useState } from 'react';
import { Animated, StyleSheet } from 'react-native';
import { useText } from '@/core/dictionary';
import { Live } from './Live';
import { isDrivenNatively, movement } from './motion';
import { OnTop } from './OnTop';
import { Spinner } from './Spinner';
import { Text } from './Text';
import { Corners, Letters, Space, Tones } from './theme';
import { useLongWait } from './useLongWait';

interface Props {
  readonly isShown: boolean;
  /** What is being done, if it takes long. */
  readonly text?: string;
}

/** Covers the screen while something is under way: at once for taps, soon for the eye, later with a word. */
export const Veil = ({ isShown, text }: Props) => (isShown ? <Cover text={text} /> : null);

function Cover({ text }: Pick<Props, 'text'>) {
  const [light] = useState(() => new Animated.Value(0));
  const usual = useLongWait(useText()('LabelStillBusy'));
  useEffect(() => {
    const appear = Animated.timing(light, {
      toValue: 1,
      delay: 400,
      duration: movement(200),
      useNativeDriver: isDrivenNatively,
    });
    appear.start();
    return () => appear.stop();
  }, [light]);
  return (
    <OnTop>
      <Animated.View aria-busy style={[styles.veil, { opacity: light }]}>
        <Live says={usual && (text ?? usual)} style={styles.box}>
          <Spinner />
          {!!usual && <Text style={styles.text}>{text ?? usual}</Text>}
        </Live>
      </Animated.View>
    </OnTop>
  );
}

const styles = StyleSheet.create({
  veil: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: '#00000080' },
  box: {
    maxWidth: 280,
    alignItems: 'center',
    padding: Space.group,
    borderRadius: Corners.popup,
    backgroundColor: Tones.card,
  },
  text: { ...Letters.text, marginTop: Space.field, textAlign: 'center' },
});
