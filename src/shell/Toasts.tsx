import { useEffect, useState } from 'react';
import { StyleSheet } from 'react-native';
import { useText } from '@/core/dictionary';
import { useSelector } from '@/core/state';
import { Live } from '@/ui/Live';
import { LormoIcons } from '@/ui/LormoIcons';
import { Text } from '@/ui/Text';
import { Corners, LormoFonts, LormoImages, Tones } from '@/ui/theme';

/** True for three seconds after `isOn` or, while it is on, any of the others changed. */
function useForAWhile(isOn: boolean, ...others: readonly unknown[]) {
  const [isShown, setShown] = useState(false);
  useEffect(() => {
    setShown(isOn);
    const end = setTimeout(() => setShown(false), 3000);
    return () => clearTimeout(end);
  }, [isOn, ...others]);
  return isShown;
}

export function ConnectivityToast({ isOffline }: { readonly isOffline: boolean }) {
  const text = useText()('LabelOffline');
  const activity = useSelector(({ Activity }) => Activity);
  if (!useForAWhile(isOffline, text, activity)) return null;
  return (
    <Live role="alert" says={text} pointerEvents="none" style={styles.connectivity}>
      <LormoIcons name="info_circle" size={LormoImages.small} style={{ color: Tones.error }} />
      <Text style={styles.text}>{text}</Text>
    </Live>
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
    borderRadius: Corners.card,
    backgroundColor: Tones.card,
    boxShadow: '0 4px 16px #00000033',
  },
  text: { flexShrink: 1, fontSize: LormoFonts.small, color: Tones.text },
});
