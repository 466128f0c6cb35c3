import { StyleSheet, View } from 'react-native';
import { windowHeight } from '@/platform/window';
import type { GlyphName } from './glyphs';
import { Live } from './Live';
import { LormoIcons } from './LormoIcons';
import { Text } from './Text';
import { SubmitButtonBlue } from './TextButton';
import { Letters, Space, Tones } from './theme';

interface Props {
  readonly icon: GlyphName;
  readonly title?: string;
  /** One sentence: why there is nothing, or what will stand here. */
  readonly text?: string;
  readonly buttonText?: string;
  /** Leads on. */
  readonly onPress?: () => unknown;
}

/** In place of a list that has nothing to show, or that didn't come. */
export const Empty = ({ icon, title, text, buttonText, onPress }: Props) => (
  <View style={styles.page}>
    {!isLow && (
      <View style={styles.disc}>
        <LormoIcons name={icon} size={36} />
      </View>
    )}
    <Live says={[title, text].filter(Boolean).join('. ')} style={styles.words}>
      {!!title && (
        <Text role="heading" style={styles.title}>
          {title}
        </Text>
      )}
      {!!text && <Text style={styles.text}>{text}</Text>}
    </Live>
    {onPress && <SubmitButtonBlue text={buttonText} onPress={onPress} wrapperStyle={styles.button} />}
  </View>
);

/** Enlarged letters leave room for the words alone; their button then stands above what floats at the foot. */
const isLow = windowHeight < 500;
const styles = StyleSheet.create({
  page: {
    flexGrow: 1,
    alignItems: 'center',
    justifyContent: isLow ? 'flex-start' : 'center',
    gap: isLow ? Space.edge : Space.group,
    padding: Space.group,
  },
  disc: {
    width: 88,
    height: 88,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 44,
    backgroundColor: Tones.pale,
  },
  words: { gap: 8, maxWidth: 320 },
  title: { ...Letters.title, textAlign: 'center' },
  text: { ...Letters.text, textAlign: 'center', color: Tones.quiet },
  button: { minWidth: 200 },
});
