import { useEffect, useState } from 'react';
import { Animated, StyleSheet } from 'react-native';
import { useText } from '@/core/dictionary';
import { LiveRegion } from './LiveRegion';
import { canUseNativeDriver, getAnimationDuration } from './motion';
import { Overlay } from './Overlay';
import { Spinner } from './Spinner';
import { Text } from './Text';
import { Palette, Radius, Spacing, Typography } from './theme';
import { useSlowLoadingMessage } from './useSlowLoadingMessage';

/** Blocks taps at once, dims the screen after 0.4 s and explains long waits. */
export const BusyOverlay = ({ isShown }: { readonly isShown: boolean }) => (isShown ? <Cover /> : null);

function Cover() {
  const [opacity] = useState(() => new Animated.Value(0));
  const slowMessage = useSlowLoadingMessage(useText()('LabelStillBusy'));
  useEffect(() => {
    const fadeIn = Animated.timing(opacity, {
      toValue: 1,
      delay: 400,
      duration: getAnimationDuration(200),
      useNativeDriver: canUseNativeDriver,
    });
    fadeIn.start();
    return () => fadeIn.stop();
  }, [opacity]);
  return (
    <Overlay>
      <Animated.View aria-busy style={[styles.veil, { opacity }]}>
        <LiveRegion announcement={slowMessage} style={styles.box}>
          <Spinner />
          {!!slowMessage && <Text style={styles.text}>{slowMessage}</Text>}
        </LiveRegion>
      </Animated.View>
    </Overlay>
  );
}

const styles = StyleSheet.create({
  veil: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: '#00000080' },
  box: {
    maxWidth: 280,
    alignItems: 'center',
    padding: Spacing.group,
    borderRadius: Radius.popup,
    backgroundColor: Palette.card,
  },
  text: { ...Typography.body, marginTop: Spacing.field, textAlign: 'center' },
});
