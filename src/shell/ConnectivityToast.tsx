import { useEffect, useState } from 'react';
import { StyleSheet } from 'react-native';
import { useText } from '@/core/dictionary';
import { useSelector } from '@/core/state';
import { LiveRegion } from '@/ui/LiveRegion';
import { LormoIcons } from '@/ui/LormoIcons';
import { Text } from '@/ui/Text';
import { LormoFonts, LormoImages, Palette, Radius } from '@/ui/theme';

/** True for three seconds after `isOn` or, while it is on, another value changes. */
function useTimedVisibility(isOn: boolean, ...others: readonly unknown[]) {
  const [isShown, setShown] = useState(false);
  useEffect(() => {
    setShown(isOn);
    const timer = setTimeout(() => setShown(false), 3000);
    return () => clearTimeout(timer);
  }, [isOn, ...others]);
  return isShown;
}

export function ConnectivityToast({ isOffline }: { readonly isOffline: boolean }) {
  const text = useText()('LabelOffline');
  const activity = useSelector(({ Activity }) => Activity);
  if (!useTimedVisibility(isOffline, text, activity)) return null;
  return (
    <LiveRegion role="alert" announcement={text} pointerEvents="none" style={styles.connectivity}>
      <LormoIcons name="info_circle" size={LormoImages.small} style={{ color: Palette.error }} />
      <Text style={styles.text}>{text}</Text>
    </LiveRegion>
  );
}

const styles = StyleSheet.create({
  connectivity: {
    position: 'absolute',
    top: 30,
    alignSelf: 'center',
    maxWidth: '92%',
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingHorizontal: 16,
    paddingVertical: 12,
    borderRadius: Radius.card,
    backgroundColor: Palette.card,
    boxShadow: '0 4px 16px #00000033',
  },
  text: { flexShrink: 1, fontSize: LormoFonts.small, color: Palette.text },
});
