import { useEffect, useState } from 'react';
import { AccessibilityInfo, StyleSheet, View } from 'react-native';
import { fill, useText } from '@/core/dictionary';
import { device } from '@/platform/device';
import { Text } from '../Text';

interface Props {
  /** The key of what to say, with a slot for how many there are. */
  readonly says: string;
  /** "30+" while there may be more. */
  readonly count: number | string;
  /** What they were found with, the order and the filters; none while they are awaited. */
  readonly by?: object;
}
/** Tells a screen reader that a search has ended, and with how much; pages that follow say nothing. */
export function Found({ says, count, by }: Props) {
  const text = useText();
  const [told, setTold] = useState({ by, count });
  if (told.by !== by) setTold({ by, count });
  const sentence = told.by ? fill(text(says), told.count) : '';
  useEffect(() => {
    // iOS has no live regions
    if (device.os === 'ios' && sentence) AccessibilityInfo.announceForAccessibility(sentence);
  }, [sentence]);
  return (
    <View role="status" aria-live="polite" style={styles.unseen}>
      <Text>{sentence}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  // Behind the page's head: what is transparent isn't spoken on Android
  unseen: { position: 'absolute', top: -2, width: 1, height: 1, overflow: 'hidden' },
});
