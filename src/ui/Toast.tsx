import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useObservable } from '@/core/observable';
import { currentToast } from '@/core/toast';
import { LiveRegion } from './LiveRegion';
import { LormoIcons } from './LormoIcons';
import { Overlay } from './Overlay';
import { Text } from './Text';
import { LormoImages, Palette, Radius, Spacing, Typography } from './theme';

/** Shows the current toast, longer for long texts. */
export function Toast() {
  const toast = useObservable(currentToast, (latest) => latest);
  const [expired, setExpired] = useState(toast);
  const { bottom } = useSafeAreaInsets();
  useEffect(() => {
    if (!toast) return;
    const timer = setTimeout(() => setExpired(toast), 2500 + toast.text.length * 40);
    return () => clearTimeout(timer);
  }, [toast]);
  if (!toast || toast === expired) return null;
  return (
    <Overlay isPassThrough>
      <View style={[styles.place, { paddingBottom: bottom + 88 }]}>
        <LiveRegion role="status" announcement={toast.text} style={styles.note}>
          <LormoIcons name="check-circle" size={LormoImages.small} style={{ color: Palette.onColor }} />
          <Text style={styles.text}>{toast.text}</Text>
        </LiveRegion>
      </View>
    </Overlay>
  );
}

const styles = StyleSheet.create({
  place: { flex: 1, alignItems: 'center', justifyContent: 'flex-end', paddingHorizontal: Spacing.edge },
  note: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingVertical: Spacing.field,
    paddingHorizontal: Spacing.edge,
    borderRadius: Radius.card,
    backgroundColor: Palette.dark,
    boxShadow: '0 4px 16px #00000040',
  },
  text: { ...Typography.body, flexShrink: 1, color: Palette.onColor },
});
