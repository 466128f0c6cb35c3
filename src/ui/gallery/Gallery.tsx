import type { ComponentType } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { Text } from '../Text';
import { SubmitButtonWhite } from '../TextButton';
import { Letters, Tones } from '../theme';
import { Calendars } from './Calendars';
import { Fields } from './Fields';
import { Frames } from './Frames';
import { Pages } from './Pages';
import { Pickers } from './Pickers';
import { Sliders } from './Sliders';
import { WebViews } from './WebViews';
import { Bars, Buttons, Chat, Choices, Glyphs, Notes } from './Widgets';

const sections = {
  Buttons,
  Choices,
  Bars,
  Notes,
  Fields,
  Pages,
  Calendars,
  Pickers,
  Frames,
  Sliders,
  WebViews,
  Chat,
  Glyphs,
};

interface Props {
  /** Only this one. */
  readonly section?: string;
  readonly setLanguage: (code: string) => unknown;
  /** What the floors above show. */
  readonly more?: { readonly [name: string]: ComponentType };
}
/** Every widget in its states: the page on which they are tried, photographed and tested. */
export const Gallery = ({ section, setLanguage, more }: Props) => (
  <ScrollView style={styles.page} contentContainerStyle={styles.content}>
    <View style={styles.languages}>
      {['tr', 'en', 'de'].map((code) => (
        <SubmitButtonWhite key={code} text={code} onPress={() => setLanguage(code)} />
      ))}
    </View>
    {Object.entries({ ...sections, ...more })
      .filter(([name]) => !section || name === section)
      .map(([name, Section]) => (
        <View key={name} testID={name} style={styles.section}>
          <Text role="heading" style={styles.title}>
            {name}
          </Text>
          <Section />
        </View>
      ))}
  </ScrollView>
);

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Tones.card },
  content: { gap: 24, padding: 16 },
  languages: { flexDirection: 'row', gap: 10 },
  section: { gap: 12 },
  title: Letters.title,
});
