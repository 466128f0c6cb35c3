import { StyleSheet, View } from 'react-native';
import { useText } from '@/core/dictionary';
import { BaseScreen } from '@/ui/BaseScreen';
import { KeyboardScroll } from '@/ui/KeyboardScroll';
import { ScreenHeader } from '@/ui/ScreenHeader';
import { Text } from '@/ui/Text';
import { Palette, Spacing, Typography } from '@/ui/theme';
import notices from './notices.json';

/** Licences of the third-party packages. */
export function NoticesScreen() {
  const text = useText();
  return (
    <BaseScreen>
      <View style={styles.screen}>
        <ScreenHeader titleKey="MasterLicences" />
        <KeyboardScroll contentContainerStyle={styles.page}>
          <Text style={Typography.body}>{text('MasterLicencesText')}</Text>
          {notices.map(({ packages, terms }) => (
            <View key={packages[0]} style={styles.notice}>
              {packages.map((row) => (
                <Text key={row} style={styles.package}>
                  {row}
                </Text>
              ))}
              {terms.map((paragraph) => (
                <Text key={paragraph} style={styles.terms}>
                  {paragraph}
                </Text>
              ))}
            </View>
          ))}
        </KeyboardScroll>
      </View>
    </BaseScreen>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Palette.card },
  page: { gap: Spacing.group, padding: Spacing.edge },
  notice: { gap: 4 },
  package: { ...Typography.caption, fontWeight: '700' },
  terms: { ...Typography.caption, marginTop: 4, color: Palette.muted },
});
