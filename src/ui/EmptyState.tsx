import { useEffect } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { windowHeight } from '@/platform/window';
import { focusView } from './focus';
import type { GlyphName } from './glyphs';
import { LiveRegion } from './LiveRegion';
import { LormoIcons } from './LormoIcons';
import { Text } from './Text';
import { SubmitButtonBlue } from './TextButton';
import { Palette, Spacing, Typography } from './theme';

interface Props {
  readonly icon: GlyphName;
  readonly title?: string;
  /** One sentence: why the list is empty, or what it will show. */
  readonly text?: string;
  readonly buttonText?: string;
  readonly onPress?: () => unknown;
}

/** Placeholder for a list that is empty or failed to load. Scrolls, since large fonts may need more than a screen. */
export function EmptyState({ icon, title, text, buttonText, onPress }: Props) {
  // The button disappears when pressed
  useEffect(() => () => focusView(null), []);
  return (
    // Without bouncing, pulling refreshes the list around it
    <ScrollView contentContainerStyle={styles.page} alwaysBounceVertical={false} keyboardShouldPersistTaps="handled">
      {!isShortScreen && (
        <View style={styles.disc}>
          <LormoIcons name={icon} size={36} />
        </View>
      )}
      <LiveRegion announcement={[title, text].filter(Boolean).join('. ')} style={styles.words}>
        {!!title && (
          <Text role="heading" style={styles.title}>
            {title}
          </Text>
        )}
        {!!text && <Text style={styles.text}>{text}</Text>}
      </LiveRegion>
      {onPress && <SubmitButtonBlue text={buttonText} onPress={onPress} wrapperStyle={styles.button} />}
    </ScrollView>
  );
}

/** Short screens drop the icon, which keeps the button above floating bars. */
const isShortScreen = windowHeight < 500;
const styles = StyleSheet.create({
  page: {
    flexGrow: 1,
    alignItems: 'center',
    justifyContent: isShortScreen ? 'flex-start' : 'center',
    gap: isShortScreen ? Spacing.edge : Spacing.group,
    padding: Spacing.group,
  },
  disc: {
    width: 88,
    height: 88,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 44,
    backgroundColor: Palette.highlight,
  },
  words: { gap: 8, maxWidth: 320 },
  title: { ...Typography.title, textAlign: 'center' },
  text: { ...Typography.body, textAlign: 'center', color: Palette.muted },
  button: { minWidth: 200 },
});
