import { StyleSheet, View } from 'react-native';
import { useText } from '@/core/dictionary';
import { BaseScreen } from '@/ui/BaseScreen';
import { KeyboardScroll } from '@/ui/KeyboardScroll';
import { ScreenHeader } from '@/ui/ScreenHeader';
import { Text } from '@/ui/Text';
import { Letters, Space, Tones } from '@/ui/theme';
import notices from './notices.json';

/** Whose work the app is built with, and on which terms. */
export function NoticesScreen() {
  const text = useText();
  return (
    <BaseScreen>
      <View style={styles.screen}>
        <ScreenHeader titleKey="MasterLicences" />
        <KeyboardScroll contentContainerStyle={styles.page}>
          <Text style={Letters.text}>{text('MasterLicencesText')}</Text>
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
  screen: { flex: 1, backgroundColor: Tones.card },
  page: { gap: Space.group, padding: Space.edge },
  notice: { gap: 4 },
  package: { ...Letters.small, fontWeight: '700' },
  terms: { ...Letters.small, marginTop: 4, color: Tones.quiet },
});
