/*
 * Shows the newest notice near the bottom of the screen, above everything else, and takes it away
 * after a while. `notices` supplies it, and `over` holds the last one whose time is up; nothing is
 * rendered while the two are the same.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useLive } from '@/core/live';
import { notices } from '@/core/notice';
import { Live } from './Live';
import { LormoIcons } from './LormoIcons';
import { OnTop } from './OnTop';
import { Text } from './Text';
import { Corners, Letters, LormoImages, Space, Tones } from './theme';

/** Says what `showNotice` is told, for as long as one needs to read it. */
export function Notice() {
  const notice = useLive(notices, (newest) => newest);
  // Starts with the notice found on mounting, so one that was there before isn't shown.
  const [over, setOver] = useState(notice);
  const { bottom } = useSafeAreaInsets();
  useEffect(() => {
    if (!notice) return;
    // Longer texts stay longer: 50 characters get 2500 + 50 * 40 = 4500 ms.
    const timer = setTimeout(() => setOver(notice), 2500 + notice.text.length * 40);
    // Stops the old timer when a newer notice comes, which then gets its own full time.
    return () => clearTimeout(timer);
  }, [notice]);
  if (!notice || notice === over) return null;
  return (
    <OnTop isLight>
      <View style={[styles.place, { paddingBottom: bottom + 88 }]}>
        <Live role="status" says={notice.text} style={styles.note}>
          <LormoIcons name="check-circle" size={LormoImages.small} style={{ color: Tones.onColor }} />
          <Text style={styles.text}>{notice.text}</Text>
        </Live>
      </View>
    </OnTop>
  );
}

const styles = StyleSheet.create({
  place: { flex: 1, alignItems: 'center', justifyContent: 'flex-end', paddingHorizontal: Space.edge },
  note: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingVertical: Space.field,
    paddingHorizontal: Space.edge,
    borderRadius: Corners.card,
    backgroundColor: Tones.dark,
    boxShadow: '0 4px 16px #00000040',
  },
  text: { ...Letters.text, flexShrink: 1, color: Tones.onColor },
});
