import { type StyleProp, StyleSheet, Text, type TextProps, type TextStyle } from 'react-native';
import { type GlyphName, glyphs } from './glyphs';
import { Tones } from './theme';

interface Props {
  readonly name: GlyphName;
  readonly size?: number;
  /** Its colour is the glyph's; blue when it has none. */
  readonly style?: StyleProp<TextStyle>;
  /** Further properties of the glyph's view; they win over the others. */
  readonly others?: TextProps;
}

/** A glyph of the app's icon font. It is decoration: what it stands beside or in says its meaning. */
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
  glyph: { fontFamily: 'lormofont', fontStyle: 'normal', fontWeight: 'normal', color: Tones.action },
});
