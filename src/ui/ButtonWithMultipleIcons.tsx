import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { frameWidth } from '@/platform/window';
import type { GlyphName } from './glyphs';
import { LormoIcons } from './LormoIcons';
import { Text } from './Text';
import { Touchable } from './Touchable';
import { LormoImages, Palette, Radius, Typography } from './theme';

interface Props {
  readonly onPress?: () => unknown;
  readonly buttonText?: string;
  readonly buttonTextStyle?: StyleProp<TextStyle>;
  readonly buttonStyle?: StyleProp<ViewStyle>;
  readonly buttonWrapperStyle?: StyleProp<ViewStyle>;
  readonly leftIconName: GlyphName;
  readonly leftIconStyle?: StyleProp<TextStyle>;
  readonly rightIconName: GlyphName;
  readonly rightIconStyle?: StyleProp<TextStyle>;
}

export const ButtonWithMultipleIcons = (props: Props) => (
  <View style={props.buttonWrapperStyle}>
    <Touchable onPress={props.onPress} style={[styles.button, props.buttonStyle]}>
      <LormoIcons
        name={props.leftIconName}
        size={LormoImages.small}
        style={[styles.glyph, { left: edge }, props.leftIconStyle]}
      />
      <Text style={[styles.text, props.buttonTextStyle]}>{props.buttonText}</Text>
      <LormoIcons
        name={props.rightIconName}
        size={LormoImages.small}
        style={[styles.glyph, { right: edge }, props.rightIconStyle]}
      />
    </Touchable>
  </View>
);

const edge = frameWidth * 0.04;
const styles = StyleSheet.create({
  button: {
    minHeight: 52,
    paddingHorizontal: edge * 3,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: Radius.field,
    backgroundColor: Palette.action,
  },
  text: { ...Typography.headline, color: Palette.onColor, textAlign: 'center' },
  glyph: { position: 'absolute', color: Palette.onColor },
});
