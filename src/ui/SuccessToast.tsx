import { useEffect, useState } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { LormoIcons } from './LormoIcons';
import { canUseNativeDriver, getAnimationDuration } from './motion';
import { Overlay } from './Overlay';
import { Palette } from './theme';

/** A checkmark over the screen after a success. */
export const SuccessToast = ({ isShown }: { readonly isShown: boolean }) => (isShown ? <Sign /> : null);

function Sign() {
  const [size] = useState(() => new Animated.Value(getAnimationDuration(1) ? 0.4 : 1));
  useEffect(() => {
    Animated.spring(size, { toValue: 1, friction: 6, tension: 120, useNativeDriver: canUseNativeDriver }).start();
  }, [size]);
  return (
    <Overlay isPassThrough>
      <View style={styles.place}>
        <Animated.View style={[styles.disc, { transform: [{ scale: size }] }]}>
          <LormoIcons name="check" size={44} style={{ color: Palette.onColor }} />
        </Animated.View>
      </View>
    </Overlay>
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
    backgroundColor: Palette.success,
    boxShadow: '0 4px 24px #00000033',
  },
});
