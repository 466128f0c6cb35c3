import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { BaseScreen } from '@/ui/BaseScreen';
import { FooterBar } from '@/ui/FooterBar';
import { KeyboardScroll } from '@/ui/KeyboardScroll';
import { ScreenHeader } from '@/ui/ScreenHeader';
import { Palette, Spacing } from '@/ui/theme';

interface Props {
  readonly titleKey: string;
  readonly buttonText?: string;
  /** Shows a save button. Absent if the content has its own. */
  readonly onPress?: () => unknown;
  readonly children: ReactNode;
}
export const AccountPage = ({ titleKey, buttonText, onPress, children }: Props) => (
  <BaseScreen>
    <View style={styles.screen}>
      <ScreenHeader titleKey={titleKey} />
      <KeyboardScroll keyboardShouldPersistTaps="handled" contentContainerStyle={styles.content}>
        {children}
      </KeyboardScroll>
      {onPress && <FooterBar text={buttonText} onPress={onPress} />}
    </View>
  </BaseScreen>
);

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Palette.card },
  content: { gap: Spacing.field, padding: Spacing.edge, paddingBottom: Spacing.group },
});
