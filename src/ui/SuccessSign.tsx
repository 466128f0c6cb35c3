import { useEffect, useState } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { LormoIcons } from './LormoIcons';
import { isDrivenNatively, movement } from './motion';
import { OnTop } from './OnTop';
import { Tones } from './theme';

/** A tick over the screen, for as long as it is shown: it went well. */
export const SuccessSign = ({ isShown }: { readonly isShown: boolean }) => (isShown ? <Sign /> : null);

function Sign() {
  const [size] = useState(() => new Animated.Value(movement(1) ? 0.4 : 1));
  useEffect(() => {
    Animated.spring(size, { toValue: 1, friction: 6, tension: 120, useNativeDriver: isDrivenNatively }).start();
  }, [size]);
  return (
    <OnTop isLight>
      <View style={styles.place}>
        <Animated.View style={[styles.disc, { transform: [{ scale: size }] }]}>
          <LormoIcons name="check" size={44} style={{ color: Tones.onColor }} />
        </Animated.View>
      </View>
    </OnTop>
  );
}

const styles = StyleSheet.create({
  place: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  disc: {
    width: 96,
    height: 96,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 48,
    backgroundColor: Tones.good,
    boxShadow: '0 4px 24px #00000033',
  },
});
