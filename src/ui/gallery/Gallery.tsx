import type { ComponentType } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { Text } from '../Text';
import { SubmitButtonWhite } from '../TextButton';
import { Palette, Typography } from '../theme';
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
  /** Shown alone. */
  readonly section?: string;
  readonly setLanguage: (code: string) => unknown;
  /** Sections of other layers. */
  readonly more?: { readonly [name: string]: ComponentType };
}
/** Shows every component in its states, for development, screenshots and tests. */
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
  page: { flex: 1, backgroundColor: Palette.card },
  content: { gap: 24, padding: 16 },
  languages: { flexDirection: 'row', gap: 10 },
  section: { gap: 12 },
  title: Typography.title,
});
