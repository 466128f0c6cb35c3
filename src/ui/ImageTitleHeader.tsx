import { StyleSheet, View } from 'react-native';
import type { GlyphName } from './glyphs';
import { LormoIcons } from './LormoIcons';
import { Text } from './Text';
import { LormoImages, Palette, Typography } from './theme';

interface Props {
  readonly imageSource: GlyphName;
  readonly imageStyle?: { readonly size?: number };
  readonly title?: string;
  readonly extra?: string;
}

/** The title bar of a section. */
export const ImageTitleHeader = ({ imageSource, imageStyle, title, extra }: Props) => (
  <View style={styles.bar}>
    <View style={styles.start}>
      <LormoIcons name={imageSource} size={imageStyle?.size ?? LormoImages.large} />
      <Text role="heading" style={styles.title}>
        {title}
      </Text>
    </View>
    {!!extra && (
      <Text numberOfLines={1} style={styles.extra}>
        {extra}
      </Text>
    )}
  </View>
);

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 12,
    padding: 10,
    backgroundColor: Palette.background,
  },
  start: { flexShrink: 1, flexDirection: 'row', alignItems: 'center', gap: 10 },
  title: { ...Typography.headline, flexShrink: 1, color: Palette.action },
  extra: { ...Typography.body, flexShrink: 1, color: Palette.action },
});
