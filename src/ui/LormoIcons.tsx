import { type StyleProp, StyleSheet, Text, type TextProps, type TextStyle } from 'react-native';
import { type GlyphName, glyphs } from './glyphs';
import { Palette } from './theme';

interface Props {
  readonly name: GlyphName;
  readonly size?: number;
  /** `color` is that of the icon; blue by default. */
  readonly style?: StyleProp<TextStyle>;
  /** Extra props of the text; they override the ones above. */
  readonly others?: TextProps;
}

/** An icon of the app's font. Decorative: the text beside it carries the meaning. */
export const LormoIcons = ({ name, size, style, others }: Props) => {
  const code: number | undefined = glyphs[`lrm_${name}`];
  return (
    <Text
      aria-hidden
      allowFontScaling={false}
      selectable={false}
      style={[styles.glyph, { fontSize: size || 22, lineHeight: size || 22 }, style]}
      {...others}
    >
      {code ? String.fromCodePoint(code) : ''}
    </Text>
  );
};
const styles = StyleSheet.create({
  glyph: { fontFamily: 'lormofont', fontStyle: 'normal', fontWeight: 'normal', color: Palette.action },
});
