import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSelector } from '@/core/state';
import { userLanguage } from '@/core/user';
import { windowHeight } from '@/platform/window';
import { LormoIcons } from '@/ui/LormoIcons';
import { Text } from '@/ui/Text';
import { Colors, LormoFonts, LormoImages } from '@/ui/theme';

/** True for three seconds after `isOn` or, while it is on, any of the others changed. */
function useForAWhile(isOn: boolean, ...others: readonly unknown[]) {
  const [isShown, show] = useState(false);
  useEffect(() => {
    show(isOn);
    const end = setTimeout(() => show(false), 3000);
    return () => clearTimeout(end);
  }, [isOn, ...others]);
  return isShown;
}

export function ConnectivityToast({ isOffline }: { readonly isOffline: boolean }) {
  const language = useSelector(userLanguage);
  const activity = useSelector(({ Activity }) => Activity);
  if (!useForAWhile(isOffline, language, activity)) return null;
  const text =
    language === 'tr' ? 'İnternet bağlantınızı kontrol edip tekrar deneyiniz.' : 'Check your connection and try again.';
  return (
    <View style={styles.connectivity} role="alert" pointerEvents="none">
      <LormoIcons name="info_circle" size={LormoImages.small} style={{ color: Colors.red }} />
      <Text style={styles.text}>{text}</Text>
    </View>
  );
}

export function SuccessToast({ isShown }: { readonly isShown: boolean }) {
  if (!useForAWhile(isShown)) return null;
  return (
    <View style={styles.success} pointerEvents="none">
      <LormoIcons name="selected_circle" size={LormoImages.xxxlarge} style={{ color: Colors.blue_8 }} />
    </View>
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
    borderRadius: 8,
    backgroundColor: Colors.white,
    boxShadow: '0 4px 16px #00000033',
  },
  text: { flexShrink: 1, fontSize: LormoFonts.small, color: Colors.black_1 },
  success: { position: 'absolute', top: windowHeight * 0.3, alignSelf: 'center' },
});
