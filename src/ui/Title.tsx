import { type ReactNode, useEffect, useRef, useState } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { isTyping, lastTouched, takeFocus } from './focus';
import { Text } from './Text';
import { Letters, Tones } from './theme';

interface Props {
  readonly children?: ReactNode;
  readonly style?: StyleProp<ViewStyle>;
  readonly textStyle?: StyleProp<TextStyle>;
}

/** The title of a screen: it takes the focus when the screen opens, and gives it back to what opened it. */
export function Title({ children, style, textStyle }: Props) {
  const title = useRef<View>(null);
  const [opener] = useState(lastTouched);
  useEffect(() => {
    // A field of the new screen may have it already. Else a window that closes at the same time gave it back
    if (lastTouched() === opener || !isTyping()) takeFocus(title.current);
    return () => takeFocus(opener);
  }, [opener]);
  return (
    <View ref={title} role="heading" aria-level={1} accessible tabIndex={-1} style={[styles.title, style]}>
      <Text style={[styles.text, textStyle]}>{children}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  title: { outlineStyle: 'solid', outlineWidth: 0 },
  text: { ...Letters.title, color: Tones.onColor },
});
