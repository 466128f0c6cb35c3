import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { BaseScreen } from '@/ui/BaseScreen';
import { FootBar } from '@/ui/FootBar';
import { KeyboardScroll } from '@/ui/KeyboardScroll';
import { ScreenHeader } from '@/ui/ScreenHeader';
import { Space, Tones } from '@/ui/theme';

interface Props {
  readonly titleKey: string;
  readonly buttonText?: string;
  /** Saves the page; one without it saves section by section. */
  readonly onPress?: () => unknown;
  readonly children: ReactNode;
}
/** A form of the account on a page of its own. */
export const AccountPage = ({ titleKey, buttonText, onPress, children }: Props) => (
  <BaseScreen>
    <View style={styles.screen}>
      <ScreenHeader titleKey={titleKey} />
      <KeyboardScroll keyboardShouldPersistTaps="handled" contentContainerStyle={styles.content}>
        {children}
      </KeyboardScroll>
      {onPress && <FootBar text={buttonText} onPress={onPress} />}
    </View>
  </BaseScreen>
);

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Tones.card },
  content: { gap: Space.field, padding: Space.edge, paddingBottom: Space.group },
});
