import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { fill, useText } from '@/core/dictionary';
import { Live } from '../Live';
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
  return (
    <Live role="status" says={sentence} style={styles.unseen}>
      <Text>{sentence}</Text>
    </Live>
  );
}

const styles = StyleSheet.create({
  // Behind the page's head: what is transparent isn't spoken on Android
  unseen: { position: 'absolute', top: -2, width: 1, height: 1, overflow: 'hidden' },
});
